/*
 * Checks on a fake clock that `useToday` moves on to the next midnight by itself.
 */
import { act, renderHook } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';

import { useToday } from './usePassingTime';

afterEach(() => vi.useRealTimers());

test('on a page that stays open, a new day begins at midnight', () => {
  // Month 11 is December; the minute's tick comes at 00:00:30 on New Year's Day.
  vi.useFakeTimers({ now: new Date(2026, 11, 31, 23, 59, 30) });
  const { result } = renderHook(useToday);
  expect(new Date(result.current)).toEqual(new Date(2026, 11, 31));
  act(() => void vi.advanceTimersByTime(60_000));
  expect(new Date(result.current)).toEqual(new Date(2027, 0, 1));
});
