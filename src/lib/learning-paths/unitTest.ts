import type { GamesProgressEntry } from '@veltrana/shared/cases/progress';
import type { Case } from '@veltrana/shared/library/records';

import { type CaseGame, getCaseGames } from '@/lib/cases/caseFlow';

import type { UnitTestProgressState } from './unitProgress';
import { validateLearningPathGames } from './validateLearningPathGames';

/** One question of the run through a test. */
export type UnitTestStep = {
  filteredIndex: number;
  gameId: string;
  /** The place among all games of the test. */
  originalIndex: number;
};

export type UnitTestFlowMode = 'normal' | 'wrong-only';

/** The games that can be played. */
export function getUnitTestGames(unitTest: Case, unitTitle: string) {
  return validateLearningPathGames(getCaseGames(unitTest), unitTitle);
}

type Game = Pick<CaseGame, '__typename' | 'id'>;

export type UnitTestGamesSummary<Entry extends Game = Game> = {
  /** The first game that nobody has played, or else the last one. */
  currentGameIndex: number;
  correctCompletedGamesCount: number;
  incorrectCompletedGames: Entry[];
  incorrectCompletedGameIds: string[];
  incorrectCompletedGamesCount: number;
  completedGamesCount: number;
  areAllGamesCompleted: boolean;
};

/** What is answered so far, up to the first game that nobody has played. Once right is right. */
export function summarizeUnitTestGames<Entry extends Game>(
  games: readonly Entry[],
  gamesProgressForUnit: readonly GamesProgressEntry[] = [],
): UnitTestGamesSummary<Entry> {
  const progress = new Map(gamesProgressForUnit.map((entry) => [entry.gameId, entry.results]));
  const isUnplayed = ({ id }: Entry) =>
    progress.get(id)?.every(({ progressState }) => progressState === 'not-started') ?? false;
  const firstUnplayed = games.findIndex(isUnplayed);
  const walked = firstUnplayed === -1 ? games : games.slice(0, firstUnplayed);

  const incorrectCompletedGames = walked.filter(
    ({ id }) => !progress.get(id)?.some(({ wasSolvedCorrectly }) => wasSolvedCorrectly),
  );
  return {
    currentGameIndex: Math.max(Math.min(walked.length, games.length - 1), 0),
    correctCompletedGamesCount: walked.length - incorrectCompletedGames.length,
    incorrectCompletedGames,
    incorrectCompletedGameIds: incorrectCompletedGames.flatMap(({ id }) => id || []),
    incorrectCompletedGamesCount: incorrectCompletedGames.length,
    completedGamesCount: walked.length,
    areAllGamesCompleted: walked.length === games.length,
  };
}

/** Every game is played, and still the lesson doesn't know: the last write got lost. */
export function shouldRepairUnitCompletion(
  games: readonly Game[],
  gamesProgressForUnit: readonly GamesProgressEntry[] | undefined,
  testProgressState: UnitTestProgressState,
) {
  if (testProgressState === 'completed' || testProgressState === 'upcoming') return false;
  const played = new Set(
    gamesProgressForUnit
      ?.filter(({ results }) => results.some(({ progressState }) => progressState === 'completed'))
      .map(({ gameId }) => gameId),
  );
  return games.length > 0 && games.every(({ id }) => id && played.has(id));
}

export function buildStepSequence(
  games: readonly Pick<Game, 'id'>[],
  mode: UnitTestFlowMode,
  wrongOnlyGameIds: readonly string[],
): UnitTestStep[] {
  return games
    .map(({ id }, originalIndex) => ({ gameId: id, originalIndex }))
    .filter(({ gameId }) => gameId && (mode === 'normal' || wrongOnlyGameIds.includes(gameId)))
    .map((step, filteredIndex) => ({ ...step, filteredIndex }));
}

/** Where a run begins: at the wanted game, or as near before it as one may already go. */
export function resolveStartStep(
  maxAllowedOriginalIndex: number,
  preferredOriginalIndex: number,
  stepIndexMappings: readonly Pick<UnitTestStep, 'originalIndex'>[],
) {
  const allowed = stepIndexMappings
    .map(({ originalIndex }) => originalIndex)
    .filter((index) => index <= maxAllowedOriginalIndex);
  if (allowed.length === 0) return Math.max(maxAllowedOriginalIndex, 0);
  return allowed.findLast((index) => index <= preferredOriginalIndex) ?? allowed[0]!;
}

export function findStepByOriginalIndex(originalIndex: number, steps: readonly UnitTestStep[]) {
  return steps.find((step) => step.originalIndex === originalIndex) ?? steps[0];
}
