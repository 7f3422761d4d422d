import { type InfiniteData, keepPreviousData, useInfiniteQuery, useQuery } from '@tanstack/react-query';
import type { inferInput, inferOutput } from '@trpc/tanstack-react-query';
import type { DueCardsScope } from '@veltrana/shared/flashcards/getDueCards.schema';
import type { FlashcardDeletionState } from '@veltrana/shared/flashcards/inputs';
import type { FlashcardStatistics } from '@veltrana/shared/flashcards/records';
import { useEffect, useEffectEvent, useMemo } from 'react';

import { api, CHANGES_ELSEWHERE, queryClient } from '@/lib/api';
import { isAwaited, isMissing, type Loadable } from '@/lib/api/loadable';
import { showErrorToast } from '@/lib/errorHandling/toast';
import { logger } from '@/lib/logger';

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
      { ...pages, ...CHANGES_ELSEWHERE },
    ),
  card: (id: string) => api.flashcards.getOverviewItemById.queryOptions({ id }),
  dueCards: (scope: DueCardsScope) => api.flashcards.sets.getDueCards.queryOptions(scope),
  statistics: () => api.flashcards.getStatistics.queryOptions(undefined, CHANGES_ELSEWHERE),
  hasUserCreatedAny: () =>
    api.flashcards.getHasUserCreatedAnyFlashcards.queryOptions(undefined, CHANGES_ELSEWHERE),
  totalCount: (input: inferInput<typeof api.flashcards.getTotalCount>) =>
    api.flashcards.getTotalCount.queryOptions(input, CHANGES_ELSEWHERE),

  sets: ({ filter: { debouncedSearch, sortBy, tags }, ...scope }: SetsRequest) =>
    api.flashcards.sets.getAllForOverview.infiniteQueryOptions(
      { filter: { ...scope, search: debouncedSearch, tagsIds: getIds(tags) }, sortBy },
      { ...pages, ...CHANGES_ELSEWHERE },
    ),
  setsByIds: (ids: string[]) =>
    api.flashcards.sets.getByIdsForOverview.queryOptions({ ids }, CHANGES_ELSEWHERE),
  allSets: () => api.flashcards.sets.getAll.queryOptions(undefined, CHANGES_ELSEWHERE),
  /** Null where there is none. */
  set: (id: string) =>
    api.flashcards.sets.getOverviewItemById.queryOptions(
      { id, setDeletionState: 'notDeleted' },
      CHANGES_ELSEWHERE,
    ),
  setDetails: (id: string) => api.flashcards.sets.getDetailsById.queryOptions({ id }, CHANGES_ELSEWHERE),
  setStatistics: (setId: string) =>
    api.flashcards.sets.getStatistics.queryOptions({ setId }, CHANGES_ELSEWHERE),
  starredSets: () => api.flashcards.sets.getAllStarred.queryOptions(undefined, CHANGES_ELSEWHERE),
  setsTotalCount: (input: inferInput<typeof api.flashcards.sets.getTotalCount>) =>
    api.flashcards.sets.getTotalCount.queryOptions(input, CHANGES_ELSEWHERE),

  /** For pickers, page by page. */
  setSearch: (input: { limit: number; search: string }) =>
    api.flashcards.sets.getAllForMultiSelectWithSearch.infiniteQueryOptions(input, {
      ...pages,
      ...CHANGES_ELSEWHERE,
    }),
  tagSearch: (input: { limit: number; search: string }) =>
    api.tags.getAllForMultiSelectWithSearch.infiniteQueryOptions(input, pages),

  imports: () => api.flashcards.imports.list.infiniteQueryOptions({ limit: 20 }, pages),
  /** Null where there is none. */
  importReport: (id: string) => api.flashcards.imports.getById.queryOptions({ id }),
};

// ————— Lists —————

/** While a changed filter loads, the cards of the last one stay. */
export function useGetAllFlashcardsForOverview({
  disabled = false,
  ...request
}: CardsRequest & { disabled?: boolean }) {
  const query = useInfiniteQuery({
    ...flashcardQueries.cards(request),
    enabled: !disabled,
    placeholderData: keepPreviousData,
    select: joinCards,
  });
  return { ...query, ...(query.data ?? NO_CARDS) };
}

type FlashcardOverviewPage = inferOutput<typeof api.flashcards.getAllForOverview>;
const NO_CARDS: ReturnType<typeof joinCards> = { items: [], filteredCount: 0 };

function joinCards({ pages: loaded }: Pick<InfiniteData<FlashcardOverviewPage>, 'pages'>) {
  const items = loaded.flatMap(({ flashcards }) => flashcards);
  return { items, filteredCount: items[0]?.totalCount ?? 0 };
}

