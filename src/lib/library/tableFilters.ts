import type { ContentKind } from '@veltrana/shared/library/kinds';
import { MAIN_CATEGORY_NAMES, MAIN_CATEGORY_SLUGS } from '@veltrana/shared/library/mainCategory';
import { z } from 'zod';

import type { LibraryItem } from './catalog';
import { LIBRARY_KIND_ORDER, LIBRARY_KINDS, LIBRARY_STATUSES } from './kinds';

const FACETS = ['area', 'read', 'seen', 'status', 'subArea', 'tag', 'topic'] as const;
export type LibraryFacet = (typeof FACETS)[number];

const values = z.array(z.string());

/** What a table of the library shows. An empty list narrows nothing. */
export const libraryTableFilterSchema = z.object({
  kind: z.enum(['all', ...LIBRARY_KIND_ORDER]),
  area: values, // slugs of the main categories
  subArea: values, // ids of legal areas
  topic: values, // ids
  tag: values, // names
  status: values, // of everything but articles
  read: values, // of articles, as the next
  seen: values,
});
export type LibraryTableFilter = z.infer<typeof libraryTableFilterSchema>;
export type LibraryTableFilters = Record<string, LibraryTableFilter>;

/** One object for all tables without a choice, so that none of them sees a change where there is none. */
export const EMPTY_LIBRARY_FILTER: LibraryTableFilter = {
  kind: 'all',
  area: [],
  subArea: [],
  topic: [],
  tag: [],
  status: [],
  read: [],
  seen: [],
};

/** Each table keeps a filter of its own. */
export const LIBRARY_TABLE_KEYS = {
  all: 'all',
  favorites: 'favorites',
  area: (slug: string) => `area:${slug}`,
  subArea: (id: string) => `sub-area:${id}`,
  topic: (id: string) => `topic:${id}`,
  methodArea: (id: string) => `method:${id}`,
} as const;

export const LIBRARY_READ_OPTIONS = [
  { value: 'read', label: 'Gelesen' },
  { value: 'unread', label: 'Ungelesen' },
] as const;

export const LIBRARY_SEEN_OPTIONS = [
  { value: 'seen', label: 'Gesehen' },
  { value: 'not-seen', label: 'Nicht gesehen' },
] as const;

/** The values that an item offers for a facet; nothing where the facet says nothing about its kind. */
export function facetValues(item: LibraryItem, facet: LibraryFacet): readonly string[] | undefined {
  const isForReading = LIBRARY_KINDS[item.kind].doneBy === 'reading';
  switch (facet) {
    case 'area':
      return item.mainCategorySlug ? [item.mainCategorySlug] : [];
    case 'subArea':
      return item.legalAreaId ? [item.legalAreaId] : [];
    case 'topic':
      return item.topicIds;
    case 'tag':
      return item.tags;
    case 'status':
      return isForReading ? undefined : [item.status];
    case 'read':
      return isForReading ? [item.status === 'completed' ? 'read' : 'unread'] : undefined;
    case 'seen':
      return isForReading ? [item.seen ? 'seen' : 'not-seen'] : undefined;
  }
}

/** Values of one facet are alternatives; the facets must all agree. */
export function matchesLibraryFilter(item: LibraryItem, filter: LibraryTableFilter) {
  return isOfKind(item, filter.kind) && FACETS.every((facet) => admits(filter, facet, item));
}

/** A choice here narrows what the other facets offer. */
const NARROWING_FACETS = ['area', 'read', 'subArea', 'tag', 'topic'] as const;

/**
 * The values of a facet that are still possible. Kind and facets are judged one at a time, so that a value stays on
 * offer as long as each of them alone leaves something with it.
 */
