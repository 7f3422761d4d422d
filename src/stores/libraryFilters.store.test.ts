import { beforeEach, expect, test, vi } from 'vitest';

import { EMPTY_LIBRARY_FILTER } from '@/lib/library/tableFilters';
import { USER_STORAGE_KEYS } from '@/lib/userData';

const { libraryFilters, libraryFiltersOfOldTable } = USER_STORAGE_KEYS;
const cases = { ...EMPTY_LIBRARY_FILTER, kind: 'case' as const };
const legacy = JSON.stringify({
  state: [{ key: '__typename', filterOptions: [{ label: 'Fälle', value: 'Case' }] }],
});

/** The page has just been loaded. */
async function startStore() {
  vi.resetModules();
  const { useLibraryFiltersStore, setLibraryTableKind } = await import('./libraryFilters.store');
  return { store: useLibraryFiltersStore, setLibraryTableKind };
}

beforeEach(() => localStorage.clear());

test('a filter is there on the next visit; resetting it keeps the kind', async () => {
  const { store } = await startStore();
  store.getState().actions.set('all', { ...cases, topic: ['besitz'] });

  const { store: later } = await startStore();
  expect(later.getState().tables).toEqual({ all: { ...cases, topic: ['besitz'] } });
  later.getState().actions.reset('all');
  expect(later.getState().tables).toEqual({ all: cases });
});

test('another kind clears every other choice', async () => {
  const { store, setLibraryTableKind } = await startStore();
  store.getState().actions.set('all', { ...EMPTY_LIBRARY_FILTER, topic: ['besitz'] });
  setLibraryTableKind('all', 'case');
  expect(store.getState().tables).toEqual({ all: cases });
});

test('the filters of the old table are taken over once', async () => {
  localStorage.setItem(libraryFiltersOfOldTable, legacy);
  const { store } = await startStore();
  expect(store.getState().tables).toEqual({ all: cases });
  expect(localStorage.getItem(libraryFiltersOfOldTable)).toBeNull();
  expect((await startStore()).store.getState().tables).toEqual({ all: cases });
});

test('filters of today win over those of the old table', async () => {
  const today = { state: { tables: { favorites: cases } }, version: 2 };
  localStorage.setItem(libraryFilters, JSON.stringify(today));
  localStorage.setItem(libraryFiltersOfOldTable, legacy);
  const { store } = await startStore();
  expect(store.getState().tables).toEqual({ favorites: cases });
  expect(localStorage.getItem(libraryFiltersOfOldTable)).toBeNull();
});

test.each([
  [1, {}],
  [2, { all: cases }],
  [3, { all: cases }],
])('of version %i comes %j', async (version, tables) => {
  localStorage.setItem(libraryFilters, JSON.stringify({ state: { tables: { all: cases } }, version }));
  expect((await startStore()).store.getState().tables).toEqual(tables);
});
