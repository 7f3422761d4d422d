import { byTitle } from '@veltrana/utils/germanOrder';

import type { LibraryItem } from './catalog';
import { LIBRARY_STATUSES } from './kinds';

/** As the table's headers tell it; none is the order in which the contents are best learned. */
export type LibrarySort = { id: string; desc: boolean };

/** Contents whose title holds the text, however it is written. */
export function searchByTitle(items: readonly LibraryItem[], searchText: string) {
  const sought = searchText.trim().toLocaleLowerCase('de');
  return sought === '' ? items : items.filter(({ title }) => title.toLocaleLowerCase('de').includes(sought));
}

/** Equals keep their order, in either direction. */
export function sortLibraryItems(items: readonly LibraryItem[], sort: LibrarySort | undefined) {
  if (!sort) return items;
  const compare = sort.id === 'title' ? byTitle : byStatus;
  return items.toSorted((a, b) => (sort.desc ? compare(b, a) : compare(a, b)));
}

function byStatus(a: LibraryItem, b: LibraryItem) {
  return LIBRARY_STATUSES.indexOf(a.status) - LIBRARY_STATUSES.indexOf(b.status);
}
