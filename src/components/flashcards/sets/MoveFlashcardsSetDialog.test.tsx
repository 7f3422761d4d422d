import { act, fireEvent, render, screen } from '@testing-library/react';
import { TRPCError } from '@trpc/server';
import { afterEach, test, vi } from 'vitest';

import { ApiProvider } from '@/lib/api/ApiProvider';
import { stubBackend } from '@/lib/api/stubBackend.testing';
import { useMoveFlashcardsSetDialogStore } from '@/stores/flashcards/flashcardsSetEditor.store';

import { MoveFlashcardsSetDialog } from './MoveFlashcardsSetDialog';

afterEach(() => {
  useMoveFlashcardsSetDialogStore.reset();
  vi.unstubAllGlobals();
});

test('a set that cannot lie there says so, and can be put elsewhere', async () => {
  vi.spyOn(console, 'warn').mockReturnValue(); // where expected refusals go
  const message = 'A set cannot be moved under its own descendant';
  stubBackend({ 'flashcards.sets.move': new TRPCError({ code: 'BAD_REQUEST', message }) });
  render(<MoveFlashcardsSetDialog />, { wrapper: ApiProvider });
  act(() => useMoveFlashcardsSetDialogStore.getState().openDialog({ setId: 'kauf', setName: 'Kauf' }));
  fireEvent.click(await screen.findByRole('button', { name: 'Verschieben' }));
  await screen.findByText(/Unter-Set|untergeordnet/);
  screen.getByRole('dialog', { name: 'Kauf verschieben' });
});
