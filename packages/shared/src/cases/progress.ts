/** How far somebody is with a case or a ruling. Rulings only know `completing-tests` and `completed`. */
export const CASE_PROGRESS_STATES = [
  'not-started',
  'completing-tests',
  'solving-case',
  'completed',
  'completed-solution-skipped',
] as const;
export type CaseProgressState = (typeof CASE_PROGRESS_STATES)[number];

export type CaseProgressEntry = { caseId: string; progressState: CaseProgressState };

export type RulingProgressEntry = { recentRulingCaseId: string; progressState: CaseProgressState };

export const GAME_PROGRESS_STATES = ['not-started', 'completed'] as const;
