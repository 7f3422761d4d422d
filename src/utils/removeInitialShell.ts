/** Hands the screen from the document's skeleton to the app; called in the frame of the first render. */
export function removeInitialShell() {
  const root = document.documentElement;
  document.getElementById('initial-shell')?.remove();
  root.removeAttribute('data-initial-shell');
  root.removeAttribute('data-initial-sidebar');
  root.style.removeProperty('--sidebar-width');
}
