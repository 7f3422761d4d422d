import { z } from 'zod';

import {
  convertLegacyLibraryFilters,
  EMPTY_LIBRARY_FILTER,
  type LibraryTableFilter,
  type LibraryTableFilters,
  libraryTableFilterSchema,
} from '@/lib/library/tableFilters';
import { USER_STORAGE_KEYS } from '@/lib/userData';
import { browserStorage, type WebStorage } from '@/lib/webStorage';

import { createUserStore } from './userStore';

type LibraryFilters = {
  tables: LibraryTableFilters;
  actions: {
    set: (tableKey: string, filter: LibraryTableFilter) => void;
    /** Keeps the kind, which is no filter to those who look at one kind only. */
    reset: (tableKey: string) => void;
  };
};

const VERSION = 2;

/** Takes over, once, what the library's table of old had kept. */
const libraryFiltersStorage: WebStorage = {
  ...browserStorage,
  getItem(key) {
    const stored = browserStorage.getItem(key);
    const legacy = browserStorage.getItem(USER_STORAGE_KEYS.libraryFiltersOfOldTable);
    if (legacy === null) return stored;

    browserStorage.removeItem(USER_STORAGE_KEYS.libraryFiltersOfOldTable);
    const tables = stored === null && convertLegacyLibraryFilters(legacy);
    if (!tables) return stored;
    const converted = JSON.stringify({ state: { tables }, version: VERSION });
    browserStorage.setItem(key, converted);
    return converted;
  },
};

/** The filters of the library's tables, which are still there on the next visit. */
export const useLibraryFiltersStore = createUserStore<LibraryFilters>(
  (set) => {
    const setTable = (tableKey: string, next: (filter: LibraryTableFilter) => LibraryTableFilter) =>
      set(({ tables }) => ({
        tables: { ...tables, [tableKey]: next(tables[tableKey] ?? EMPTY_LIBRARY_FILTER) },
      }));
    return {
      tables: {},
      actions: {
        set: (tableKey, filter) => setTable(tableKey, () => filter),
        reset: (tableKey) => setTable(tableKey, ({ kind }) => ({ ...EMPTY_LIBRARY_FILTER, kind })),
      },
    };
  },
  {
    name: USER_STORAGE_KEYS.libraryFilters,
    keep: { tables: z.record(z.string(), libraryTableFilterSchema) },
    version: VERSION,
    migrate: (stored, version) => (version < VERSION ? {} : (stored as Partial<LibraryFilters>)),
    storage: libraryFiltersStorage,
  },
);

export function useLibraryTableFilter(tableKey: string) {
  return useLibraryFiltersStore(({ tables }) => tables[tableKey] ?? EMPTY_LIBRARY_FILTER);
}

/** The actions never change, so reading them re-renders nothing. */
export function useLibraryFilterActions() {
  return useLibraryFiltersStore(({ actions }) => actions);
}

/** Shows one kind of content and forgets every other choice for this table. */
export function setLibraryTableKind(tableKey: string, kind: LibraryTableFilter['kind']) {
  useLibraryFiltersStore.getState().actions.set(tableKey, { ...EMPTY_LIBRARY_FILTER, kind });
}
