import { useInfiniteQuery, useQuery } from '@tanstack/react-query';
import { use } from 'react';

import { searchFacetsQuery } from '@/lib/search/facets';
import { MeilisearchContext } from '@/lib/search/searchContext';
import { searchCountsQuery, searchResultsQuery, type SearchRequest } from '@/lib/search/searchResults';

/** What somebody looks for, found page by page. */
export function useSearchResults(request: SearchRequest) {
  return useInfiniteQuery(searchResultsQuery(use(MeilisearchContext), request));
}

export function useSearchResultCounts(request: SearchRequest) {
  return useQuery(searchCountsQuery(use(MeilisearchContext), request));
}

/** Which categories occur among the hits; also while nobody searches. */
export function useSearchFilterFacets(request: SearchRequest, mainCategoryIds: readonly string[]) {
  return useQuery(searchFacetsQuery(use(MeilisearchContext), request, mainCategoryIds));
}
