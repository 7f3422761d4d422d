import { useNavigate, useSearch } from '@tanstack/react-router';

import { FORUM_SEARCH_NAVIGATE_OPTIONS, type ForumListSearch } from '@/lib/forum/listSearch';

/** A list keeps its search in the address of its page, which has checked it. */
export function useForumListSearch() {
  const search: ForumListSearch = useSearch({ strict: false });
  const navigate = useNavigate();

  return {
    search,
    onSearchChange: (change: ForumListSearch) =>
      void navigate({
        to: '.',
        search: (previous) => ({ ...previous, ...change }),
        ...FORUM_SEARCH_NAVIGATE_OPTIONS,
      }),
  };
}
