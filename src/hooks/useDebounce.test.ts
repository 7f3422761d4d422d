/*
 * Checks on fake timers that a burst of calls ends in one, made with the newest callback.
 */
import { renderHook } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';

import { useDebouncedCallback } from './useDebounce';

beforeEach(() => {
  vi.useFakeTimers();
});

test('one call of the newest callback follows a burst, and none once the component is gone', () => {
  const calls: string[] = [];
  const { result, rerender, unmount } = renderHook(
    ({ name }) => useDebouncedCallback((text: string) => calls.push(`${name}: ${text}`), 250),
    { initialProps: { name: 'old' } },
  );
  const debounced = result.current;
  debounced('str');
  // Only 200 of 250 ms: the first call is still waiting, and the next one replaces it.
  vi.advanceTimersByTime(200);
  debounced('strafrecht');
  rerender({ name: 'new' });
  expect(result.current).toBe(debounced);

  vi.advanceTimersByTime(250);
  expect(calls).toEqual(['new: strafrecht']);

  // Still pending at the unmount, which has to cancel it.
  debounced('zivilrecht');
  unmount();
  vi.advanceTimersByTime(250);
  expect(calls).toHaveLength(1);
});
