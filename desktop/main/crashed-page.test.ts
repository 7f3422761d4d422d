/*
 * Checks on a fake clock that `reloadCrashedPage` reloads after a single crash but not after a
 * second one within a minute. A bare event emitter stands in for the page.
 */
import { EventEmitter } from 'node:events';

import type { WebContents } from 'electron';
import { afterEach, expect, test, vi } from 'vitest';

import { reloadCrashedPage } from './crashed-page';

afterEach(() => void vi.useRealTimers());

test('a crashed page is loaded again, unless it crashes over and over', () => {
  vi.useFakeTimers();
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const reload = vi.fn();
  const page = Object.assign(new EventEmitter(), { isDestroyed: () => false, reload });
  reloadCrashedPage(page as unknown as WebContents);
  const crash = () => page.emit('render-process-gone', {}, { exitCode: 1, reason: 'oom' });

  crash();
  // The reload waits in `setImmediate`, which the fake timers hold back until the clock advances.
  expect(reload).not.toHaveBeenCalled();
  vi.advanceTimersByTime(1000);
  expect(reload).toHaveBeenCalledTimes(1);

  // Only 1,000 ms after the first crash, so it is not followed by a reload.
  crash();
  vi.advanceTimersByTime(3_600_000);
  expect(reload).toHaveBeenCalledTimes(1);
  crash();
  vi.advanceTimersByTime(1000);
  expect(reload).toHaveBeenCalledTimes(2);
});
