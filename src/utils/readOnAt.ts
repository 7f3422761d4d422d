/** Lets whoever listens hear where they are, and the tab key go on from there. */
export function readOnAt(place: HTMLElement | null) {
  if (!place) return;
  place.tabIndex = -1;
  place.style.outline = 'none'; // nothing to press there
  place.focus({ preventScroll: true });
}

export const readOnAtTitle = () => readOnAt(document.querySelector('h1'));
