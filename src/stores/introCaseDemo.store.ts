import { gameResultSchema } from '@veltrana/shared/cases/gameResults';
import {
  CASE_PROGRESS_STATES,
  type CaseProgressState,
  GAME_PROGRESS_STATES,
  type GameProgressInput,
} from '@veltrana/shared/cases/progress';
import { z } from 'zod';

import { USER_STORAGE_KEYS } from '@/lib/userData';
import { tabStorage } from '@/lib/webStorage';

import { createUserStore } from './userStore';

const playedGameSchema = z.object({
  answeredAt: z.string(),
  gameResult: gameResultSchema.optional(),
  progressState: z.enum(GAME_PROGRESS_STATES),
  wasSolvedCorrectly: z.boolean(),
});
export type PlayedDemoGame = z.infer<typeof playedGameSchema>;

const kept = {
  /** By the ids of the cases. */
  caseProgress: z.record(z.string(), z.enum(CASE_PROGRESS_STATES)),
  /** How each game was played last, by its id. */
  gameResults: z.record(z.string(), playedGameSchema),
};

type IntroCaseDemo = { [Key in keyof typeof kept]: z.infer<(typeof kept)[Key]> } & {
  setCaseProgress: (caseId: string, state: CaseProgressState) => void;
  setGameResult: (input: GameProgressInput) => void;
  resetCase: (caseId: string, gameIds: readonly string[]) => void;
};

/** How far a visitor without an account is, for as long as their tab is open. */
export const useIntroCaseDemoStore = createUserStore<IntroCaseDemo>(
  (set) => ({
    caseProgress: {},
    gameResults: {},
    setCaseProgress: (caseId, state) =>
      set(({ caseProgress }) => ({ caseProgress: { ...caseProgress, [caseId]: state } })),
    setGameResult: ({ gameId, ...result }) =>
      set(({ gameResults }) => ({
        gameResults: { ...gameResults, [gameId]: { ...result, answeredAt: new Date().toISOString() } },
      })),
    resetCase: (caseId, gameIds) =>
      set(({ caseProgress, gameResults }) => ({
        caseProgress: without(caseProgress, [caseId]),
        gameResults: without(gameResults, gameIds),
      })),
  }),
  {
    name: USER_STORAGE_KEYS.caseDemo,
    version: 1,
    keep: kept,
    migrate: (stored) => stored as Partial<IntroCaseDemo>,
    // Progress and games belong together: one of them alone would open a step whose games are unsolved.
    storage: { ...tabStorage, getItem: (key) => usable(tabStorage.getItem(key)) },
  },
);

function usable(stored: string | null) {
  try {
    const { state } = JSON.parse(stored ?? '') as { state?: unknown };
    return z.object(kept).safeParse(state).success ? stored : null;
  } catch {
    return null;
  }
}

function without<Value>(entries: Readonly<Record<string, Value>>, keys: readonly string[]) {
  return Object.fromEntries(Object.entries(entries).filter(([key]) => !keys.includes(key)));
}
