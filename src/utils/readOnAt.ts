import { letTakeFocus } from './letTakeFocus';

/** Lets whoever listens hear where they are, and the tab key go on from there. */
export function readOnAt(place: HTMLElement | null) {
  if (place) letTakeFocus(place).focus({ preventScroll: true });
}

export const readOnAtTitle = () => readOnAt(document.querySelector('h1'));
