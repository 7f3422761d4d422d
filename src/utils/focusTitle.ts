/** Lets whoever listens hear where they are, and the tab key go on from there. */
export function focusTitle() {
  const title = document.querySelector('h1');
  if (!title) return;
  title.tabIndex = -1;
  title.style.outline = 'none'; // nothing to press there
  title.focus({ preventScroll: true });
}
