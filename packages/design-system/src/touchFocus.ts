let wasKeyboardUsed = false;

if (typeof document !== 'undefined') {
  const options = { capture: true, passive: true };
  document.addEventListener('keydown', () => (wasKeyboardUsed = true), options);
  document.addEventListener('pointerdown', () => (wasKeyboardUsed = false), options);
}

/** Whether focusing a text field would bring up an on-screen keyboard that nobody asked for. */
export function isTouchWithoutKeyboard() {
  return !wasKeyboardUsed && window.matchMedia('(hover: none) and (pointer: coarse)').matches;
}
