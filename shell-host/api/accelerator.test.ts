/*
 * Checks that accelerators come apart into key and modifiers, on any platform.
 */
import { expect, test } from 'vitest';

import { toKeyStroke } from './accelerator.ts';

test.each([
  ['F11', 'f11', []],
  ['CmdOrCtrl+,', ',', ['ctrl']],
  ['CommandOrControl+Plus', '+', ['ctrl']],
  ['CommandOrControl+-', '-', ['ctrl']],
  ['Alt+Left', 'arrowleft', ['alt']],
  ['Shift+CmdOrCtrl+G', 'g', ['ctrl', 'shift']],
])('%s', (accelerator, key, modifiers) => {
  const { key: pressed, ...held } = toKeyStroke(accelerator);
  expect(pressed).toBe(key);
  // Entries keep the order in which toKeyStroke lists them, so `Shift+CmdOrCtrl+G` gives ctrl
  // before shift.
  const names = Object.entries(held).filter(([, isHeld]) => isHeld);
  expect(names.map(([name]) => (name === 'meta' ? 'ctrl' : name))).toEqual(modifiers); // Command on macOS
});
