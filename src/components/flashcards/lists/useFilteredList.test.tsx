import { act, renderHook, waitFor } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';

import { ApiProvider } from '@/lib/api/ApiProvider';
import { stubBackend } from '@/lib/api/stubBackend.testing';
import { useMyCardsListStore } from '@/stores/flashcards/flashcard.store';

import { useFilteredCards } from './useFilteredList';

afterEach(() => {
  useMyCardsListStore.reset();
  vi.unstubAllGlobals();
});

test('whoever takes back a search without hits is not told that they have no cards', async () => {
  stubBackend({ 'flashcards.getAllForOverview': { flashcards: [], nextCursor: null } });
  const { result } = renderHook(
    () => useFilteredCards(useMyCardsListStore(), { deletionState: 'notDeleted' }).table,
    { wrapper: ApiProvider },
  );
  const search = (text: string) => act(() => useMyCardsListStore.getState().setFilter({ search: text }));
  const isUpToDate = () =>
    waitFor(() => expect(result.current).toMatchObject({ isStale: false, loading: false }));

  search('Raub');
  await isUpToDate();
  search('');
  expect(result.current).toMatchObject({ items: [], isFiltered: true });
  await isUpToDate();
  expect(result.current.isFiltered).toBe(false);
});