export function useGetAllFlashcardsSetsForOverview(request: SetsRequest) {
  const query = useInfiniteQuery({
    ...flashcardQueries.sets(request),
    placeholderData: keepPreviousData,
    select: joinSets,
  });
  return { ...query, ...(query.data ?? NO_SETS) };
}

type FlashcardsSetOverviewPage = inferOutput<typeof api.flashcards.sets.getAllForOverview>;
const NO_SETS: ReturnType<typeof joinSets> = { sets: [], filteredCount: 0 };

function joinSets({ pages: loaded }: Pick<InfiniteData<FlashcardsSetOverviewPage>, 'pages'>) {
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
  const query = useQuery({
    ...flashcardQueries.setsByIds(ids),
    enabled: enabled && ids.length > 0,
    placeholderData: keepPreviousData,
  });
  return { ...query, sets: query.data?.filter(({ id }) => ids.includes(id)) ?? [] };
}

// ————— Set tree and favourites —————

export function useFlashcardsSetTree() {
  const query = useQuery({ ...flashcardQueries.allSets(), select: buildSetTree });
  return { ...query, ...(query.data ?? NO_TREE) };
}

const NO_TREE = buildSetTree<inferOutput<typeof api.flashcards.sets.getAll>[number]>([]);

export function useGetAllStarredFlashcardsSets() {
  return useQuery(flashcardQueries.starredSets());
}

/** What a list has already shown of the set is there at once, but for its ancestors. */
export function useFlashcardsSetOverviewItem(id: string) {
  const placeholderData = useMemo(() => findListedSet(id), [id]);
  const { data, ...query } = useQuery({ ...flashcardQueries.set(id), placeholderData });
  return { ...query, data: data ?? undefined, isNotFound: data === null };
}

function findListedSet(id: string) {
  const lists = queryClient.getQueriesData<InfiniteData<FlashcardsSetOverviewPage>>({
    queryKey: api.flashcards.sets.getAllForOverview.pathKey(),
  });
  const listed = lists
    .flatMap(([, list]) => list?.pages.flatMap((page) => page.sets) ?? [])
    .find((set) => set.id === id);
  if (!listed) {
    logger.debug({ operation: 'flashcards.setOverviewItemById' }, 'Set not in the overview cache');
    return undefined;
  }
  return { ...listed, ancestors: [] };
}

/** The set that somebody wants to put another one into. */
export function useFlashcardsSetDetails(id: string | undefined) {
  const query = useQuery({ ...flashcardQueries.setDetails(id ?? ''), enabled: id !== undefined });
  useErrorToast(query, 'Fehler beim Laden der Set-Details', 'flashcards-set-details-error');
  return query;
}

// ————— Figures —————

/** All zeros while nothing is known: `hasFailed` tells these from what was counted. */
export function useGetFlashcardStatistics() {
  const query = useQuery(flashcardQueries.statistics());
  return useFigures(query, 'Fehler beim Laden der Statistiken', 'flashcards-statistics-error');
}

/** Of a set with all inside it. */
export function useFlashcardsSetStatistics(setId: string) {
  const query = useQuery({
    ...flashcardQueries.setStatistics(setId),
    select: ({ includingSubsets }) => includingSubsets,
  });
  return useFigures(query, 'Fehler beim Laden der Set-Statistiken', 'flashcards-set-statistics-error');
}

function useFigures(
  query: Loadable<FlashcardStatistics> & { isLoading: boolean },
  ...toastWords: [fallbackTitle: string, toastId: string]
) {
  const hasFailed = useErrorToast(query, ...toastWords);
  return { hasFailed, isLoading: isAwaited(query), statistics: query.data ?? NO_STATISTICS };
}

/** Tells once that something is missing, however often it is tried again, and answers whether it is. */
function useErrorToast(query: Loadable<unknown>, fallbackTitle: string, toastId: string) {
  const hasFailed = isMissing(query);
  const tell = useEffectEvent(() => showErrorToast(query.error, { fallbackTitle, toastId }));
  useEffect(() => {
    if (hasFailed) tell();
  }, [hasFailed]);
  return hasFailed;
}

const NO_STATISTICS: FlashcardStatistics = {
  dueCards: 0,
  repetitionsTotal: 0,
  totalCards: 0,
  unlearnedCards: 0,
};

export function useHasUserCreatedAnyFlashcards() {
  return useQuery(flashcardQueries.hasUserCreatedAny());
}

export function useGetFlashcardsTotalCount(input: inferInput<typeof api.flashcards.getTotalCount>) {
  const query = useQuery(flashcardQueries.totalCount(input));
  return { ...query, totalCount: query.data?.totalCount ?? 0 };
}

export function useGetSetsTotalCount(input: inferInput<typeof api.flashcards.sets.getTotalCount>) {
  const query = useQuery(flashcardQueries.setsTotalCount(input));
  return { ...query, totalCount: query.data?.totalCount ?? 0 };
}
