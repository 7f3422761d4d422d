/*
 * Checks with fake timers when a search is logged and when it is given up. The tests play the
 * source themselves: they set the answer that is read and call the kept callback to announce a
 * change.
 */
import { beforeEach, expect, test, vi } from 'vitest';

import { logSearchQueryWhenSettled } from './logSearchQueryWhenSettled';

type Read = Parameters<typeof logSearchQueryWhenSettled>[0]['read'];

const entry = { query: 'Raub' } as Exclude<ReturnType<Read>, string>;
const log = vi.fn();
const unsubscribe = vi.fn();
let answer: ReturnType<Read>;
let change = () => {};

beforeEach(() => {
  vi.useFakeTimers();
  vi.clearAllMocks();
});

function start(first: typeof answer) {
  answer = first;
  return logSearchQueryWhenSettled({
    log,
    read: () => answer,
    subscribe: (check) => {
      change = check;
      return unsubscribe;
    },
  });
}

// The second change finds the waiting ended and logs nothing more.
test('a search is logged once, when a second has passed and its results are counted', () => {
  start('pending');
  vi.advanceTimersByTime(1_000);
  expect(log).not.toHaveBeenCalled();
  answer = entry;
  change();
  change();
  expect(log.mock.calls).toEqual([[entry]]);
  expect(unsubscribe).toHaveBeenCalled();
});

// Each row ends the waiting in its own way. A usable answer that comes afterwards must not be
// logged, and no timer may be left.
test.each<[string, typeof answer, (cancel: () => void) => void]>([
  ['that was typed on', entry, (cancel) => cancel()],
  ['whose count failed', 'unavailable', () => vi.advanceTimersByTime(1_000)],
  ['whose count never comes', 'pending', () => vi.advanceTimersByTime(30_000)],
])('a search %s is not logged', (_what, first, happen) => {
  happen(start(first));
  answer = entry;
  change();
  vi.advanceTimersByTime(60_000);
  expect(log).not.toHaveBeenCalled();
  expect(vi.getTimerCount()).toBe(0);
});
