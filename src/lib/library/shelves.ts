import type { ContentKind } from '@veltrana/shared/library/kinds';

import type { LibraryCatalog, LibraryItem } from './catalog';
import { LIBRARY_KINDS } from './kinds';

type Shelf = {
  /** Of its address. */
  segment: string;
  placesIn: (catalog: LibraryCatalog) => { slug: string; name: string; items: readonly LibraryItem[] }[];
};

/** What stands in the library beside the legal fields, in the order of its navigation. */
export const LIBRARY_SHELVES = {
  recentRuling: {
    ...LIBRARY_KINDS.recentRuling,
    segment: 'recht-aktuell',
    placesIn: ({ rulingYears }) =>
      rulingYears.map(({ year, items }) => ({ slug: String(year), name: `Urteile ${year}`, items })),
  },
  methodSchool: {
    ...LIBRARY_KINDS.methodSchool,
    segment: 'methodenschule',
    placesIn: ({ methodAreas }) => methodAreas,
  },
} satisfies Record<Exclude<ContentKind, 'article' | 'case'>, Shelf>;
