import {
  type SearchFilterKey,
  type SearchFilters,
  searchFiltersSchema,
} from '@veltrana/shared/search/filters';
import {
  SEARCH_TAB_INDEXES,
  type SearchIndex,
  type SearchTab,
  searchTabSchema,
} from '@veltrana/shared/search/indexes';
import { z } from 'zod';

import { isSearchActive, NO_SEARCH_FILTERS } from '@/lib/search/filters';
import { USER_STORAGE_KEYS } from '@/lib/userData';

import { createUserStore } from './userStore';

type SearchPageState = {
  query: string; // as typed
  tab: SearchTab;
  filters: SearchFilters;
  getAreFiltersActive: () => boolean;
  getFilter: (key: SearchFilterKey) => string[];
  getIndexesToSearch: () => readonly SearchIndex[];
  setQuery: (query: string) => void;
  /** Looks through everything, however the last search was narrowed. */
  beginSearch: (query: string) => void;
  setTab: (tab: SearchTab) => void;
  setFilter: (key: SearchFilterKey, ids: string[]) => void;
  toggleFilterId: (key: SearchFilterKey, id: string) => void;
  /** Leaves the text and the tab as they are. */
  resetFilters: () => void;
};

/** What the search page looks for. The last search is still there after a restart. */
export const useSearchPageStore = createUserStore<SearchPageState>(
  (set, get) => ({
    query: '',
    tab: 'all',
    filters: NO_SEARCH_FILTERS,

    getAreFiltersActive: () => isSearchActive(get()),
    getFilter: (key) => get().filters[key],
    getIndexesToSearch: () => SEARCH_TAB_INDEXES[get().tab],

    setQuery: (query) => set({ query }),
    beginSearch: (query) => set({ query, tab: 'all', filters: NO_SEARCH_FILTERS }),
    setTab: (tab) => set({ tab }),
    setFilter: (key, ids) => set(({ filters }) => ({ filters: { ...filters, [key]: ids } })),
    toggleFilterId: (key, id) => {
      const ids = get().filters[key];
      get().setFilter(key, ids.includes(id) ? ids.filter((other) => other !== id) : [...ids, id]);
    },
    resetFilters: () => set({ filters: NO_SEARCH_FILTERS }),
  }),
  {
    name: USER_STORAGE_KEYS.search,
    keep: { filters: searchFiltersSchema, query: z.string(), tab: searchTabSchema },
    isOneThing: true,
  },
);
