import type { LinkProps } from '@tanstack/react-router';
import type { ContentKind } from '@veltrana/shared/library/kinds';

import type { LibraryCatalog, LibraryItem } from './catalog';
import { LIBRARY_KINDS } from './kinds';

type Shelf = {
  /** Of its address, which has a page. */
  segment: SegmentOf<LinkProps['to']>;
  /** What its places are called. */
  placeWords: readonly [one: string, many: string];
  placesIn: (catalog: LibraryCatalog) => { slug: string; name: string; items: readonly LibraryItem[] }[];
};

type SegmentOf<Address> = Address extends `/library/${infer Segment}` ? Segment : never;

/** What stands in the library beside the legal fields, in the order of its navigation. */
export const LIBRARY_SHELVES = {
  recentRuling: {
    ...LIBRARY_KINDS.recentRuling,
    segment: 'recht-aktuell',
    placeWords: ['Jahrgang', 'Jahrgänge'],
    placesIn: ({ rulingYears }) =>
      rulingYears.map(({ year, items }) => ({ slug: String(year), name: `Urteile ${year}`, items })),
  },
  methodSchool: {
    ...LIBRARY_KINDS.methodSchool,
    segment: 'methodenschule',
    placeWords: ['Bereich', 'Bereiche'],
    placesIn: ({ methodAreas }) => methodAreas,
  },
} satisfies Record<Exclude<ContentKind, 'article' | 'case'>, Shelf>;
