import type { FirstStepsSectionId } from '@veltrana/shared/guidance/firstSteps';

import { isRendered } from '@/utils/isRendered';
import { letTakeFocus } from '@/utils/letTakeFocus';

/** An opening panel takes the focus itself, not its first button, unless the caller's handler gave it away. */
export const focusFrame = (before?: (event: Event) => void) => (event: Event) => {
  before?.(event);
  if (event.defaultPrevented) return;
  event.preventDefault();
  moveFocus(event.currentTarget as HTMLElement);
};

/** As the `ref` of what takes the focus when it appears. */
export const focusOnArrival = (element: HTMLElement | null) => element?.focus({ preventScroll: true });

/** Also out of a toast: on losing the focus, the toaster gives it back to whoever had it before. */
export function moveFocus(element: HTMLElement) {
  const focused = document.activeElement;
  if (focused instanceof HTMLElement && isInToast(focused)) focused.blur();
  element.focus({ preventScroll: true });
}

const isInToast = (element: Element) => element.closest('[data-sonner-toaster]') !== null;

export const focusForNow = (element: HTMLElement) => moveFocus(letTakeFocus(element));

export function focusAppContent() {
  const content = document.querySelector<HTMLElement>('[data-app-content]');
  if (content) focusForNow(content);
}

/** What opens the panel of a section, while it is on the screen. A closed sidebar only lies beside it. */
export const findSectionTrigger = (id: FirstStepsSectionId) =>
  ['pill', 'chip']
    .map((kind) => document.querySelector<HTMLElement>(`[data-first-steps-${kind}="${id}"]`))
    .find(
      (trigger): trigger is HTMLElement =>
        trigger !== null && isRendered(trigger) && !trigger.closest('[inert]'),
    );

const LONGEST_WAIT_FRAMES = 30;

/** Focuses what is about to appear, unless somebody has gone on meanwhile. */
export function focusWhenThere(find: () => HTMLElement | undefined, framesLeft = LONGEST_WAIT_FRAMES) {
  requestAnimationFrame(() => {
    const focused = document.activeElement;
    const isFree = !focused || focused === document.body || isInToast(focused);
    if (!isFree) return;
    const element = find();
    if (element) moveFocus(element);
    else if (framesLeft > 1) focusWhenThere(find, framesLeft - 1);
    else focusAppContent();
  });
}

/** The panel gives the focus back to its trigger once it has faded. From there it goes on to what the hint points at. */
export function leadOnFromPanel(anchor: HTMLElement, framesLeft = 2 * LONGEST_WAIT_FRAMES) {
  const { activeElement: focused, body } = document;
  // Meanwhile a new page may have taken it to its title.
  const isFading = focused === body || focused?.closest('[data-slot="first-steps-popover"], h1');
  if (isFading && framesLeft > 0) {
    requestAnimationFrame(() => leadOnFromPanel(anchor, framesLeft - 1));
  } else if (focused?.matches('[data-first-steps-pill], [data-first-steps-chip]')) {
    (anchor.querySelector<HTMLElement>('a, button') ?? anchor).focus({ preventScroll: true });
  }
}
