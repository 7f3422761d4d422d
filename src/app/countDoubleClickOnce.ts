/** What a second click would undo, or do twice. */
const ACTS_ONCE =
  '[aria-pressed], [aria-checked], [aria-expanded], [aria-selected], [type=checkbox], [type=radio], [type=submit], summary';
const CONTROLS = `a, button, input, label, textarea, [role], ${ACTS_ONCE}`;

const QUICK = { milliseconds: 300, pixels: 24 };

/**
 * Many people double-click whatever they press, or hammer on it. What follows the first press reaches only what is made
 * to be pressed again and again, such as a calendar's arrow: the same control with the same words, which turns nothing
 * on or off. Everything else has done by then what was wanted, or has just moved up under the pointer.
 *
 * A button whose words stay while it goes on to another thing names that thing as its `value`. One that wants
 * every press all the same says `data-every-press`.
 */
export function countDoubleClickOnce() {
  let down: PointerEvent | undefined;
  let first: { control: Element | null; words: string; down?: PointerEvent } | null = null;

  function countPress(event: MouseEvent) {
    if (event.detail === 0 || !(event.target instanceof Element)) return; // a key, or a script
    const control = controlAt(event.target);
    const words = wordsOf(control);
    const isQuick = followsQuickly(first?.down, down);
    const isFollowing =
      down?.pointerType === 'touch' ? isQuick : event.detail === 2 || (event.detail > 2 && isQuick);
    if (!first || !isFollowing) {
      first = { control, words, down };
      return;
    }
    const isSame = control === first.control && words === first.words;
    first.down = down;
    if ((isSame && !control?.matches(ACTS_ONCE)) || control?.matches('[data-every-press]')) return;
    event.preventDefault();
    event.stopPropagation();
  }

  /** Whoever writes meanwhile presses anew. Boxes tell of their press by the same event, of a plainer kind. */
  function forgetAfterWriting(event: Event) {
    if (event instanceof InputEvent) first = null;
  }

  document.addEventListener('pointerdown', (event) => (down = event), { capture: true, passive: true });
  document.addEventListener('input', forgetAfterWriting, { capture: true });
  document.addEventListener('click', countPress, { capture: true });
}

/** Some browsers count no taps; others count together also those that follow half a second later. */
function followsQuickly(first: PointerEvent | undefined, second: PointerEvent | undefined) {
  if (!first || !second || first === second) return false;
  const distance = Math.hypot(second.clientX - first.clientX, second.clientY - first.clientY);
  return second.timeStamp - first.timeStamp < QUICK.milliseconds && distance < QUICK.pixels;
}

function controlAt(target: Element) {
  const control = target.closest(CONTROLS);
  return control instanceof HTMLLabelElement ? control.control : control;
}

function wordsOf(control: Element | null) {
  if (!control) return '';
  const attributes = ['aria-label', 'href', 'value'].map((name) => control.getAttribute(name));
  return [...attributes, control.textContent].join();
}
