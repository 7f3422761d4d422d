/*
 * Defines the data that passes between page, evaluation service and model when an expert opinion
 * is assessed, mostly as zod schemas with types inferred from them. A start input brings the
 * answer, and the model's feedback gains ids and places before it takes the stored form that
 * evaluations and runs hold. The lists of steps, sections and statuses feed both schemas and
 * types, so a value added there widens both at once. Length limits are shared constants where
 * several schemas must agree on them.
 */
import { z } from 'zod';

import { CONTENT_PIECE_TYPES } from '../library/contentPieces';
import { FEEDBACK_RATINGS, FEEDBACK_TARGETS } from './feedback';
import { GUTACHTENSTIL_RATINGS } from './gameResults';

/** The steps of an expert opinion, in their order. */
export const GUTACHTENSTIL_STEPS = ['obersatz', 'definition', 'subsumtion', 'ergebnis'] as const;
export type GutachtenstilStep = (typeof GUTACHTENSTIL_STEPS)[number];

/** What a passage of an answer can be. */
export const GUTACHTENSTIL_SECTIONS = [...GUTACHTENSTIL_STEPS, 'sonstiges'] as const;
export type GutachtenstilSection = (typeof GUTACHTENSTIL_SECTIONS)[number];

export const GUTACHTENSTIL_NOT_ASSESSABLE_REASONS = ['too_short', 'nonsense', 'off_topic'] as const;
export const GUTACHTENSTIL_EVALUATION_STATUSES = ['processing', 'completed', 'failed'] as const;
export type GutachtenstilEvaluationStatus = (typeof GUTACHTENSTIL_EVALUATION_STATUSES)[number];

/**
 * Exercise sets and evaluation runs must carry exactly this text. Changing it makes their schemas
 * refuse everything written with the former value.
 */
export const GUTACHTENSTIL_FEEDBACK_SCHEMA_VERSION = 'gutachtenstil-feedback-v2';
export const GUTACHTENSTIL_ANSWER_MAX_LENGTH = 6000;
export const GUTACHTENSTIL_PROMPT_MAX_LENGTH = 12_000;
export const RATING_COMMENT_MAX_LENGTH = 2000;

/**
 * Trims only for the check and passes the text on unchanged: `' a '` keeps its blanks, while `'
 * '` is refused.
 */
const nonBlankString = (message = 'Must not be blank') =>
  z.string().refine((text) => text.trim() !== '', message);
/**
 * The limit counts surrounding blanks as well, since nothing is trimmed before it.
 */
const text = (maxLength: number) => nonBlankString().max(maxLength);
const count = z.int().min(0);

// ————— The feedback —————

/** As the model produces it: without the ids and places that storing adds. */
const producedCommentSchema = z.object({
  kind: z.enum(['strength', 'improvement']),
  title: text(500),
  message: text(2000),
  /** A better wording. */
  suggestion: z.string().max(4000).nullable(),
});
/**
 * `quote` may be empty, unlike `sourceBlockId`, and `section` also admits `sonstiges`.
 */
const producedSegmentSchema = z.object({
  quote: z.string().max(GUTACHTENSTIL_ANSWER_MAX_LENGTH),
  section: z.enum(GUTACHTENSTIL_SECTIONS),
  sourceBlockId: text(100),
  comments: z.array(producedCommentSchema).max(20),
});

const commentSchema = producedCommentSchema.extend({ id: text(200) });
/**
 * `comments` is declared again so that its entries are checked with their ids; the inherited
 * version would strip them. A segment with start 10 and end 14 covers four places, 10 to 13.
 */
const segmentSchema = producedSegmentSchema.extend({
  id: text(200),
  /** Places in the answer, the end exclusive. */
  start: count,
  end: count,
  comments: z.array(commentSchema).max(20),
});

/**
 * Built on the steps and not on the sections, because `sonstiges` is nothing that an answer could
 * lack.
 */
const missingStepSchema = z.object({ section: z.enum(GUTACHTENSTIL_STEPS), message: text(2000) });
export type GutachtenstilMissingStep = z.infer<typeof missingStepSchema>;

/**
 * Shared by the produced and the stored feedback, so a change here reaches both. `rating` and
 * `notAssessableReason` may each be null whatever the status, so readers have to check them for
 * null.
 */
