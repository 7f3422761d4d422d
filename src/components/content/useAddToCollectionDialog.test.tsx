/*
 * Plays through a slow save in a small library: the dialog is cancelled and opened for another
 * item before the save is done, and must then stay open. Requests are answered by a tRPC router
 * within the test, in place of the network.
 */
import { QueryClientProvider } from '@tanstack/react-query';
import { fireEvent, render, screen, waitFor } from '@testing-library/react';
import { initTRPC } from '@trpc/server';
import { fetchRequestHandler } from '@trpc/server/adapters/fetch';
import superjson from 'superjson';
import { afterEach, expect, test, vi } from 'vitest';

import { queryClient } from '@/lib/api';

import { useAddToCollectionDialog } from './useAddToCollectionDialog';

afterEach(() => vi.unstubAllGlobals());

const CASES = ['Rennrad', 'Wintergarten'];

function Library() {
  const { dialog, open } = useAddToCollectionDialog();
  return (
    <>
      {CASES.map((title) => (
        <button key={title} type="button" onClick={() => open({ id: title, title, type: 'case' })}>
          {title}
        </button>
      ))}
      {dialog}
    </>
  );
}

test('a save that takes long does not close what was opened meanwhile', async () => {
  // The promise hands out its resolver at once, so the test itself decides when the save ends.
  let save = () => {};
  const saved = new Promise<void>((resolve) => (save = resolve));
  const { procedure, router } = initTRPC.create({ transformer: superjson });
  const platform = router({
    collections: router({
      getFileTree: procedure.query(() => [{ id: 'examen', name: 'Examen', children: [] }]),
      getCollectionItems: procedure.input((input) => input).query(() => ({ items: [], totalCount: 0 })),
      addContentPieceToCollections: procedure.input((input) => input).mutation(() => saved),
    }),
  });
  // The caller's signal is left out, so an abort does not reach the request.
  vi.stubGlobal('fetch', (address: string, options?: RequestInit) =>
    fetchRequestHandler({
      endpoint: '/api/trpc',
      req: new Request(address, { ...options, signal: null }),
      router: platform,
    }),
  );
  // An empty function suffices, as nothing here depends on scrolling. The cleanup above does not
  // undo it.
  Element.prototype.scrollIntoView = () => {};
  render(
    <QueryClientProvider client={queryClient}>
      <Library />
    </QueryClientProvider>,
  );

  fireEvent.click(screen.getByText('Rennrad'));
  fireEvent.click(await screen.findByRole('combobox', { name: 'Collections' }));
  fireEvent.click(await screen.findByRole('option', { name: 'Examen' }));
  fireEvent.click(screen.getByText('Speichern'));
  // The save is still pending here, since its promise has not been resolved.
  fireEvent.click(screen.getByText('Abbrechen'));
  fireEvent.click(screen.getByText('Wintergarten'));
  await screen.findByText(/„Wintergarten“/);

  save();
  // Only when no mutation is pending any more can the checks below show what the finished save did
  // to the dialog.
  await waitFor(() => expect(queryClient.isMutating()).toBe(0));
  screen.getByText(/„Wintergarten“/);
  // The text alone would not be enough, because a dialog that is closing can still be in the
  // document.
  expect(screen.getByRole('dialog').dataset.state).toBe('open');
});
