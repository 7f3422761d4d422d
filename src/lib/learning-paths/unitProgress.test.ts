/*
 * Runs single lessons through `computeLearningPathUnitsProgress` and checks the figures that come
 * out. `progressOf` wraps a lesson and a few facts into the full input, turning the begun tests
 * into completion entries. The table covers how pieces and tests play together; the last test
 * covers how the states of the three kinds of content are translated.
 */
import type { LearningPathUnit } from '@veltrana/shared/learning-paths/records';
import { expect, test } from 'vitest';

import { computeLearningPathUnitsProgress } from './unitProgress';

const lawCase = { __typename: 'Case', id: 'case' } as const;
const ruling = { __typename: 'RecentRulingCase', id: 'ruling' } as const;
const article = { __typename: 'Article', id: 'article' } as const;
const tests = (...ids: string[]) => ids.map((id) => ({ __typename: 'Case' as const, id }));

/**
 * Taken from the function's own parameter, so the facts accept the same lists of library progress.
 * The two omitted fields are filled in by `progressOf`.
 */
type Facts = Omit<
  Parameters<typeof computeLearningPathUnitsProgress>[0],
  'allUnits' | 'learningPathProgress'
> & {
  /** Tests that were begun, and whether they are finished. */
  begun?: Record<string, boolean>;
};

/**
 * In `begun`, true becomes an entry with a date and false one with null, that is a test begun but
 * not finished.
 */
function progressOf(unit: LearningPathUnit, { begun = {}, ...contents }: Facts = {}) {
  const [progress] = computeLearningPathUnitsProgress({
    ...contents,
    allUnits: [unit],
    learningPathProgress: {
      progress: { progressState: 'in-progress', updatedAt: new Date() },
      unitEarlyStarts: [],
      unitCompletions: Object.entries(begun).map(([learningPathUnitTestId, isFinished]) => ({
        learningPathUnitTestId,
        completedAt: isFinished ? new Date() : null,
      })),
    },
  });
  // One lesson goes in, so exactly one result comes out.
  return progress!;
}

const solving = { casesProgress: [{ caseId: 'case', progressState: 'solving-case' }] } as const;
const read = { readArticles: ['article'] };

// Two rows traced: with one article read and one of three tests finished, 2 of 4 tasks are done,
// and the untouched third test is 'not-started' because another is under way. In the last row the
// null entries vanish and the article without an id is no task, but the test without an id is one:
// 1 article and 2 tests make 3, and finishing the test that can be opened completes them.
test.each<[string, LearningPathUnit, Facts, Partial<ReturnType<typeof progressOf>>]>([
  [
    'a case under way, an article read, a test to come',
    { contentPieces: [lawCase, article], caseLearningTests: tests('test') },
    { ...solving, ...read },
    {
      testProgressState: 'upcoming',
      isCompleted: false,
      completedTasksCount: 1,
      totalTasksCount: 3,
      hasAnyInProgressOrCompletedContent: true,
      nextTestId: 'test',
    },
  ],
  [
    'nothing to do is done at once',
    {},
    {},
    { isCompleted: true, totalTasksCount: 0, completedTasksCount: 0, testProgressState: 'not-started' },
  ],
  [
    'the test waits once everything is read',
    { contentPieces: [article], caseLearningTests: tests('test') },
    read,
    { testProgressState: 'not-started', isCompleted: false },
  ],
  [
    'a finished test leaves the open article open',
    { contentPieces: [article], caseLearningTests: tests('test') },
    { begun: { test: true } },
    { testProgressState: 'completed', isCompleted: false, completedTasksCount: 1, nextTestId: null },
  ],
  [
    'a test may be begun before its turn',
    { contentPieces: [article], caseLearningTests: tests('test') },
    { begun: { test: false } },
    { testProgressState: 'in-progress', hasAnyInProgressOrCompletedContent: true, isCompleted: false },
  ],
  [
    'of several tests all must be finished, and each has its own state',
    { contentPieces: [article], caseLearningTests: tests('first', 'second', 'third') },
    { ...read, begun: { first: true, second: false } },
    {
      testProgressState: 'in-progress',
      isCompleted: false,
      completedTasksCount: 2,
      totalTasksCount: 4,
      testStates: { first: 'completed', second: 'in-progress', third: 'not-started' },
      nextTestId: 'second',
    },
  ],
  [
    'a test that has left the lesson does not count',
    { caseLearningTests: tests('test') },
    { begun: { gone: true } },
    { testProgressState: 'not-started', isCompleted: false },
  ],
  [
    'what can not be opened keeps nobody from finishing',
    {
      contentPieces: [null, { ...article, id: null }, article],
      caseLearningTests: [null, { __typename: 'Case' }, ...tests('test')],
    },
    { ...read, begun: { test: true } },
    { isCompleted: true, totalTasksCount: 3, completedTasksCount: 3 },
  ],
])('%s', (_rule, unit, facts, expected) => {
  // Partial matching lets a row name just the fields its rule is about.
  expect(progressOf(unit, facts)).toMatchObject(expected);
});

test('each kind of content has its own progress', () => {
  // A case whose solution was skipped still counts as completed, and a ruling at its tests is
  // under way. The article was seen but not read, which leaves it 'upcoming'.
  const { contentPieces } = progressOf(
    { contentPieces: [lawCase, ruling, article] },
    {
      casesProgress: [{ caseId: 'case', progressState: 'completed-solution-skipped' }],
      recentRulingCasesProgress: [{ recentRulingCaseId: 'ruling', progressState: 'completing-tests' }],
      seenArticles: ['article'],
    },
  );
  // Arrays must agree in length here, so this also proves that no piece was lost or reordered.
  expect(contentPieces).toMatchObject([
    { progressState: 'completed' },
    { progressState: 'in-progress' },
    { progressState: 'upcoming', hasRead: false, wasSeen: true },
  ]);
});
