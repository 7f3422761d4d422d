/*
 * Plays key presses and taps on the document against a stubbed matchMedia, to check when a device
 * counts as touch without a keyboard.
 */
import { afterEach, expect, test, vi } from 'vitest';

import { isTouchWithoutKeyboard } from './touchFocus';

afterEach(() => vi.unstubAllGlobals());

function useScreen({ isTouch }: { isTouch: boolean }) {
  vi.stubGlobal('matchMedia', () => ({ matches: isTouch }));
}

test('a key on a tablet means a keyboard, until the next tap', () => {
  useScreen({ isTouch: true });
  expect(isTouchWithoutKeyboard()).toBe(true);

  document.dispatchEvent(new Event('keydown'));
  expect(isTouchWithoutKeyboard()).toBe(false);

  // Also resets the flag that the module keeps between tests, so the next one depends on the
  // screen alone.
  document.dispatchEvent(new Event('pointerdown'));
  expect(isTouchWithoutKeyboard()).toBe(true);
});

test('a device with a mouse never counts as touch', () => {
  useScreen({ isTouch: false });
  expect(isTouchWithoutKeyboard()).toBe(false);
});
