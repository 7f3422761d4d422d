import type {
  GutachtenstilEvaluationSummary,
  GutachtenstilRating,
  GutachtenstilSection,
  GutachtenstilSegment,
} from '@veltrana/shared/cases/gutachtenstil';

export type GutachtenstilTrainerView = 'answer' | 'pending' | 'feedback';

export type SectionFilter = 'alle' | GutachtenstilSection;

export type GutachtenstilGameState = {
  /** Under which the game begins anew: the id of the case, ruling or unit test around it. */
  caseId: string;
  view: GutachtenstilTrainerView;
  /** The text from which the answer is written on. */
  draft: string;
  /** Of the evaluation from which the draft was taken, to be improved. */
  evaluatedAnswer: string | null;
  /** The evaluation that is waited for or shown. */
  activeEvaluationId: string | null;
  activeSegmentId: string | null;
  filter: SectionFilter;
  /** The evaluation for which the test or ruling around the game has moved on. */
  progressRecordedFor: string | null;
};

export const UNANSWERED: Omit<GutachtenstilGameState, 'caseId'> = {
  view: 'answer',
  draft: '',
  evaluatedAnswer: null,
  activeEvaluationId: null,
  activeSegmentId: null,
  filter: 'alle',
  progressRecordedFor: null,
};

/** Where somebody left off who has not touched the game since the page was loaded. */
export function initialGutachtenstilGameState(
  caseId: string,
  [latest]: readonly GutachtenstilEvaluationSummary[],
  isSolved: boolean,
): GutachtenstilGameState {
  const state = { ...UNANSWERED, caseId };
  switch (latest?.status) {
    case 'processing':
    case 'failed': // the answer lies only there, and waits for another try
      return { ...state, view: 'pending', activeEvaluationId: latest.id };
    case 'completed':
      return isSolved ? { ...state, view: 'feedback', activeEvaluationId: latest.id } : state;
    case undefined:
      return state;
  }
}

export type AnnotatedSegment = {
  id: string;
  category: GutachtenstilSection;
  start: number;
  end: number;
  /** Whether there is anything to read about it. */
  interactive: boolean;
};

export function toAnnotatedSegment(segment: GutachtenstilSegment): AnnotatedSegment {
  const { comments, end, id, section, start } = segment;
  return { id, category: section, start, end, interactive: comments.length > 0 };
}

type AnnotatedPiece = { start: number; end: number; text: string; segment?: AnnotatedSegment };

/** Cuts a text at its segments. Of two that overlap only the first counts, and none beyond the end of the text. */
export function splitAnnotatedText(text: string, segments: readonly AnnotatedSegment[]): AnnotatedPiece[] {
  const pieces: AnnotatedPiece[] = [];
  const add = (start: number, end: number, segment?: AnnotatedSegment) =>
    pieces.push({ start, end, text: text.slice(start, end), segment });

  let cursor = 0;
  for (const segment of segments.toSorted((a, b) => a.start - b.start || a.end - b.end)) {
    const { end, start } = segment;
    if (start < cursor || end <= start || end > text.length) continue;
    if (start > cursor) add(cursor, start);
    add(start, end, segment);
    cursor = end;
  }
  if (cursor < text.length || pieces.length === 0) add(cursor, text.length);
  return pieces;
}

/** What somebody said about one part of an evaluation. */
export function findRating(
  ratings: readonly GutachtenstilRating[] | undefined,
  target: GutachtenstilRating['target'],
  targetId?: string,
) {
  return ratings?.find((rating) => rating.target === target && (rating.targetId ?? undefined) === targetId);
}
