/*
 * Checks with fake timers that a removed value is still returned at first, is undefined after 3000
 * ms, and comes back as soon as it is passed in again.
 */
import { act, renderHook } from '@testing-library/react';
import { expect, test, vi } from 'vitest';

import { useUntilLeft } from './useUntilLeft';

test('what is deleted stays for as long as it takes to leave, and is there again when the deletion failed', () => {
  vi.useFakeTimers();
  const { result, rerender } = renderHook(useUntilLeft<string>, { initialProps: 'Klausur' });
  rerender(undefined);
  expect(result.current).toBe('Klausur');
  act(() => void vi.advanceTimersByTime(3000));
  expect(result.current).toBeUndefined();
  rerender('Klausur');
  expect(result.current).toBe('Klausur');
});
