/*
 * Tests the two pure functions behind the dashboard's learning paths on small handmade paths:
 * which begun paths show and in what order, and how the chosen first-semester paths are counted.
 */
import { expect, test } from 'vitest';

import type { LearningPathWithProgress } from '@/lib/learning-paths/learningPathAreas';

import { joinFirstSemester, pickPathsInProgress } from './learningPaths';

const unit = (articleId: string) => ({ contentPieces: [{ __typename: 'Article' as const, id: articleId }] });

/**
 * Each completion becomes one finished test, or an unfinished one for null; each article becomes a
 * unit of its own.
 */
function path(id: string, completions: (string | null)[] = [], articles: string[] = []) {
  return {
    id,
    title: id,
    allUnits: articles.map(unit),
    completedUnitsCount: 0,
    progress: {
      progress: { progressState: 'in-progress', updatedAt: new Date() },
      unitCompletions: completions.map((day) => ({
        learningPathUnitTestId: `${id} ${day}`,
        completedAt: day ? new Date(day) : null,
      })),
      unitEarlyStarts: [],
    },
  } satisfies LearningPathWithProgress;
}

test('the four paths with the latest finished tests show, then those without in the order of the CMS', () => {
  const untouched = { ...path('untouched'), progress: undefined };
  // The dates are 1 May for new, its latest and not its first, and 1 March for old. The other
  // begun paths count as 0 and keep their order, so the limit of four drops the last one.
  const paths = [
    untouched,
    path('begun'),
    path('old', ['2026-03-01', null]),
    path('new', ['2026-01-01', '2026-05-01']),
    path('begun too', [null]),
    path('one too many'),
  ];
  expect(pickPathsInProgress(paths, {}).map(({ id }) => id)).toEqual(['new', 'old', 'begun', 'begun too']);
});

test('the first semester sums up its paths, each once, and leaves out what is gone', () => {
  const civil = { ...path('civil'), allUnits: [unit('d'), null, unit('e')] };
  const paths = [path('methods', [], ['a', 'b', 'c']), civil, path('empty')];
  const selection = {
    learningPathIds: ['empty', 'gone', 'methods', 'civil'],
    methodSchoolPathId: 'methods',
  };
  // Methods has 2 of 3 units done, which rounds to 67, and civil 1 of 2, since its null unit is
  // not counted. The empty path adds nothing, so the sum is 3 of 5.
  const joined = joinFirstSemester(paths, selection, { readArticles: ['a', 'b', 'd'] });

  expect(joined).toMatchObject({ completedUnitsCount: 3, unitsCount: 5 });
  expect(joined.methodenschule?.progressPercentage).toBe(67);
  expect(joined.learningPaths.map(({ id, progressPercentage }) => [id, progressPercentage])).toEqual([
    ['empty', 0],
    ['civil', 50],
  ]);
});
