import { infiniteQueryOptions, keepPreviousData, queryOptions } from '@tanstack/react-query';
import type { SearchFilters } from '@veltrana/shared/search/filters';
import { SEARCH_TAB_INDEXES, type SearchTab } from '@veltrana/shared/search/indexes';
import type { FederatedMultiSearchParams, Hit, MultiSearchResponse, SearchResponse } from 'meilisearch';

import { queryClient } from '@/lib/api';
import { logger } from '@/lib/logger';

import { isSearchActive } from './filters';
import { cutAroundFirstHighlight } from './highlights';
import { applyFederationWeights, buildIndexQueries } from './indexQueries';
import { runMultiSearch } from './runMultiSearch';
import type { SearchClient } from './searchClient';
import type { MeilisearchContextValue } from './searchContext';

export type SearchRequest = { filters: SearchFilters; query: string; tab: SearchTab };

export const SEARCH_RESULTS_QUERY_KEY = 'searchResults';

/** The last search stays in sight until the next one is there, and costs nothing when somebody returns to it. */
export const searchFreshness = {
  placeholderData: keepPreviousData,
  staleTime: Infinity,
  refetchOnReconnect: false,
  refetchOnWindowFocus: false,
} as const;

const WRITTEN_BY_STUDENTS = new Set(['collections', 'flashcards', 'forum']);

// Whoever writes something wants to find it at the next search, and not what is gone.
queryClient.getMutationCache().subscribe(({ mutation, type }) => {
  if (type !== 'updated' || mutation.state.status !== 'success') return;
  const [path] = (mutation.options.mutationKey ?? []) as [string[]?];
  if (path && WRITTEN_BY_STUDENTS.has(path[0]!)) {
    void queryClient.invalidateQueries({ queryKey: [SEARCH_RESULTS_QUERY_KEY] });
  }
});

const PAGE_SIZE = 20;

type SearchResultsPage = SearchResponse & { hasNextPage: boolean; offset: number; tab: SearchTab };

/** The hits of all indexes of a tab in one list, page by page. */
export function searchResultsQuery(service: MeilisearchContextValue, { filters, query, tab }: SearchRequest) {
  const { meilisearchInstance: client, refetchTenantToken, refreshMeilisearchInstance } = service;
  const indexes = SEARCH_TAB_INDEXES[tab];

  return infiniteQueryOptions({
    ...searchFreshness,
    queryKey: [SEARCH_RESULTS_QUERY_KEY, query, indexes, filters, PAGE_SIZE],
    enabled: client !== null && isSearchActive({ filters, query }),
    initialPageParam: 0,
    getNextPageParam: ({ hasNextPage, offset }: SearchResultsPage) =>
      hasNextPage ? offset + PAGE_SIZE : undefined,
    retry: 2,
    retryDelay: 500,

    async queryFn({ pageParam: offset, signal }): Promise<SearchResultsPage> {
      try {
        const answer = await runFederatedSearch({
          client: ready(client),
          queries: applyFederationWeights(buildIndexQueries(query, filters, indexes), tab),
          refreshClient: refreshMeilisearchInstance,
          offset,
          signal,
        });
        const hits = answer.hits.slice(0, PAGE_SIZE).map(withShortTexts);
        return {
          ...answer,
          hits,
          hasNextPage: answer.hits.length > PAGE_SIZE,
          limit: PAGE_SIZE,
          offset,
          tab,
        };
      } catch (error) {
        if (!signal.aborted) refetchTenantToken();
        throw error;
      }
    },
  });
}

type FederatedSearch = {
  client: SearchClient;
  queries: ReturnType<typeof applyFederationWeights>;
  refreshClient: () => Promise<SearchClient>;
  offset: number;
  signal: AbortSignal;
};

function runFederatedSearch({ offset, signal, ...search }: FederatedSearch) {
  return runMultiSearch({
    ...search,
    run: (current, queries): Promise<SearchResponse> =>
      current.multiSearch<FederatedMultiSearchParams>(
        // One hit more than a page shows tells whether there is another.
        { federation: { limit: PAGE_SIZE + 1, offset }, queries: [...queries] },
        signal,
      ),
    onDrop: warnOfDroppedQuery,
  });
}

const LONG_TEXTS = new Set(['content', 'text', 'textContent']);

/** A hit brings its whole text, which the cache would keep for days, anew with every letter that somebody types. */
function withShortTexts({ _formatted, _matchesPosition: _positions, ...document }: Hit): Hit {
  if (document.searchResultType === 'flashcard') return { ...document, _formatted }; // its text is its title, too
  const shorten = (fields: object = {}) =>
    Object.fromEntries(
      Object.entries(fields).map(([name, value]: [string, unknown]) => [
        name,
        typeof value === 'string' && LONG_TEXTS.has(name) ? cutAroundFirstHighlight(value) : value,
      ]),
    );
  return { ...shorten(document), _formatted: shorten(_formatted) };
}

export type SearchResultCounts = Record<SearchTab, number> & {
  /** Whether the service has told the count of every index of a tab. */
  knownTabs: Record<SearchTab, boolean>;
};

export function searchCountsQueryKey({ filters, query }: Omit<SearchRequest, 'tab'>) {
  return [SEARCH_RESULTS_QUERY_KEY, 'counts', query, filters];
}

/** How much there is on every tab, in one request that asks for no hits. */
export function searchCountsQuery(service: MeilisearchContextValue, { filters, query }: SearchRequest) {
  const { meilisearchInstance: client, refreshMeilisearchInstance } = service;

  return queryOptions({
    ...searchFreshness,
    queryKey: searchCountsQueryKey({ filters, query }),
    enabled: client !== null && isSearchActive({ filters, query }),
    retry: 1,

    async queryFn({ signal }) {
      const asked = buildIndexQueries(query, filters, SEARCH_TAB_INDEXES.all).map(
        ({ attributesToHighlight: _attributes, showMatchesPosition: _positions, ...indexQuery }) => ({
          ...indexQuery,
          limit: 0,
        }),
      );
      const { results } = await runMultiSearch({
        client: ready(client),
        queries: asked,
        refreshClient: refreshMeilisearchInstance,
        run: (current, queries) => current.multiSearch({ queries: [...queries] }, signal),
        onDrop: warnOfDroppedQuery,
      });
      return countByTab(new Set(asked.map(({ indexUid }) => indexUid)), results);
    },
  });
}

function countByTab(asked: ReadonlySet<string>, results: MultiSearchResponse['results']): SearchResultCounts {
  const totals = new Map(results.map(({ estimatedTotalHits, indexUid }) => [indexUid, estimatedTotalHits]));
  const ofTabs = <Value>(valueOf: (indexes: readonly string[]) => Value) =>
    Object.fromEntries(
      Object.entries(SEARCH_TAB_INDEXES).map(([tab, indexes]) => [tab, valueOf(indexes)]),
    ) as Record<SearchTab, Value>;

  return {
    ...ofTabs((indexes) => indexes.reduce((sum, index) => sum + (totals.get(index) ?? 0), 0)),
    knownTabs: ofTabs((indexes) =>
      indexes.every((index) => !asked.has(index) || typeof totals.get(index) === 'number'),
    ),
  };
}

export function ready<Client>(client: Client | null) {
  if (!client) throw new Error('Meilisearch is not ready');
  return client;
}

function warnOfDroppedQuery({ indexUid }: { indexUid: string }) {
  logger.warn(
    { indexUid, operation: 'search.multiSearch' },
    'Meilisearch rejected a query, searching without it',
  );
}
