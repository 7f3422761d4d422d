import { clozeHtmlUtils, isEmptyHtml } from '@veltrana/rich-text/html.utils';
import { z } from 'zod';

/** What is on a card. Each type asks in a way of its own; one that has no schema does not compile here. */
export type FlashcardContent = FlashcardContentOf<FlashcardType>;
export type FlashcardContentOf<Type extends CheckedContent['type']> = Extract<CheckedContent, { type: Type }>;
type CheckedContent = z.output<typeof flashcardContentSchema>;
export type FlashcardSchemaStep = z.output<typeof flashcardSchemaStepSchema>;
export type FlashcardProblemOpinion = z.output<typeof flashcardProblemOpinionSchema>;
export type FlashcardProblemCase = NonNullable<FlashcardContentOf<'problem'>['case']>;

export const FLASHCARD_TYPES = {
  STANDARD: 'standard',
  CLOZE_DELETION: 'clozeDeletion',
  PROBLEM: 'problem',
  SCHEMA: 'schema',
} as const;
export type FlashcardType = (typeof FLASHCARD_TYPES)[keyof typeof FLASHCARD_TYPES];

export const FLASHCARD_VALIDATION_MESSAGES = {
  EMPTY_TEXT: 'Das Eingabefeld darf nicht leer sein',
  NO_CLOZE_DELETION: 'Der Text muss mindestens eine Lücke enthalten',
  NO_VISIBLE_TEXT: 'Das Eingabefeld benötigt sichtbaren Text',
} as const;
const { EMPTY_TEXT, NO_CLOZE_DELETION, NO_VISIBLE_TEXT } = FLASHCARD_VALIDATION_MESSAGES;

// ————— Texts: plain ones, and those with markup —————

const LETTER = /\S/; // a set or card named with blanks alone could not be seen in any list

export const requiredTextSchema = z.string().regex(LETTER, EMPTY_TEXT);
export const optionalTextSchema = z.string().nullable();

const isVisible = (html: string) => !isEmptyHtml(html);

export const visibleRichTextSchema = requiredTextSchema.refine(isVisible, NO_VISIBLE_TEXT);

const BLOCK_START = /^<(?:p|h[1-6]|ul|ol|blockquote)[\s>]/;

export const blockHtmlSchema = (message: string) =>
  z.string().regex(BLOCK_START, message).refine(isVisible, NO_VISIBLE_TEXT);

// ————— The types —————

export const standardFlashcardContentSchema = z.object({
  type: z.literal(FLASHCARD_TYPES.STANDARD),
  question: visibleRichTextSchema,
  answer: visibleRichTextSchema,
});

export const clozeDeletionFlashcardContentSchema = z.object({
  type: z.literal(FLASHCARD_TYPES.CLOZE_DELETION),
  clozeDeletion: z
    .string()
    .min(1, NO_VISIBLE_TEXT)
    .refine(isVisible, NO_VISIBLE_TEXT)
    .refine(clozeHtmlUtils.getHasMinimuOneClozeDeletion, NO_CLOZE_DELETION),
  additionalInfo: z.string().optional(),
});

export const flashcardProblemOpinionSchema = z.object({
  title: requiredTextSchema,
  content: visibleRichTextSchema,
  highlight: z.boolean().default(false),
  proArguments: visibleRichTextSchema.optional(),
  conArguments: visibleRichTextSchema.optional(),
});

export const problemFlashcardContentSchema = z.object({
  type: z.literal(FLASHCARD_TYPES.PROBLEM),
  problem: requiredTextSchema,
  case: z.object({ case: visibleRichTextSchema, solution: visibleRichTextSchema.optional() }).optional(),
  opinions: z.array(flashcardProblemOpinionSchema).min(1),
  sourceNotes: visibleRichTextSchema.optional(),
});

export const flashcardSchemaStepSchema = z.object({
  title: blockHtmlSchema('Schritt-Titel erforderlich'),
  notes: z.array(blockHtmlSchema('Anmerkung erforderlich')).optional(),
  get subSteps() {
    return z.array(flashcardSchemaStepSchema).optional();
  },
});

export const schemaFlashcardContentSchema = z.object({
  type: z.literal(FLASHCARD_TYPES.SCHEMA),
  title: z.string().regex(LETTER, 'Titel erforderlich'),
  steps: z.array(flashcardSchemaStepSchema).min(1, 'Mindestens ein Prüfungsschritt erforderlich'),
  legalConsequence: visibleRichTextSchema.optional(),
  sourceNotes: visibleRichTextSchema.optional(),
});

export const flashcardContentSchema = z.discriminatedUnion('type', [
  standardFlashcardContentSchema,
  clozeDeletionFlashcardContentSchema,
  problemFlashcardContentSchema,
  schemaFlashcardContentSchema,
]);
