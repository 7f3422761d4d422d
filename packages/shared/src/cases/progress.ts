export const CASE_PROGRESS_STATES = [
  'not-started',
  'completing-tests',
  'solving-case',
  'completed',
  'completed-solution-skipped',
] as const;

export const GAME_PROGRESS_STATES = ['not-started', 'completed'] as const;
