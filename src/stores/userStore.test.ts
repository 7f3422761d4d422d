import { QueryClient } from '@tanstack/react-query';
import { beforeEach, expect, test, vi } from 'vitest';
import { z } from 'zod';

import { clearUserData, onForgetUnsavedText, USER_STORAGE_KEYS } from '@/lib/userData';

import { createUserStore } from './userStore';

type Sorting = { sortBy: 'name' | 'date'; search: string };

const name = USER_STORAGE_KEYS.personalSpaceSorting;
const stored = () => JSON.parse(localStorage.getItem(name) ?? 'null');

const startSorting = () =>
  createUserStore<Sorting>(() => ({ sortBy: 'name', search: '' }), {
    name,
    keep: { sortBy: z.enum(['name', 'date']) },
    version: 1,
  });

beforeEach(() => localStorage.clear());

test('what is to be kept is there after a restart, the rest begins anew', () => {
  startSorting().setState({ sortBy: 'date', search: 'BGB' });
  expect(stored()).toEqual({ state: { sortBy: 'date' }, version: 1 });
  expect(startSorting().getState()).toEqual({ sortBy: 'date', search: '' });
});

test.each([
  ['an unknown value', JSON.stringify({ state: { sortBy: 'size' }, version: 1 })],
  ['a value of another version', JSON.stringify({ state: { sortBy: 'date' }, version: 0 })],
  ['no object', JSON.stringify({ state: 'date', version: 1 })],
  ['torn text', '{"state":{"sor'],
])('%s in the storage counts as nothing', (_, text) => {
  localStorage.setItem(name, text);
  expect(startSorting().getState()).toEqual({ sortBy: 'name', search: '' });
});

test('without a version of its own, a store is of version 0', () => {
  const keeping = { name, keep: { sortBy: z.enum(['name', 'date']) } };
  localStorage.setItem(name, JSON.stringify({ state: { sortBy: 'date' }, version: 0 }));
  const sorting = createUserStore<Sorting>(() => ({ sortBy: 'name', search: '' }), keeping);
  expect(sorting.getState().sortBy).toBe('date');

  sorting.setState({ sortBy: 'name' });
  expect(stored()).toEqual({ state: { sortBy: 'name' }, version: 0 });
});

test('signing out clears memory and storage, and nothing of it comes back', () => {
  const sorting = startSorting();
  const draft = createUserStore(() => ({ text: '' }));
  sorting.setState({ sortBy: 'date', search: 'BGB' });
  draft.setState({ text: 'Der Anspruch' });
  sessionStorage.setItem(USER_STORAGE_KEYS.firstStepsHint, '{}');

  clearUserData(new QueryClient());

  expect([sorting.getState(), draft.getState()]).toEqual([{ sortBy: 'name', search: '' }, { text: '' }]);
  expect([stored(), sessionStorage.getItem(USER_STORAGE_KEYS.firstStepsHint)]).toEqual([null, null]);
});

test('what a store holds of typed text outlives a session that ends by itself, and no signing out', () => {
  const editor = createUserStore(() => ({ draft: '' }));
  onForgetUnsavedText(editor.reset);
  editor.setState({ draft: 'Was ist Besitz?' });
  clearUserData(new QueryClient(), { keepsUnsavedText: true });
  expect(editor.getState().draft).toBe('Was ist Besitz?');
  clearUserData(new QueryClient());
  expect(editor.getState().draft).toBe('');
});

test('a full storage keeps nothing and stops nobody', () => {
  const sorting = startSorting();
  vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
    throw new DOMException('full', 'QuotaExceededError');
  });
  sorting.setState({ sortBy: 'date' });
  expect(sorting.getState().sortBy).toBe('date');
});

test('two windows keep what each of them has changed, and neither moves under the other', () => {
  type Filters = { tables: Record<string, string>; order: string; task: string | null };
  const begin = () =>
    createUserStore<Filters>(() => ({ tables: {}, order: 'name', task: null }), {
      name,
      keep: { tables: z.record(z.string(), z.string()), order: z.string() },
    });
  const [first, second] = [begin(), begin()];
  const choose = (store: typeof first, chosen: Record<string, string>) =>
    store.setState(({ tables }) => ({ tables: { ...tables, ...chosen } }));

  choose(first, { library: 'Fälle' });
  first.setState({ order: 'date' });
  choose(second, { favourites: 'Artikel' });
  expect(first.getState().tables).toEqual({ library: 'Fälle' });
  const both = { tables: { library: 'Fälle', favourites: 'Artikel' }, order: 'date', task: null };
  expect(begin().getState()).toEqual(both);

  first.setState({ tables: {} });
  second.setState({ task: 'open' });
  expect(begin().getState()).toEqual({ ...both, tables: { favourites: 'Artikel' } });
});
