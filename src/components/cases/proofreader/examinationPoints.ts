import type {
  Fehler,
  LlmFeedbackResponse,
  Staerke,
  Ungenauigkeit,
} from '@veltrana/shared/cases/proofreading';

/** Something that the proofreader noticed, with what it is. */
export type ExaminationPoint =
  | { kind: 'staerken'; item: Staerke }
  | { kind: 'fehler'; item: Fehler }
  | { kind: 'schwaechen'; item: Ungenauigkeit };

export const EXAMINATION_POINT_KINDS = [
  { kind: 'staerken', title: 'Stärken', emptyText: 'Keine Stärken gefunden' },
  {
    kind: 'fehler',
    title: 'Inhaltliche und argumentative Fehler',
    emptyText: 'Keine Fehler gefunden',
  },
  { kind: 'schwaechen', title: 'Stilistische Ungenauigkeiten', emptyText: 'Keine Schwächen gefunden' },
] as const;

export function pointsOf(response: LlmFeedbackResponse, kind: ExaminationPoint['kind']): ExaminationPoint[] {
  switch (kind) {
    case 'staerken':
      return (response.staerken ?? []).map((item) => ({ kind, item }));
    case 'fehler':
      return (response.inhaltlicheUndArgumentativeFehler ?? []).map((item) => ({ kind, item }));
    case 'schwaechen':
      return (response.stilistischeUngenauigkeiten ?? []).map((item) => ({ kind, item }));
  }
}
