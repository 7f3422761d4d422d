/** The document's first picture; the build writes it into the page. */
export function renderInitialShell() {
  return '<div id="initial-shell"></div>';
}
