import { keepPreviousData, useInfiniteQuery } from '@tanstack/react-query';
import { useState } from 'react';

import { useDebounce } from '@/hooks/useDebounce';
import { flashcardQueries } from '@/lib/flashcards/queries';

const SEARCH_DELAY_MS = 300;

type MultiSelectSearch = { isEnabled: boolean; limit?: number };

export function useGetAllTagsForMultiSelectSearch({ isEnabled, limit = 11 }: MultiSelectSearch) {
  const { search, ...input } = useSearchText();
  const { data, ...query } = useInfiniteQuery({
    ...flashcardQueries.tagSearch({ limit, search }),
    enabled: isEnabled,
    placeholderData: keepPreviousData,
  });
  const tags = data?.pages.flatMap(({ items }) => items) ?? [];
  return { ...query, ...input, tags, totalCount: data?.pages[0]?.totalCount ?? 0 };
}

export function useGetAllSetsForMultiSelectSearch({ isEnabled, limit = 50 }: MultiSelectSearch) {
  const { search, ...input } = useSearchText();
  const { data, ...query } = useInfiniteQuery({
    ...flashcardQueries.setSearch({ limit, search }),
    enabled: isEnabled,
    placeholderData: keepPreviousData,
  });
  const flashcardsSets = data?.pages.flatMap(({ items }) => items) ?? [];
  return { ...query, ...input, flashcardsSets, totalCount: data?.pages[0]?.totalCount ?? 0 };
}

function useSearchText() {
  const [searchValue, setSearch] = useState('');
  return { search: useDebounce(searchValue, SEARCH_DELAY_MS), searchValue, setSearch };
}
