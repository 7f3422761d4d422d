/*
 * Checks which of three states a run is put in by its status and age, and that entry counts add up
 * over areas.
 */
import { expect, test } from 'vitest';

import { countEntries, isAborted, isRunning } from './demoSeed';

/**
 * A fixed clock is handed to both functions, so the ages do not depend on when the tests run.
 */
const now = Date.parse('2027-01-04T10:00:00Z');
const runFrom = (minutesAgo: number, status: 'running' | 'completed' | 'failed') => ({
  status,
  createdAt: new Date(now - minutesAgo * 60_000),
});

// Nine and eleven minutes lie on either side of the 600,000 ms limit.
test.each([
  ['no run', undefined, 'neither'],
  ['one that began nine minutes ago', runFrom(9, 'running'), 'running'],
  ['one that says so for eleven minutes', runFrom(11, 'running'), 'aborted'],
  ['one that failed', runFrom(1, 'failed'), 'aborted'],
  ['one that ended well', runFrom(1, 'completed'), 'neither'],
])('%s', (_run, run, expected) => {
  const state = isRunning(run, now) ? 'running' : isAborted(run, now) ? 'aborted' : 'neither';
  expect(state).toBe(expected);
});

test('the entries of all areas count together', () => {
  const areas = { flashcards: { count: 12 }, forum: { count: 30 } };
  expect(countEntries({ ...runFrom(1, 'completed'), result: { areas } })).toBe(42);
});
