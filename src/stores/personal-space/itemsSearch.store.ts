import { createUserStore } from '../userStore';

type ItemsSearch = {
  searchQuery: string;
  setSearchQuery: (searchQuery: string) => void;
  clearSearch: () => void;
};

/** What somebody looks for in the personal space. It goes with them from folder to folder. */
export const usePersonalSpaceSearchStore = createUserStore<ItemsSearch>((set) => ({
  searchQuery: '',
  setSearchQuery: (searchQuery) => set({ searchQuery }),
  clearSearch: () => set({ searchQuery: '' }),
}));
