import type { LLM_FEEDBACK_PROCESSING_STATUSES } from './feedback';

/** The least that the proofreader can make something of, in characters of plain text. */
export const LLM_FEEDBACK_MIN_CHARACTERS = 400;

export type LlmFeedbackProcessingStatus = (typeof LLM_FEEDBACK_PROCESSING_STATUSES)[number];

/** The proofreader's assessment of one version of somebody's own solution. */
export type LlmFeedbackRecord = {
  id: string;
  solutionId: string;
  /** Null while it is written, and when that failed. */
  llmResponse: LlmFeedbackResponse | null;
  status: LlmFeedbackProcessingStatus;
  createdAt: Date;
};

/** A list that is missing has no entries. */
export type LlmFeedbackResponse = {
  gesamteindruck: string;
  staerken?: readonly Staerke[] | null;
  inhaltlicheUndArgumentativeFehler?: readonly Fehler[] | null;
  stilistischeUngenauigkeiten?: readonly Ungenauigkeit[] | null;
};

export type Staerke = { pruefungspunkt: string; positiveBewertung: string };
export type Fehler = {
  pruefungspunkt: string;
  beschreibung: string;
  erklaerungWarumFalsch: string;
  verbesserungsvorschlag: string;
};
export type Ungenauigkeit = {
  pruefungspunkt: string;
  beschreibung: string;
  wasFehlt: string;
  verbesserungsvorschlag: string;
};
