import { keepPreviousData, useInfiniteQuery } from '@tanstack/react-query';
import type { FlashcardTagRef } from '@veltrana/shared/flashcards/records';
import { useState } from 'react';

import { useDebounce } from '@/hooks/useDebounce';
import { flashcardQueries } from '@/lib/flashcards/queries';

const SEARCH_DELAY_MS = 300;

type MultiSelectSearch = { isEnabled: boolean; limit?: number };

export function useGetAllTagsForMultiSelectSearch({ isEnabled, limit = 11 }: MultiSelectSearch) {
  const text = useSearchText();
  const { data, ...query } = useInfiniteQuery({
    ...flashcardQueries.tagSearch({ limit, search: text.search }),
    enabled: isEnabled,
    placeholderData: keepPreviousData,
  });
  const tags = data?.pages.flatMap(({ items }) => items) ?? [];
  return { ...query, ...followText(text, query), tags, totalCount: data?.pages[0]?.totalCount ?? 0 };
}

export function useGetAllSetsForMultiSelectSearch({ isEnabled, limit = 50 }: MultiSelectSearch) {
  const text = useSearchText();
  const { data, ...query } = useInfiniteQuery({
    ...flashcardQueries.setSearch({ limit, search: text.search }),
    enabled: isEnabled,
    placeholderData: keepPreviousData,
  });
  const flashcardsSets = data?.pages.flatMap(({ items }) => items) ?? [];
  const totalCount = data?.pages[0]?.totalCount ?? 0;
  return { ...query, ...followText(text, query), flashcardsSets, totalCount };
}

/** A set or tag as its picker lists it. */
export function toOption({ id, name }: FlashcardTagRef) {
  return { value: id, label: name };
}

function useSearchText() {
  const [searchValue, setSearch] = useState('');
  return { search: useDebounce(searchValue, SEARCH_DELAY_MS), searchValue, setSearch };
}

type Answer = { isFetching: boolean; isLoadingError: boolean; refetch: () => unknown };

function followText({ search, searchValue, setSearch }: ReturnType<typeof useSearchText>, answer: Answer) {
  return {
    searchValue,
    /** The options may still be those for an earlier text. */
    isSearching: search !== searchValue || answer.isFetching,
    setSearch: (text: string) => {
      // A list that is opened again asks once more for what it couldn't get.
      if (answer.isLoadingError && text === searchValue) void answer.refetch();
      setSearch(text);
    },
  };
}
