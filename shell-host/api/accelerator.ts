/*
 * Turns an accelerator string into a key and four modifier flags, by way of two lookup tables with
 * lower-case names.
 */
import type { KeyStroke } from '../page/settings.ts';

const MODIFIERS: Record<string, 'ctrl' | 'meta' | 'alt' | 'shift'> = {
  ctrl: 'ctrl',
  control: 'ctrl',
  cmd: 'meta',
  command: 'meta',
  super: 'meta',
  meta: 'meta',
  cmdorctrl: process.platform === 'darwin' ? 'meta' : 'ctrl',
  commandorcontrol: process.platform === 'darwin' ? 'meta' : 'ctrl',
  alt: 'alt',
  option: 'alt',
  shift: 'shift',
};

const KEY_NAMES: Record<string, string> = {
  plus: '+',
  space: ' ',
  esc: 'escape',
  return: 'enter',
  left: 'arrowleft',
  right: 'arrowright',
  up: 'arrowup',
  down: 'arrowdown',
};

/** `CmdOrCtrl+Shift+N` as the page reports its keys. */
export function toKeyStroke(accelerator: string): KeyStroke {
  const names = accelerator.toLowerCase().split('+');
  // A name that is no modifier adds undefined to the set, which none of the lookups below asks
  // for.
  const modifiers = new Set(names.map((name) => MODIFIERS[name]));
  // `Ctrl++` splits into `ctrl` and two empty names; the empty one is found last and becomes `+`.
  const key = names.findLast((name) => !(name in MODIFIERS)) || '+';
  return {
    key: KEY_NAMES[key] ?? key,
    ctrl: modifiers.has('ctrl'),
    meta: modifiers.has('meta'),
    alt: modifiers.has('alt'),
    shift: modifiers.has('shift'),
  };
}
