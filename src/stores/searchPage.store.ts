import { create } from 'zustand';
import { persist } from 'zustand/middleware';

type SearchPageState = {
  query: string; // as typed
  setQuery: (query: string) => void;
};

/** What the search page looks for. The last search is still there after a restart. */
export const useSearchPageStore = create<SearchPageState>()(
  persist((set) => ({ query: '', setQuery: (query) => set({ query }) }), { name: 'useSearchPageStore' }),
);
