import { keepPreviousData, useInfiniteQuery } from '@tanstack/react-query';
import type { FlashcardTagRef } from '@veltrana/shared/flashcards/records';
import { useState } from 'react';

import { useDebounce } from '@/hooks/useDebounce';
import { flashcardQueries } from '@/lib/flashcards/queries';

const SEARCH_DELAY_MS = 300;

type MultiSelectSearch = { isEnabled: boolean; limit?: number };

export function useGetAllTagsForMultiSelectSearch({ isEnabled, limit = 11 }: MultiSelectSearch) {
  const { items: tags, ...search } = useSearchByName(flashcardQueries.tagSearch, isEnabled, limit);
  return { ...search, tags };
}

export function useGetAllSetsForMultiSelectSearch({ isEnabled, limit = 50 }: MultiSelectSearch) {
  const { items, ...search } = useSearchByName(flashcardQueries.setSearch, isEnabled, limit);
  return { ...search, flashcardsSets: items };
}

/** A set or tag as its picker lists it. */
export function toOption({ id, name }: FlashcardTagRef) {
  return { value: id, label: name };
}

function useSearchByName(
  queryOf: typeof flashcardQueries.setSearch | typeof flashcardQueries.tagSearch,
  isEnabled: boolean,
  limit: number,
) {
  const [searchValue, setSearch] = useState('');
  const search = useDebounce(searchValue, SEARCH_DELAY_MS);
  const { data, ...query } = useInfiniteQuery({
    ...queryOf({ limit, search }),
    enabled: isEnabled,
    placeholderData: keepPreviousData,
  });

  return {
    ...query,
    items: data?.pages.flatMap(({ items }) => items) ?? [],
    totalCount: data?.pages[0]?.totalCount ?? 0,
    searchValue,
    /** The options may still be those for an earlier text. */
    isSearching: search !== searchValue || query.isFetching,
    setSearch(text: string) {
      // A list that is opened again asks once more for what it couldn't get.
      if (query.isLoadingError && text === searchValue) void query.refetch();
      setSearch(text);
    },
  };
}
