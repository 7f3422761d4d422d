/*
 * Turns a search into one query per index and weights the queries for a federated search. Indexes
 * that cannot match the filters are left out before anything is sent. The highlight marks go along
 * with each query, so that the texts come back ready to be split at them.
 */
import { SEARCH_FILTER_ATTRIBUTES, type SearchFilters } from '@veltrana/shared/search/filters';
import type { SearchIndex, SearchTab } from '@veltrana/shared/search/indexes';
import type { MultiSearchQuery, MultiSearchQueryWithFederation } from 'meilisearch';

import { buildSearchFilter, isIndexExcludedByFilters } from './filters';
import { HIGHLIGHT_TAGS } from './highlights';

const CONTENT_HIGHLIGHTS = [
  'title',
  'tags.tagName',
  'content',
  'mainCategory.mainCategory',
  'legalArea.legalAreaName',
  'topic.topicName',
];

/** Nobody looks for tags by themselves. */
const HIGHLIGHTED_ATTRIBUTES: { readonly [Index in SearchIndex]?: readonly string[] } = {
  articles: CONTENT_HIGHLIGHTS,
  cases: CONTENT_HIGHLIGHTS,
  definitions: ['title', 'content', 'legalArea.legalAreaName'],
  'forum-questions': ['title', 'text', 'legalFields.name', 'subfields.name', 'topics.name'],
  flashcards: ['tags.tagName', 'content'],
  'collection-folders': ['name'],
  'collection-documents': ['name', 'textContent'],
  'collection-files': ['name'],
};

/** Asks each index for what the filters leave of it. */
export function buildIndexQueries(query: string, filters: SearchFilters, indexes: readonly SearchIndex[]) {
  // Mapping to a list lets an index give one query or none.
  return indexes.flatMap((index): MultiSearchQuery[] => {
    const attributesToHighlight = HIGHLIGHTED_ATTRIBUTES[index];
    // An index without an entry in the table above is not asked at all, so a new one has to be
    // added there to be searched.
    if (!attributesToHighlight || isIndexExcludedByFilters(index, filters)) return [];
    return [
      {
        indexUid: index,
        q: query,
        filter: buildSearchFilter(filters, SEARCH_FILTER_ATTRIBUTES[index] ?? {}),
        attributesToHighlight: [...attributesToHighlight],
        ...HIGHLIGHT_TAGS,
        showMatchesPosition: true,
      },
    ];
  });
}

/** Short as they are, definitions would stand before everything that explains them. */
const DEFINITIONS_FEDERATION_WEIGHT = 0.85;

/**
 * The weight scales the ranking score: a definition with 0.9 counts as 0.765 and stands behind a
 * case with 0.8. Other tabs get their queries back as they were.
 */
export function applyFederationWeights(
  queries: readonly MultiSearchQuery[],
  tab: SearchTab,
): MultiSearchQueryWithFederation[] {
  return queries.map((query) =>
    tab === 'all' && query.indexUid === 'definitions'
      ? { ...query, federationOptions: { weight: DEFINITIONS_FEDERATION_WEIGHT } }
      : query,
  );
}
