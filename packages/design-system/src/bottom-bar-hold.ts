const HELD_ATTRIBUTE = 'data-app-bottom-bar-held';
const RELEASE_DELAY_MS = 300;

let waiting: (() => void)[] = [];
let doesFocusHideBar = false;
let releaseTimer: ReturnType<typeof setTimeout> | undefined;

/** Runs the callback once the phone's tab bar may come back: at once unless it is being held hidden. */
export function runWhenBottomBarReleased(callback: () => void) {
  const isHeld = typeof document !== 'undefined' && document.documentElement.hasAttribute(HELD_ATTRIBUTE);
  if (isHeld) waiting.push(callback);
  else callback();
}

// The style sheet hides the bar while a text field has the focus. If it came back the moment the field
// loses it, the layout would jump under the finger that is just tapping elsewhere.
if (typeof document !== 'undefined') {
  document.addEventListener('focusin', noteFocusedField, { capture: true, passive: true });
  document.addEventListener('focusout', hold, { capture: true, passive: true });
}

function noteFocusedField() {
  const root = document.documentElement;
  const wasHeld = root.hasAttribute(HELD_ATTRIBUTE);

  // Only without the hold does the computed value tell what the focused element does by itself.
  root.removeAttribute(HELD_ATTRIBUTE);
  doesFocusHideBar = getComputedStyle(root).getPropertyValue('--app-bottom-bar-display').trim() === 'none';
  root.toggleAttribute(HELD_ATTRIBUTE, wasHeld);
}

function hold() {
  if (!doesFocusHideBar) return;
  doesFocusHideBar = false;
  document.documentElement.setAttribute(HELD_ATTRIBUTE, '');
  document.addEventListener('click', releaseAfterClick, { capture: true, once: true });
  releaseIn(RELEASE_DELAY_MS);
}

function releaseAfterClick() {
  releaseIn(0);
}

function releaseIn(delay: number) {
  clearTimeout(releaseTimer);
  releaseTimer = setTimeout(release, delay);
}

function release() {
  document.documentElement.removeAttribute(HELD_ATTRIBUTE);
  document.removeEventListener('click', releaseAfterClick, { capture: true });

  const callbacks = waiting;
  waiting = [];
  for (const callback of callbacks) callback();
}
