/*
 * Checks the states of lessons, the next step and the wording of titles. `tell` turns a short
 * story into a progress record, computes the page from it and hands that result to the next-step
 * function, so the two are tested as they work together.
 */
import type { LearningPath, LearningPathProgress } from '@veltrana/shared/learning-paths/records';
import { expect, test } from 'vitest';

import { computeLearningPathPageProgress, formatUnitTitle, getNextLearningStep } from './pageProgress';

const article = (id: string | null) => ({ __typename: 'Article' as const, id });
/**
 * The first piece has no id and can't be opened, so the next step has to pass over it to reach the
 * article behind it.
 */
const lesson = (id: string, testId?: string) => ({
  id,
  contentPieces: [article(null), article(`article-${id}`)],
  caseLearningTests: testId ? [{ __typename: 'Case' as const, id: testId }] : [],
});
const path: LearningPath = {
  id: 'path',
  allUnits: [lesson('first', 'test'), lesson('second'), lesson('third')],
};

type Story = { isStarted?: boolean; read?: string[]; earlyStarts?: string[] };

/**
 * Stories name lessons, not articles: `read: ['first']` becomes 'article-first'.
 */
function tell({ isStarted = true, read = [], earlyStarts = [] }: Story) {
  const progress: LearningPathProgress = {
    progress: { progressState: isStarted ? 'in-progress' : 'not-started', updatedAt: new Date() },
    unitCompletions: [],
    unitEarlyStarts: earlyStarts.map((learningPathUnitId) => ({ learningPathUnitId, createdAt: new Date() })),
  };
  const page = computeLearningPathPageProgress(path, progress, {
    readArticles: read.map((id) => `article-${id}`),
  });
  const step = getNextLearningStep(page.units, page.currentOpenSequentialUnitId, page.wasStarted);
  return { states: page.units.map(({ progressState }) => progressState), step };
}

// With the first article read, 1 of 2 tasks is done: the lesson is 'in-progress' and its test
// comes next. Opening the third lesson early turns it from 'upcoming' to 'not-started', but the
// step stays at lesson 1.
test.each<[string, Story, string[], object]>([
  [
    'before the start, only that',
    { isStarted: false },
    ['not-started', 'upcoming', 'upcoming'],
    { kind: 'start' },
  ],
  ['what can be opened', {}, ['not-started', 'upcoming', 'upcoming'], { piece: { id: 'article-first' } }],
  [
    'the test when all is read',
    { read: ['first'] },
    ['in-progress', 'upcoming', 'upcoming'],
    { kind: 'test' },
  ],
  [
    'not what was opened early',
    { earlyStarts: ['third'] },
    ['not-started', 'upcoming', 'not-started'],
    { kind: 'piece', number: 1 },
  ],
])('next comes %s', (_rule, story, states, step) => {
  const told = tell(story);
  expect(told.states).toEqual(states);
  expect(told.step).toMatchObject(step);
});

test('a path without lessons has no next step, a finished one is done', () => {
  expect(getNextLearningStep([], undefined, true)).toBeUndefined();
  // A lesson without pieces or tests counts as completed at once, even with no progress recorded.
  const { units } = computeLearningPathPageProgress(
    { id: 'path', allUnits: [{ id: 'empty' }] },
    undefined,
    {},
  );
  expect(getNextLearningStep(units, undefined, true)).toEqual({ kind: 'done' });
});

// The lesson number goes only if some title remains. In '§§ 433, 434 BGB' the comma ends the
// citation, so just the first space becomes a no-break one.
test.each([
  ['Rücktritt (Lektion 3) ', 'Rücktritt'],
  ['(Lektion 3)', '(Lektion 3)'],
  ['Anspruch aus § 433 II BGB', 'Anspruch aus §\u00a0433\u00a0II\u00a0BGB'],
  ['Klage nach § 42 VwGO', 'Klage nach §\u00a042\u00a0VwGO'],
  ['§§ 433, 434 BGB', '§§\u00a0433, 434 BGB'],
  [null, ''],
])('the title %j reads %j', (title, shown) => {
  expect(formatUnitTitle(title)).toBe(shown);
});
