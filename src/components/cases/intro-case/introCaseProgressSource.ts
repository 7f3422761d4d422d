import type {
  CaseProgressEntry,
  GameProgressInput,
  GameProgressRecord,
  GamesProgressEntry,
  GamesProgressQuery,
} from '@veltrana/shared/cases/progress';
import type { Case } from '@veltrana/shared/library/records';
import { useMemo } from 'react';

import { createMutation } from '@/lib/api/createMutation';
import { getCaseGames } from '@/lib/cases/caseFlow';
import type { CaseProgressSource } from '@/lib/cases/progressHooks';
import { resetCaseGames } from '@/lib/cases/resetCaseGames';
import { type PlayedDemoGame, useIntroCaseDemoStore } from '@/stores/introCaseDemo.store';

/** Visitors get no evaluation of an expert opinion: that costs the platform something each time. */
export const LEFT_OUT_GAME_TYPES: readonly string[] = ['GutachtenstilGame'];

export type IntroCaseSetup = {
  caseId: string;
  gameIds: readonly string[];
  /** Those that the page doesn't show. */
  leftOutGameIds: readonly string[];
};

export function introCaseSetup(legalCase: Case): IntroCaseSetup {
  const games = getCaseGames(legalCase);
  return {
    caseId: legalCase.id ?? '',
    gameIds: games.map(({ id }) => id),
    leftOutGameIds: games.filter((game) => LEFT_OUT_GAME_TYPES.includes(game.__typename)).map(({ id }) => id),
  };
}

/** Keeps a visitor's progress in their tab. Nothing of it reaches the platform. */
export function introCaseProgressSource(setup: IntroCaseSetup): CaseProgressSource {
  const demo = useIntroCaseDemoStore.getState;

  return {
    useCaseProgress(caseId) {
      const progressState = useIntroCaseDemoStore(({ caseProgress }) => caseProgress[caseId ?? '']);
      const caseProgress =
        caseId === null ? undefined : { caseId, progressState: progressState ?? 'not-started' };
      return { caseProgress, error: null, isLoading: false };
    },
    useGamesProgress(query) {
      const played = useIntroCaseDemoStore(({ gameResults }) => gameResults);
      const ids = gameIdsOf(query, setup).join();
      const data = useMemo(
        () =>
          ids
            .split(',')
            .filter(Boolean)
            .map((gameId) => entryOf(gameId, played[gameId], setup)),
        [ids, played],
      );
      return answered(data);
    },
    useSubmittedCaseSolutions: () => NO_SOLUTIONS,
    useSetCaseProgress: silent(({ caseId, progressState }: CaseProgressEntry) =>
      demo().setCaseProgress(caseId, progressState),
    ),
    useSetGameProgress: silent((input: GameProgressInput) => demo().setGameResult(input)),
    useResetCaseProgress: silent(({ caseId }: Pick<CaseProgressEntry, 'caseId'>) => {
      demo().resetCase(caseId, caseId === setup.caseId ? setup.gameIds : []);
      return caseId;
    }, resetCaseGames),
  };
}

const NO_SOLUTIONS = { submittedCaseSolutions: [], error: null, isLoading: false };

function gameIdsOf(query: GamesProgressQuery, { caseId, gameIds }: IntroCaseSetup) {
  switch (query.queryType) {
    case 'byGameIds':
      return query.gamesIds;
    case 'byCaseId':
      return query.caseId === caseId ? gameIds : [];
    case 'byRecentRulingCaseId':
      return [];
  }
}

function entryOf(
  gameId: string,
  played: PlayedDemoGame | undefined,
  { leftOutGameIds }: IntroCaseSetup,
): GamesProgressEntry {
  const done = played?.progressState === 'completed' ? played : undefined;
  const game = done ?? (leftOutGameIds.includes(gameId) ? SOLVED_BY_DEFAULT : undefined);
  const result: GameProgressRecord = {
    id: 0,
    userId: '',
    gameId,
    gameResult: game?.gameResult ?? null,
    progressState: game?.progressState ?? 'not-started',
    wasSolvedCorrectly: game?.wasSolvedCorrectly ?? null,
    createdAt: game ? new Date(game.answeredAt) : new Date(),
  };
  return { gameId, results: [result] };
}

/** A game that nobody can play must not hold anybody up. */
const SOLVED_BY_DEFAULT: PlayedDemoGame = {
  answeredAt: new Date(0).toISOString(),
  progressState: 'completed',
  wasSolvedCorrectly: true,
};

type GamesProgressResult = ReturnType<CaseProgressSource['useGamesProgress']>;

/** As a query that has its answer. */
function answered(data: GamesProgressEntry[]): GamesProgressResult {
  const result = {
    data,
    error: null,
    isError: false,
    isFetching: false,
    isLoading: false,
    isPending: false,
    refetch: () => Promise.resolve(result as never),
  };
  return result;
}

function silent<Input, Result>(
  write: (input: Input) => Result,
  onSuccess?: (result: Result, input: Input) => void,
) {
  const mutationFn = (input: Input) => Promise.resolve(write(input));
  return createMutation<Input, Result>(
    { mutationOptions: () => ({ mutationFn }) },
    { toast: { mode: 'silent' }, onSuccess },
  );
}
