import type { LucideIcon } from 'lucide-react';

import type { LibraryCatalog, LibraryItem } from './catalog';
import { LIBRARY_KINDS, type ShelfSegment } from './kinds';

type Shelf = {
  title: string;
  icon: LucideIcon;
  /** What its places are called. */
  placeWords: readonly [one: string, many: string];
  /** Each has a page below the shelf's. */
  placesIn: (catalog: LibraryCatalog) => { slug: string; name: string; items: readonly LibraryItem[] }[];
};

const { methodSchool, recentRuling } = LIBRARY_KINDS;

/** What stands in the library beside the legal fields, in the order of its navigation. */
export const LIBRARY_SHELVES: Readonly<Record<ShelfSegment, Shelf>> = {
  'recht-aktuell': {
    title: recentRuling.pill,
    icon: recentRuling.icon,
    placeWords: ['Jahrgang', 'Jahrgänge'],
    placesIn: ({ rulingYears }) =>
      rulingYears.map(({ year, items }) => ({ slug: String(year), name: `Urteile ${year}`, items })),
  },
  methodenschule: {
    title: methodSchool.pill,
    icon: methodSchool.icon,
    placeWords: ['Bereich', 'Bereiche'],
    placesIn: ({ methodAreas }) => methodAreas,
  },
};
