/*
 * Checks how a section's tasks are counted, when a section is hidden and which completed ids count
 * as new. Each counting case lays a small change over a fresh state and compares only the fields
 * it names.
 */
import type { FirstStepsState } from '@veltrana/shared/guidance/firstStepsState';
import { expect, test } from 'vitest';

import { diffFirstStepsTaskIds, getFirstStepsSectionProgress, getVisibleFirstStepsSection } from './progress';

const fresh: FirstStepsState = {
  autoOpenedSections: [],
  closedSections: [],
  hasDismissedAutoPanel: false,
  skippedTaskIds: [],
  taskStatuses: [],
  access: { llmFeedback: true },
};
/**
 * The cast admits ids outside the known tasks, such as 'fly'.
 */
const done = (taskId: string) =>
  ({ taskId, status: 'completed', source: 'live' }) as FirstStepsState['taskStatuses'][number];
const LIBRARY = ['add-favorite', 'read-first-article', 'solve-first-case', 'use-ki-lektor'] as const;

// In the second case add-favorite is both completed and skipped. Completed wins, so done is 1 + 1
// = 2, while skipped counts read-first-article alone.
test.each<[string, Partial<FirstStepsState>, object]>([
  ['a beginning', {}, { done: 0, total: 4, nextTaskId: 'add-favorite' }],
  [
    'skipped tasks count as dealt with, and what is done is not skipped',
    { taskStatuses: [done('add-favorite')], skippedTaskIds: ['add-favorite', 'read-first-article'] },
    { done: 2, skipped: 1, nextTaskId: 'solve-first-case' },
  ],
  [
    'a task without access is not there, even if it was done',
    { taskStatuses: [done('use-ki-lektor')], access: { llmFeedback: false } },
    { done: 0, total: 3 },
  ],
  ['a task this page does not know is passed over', { taskStatuses: [done('fly')] }, { done: 0, total: 4 }],
  [
    'a section is complete with everything skipped',
    { skippedTaskIds: [...LIBRARY] },
    { isComplete: true, nextTaskId: null, skipped: 4 },
  ],
])('%s', (_case, change, expected) => {
  expect(getFirstStepsSectionProgress('library', { ...fresh, ...change })).toMatchObject(expected);
});

test('a section that the user closed is out of sight', () => {
  expect(getVisibleFirstStepsSection('forum', { ...fresh, closedSections: ['forum'] })).toBeNull();
});

test('nothing is new at the first look', () => {
  const first = diffFirstStepsTaskIds(undefined, new Set(['add-favorite']));
  expect(first.newIds).toEqual([]);
  // The first look already put add-favorite into seenIds, so only use-ki-lektor is new.
  expect(diffFirstStepsTaskIds(first.seenIds, new Set(['use-ki-lektor', 'add-favorite'])).newIds).toEqual([
    'use-ki-lektor',
  ]);
});
