import { readOnAt } from '@/utils/readOnAt';

let loadingTitle: MutationObserver | undefined;

type Location = { pathname: string; search: { view?: unknown } };

/** Goes on at the new page's title where the old page took the focus with it. */
export function focusNewPage({
  fromLocation,
  toLocation,
}: {
  fromLocation?: Location;
  toLocation: Location;
}) {
  loadingTitle?.disconnect();
  const isNewPage = fromLocation && pageAt(fromLocation) !== pageAt(toLocation);
  if (!isNewPage || document.activeElement !== document.body) return;
  const title = document.querySelector('h1');
  readOnAt(title);
  if (title?.textContent === '') followToWords(title);
}

/** Folders of the personal space share a path. */
function pageAt({ pathname, search }: Location) {
  return pathname + JSON.stringify(search.view);
}

/** A title that still loads goes away with all that does, and would drop the focus. */
function followToWords(placeholder: Element) {
  loadingTitle = new MutationObserver((_changes, observer) => {
    const { activeElement, body } = document;
    const isFree = activeElement === body || activeElement === placeholder;
    const title = document.querySelector('h1');
    if (isFree && !title?.textContent) return;
    observer.disconnect();
    if (isFree) readOnAt(title);
  });
  loadingTitle.observe(document.body, { childList: true, subtree: true });
}
