let wasKeyboardUsed = false;
let reachedByKeyboard: EventTarget | null = null;

if (typeof document !== 'undefined') {
  const options = { capture: true, passive: true };
  document.addEventListener('keydown', () => (wasKeyboardUsed = true), options);
  document.addEventListener(
    'pointerdown',
    () => {
      wasKeyboardUsed = false;
      reachedByKeyboard = null;
    },
    options,
  );
  document.addEventListener(
    'focusin',
    ({ target }) => (reachedByKeyboard = wasKeyboardUsed ? target : null),
    options,
  );
}

/** Whether a key was the last thing pressed. Those who point at things need no ring around what has the focus. */
export function isKeyboardInUse() {
  return wasKeyboardUsed;
}

/** Unlike `:focus-visible`, which any key press lets match where a click has left the focus. */
export function isReachedByKeyboard(focused: EventTarget | null) {
  return focused !== null && focused === reachedByKeyboard;
}

/** Whether focusing a text field would bring up an on-screen keyboard that nobody asked for. */
export function isTouchWithoutKeyboard() {
  return !wasKeyboardUsed && window.matchMedia('(hover: none) and (pointer: coarse)').matches;
}
