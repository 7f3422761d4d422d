/*
 * Runs the confetti on fake timers and counts the canvases in the document.
 */
import { renderHook } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { useConfetti } from './useConfetti';

const canvases = () => document.querySelectorAll('canvas').length;
const preferReducedMotion = (matches: boolean) => vi.stubGlobal('matchMedia', () => ({ matches }));

beforeEach(() => vi.useFakeTimers());
afterEach(() => vi.unstubAllGlobals());

test('the page is covered only while confetti flies, also when its screen has gone', () => {
  preferReducedMotion(false);
  // The canvas reference stays null, so the trigger falls back to the confetti of the page.
  const { result, unmount } = renderHook(() => useConfetti({ useCustomCanvas: true })); // which nobody rendered
  result.current.triggerConfettiFireworks();
  unmount();
  // The last burst starts at 4750 ms; the tick at 5000 ms only stops the timer.
  vi.advanceTimersByTime(4900);
  expect(canvases()).toBe(1);
  vi.advanceTimersByTime(3000);
  expect(canvases()).toBe(0);
});

test('less motion means no confetti', () => {
  preferReducedMotion(true);
  renderHook(useConfetti).result.current.triggerSuccessConfetti();
  vi.advanceTimersByTime(1000);
  expect(canvases()).toBe(0);
});
