/*
 * Plays through a slow save with a stubbed API: choose a folder, save, cancel, open the dialog
 * again, and only then let the save finish. The stub's list of links is shared by query and
 * mutation, so what the reopened dialog shows tells whether it read the links before or after the
 * save.
 */
import { QueryClientProvider } from '@tanstack/react-query';
import { fireEvent, render, screen, waitFor } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';

import { queryClient } from '@/lib/api';
import { answerBy, procedure, router } from '@/lib/stubProcedures.testing';

import { useAddToCollectionDialog } from './useAddToCollectionDialog';

afterEach(() => vi.unstubAllGlobals());

function CasePage() {
  const { dialog, open } = useAddToCollectionDialog();
  return (
    <>
      <button type="button" onClick={() => open({ id: 'rennrad', title: 'Rennrad', type: 'case' })}>
        Zu Collection hinzufügen
      </button>
      {dialog}
    </>
  );
}

test('opened again while a choice is still being saved, the dialog waits for it and stays', async () => {
  const links: { parentId: string }[] = [];
  let save = () => {};
  // The executor runs at once, so save already holds the real resolver when the test calls it.
  const saved = new Promise<void>((resolve) => (save = resolve));
  const platform = router({
    collections: router({
      getFileTree: procedure.query(() => [{ id: 'examen', name: 'Examen', children: [] }]),
      getCollectionItems: procedure.input((input) => input).query(() => ({ items: links })),
      addContentPieceToCollections: procedure
        .input((input) => input)
        .mutation(async () => {
          // Holds the mutation open until the test releases it; until then the query answers
          // without the new link.
          await saved;
          links.push({ parentId: 'examen' });
        }),
    }),
  });
  answerBy(platform);
  render(
    <QueryClientProvider client={queryClient}>
      <CasePage />
    </QueryClientProvider>,
  );

  const open = () => fireEvent.click(screen.getByText('Zu Collection hinzufügen'));
  open();
  fireEvent.click(await screen.findByRole('combobox', { name: 'Collections' }));
  fireEvent.click(await screen.findByRole('option', { name: 'Examen' }));
  fireEvent.click(screen.getByText('Speichern'));
  fireEvent.click(screen.getByText('Abbrechen'));
  // The click passes a new piece object with the same id. The first save's late close compares
  // objects, so it leaves this dialog open.
  open();
  // Lets the reopened dialog receive its answer while the save is still pending. That answer has
  // no link yet and must not become the starting choice.
  await waitFor(() => expect(queryClient.isFetching()).toBe(0));
  save();
  // The trigger names the chosen folder, so this holds only if the links were read again after the
  // save.
  expect((await screen.findByRole('combobox', { name: 'Collections' })).textContent).toBe('Examen');
});
