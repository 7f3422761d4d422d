import type { ContentKind } from '@veltrana/shared/library/kinds';
import { MAIN_CATEGORY_NAMES, MAIN_CATEGORY_SLUGS } from '@veltrana/shared/library/mainCategory';

import type { LibraryItem } from './catalog';
import { LIBRARY_KIND_ORDER, LIBRARY_KINDS, LIBRARY_STATUSES, PROGRESS_STATUS_BADGES } from './kinds';
import {
  EMPTY_LIBRARY_FILTER,
  facetOptions,
  LIBRARY_READ_OPTIONS,
  LIBRARY_SEEN_OPTIONS,
  type LibraryFacet,
  type LibraryTableFilter,
  pruneLibraryFilters,
  sortFacetLabels,
} from './tableFilters';

/** What a table offers besides the facets that follow from its contents. */
export type FacetSources = {
  /** The main categories, where a table has several. */
  areaFilter?: boolean;
  subAreas?: readonly NamedPlace[];
  topics?: readonly NamedPlace[];
};

type NamedPlace = { id: string; name: string };

export type LibraryFacetField = {
  key: LibraryFacet;
  label: string;
  options: readonly { value: string; label: string }[];
  /** With a search field for the options. */
  searchPlaceholder?: string;
};

/** The facets that can tell these contents apart, each with all of its values. */
export function offerFacets(
  items: readonly LibraryItem[],
  kind: LibraryTableFilter['kind'],
  { areaFilter = false, subAreas = [], topics = [] }: FacetSources,
): LibraryFacetField[] {
  const kinds = presentKinds(items).filter((present) => kind === 'all' || kind === present);
  const doneBy = kinds.map((present) => LIBRARY_KINDS[present].doneBy);
  const tags = [...new Set(items.flatMap((item) => item.tags))];
  const facets: (LibraryFacetField | false)[] = [
    areaFilter && {
      key: 'area',
      label: 'Rechtsgebiet',
      options: MAIN_CATEGORY_SLUGS.map((slug) => ({ value: slug, label: MAIN_CATEGORY_NAMES[slug] })),
    },
    subAreas.length >= 2 && {
      key: 'subArea',
      label: 'Teilgebiet',
      options: placeOptions(subAreas),
      searchPlaceholder: 'Suche nach Teilgebieten',
    },
    topics.length >= 2 && {
      key: 'topic',
      label: 'Thema',
      options: placeOptions(topics),
      searchPlaceholder: 'Suche nach Themen',
    },
    tags.length > 0 && {
      key: 'tag',
      label: 'Tags',
      options: tags.map((tag) => ({ value: tag, label: tag })).sort(sortFacetLabels),
      searchPlaceholder: 'Suche nach Tags',
    },
    doneBy.includes('solving') && {
      key: 'status',
      label: 'Bearbeitungsstatus (Fälle)',
      options: LIBRARY_STATUSES.map((value) => ({ value, label: PROGRESS_STATUS_BADGES[value].label })),
    },
    doneBy.includes('reading') && {
      key: 'read',
      label: 'Lesestatus (Artikel)',
      options: LIBRARY_READ_OPTIONS,
    },
    doneBy.includes('reading') && {
      key: 'seen',
      label: 'Gesehenstatus (Artikel)',
      options: LIBRARY_SEEN_OPTIONS,
    },
  ];
  return facets.filter((facet) => facet !== false);
}

/** A topic of several legal areas is one option. */
function placeOptions(places: readonly NamedPlace[]) {
  const names = new Map(places.map(({ id, name }) => [id, name]));
  return [...names].map(([value, label]) => ({ value, label })).sort(sortFacetLabels);
}

export function presentKinds(items: readonly LibraryItem[]): ContentKind[] {
  const present = new Set(items.map(({ kind }) => kind));
  return LIBRARY_KIND_ORDER.filter((kind) => present.has(kind));
}

/**
 * What of a stored filter holds for these contents, and what else can be chosen. A choice that matches nothing any more,
 * or that nobody could take back here, counts as none.
 */
export function applyStoredFilter(
  items: readonly LibraryItem[],
  stored: LibraryTableFilter,
  sources: FacetSources,
) {
  const kind = presentKinds(items).find((present) => present === stored.kind) ?? 'all';
  const offered = offerFacets(items, kind, sources);
  const choices = Object.fromEntries(offered.map(({ key }) => [key, stored[key]]));
  const filter = pruneLibraryFilters(items, { ...EMPTY_LIBRARY_FILTER, ...choices, kind });

  const facets = offered.map((facet) => {
    const possible = facetOptions(items, filter, facet.key);
    return { ...facet, options: facet.options.filter(({ value }) => possible.has(value)) };
  });
  return { filter, facets };
}
