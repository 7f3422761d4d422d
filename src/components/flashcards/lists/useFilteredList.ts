import type { FlashcardDeletionState, FlashcardsSetSortKey } from '@veltrana/shared/flashcards/inputs';
import { useEffect } from 'react';

import type { PagedList } from '@/components/page/ListEnd';
import { isMissing, type Loadable, retryOf } from '@/lib/api/loadable';
import {
  useGetAllFlashcardsForOverview,
  useGetAllFlashcardsSetsForOverview,
  useGetFlashcardsTotalCount,
  useGetSetsTotalCount,
} from '@/lib/flashcards/queries';
import { getSelectedCount } from '@/lib/flashcards/selection';
import type { FlashcardListStore } from '@/stores/flashcards/common.store';

type CardScope = {
  deletionState: FlashcardDeletionState;
  /** The set whose page it is. */
  setId?: string;
  /** The set that somebody filters by. */
  chosenSetId?: string;
};

/** The cards that match a list's filters, and how many there are with and without these. */
export function useFilteredCards(list: FlashcardListStore, { chosenSetId, deletionState, setId }: CardScope) {
  const query = useGetAllFlashcardsForOverview({
    deletionState,
    filter: list.currentSelection.selectionFilters,
    setId: chosenSetId ?? setId,
  });
  const total = useGetFlashcardsTotalCount({ deletionState, setId }).data?.totalCount;
  return useFilteredList(list, query, total, chosenSetId !== undefined);
}

/** The same for sets. */
export function useFilteredSets(
  list: FlashcardListStore<FlashcardsSetSortKey>,
  { deletionState }: Pick<CardScope, 'deletionState'>,
) {
  const { sets: items, ...query } = useGetAllFlashcardsSetsForOverview({
    deletionState,
    filter: list.currentSelection.selectionFilters,
    shouldOnlyGetSetsWithDueCards: false,
  });
  const total = useGetSetsTotalCount({ deletionState }).data?.totalCount;
  return useFilteredList(list, { ...query, items }, total);
}

export type FilteredList = ReturnType<typeof useFilteredList>;

type ListQuery<Item> = Loadable<unknown> & PagedList & { items: Item[]; filteredCount: number };

function useFilteredList<Item>(
  list: Pick<FlashcardListStore, 'currentSelection' | 'getIsFilterActive' | 'setItemCounts'>,
  query: ListQuery<Item>,
  totalOfAll: number | undefined,
  hasOwnFilter = false,
) {
  const { currentSelection, getIsFilterActive, setItemCounts } = list;
  const { debouncedSearch, search } = currentSelection.selectionFilters;
  const { filteredCount } = query;
  const hasFailed = isMissing(query);
  const isFiltered = getIsFilterActive() || hasOwnFilter;
  // What is on screen matched the filters before.
  const isStale = query.isPlaceholderData || search !== debouncedSearch;
  // The whole list counts itself: then its total never differs from what it shows.
  const total = isFiltered || isStale || query.isPending || hasFailed ? totalOfAll : filteredCount;
  const totalCount = total ?? filteredCount;

  useEffect(() => setItemCounts({ filteredCount, totalCount }), [filteredCount, setItemCounts, totalCount]);

  return {
    /** For the filter bar, once it is known. */
    count:
      total === undefined
        ? undefined
        : { found: isFiltered && !hasFailed ? filteredCount : undefined, total },
    selectedCount: getSelectedCount(currentSelection, isFiltered ? filteredCount : totalCount),
    failure: hasFailed ? retryOf(query) : null,
    table: {
      items: query.items,
      loading: query.isPending,
      /** A search without hits is no empty list, not even while it gives way to the whole one. */
      isFiltered: isFiltered || isStale,
      isStale,
      paging: query as PagedList,
    },
  };
}
