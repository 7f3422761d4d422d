/** Lets whoever listens hear where they are, and the tab key go on from there. */
export function focusHeading(heading: HTMLElement | null) {
  if (!heading) return;
  heading.tabIndex = -1;
  heading.style.outline = 'none'; // nothing to press there
  heading.focus({ preventScroll: true });
}

export const focusPageTitle = () => focusHeading(document.querySelector('h1'));