const judgement = {
  status: z.enum(['feedback', 'not_assessable']),
  rating: z.enum(GUTACHTENSTIL_RATINGS).nullable(),
  notAssessableReason: z.enum(GUTACHTENSTIL_NOT_ASSESSABLE_REASONS).nullable(),
  headline: text(1000),
  summary: text(4000),
  missingSteps: z.array(missingStepSchema).max(4),
};

export const producedGutachtenstilFeedbackSchema = z.object({
  ...judgement,
  segments: z.array(producedSegmentSchema).max(100),
});
export type ProducedGutachtenstilFeedback = z.infer<typeof producedGutachtenstilFeedbackSchema>;

/**
 * Stored feedback has to be read with this schema. The produced one would accept it too, but would
 * drop ids and places without an error.
 */
export const gutachtenstilFeedbackSchema = z.object({
  ...judgement,
  segments: z.array(segmentSchema).max(100),
});
export type GutachtenstilFeedback = z.infer<typeof gutachtenstilFeedbackSchema>;
export type GutachtenstilSegment = z.infer<typeof segmentSchema>;
export type GutachtenstilComment = z.infer<typeof commentSchema>;

// ————— What the page asks and reads —————

export const gutachtenstilStartInputSchema = z.object({
  answer: z.string().trim().min(1).max(GUTACHTENSTIL_ANSWER_MAX_LENGTH),
  contentPieceId: z.uuid(),
  contentPieceType: z.enum(CONTENT_PIECE_TYPES),
  gameId: z.uuid(),
});
export type GutachtenstilStartInput = z.infer<typeof gutachtenstilStartInputSchema>;

export type GutachtenstilEvaluation = {
  id: string;
  status: GutachtenstilEvaluationStatus;
  answer: string;
  exerciseVersion: string;
  feedback: GutachtenstilFeedback | null;
  attemptCount: number | null;
  durationMs: number | null;
  createdAt: Date;
  updatedAt: Date;
};

/**
 * For lists, which need neither the answer nor the whole feedback. The feedback's fields are null
 * as long as there is none; `rating` needs no null of its own, as its type already includes it.
 */
export type GutachtenstilEvaluationSummary = Pick<
  GutachtenstilEvaluation,
  'id' | 'status' | 'createdAt' | 'exerciseVersion'
> & {
  feedbackStatus: GutachtenstilFeedback['status'] | null;
  headline: string | null;
  rating: GutachtenstilFeedback['rating'];
};

/**
 * These targets concern the feedback as a whole, so there is no single part to name.
 */
const TARGETS_WITHOUT_ID: readonly string[] = ['overall', 'rating'];

export const gutachtenstilRatingInputSchema = z
  .object({
    evaluationId: z.uuid(),
    rating: z.enum(FEEDBACK_RATINGS),
    target: z.enum(FEEDBACK_TARGETS),
    targetId: z.string().trim().min(1).max(200).optional(),
    /** An empty one clears what was said before. */
    comment: z.string().max(RATING_COMMENT_MAX_LENGTH).optional(),
  })
  .superRefine(({ target, targetId }, context) => {
    const needsId = !TARGETS_WITHOUT_ID.includes(target);
    // Both sides agree when an id is needed and given, or neither. A `segment` without an id gives
    // true against false and is reported as required; `overall` with an id gives false against
    // true and is reported as not allowed.
    if (needsId === (targetId !== undefined)) return;
    const message = `targetId is ${needsId ? 'required' : 'not allowed'} for this target`;
    // The path ties the issue to `targetId`, so that a form can show it at that field.
    context.addIssue({ code: 'custom', path: ['targetId'], message });
  });
export type GutachtenstilRatingInput = z.infer<typeof gutachtenstilRatingInputSchema>;

/**
 * Where the input leaves out `targetId` or `comment`, a rating that is read has null for the id
 * and always a string for the comment.
 */
export type GutachtenstilRating = Pick<GutachtenstilRatingInput, 'target' | 'rating'> & {
  targetId: string | null;
  comment: string;
};

// ————— The evaluation service: what it is asked, and what it keeps of a run —————

export const gutachtenstilExerciseSchema = z.object({
  id: text(200),
  title: text(500),
  task: text(12_000),
  facts: text(12_000),
  solution: text(12_000),
  expectedSteps: z
    .array(z.enum(GUTACHTENSTIL_STEPS))
    .min(1)
    .max(4)
    .refine((steps) => new Set(steps).size === steps.length, 'Expected steps must be unique'),
  version: text(100),
});
export type GutachtenstilExercise = z.infer<typeof gutachtenstilExerciseSchema>;

