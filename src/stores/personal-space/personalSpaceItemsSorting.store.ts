import { COLLECTION_SORT_KEYS, type CollectionSortKey } from '@veltrana/shared/personal-space/records';
import { z } from 'zod';

import { USER_STORAGE_KEYS } from '@/lib/userData';

import { createUserStore } from '../userStore';

type ItemsSorting = {
  sortBy: CollectionSortKey;
  actions: { setSortBy: (sortBy: CollectionSortKey) => void };
};

/** The one order of all lists in the personal space, which is still there after a restart. */
export const usePersonalSpaceItemsSortingStore = createUserStore<ItemsSorting>(
  (set) => ({ sortBy: 'name', actions: { setSortBy: (sortBy) => set({ sortBy }) } }),
  { name: USER_STORAGE_KEYS.personalSpaceSorting, keep: { sortBy: z.enum(COLLECTION_SORT_KEYS) } },
);

export const usePersonalSpaceSortBy = () => usePersonalSpaceItemsSortingStore(({ sortBy }) => sortBy);
export const usePersonalSpaceSortingActions = () =>
  usePersonalSpaceItemsSortingStore(({ actions }) => actions);