export function facetOptions(items: readonly LibraryItem[], filter: LibraryTableFilter, facet: LibraryFacet) {
  const valuesOf = (isIncluded: (item: LibraryItem) => boolean) =>
    new Set(items.flatMap((item) => (isIncluded(item) ? (facetValues(item, facet) ?? []) : [])));
  if (facet === 'tag') return valuesOf(() => true);

  const narrowed = NARROWING_FACETS.filter((other) => other !== facet && filter[other].length > 0).map(
    (other) => valuesOf((item) => admits(filter, other, item)),
  );
  const ofKind = valuesOf((item) => isOfKind(item, filter.kind));
  return new Set([...ofKind].filter((value) => narrowed.every((options) => options.has(value))));
}

/** Drops what was chosen once and can't match any more. Each removal may make room for the next. */
export function pruneLibraryFilters(items: readonly LibraryItem[], filter: LibraryTableFilter) {
  let current = filter;
  for (let pass = 0; pass < FACETS.length; pass++) {
    const pruned = { ...current };
    for (const facet of FACETS) {
      if (current[facet].length === 0) continue;
      const options = facetOptions(items, current, facet);
      pruned[facet] = current[facet].filter((value) => options.has(value));
    }
    if (FACETS.every((facet) => pruned[facet].length === current[facet].length)) return current;
    current = pruned;
  }
  return current;
}

export function isDefaultLibraryFilter(filter: LibraryTableFilter, searchText: string) {
  return filter.kind === 'all' && searchText === '' && FACETS.every((facet) => filter[facet].length === 0);
}

const ownCollation = new Intl.Collator();

/** Paragraphs stand below the words. */
export function sortFacetLabels(a: { label: string }, b: { label: string }) {
  const isParagraph = ({ label }: { label: string }) => label.startsWith('§');
  return Number(isParagraph(a)) - Number(isParagraph(b)) || ownCollation.compare(a.label, b.label);
}

function isOfKind(item: LibraryItem, kind: 'all' | ContentKind) {
  return kind === 'all' || kind === item.kind;
}

function admits(filter: LibraryTableFilter, facet: LibraryFacet, item: LibraryItem) {
  const selected = filter[facet];
  return (
    selected.length === 0 || (facetValues(item, facet)?.some((value) => selected.includes(value)) ?? true)
  );
}

const legacyFilters = z.object({
  state: z.array(
    z.object({
      key: z.string(),
      filterOptions: z.array(
        z.object({ label: z.string(), value: z.union([z.string(), z.number()]).transform(String) }),
      ),
    }),
  ),
});

/** What the library's only table of old kept, as the tables of today keep it; null where that is nothing. */
export function convertLegacyLibraryFilters(stored: string): LibraryTableFilters | null {
  const { data: legacy } = legacyFilters.safeParse(parseJson(stored));
  if (!legacy) return null;

  const optionsOf = (key: string) => legacy.state.find((entry) => entry.key === key)?.filterOptions ?? [];
  const valuesOf = (key: string) => optionsOf(key).map(({ value }) => value);
  const among = (key: string, known: readonly string[]) =>
    valuesOf(key).filter((value) => known.includes(value));
  const kinds = valuesOf('__typename').flatMap((name) => LEGACY_KINDS[name] ?? []);

  const filter: LibraryTableFilter = {
    kind: kinds.length === 1 ? kinds[0]! : 'all',
    area: [],
    subArea: valuesOf('legalArea'),
    topic: valuesOf('topic'),
    tag: optionsOf('tags').map(({ label }) => label),
    status: among('progressStateFilterable', LIBRARY_STATUSES),
    read: among('hasReadFilterable', ['read', 'unread']),
    seen: among('wasSeenFilterable', ['seen', 'not-seen']),
  };
  if (isDefaultLibraryFilter(filter, '')) return null;

  const [mainCategory] = valuesOf('mainCategory');
  const area = MAIN_CATEGORY_SLUGS.find((slug) => MAIN_CATEGORY_NAMES[slug] === mainCategory);
  return {
    [LIBRARY_TABLE_KEYS.all]: filter,
    ...(area && { [LIBRARY_TABLE_KEYS.area(area)]: filter }),
  };
}

const LEGACY_KINDS: Readonly<Record<string, ContentKind | undefined>> = { Article: 'article', Case: 'case' };

function parseJson(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return null;
  }
}
