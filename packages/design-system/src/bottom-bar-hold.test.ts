/*
 * Checks how long the bottom bar is held hidden after typing, and when waiting work runs. The
 * module keeps its state between tests, so each starts with a focused field and ends with its
 * timers run out.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { runWhenBottomBarReleased } from './bottom-bar-hold';

const root = document.documentElement;
const isHeld = () => root.hasAttribute('data-app-bottom-bar-held');

beforeEach(() => {
  vi.useFakeTimers();
  // What the style sheet says while a text field has the focus on a touch screen.
  root.style.setProperty('--app-bottom-bar-display', 'none');
  document.body.innerHTML = '<input /><button>Fertig</button>';
  // The module reads the style at the moment of focus, so the property has to be set before this
  // and may go right after.
  document.querySelector('input')?.focus();
  root.style.removeProperty('--app-bottom-bar-display');
});

// Ends a hold that a test left behind, or it would reach into the next one.
afterEach(() => vi.runAllTimers());

test('the bar stays away for a moment after typing, and work waits for it', () => {
  const order: string[] = [];
  document.querySelector('input')?.blur();
  runWhenBottomBarReleased(() => order.push('first'));
  runWhenBottomBarReleased(() => order.push('second'));

  vi.advanceTimersByTime(299);
  expect([isHeld(), order]).toEqual([true, []]);

  vi.advanceTimersByTime(1);
  expect([isHeld(), order]).toEqual([false, ['first', 'second']]);
});

test('a press that ended the typing is handled before the bar returns', () => {
  document.querySelector('input')?.blur();
  const onClick = vi.fn(() => isHeld());
  document.querySelector('button')?.addEventListener('click', onClick);

  // The click only swaps the 300 ms timer for one of 0 ms, which cannot fire before the button's
  // own handler is done.
  document.querySelector('button')?.click();
  expect(onClick).toHaveReturnedWith(true);

  vi.advanceTimersByTime(0);
  expect(isHeld()).toBe(false);
});

test('without a hold, work runs at once', () => {
  const callback = vi.fn();
  runWhenBottomBarReleased(callback);
  expect(callback).toHaveBeenCalledTimes(1);
});
