import { z } from 'zod';

import { type GameResult, gameResultSchema } from './gameResults';

/** How far somebody is with a case or a ruling. Rulings only know `completing-tests` and `completed`. */
export const CASE_PROGRESS_STATES = [
  'not-started',
  'completing-tests', // works through the games of the guided solution
  'solving-case', // writes an own solution
  'completed',
  'completed-solution-skipped',
] as const;
export type CaseProgressState = (typeof CASE_PROGRESS_STATES)[number];

export const GAME_PROGRESS_STATES = ['not-started', 'completed'] as const;

export const caseProgressSchema = z.object({
  caseId: z.string(),
  progressState: z.enum(CASE_PROGRESS_STATES),
});
export type CaseProgressEntry = z.infer<typeof caseProgressSchema>;

export const rulingProgressSchema = z.object({
  recentRulingCaseId: z.string(),
  progressState: z.enum(CASE_PROGRESS_STATES),
});
export type RulingProgressEntry = z.infer<typeof rulingProgressSchema>;

/** A handed-in version of somebody's own solution, as the editor's HTML. */
export type SubmittedCaseSolution = { id: string; solution: string };

export const gameProgressInputSchema = z.object({
  gameId: z.uuid(),
  gameResult: gameResultSchema,
  progressState: z.enum(GAME_PROGRESS_STATES),
  wasSolvedCorrectly: z.boolean(),
});
export type GameProgressInput = z.infer<typeof gameProgressInputSchema>;

/** One play of a game. */
export type GameProgressRecord = {
  id: number;
  userId: string;
  gameId: string;
  gameResult: GameResult | null;
  progressState: (typeof GAME_PROGRESS_STATES)[number];
  wasSolvedCorrectly: boolean | null;
  createdAt: Date;
};

/** Every play of one game; none for a game that nobody has played yet. */
export type GamesProgressEntry = { gameId: string; results: GameProgressRecord[] };

/** Which games: those in the text of a case, unit test or ruling, or just these. */
export const gamesProgressQuerySchema = z.discriminatedUnion('queryType', [
  z.object({ queryType: z.literal('byCaseId'), caseId: z.uuid() }),
  z.object({ queryType: z.literal('byRecentRulingCaseId'), recentRulingCaseId: z.uuid() }),
  z.object({ queryType: z.literal('byGameIds'), gamesIds: z.array(z.uuid()) }),
]);
export type GamesProgressQuery = z.infer<typeof gamesProgressQuerySchema>;

/** A lost game is done as well: the text goes on after it. */
export function isGameDone(entries: readonly GamesProgressEntry[], gameId: string) {
  const entry = entries.find((candidate) => candidate.gameId === gameId);
  return entry?.results.some(({ progressState }) => progressState === 'completed') ?? false;
}
