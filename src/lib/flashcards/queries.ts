import { type InfiniteData, keepPreviousData, useInfiniteQuery, useQuery } from '@tanstack/react-query';
import type { inferInput, inferOutput } from '@trpc/tanstack-react-query';
import type { DueCardsScope } from '@veltrana/shared/flashcards/getDueCards.schema';
import type { FlashcardDeletionState } from '@veltrana/shared/flashcards/inputs';
import type { FlashcardStatistics } from '@veltrana/shared/flashcards/records';
import { useEffect } from 'react';

import { api } from '@/lib/api';
import { showErrorToast } from '@/lib/errorHandling/toast';

import { type FlashcardSelectionFilters, type FlashcardsSetSelectionFilters, getIds } from './selection';
import { buildSetTree } from './setTree';

type CardsRequest = {
  contentPieceId?: string;
  deletionState: FlashcardDeletionState;
  filter: Omit<FlashcardSelectionFilters, 'search'>;
  includeDescendants?: boolean;
  setId?: string;
};

type SetsRequest = {
  deletionState: FlashcardDeletionState;
  filter: Omit<FlashcardsSetSelectionFilters, 'search'>;
  shouldOnlyGetSetsWithDueCards: boolean;
};

const pages = { getNextPageParam: <Cursor>({ nextCursor }: { nextCursor: Cursor }) => nextCursor };

export const flashcardQueries = {
  cards: ({ filter: { debouncedSearch, sortBy, tags }, ...scope }: CardsRequest) =>
    api.flashcards.getAllForOverview.infiniteQueryOptions(
      { filter: { ...scope, search: debouncedSearch, tagsIds: getIds(tags) }, sortBy },
      pages,
    ),
  card: (id: string) => api.flashcards.getOverviewItemById.queryOptions({ id }),
  dueCards: (scope: DueCardsScope) => api.flashcards.sets.getDueCards.queryOptions(scope),
  statistics: () => api.flashcards.getStatistics.queryOptions(),
  totalCount: (input: inferInput<typeof api.flashcards.getTotalCount>) =>
    api.flashcards.getTotalCount.queryOptions(input),

  sets: ({ filter: { debouncedSearch, sortBy, tags }, ...scope }: SetsRequest) =>
    api.flashcards.sets.getAllForOverview.infiniteQueryOptions(
      { filter: { ...scope, search: debouncedSearch, tagsIds: getIds(tags) }, sortBy },
      pages,
    ),
  setsByIds: (ids: string[]) => api.flashcards.sets.getByIdsForOverview.queryOptions({ ids }),
  allSets: () => api.flashcards.sets.getAll.queryOptions(),
  starredSets: () => api.flashcards.sets.getAllStarred.queryOptions(),
  setsTotalCount: (input: inferInput<typeof api.flashcards.sets.getTotalCount>) =>
    api.flashcards.sets.getTotalCount.queryOptions(input),

  /** For pickers, page by page. */
  setSearch: (input: { limit: number; search: string }) =>
    api.flashcards.sets.getAllForMultiSelectWithSearch.infiniteQueryOptions(input, pages),
  tagSearch: (input: { limit: number; search: string }) =>
    api.tags.getAllForMultiSelectWithSearch.infiniteQueryOptions(input, pages),
};

// ————— Lists —————

/** While a changed filter loads, the cards of the last one stay. */
export function useGetAllFlashcardsForOverview({
  disabled = false,
  ...request
}: CardsRequest & { disabled?: boolean }) {
  const { data = NO_CARDS, ...query } = useInfiniteQuery({
    ...flashcardQueries.cards(request),
    enabled: !disabled,
    placeholderData: keepPreviousData,
    select: joinCards,
  });
  return { ...query, ...data };
}

type CardsPage = inferOutput<typeof api.flashcards.getAllForOverview>;
const NO_CARDS: ReturnType<typeof joinCards> = { items: [], filteredCount: 0 };

function joinCards({ pages: loaded }: Pick<InfiniteData<CardsPage>, 'pages'>) {
  const items = loaded.flatMap(({ flashcards }) => flashcards);
  return { items, filteredCount: items[0]?.totalCount ?? 0 };
}

export function useGetAllFlashcardsSetsForOverview(request: SetsRequest) {
  const { data = NO_SETS, ...query } = useInfiniteQuery({
    ...flashcardQueries.sets(request),
    placeholderData: keepPreviousData,
    select: joinSets,
  });
  return { ...query, ...data };
}

type SetsPage = inferOutput<typeof api.flashcards.sets.getAllForOverview>;
const NO_SETS: ReturnType<typeof joinSets> = { sets: [], filteredCount: 0 };

function joinSets({ pages: loaded }: Pick<InfiniteData<SetsPage>, 'pages'>) {
  const sets = loaded.flatMap((page) => page.sets);
  return { sets, filteredCount: sets[0]?.totalCount ?? 0 };
}

export function useGetFlashcardsSetsByIdsForOverview({
  enabled = true,
  ids,
}: {
  enabled?: boolean;
  ids: string[];
}) {
  const query = useQuery({ ...flashcardQueries.setsByIds(ids), enabled: enabled && ids.length > 0 });
  return { ...query, sets: query.data ?? [] };
}

// ————— Set tree and favourites —————

export function useFlashcardsSetTree() {
  const { data = NO_TREE, ...query } = useQuery({ ...flashcardQueries.allSets(), select: buildSetTree });
  return { ...query, ...data };
}

const NO_TREE = buildSetTree<inferOutput<typeof api.flashcards.sets.getAll>[number]>([]);

export function useGetAllStarredFlashcardsSets() {
  return useQuery(flashcardQueries.starredSets());
}

// ————— Figures —————

/** All zeros while nothing is known. */
export function useGetFlashcardStatistics() {
  const { data: statistics = NO_STATISTICS, error, isLoading } = useQuery(flashcardQueries.statistics());
  useEffect(() => {
    if (!error) return;
    const toastId = 'flashcards-statistics-error'; // one, however often it fails
    showErrorToast(error, { fallbackTitle: 'Fehler beim Laden der Statistiken', toastId });
  }, [error]);
  return { isLoading, statistics };
}

const NO_STATISTICS: FlashcardStatistics = {
  dueCards: 0,
  repetitionsTotal: 0,
  totalCards: 0,
  unlearnedCards: 0,
};

export function useGetFlashcardsTotalCount(input: inferInput<typeof api.flashcards.getTotalCount>) {
  const query = useQuery(flashcardQueries.totalCount(input));
  return { ...query, totalCount: query.data?.totalCount ?? 0 };
}

export function useGetSetsTotalCount(input: inferInput<typeof api.flashcards.sets.getTotalCount>) {
  const query = useQuery(flashcardQueries.setsTotalCount(input));
  return { ...query, totalCount: query.data?.totalCount ?? 0 };
}
