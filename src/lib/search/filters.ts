import {
  SEARCH_FILTER_ATTRIBUTES,
  type SearchFilterAttributeMap,
  type SearchFilterKey,
  type SearchFilters,
} from '@veltrana/shared/search/filters';
import type { SearchIndex } from '@veltrana/shared/search/indexes';

export const NO_SEARCH_FILTERS: SearchFilters = { legalArea: [], mainCategory: [], tag: [], topic: [] };

const FILTER_KEYS = Object.keys(NO_SEARCH_FILTERS) as SearchFilterKey[];

/** Has to know every filter that is set; the others pass over what they don't know. */
const STRICT_FILTER_INDEXES: readonly SearchIndex[] = ['definitions'];

/** In the search service's filter language. */
export function buildSearchFilter(filters: SearchFilters, attributes: SearchFilterAttributeMap) {
  return activeKeys(filters)
    .flatMap((key) => {
      const attribute = attributes[key];
      return attribute ? `(${filters[key].map((id) => `${attribute} = '${id}'`).join(' OR ')})` : [];
    })
    .join(' AND ');
}

/** Whether an index has nothing that could match. */
export function isIndexExcludedByFilters(index: SearchIndex, filters: SearchFilters) {
  const active = activeKeys(filters);
  const isKnown = (key: SearchFilterKey) => SEARCH_FILTER_ATTRIBUTES[index]?.[key] !== undefined;
  if (active.length === 0) return false;
  return STRICT_FILTER_INDEXES.includes(index) ? !active.every(isKnown) : !active.some(isKnown);
}

/** Blanks count: they are what somebody typed. */
export function isSearchActive({ filters, query }: { filters: SearchFilters; query: string }) {
  return query !== '' || activeKeys(filters).length > 0;
}

function activeKeys(filters: SearchFilters) {
  return FILTER_KEYS.filter((key) => filters[key].length > 0);
}
