import { z } from 'zod';

import { USER_STORAGE_KEYS } from '@/lib/userData';

import { createUserStore } from './userStore';

type SearchPageState = {
  query: string; // as typed
  setQuery: (query: string) => void;
};

/** What the search page looks for. The last search is still there after a restart. */
export const useSearchPageStore = createUserStore<SearchPageState>(
  (set) => ({ query: '', setQuery: (query) => set({ query }) }),
  { name: USER_STORAGE_KEYS.search, keep: { query: z.string() } },
);
