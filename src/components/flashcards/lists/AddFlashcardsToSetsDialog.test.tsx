import { QueryClientProvider } from '@tanstack/react-query';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';

import { queryClient } from '@/lib/api';
import { stubBackend } from '@/lib/api/stubBackend.testing';
import { useMyCardsListStore } from '@/stores/flashcards/flashcard.store';

import { AddFlashcardsToSetsDialog } from './AddFlashcardsToSetsDialog';
import { getDialogProps } from './getDialogProps';

afterEach(() => {
  useMyCardsListStore.reset();
  vi.unstubAllGlobals();
});

const List = () => <AddFlashcardsToSetsDialog {...getDialogProps(useMyCardsListStore(), 'addToSets')} />;
const openFor = (cardId: string) =>
  act(() => useMyCardsListStore.getState().handleActionWithDialog('addToSets', cardId));

test('a late answer leaves the dialog to the card that it is open for by then', async () => {
  let answer = () => {};
  const sets = { items: [{ id: 'kauf', name: 'Kaufrecht' }], nextCursor: null, totalCount: 1 };
  const called = stubBackend({
    'flashcards.sets.getAllForMultiSelectWithSearch': sets,
    'flashcards.addToSets': new Promise<void>((resolve) => (answer = resolve)),
  });
  render(
    <QueryClientProvider client={queryClient}>
      <List />
    </QueryClientProvider>,
  );

  openFor('first');
  fireEvent.click(await screen.findByRole('combobox', { name: 'Sets' }));
  fireEvent.click(await screen.findByRole('option', { name: 'Kaufrecht' }));
  fireEvent.click(screen.getByText('Hinzufügen'));
  await waitFor(() => expect(called).toHaveBeenCalledWith('flashcards.addToSets', expect.anything()));
  fireEvent.click(screen.getByText('Abbrechen'));

  openFor('second');
  const add = await screen.findByRole('button', { name: 'Hinzufügen' });
  expect(add.getAttribute('aria-busy')).toBe('true');
  answer();
  await waitFor(() => expect(add.getAttribute('aria-busy')).not.toBe('true'));
  expect(useMyCardsListStore.getState()).toMatchObject({
    dialogs: { addToSets: true },
    singleSelectedItem: { id: 'second' },
  });
});
