/*
 * Fills a student's account with sample progress in two learning paths. It calls the same
 * functions as the API procedures instead of writing rows itself, so the rules of `progress.ts`
 * hold for the samples too, and it passes dates some days back. Both paths are begun first, then
 * units are started early, and finally the tests are recorded along with their games.
 */
import { daysAgo } from '../ago';
import { contentId } from '../caisy/contentId';
import { gamesOf } from '../caisy/games';
import { learningPaths } from '../caisy/learningPaths';
import { addGameResult } from '../cases/gameResults';
import type { Database } from '../database';
import { EXAM_PACKAGES } from '../story';
import { beginUnitTest, completeUnitTest, setLearningPathProgress, startUnitEarly } from './progress';

/**
 * One path is done. Of the other the last two lessons are, which she knew already, and in the first one question is
 * left: the last one of its second test.
 */
export function fillLearningPaths(db: Database, userId: string) {
  const begun = findPath(EXAM_PACKAGES.lernpfad.learningPath);
  const done = findPath('zivilrecht-am-fall');
  // The gap skips the second unit: of four units, the first is `current`, the third and fourth are
  // `known`, and the second stays untouched.
  const [current, , ...known] = begun.allUnits;

  for (const [{ id }, days] of [
    [done, 40],
    [begun, 9],
  ] as const)
    setLearningPathProgress(db, userId, { learningPathId: id, progressState: 'in-progress' }, daysAgo(days));
  for (const { id } of known) {
    const start = { completedUnitsCountAtStart: 0, currentOpenSequentialUnitIdAtStart: current!.id };
    startUnitEarly(db, userId, { ...start, learningPathId: begun.id, learningPathUnitId: id }, daysAgo(8));
  }

  const unfinished = current!.caseLearningTests.at(-1);
  const tests = [done.allUnits, [current!], known]
    .flat()
    .flatMap(({ caseLearningTests }) => caseLearningTests);
  for (const test of tests) {
    // Compares the objects themselves, which works because `tests` was gathered from these same
    // units. Whatever is not in `done` therefore belongs to `begun`.
    const path = done.allUnits.some(({ caseLearningTests }) => caseLearningTests.includes(test))
      ? done
      : begun;
    const reference = { learningPathId: path.id, learningPathUnitTestId: test.id };
    const games = gamesOf(test.id);
    playGames(db, userId, test === unfinished ? games.slice(0, -1) : games);
    // The last completed test of `done` also completes that path. `begun` stays in progress, as
    // this test is left open.
    if (test === unfinished) beginUnitTest(db, userId, reference, daysAgo(1));
    else completeUnitTest(db, userId, reference, daysAgo(7));
  }
  // Counts the two paths and their tests, so five tests give 7. Early starts and games are not
  // included.
  return 2 + tests.length;
}

/** In longer tests the first answer was wrong. */
function playGames(db: Database, userId: string, gameIds: readonly string[]) {
  gameIds.forEach((gameId, index) => {
    // Three games give false, true, true; a single one is solved correctly. What counts is the
    // number of games passed in, after the open one was cut off.
    const wasSolvedCorrectly = gameIds.length === 1 || index > 0;
    const result = { gameId, gameResult: null, progressState: 'completed', wasSolvedCorrectly } as const;
    addGameResult(db, userId, result, daysAgo(7));
  });
}

function findPath(key: string) {
  return learningPaths.find(({ id }) => id === contentId('learning-path', key))!;
}
