/**
 * Goes on at the new page's title where the old page took the focus with it: whoever listens hears where they are,
 * and the tab key does not start over.
 */
export function focusNewPage({ fromLocation, pathChanged }: { fromLocation?: object; pathChanged: boolean }) {
  if (!fromLocation || !pathChanged || document.activeElement !== document.body) return;
  const title = document.querySelector('h1');
  if (!title) return;
  title.tabIndex = -1;
  title.style.outline = 'none'; // nothing to press there
  title.focus({ preventScroll: true });
}