/**
 * Unlike the start input, this one does not trim the answer, so blanks around it count towards the
 * limit.
 */
export const gutachtenstilEvaluationRequestSchema = z.object({
  answer: nonBlankString('Answer must not be blank').max(GUTACHTENSTIL_ANSWER_MAX_LENGTH),
  exerciseId: text(200),
  promptOverride: text(GUTACHTENSTIL_PROMPT_MAX_LENGTH).optional(),
});
/** @public */
export type GutachtenstilEvaluationRequest = z.infer<typeof gutachtenstilEvaluationRequestSchema>;

/** A part of an answer, as the model gets it. */
export const gutachtenstilAnswerBlockSchema = z.object({
  id: text(100),
  start: count,
  end: count,
  text: z.string(),
});
export type GutachtenstilAnswerBlock = z.infer<typeof gutachtenstilAnswerBlockSchema>;

const modelConfigSchema = z.object({
  name: text(200),
  provider: text(100),
  temperature: z.number(),
  maxOutputTokens: z.int().min(1),
  maxRetries: count,
  thinkingLevel: z.enum(['LOW', 'MEDIUM', 'HIGH']),
});
/** @public */
export type GutachtenstilModelConfig = z.infer<typeof modelConfigSchema>;

/**
 * Each count can be null by itself, so a sum over attempts has to allow for gaps.
 */
const tokenUsageSchema = z.object({
  promptTokens: count.nullable(),
  completionTokens: count.nullable(),
  totalTokens: count.nullable(),
});
/** @public */
export type GutachtenstilTokenUsage = z.infer<typeof tokenUsageSchema>;

/**
 * The limits travel as data and are only required to be at least 1; they are not compared with the
 * constants above.
 */
export const gutachtenstilExerciseSetSchema = z.object({
  schemaVersion: z.literal(GUTACHTENSTIL_FEEDBACK_SCHEMA_VERSION),
  exercises: z.array(gutachtenstilExerciseSchema),
  limits: z.object({ answerCharacters: z.int().min(1), promptCharacters: z.int().min(1) }),
  model: modelConfigSchema,
  prompt: z.object({
    fixedSystemRules: text(20_000),
    instructions: text(GUTACHTENSTIL_PROMPT_MAX_LENGTH),
    version: text(100),
  }),
});
/** @public */
export type GutachtenstilExerciseSet = z.infer<typeof gutachtenstilExerciseSetSchema>;

/**
 * The prompt has no upper limit here, and an attempt without validation issues has an empty list.
 */
const attemptSchema = z.object({
  prompt: nonBlankString(),
  usage: tokenUsageSchema,
  validationIssues: z.array(text(2000)).max(20),
});
/** @public */
export type GutachtenstilAttempt = z.infer<typeof attemptSchema>;

/**
 * `feedback` cannot be null, so only a run that ended with feedback fits, after one or two
 * attempts. The hash must be 64 hexadecimal digits in lower case; capitals are refused.
 */
export const gutachtenstilEvaluationRunSchema = z.object({
  schemaVersion: z.literal(GUTACHTENSTIL_FEEDBACK_SCHEMA_VERSION),
  runId: z.uuid(),
  createdAt: z.iso.datetime(),
  durationMs: count,
  answer: z.string().max(GUTACHTENSTIL_ANSWER_MAX_LENGTH),
  exercise: gutachtenstilExerciseSchema,
  feedback: gutachtenstilFeedbackSchema,
  attemptCount: z.int().min(1).max(2),
  attempts: z.array(attemptSchema).min(1).max(2),
  model: modelConfigSchema,
  prompt: z.object({
    effectiveInstructions: text(GUTACHTENSTIL_PROMPT_MAX_LENGTH),
    fixedSystemRules: text(20_000),
    hash: z.string().regex(/^[0-9a-f]{64}$/),
    initialUserPrompt: nonBlankString(),
    isOverride: z.boolean(),
    standardVersion: text(100),
  }),
  usage: tokenUsageSchema,
});
/** @public */
export type GutachtenstilEvaluationRun = z.infer<typeof gutachtenstilEvaluationRunSchema>;
