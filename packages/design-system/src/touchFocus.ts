let wasKeyboardUsed = false;

if (typeof document !== 'undefined') {
  const options = { capture: true, passive: true };
  document.addEventListener('keydown', () => (wasKeyboardUsed = true), options);
  document.addEventListener('pointerdown', () => (wasKeyboardUsed = false), options);
}

/** Whether a key was the last thing pressed. Those who point at things need no ring around what has the focus. */
export function isKeyboardInUse() {
  return wasKeyboardUsed;
}

/** Whether focusing a text field would bring up an on-screen keyboard that nobody asked for. */
export function isTouchWithoutKeyboard() {
  return !wasKeyboardUsed && window.matchMedia('(hover: none) and (pointer: coarse)').matches;
}
