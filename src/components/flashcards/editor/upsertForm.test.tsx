import { QueryClientProvider } from '@tanstack/react-query';
import { act, cleanup, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { initTRPC } from '@trpc/server';
import { fetchRequestHandler } from '@trpc/server/adapters/fetch';
import { ConfirmDialogHost } from '@veltrana/design-system/confirm-dialog';
import type { FlashcardUpsertInput } from '@veltrana/shared/flashcards/inputs';
import type { ReactNode } from 'react';
import superjson from 'superjson';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { queryClient } from '@/lib/api';
import { type FlashcardEditorCard, useFlashcardEditorStore } from '@/stores/flashcards/flashcardEditor.store';

import { FlashcardUpsertFormFields } from './FlashcardUpsertFormFields';
import { FlashcardUpsertFormFooter } from './FlashcardUpsertFormFooter';
import { useUpsertFlashcardForm } from './useUpsertFlashcardForm';

const save = vi.fn<(card: FlashcardUpsertInput) => unknown>();
const onDirtyStateChange = vi.fn<(isDirty: boolean) => void>();

beforeEach(() => {
  const { procedure, router } = initTRPC.create({ transformer: superjson });
  const platform = router({
    flashcards: router({
      upsert: procedure
        .input((input: unknown) => input as FlashcardUpsertInput)
        .mutation(({ input }) => save(input)),
    }),
  });
  vi.stubGlobal('fetch', (address: string, options?: RequestInit) =>
    fetchRequestHandler({
      endpoint: '/api/trpc',
      req: new Request(address, { ...options, signal: null }),
      router: platform,
    }),
  );
  save.mockReset();
  onDirtyStateChange.mockReset();
});
afterEach(() => {
  cleanup();
  useFlashcardEditorStore.reset();
  vi.unstubAllGlobals();
});

const { getState } = useFlashcardEditorStore;

function Editor() {
  const { closeEditor, editorState, toggleSet, toggleTag } = useFlashcardEditorStore();
  return editorState.state === 'closed' ? null : (
    <OpenEditor {...{ closeEditor, editorState, toggleSet, toggleTag }} />
  );
}

type OpenEditorProps = Pick<ReturnType<typeof getState>, 'closeEditor' | 'toggleSet' | 'toggleTag'> &
  Pick<Parameters<typeof useUpsertFlashcardForm>[0], 'editorState'>;

function OpenEditor({ closeEditor, ...store }: OpenEditorProps) {
  const form = useUpsertFlashcardForm({
    ...store,
    contentPieceId: null,
    contentPieceType: null,
    createdBy: { type: 'user' },
    creationLocation: { type: 'flashcards' },
    onDirtyStateChange,
    onRequestClose: closeEditor,
  });
  return (
    <>
      <FlashcardUpsertFormFields {...form} />
      <FlashcardUpsertFormFooter {...form} />
    </>
  );
}

function open(card?: FlashcardEditorCard) {
  if (card) getState().setEditFlashcardState(card);
  else getState().handleUpsertFlashcard({ contentPieceId: null, contentPieceType: null });
  const wrapper = ({ children }: { children: ReactNode }) => (
    <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>
  );
  render(
    <>
      <ConfirmDialogHost />
      <Editor />
    </>,
    { wrapper },
  );
}

const button = (name: string) => screen.getByRole<HTMLButtonElement>('button', { name });
const press = (name: string) => fireEvent.click(button(name));

/** Into an editor, as a browser reports it; into a plain field at once. */
async function write(name: string, text: string) {
  const field = await screen.findByRole('textbox', { name });
  if (field instanceof HTMLTextAreaElement) fireEvent.change(field, { target: { value: text } });
  else {
    field.innerHTML = `<p>${text}</p>`;
    await act(() => new Promise((resolve) => setTimeout(resolve, 50)));
  }
}

test('a card changes its type without a question only while nothing is written', async () => {
  open();
  await screen.findByRole('textbox', { name: 'Frage' });
  fireEvent.click(screen.getByRole('radio', { name: 'Lückentext' }));
  await screen.findByRole('textbox', { name: 'Lückentext' });
  fireEvent.click(screen.getByRole('radio', { name: 'Problem' }));
  await write('Problem *', 'Irrtum');

  fireEvent.click(screen.getByRole('radio', { name: 'Schema' }));
  await screen.findByText('Karteikarten-Typ wechseln?');
  press('Abbrechen');
  expect(screen.getByRole<HTMLTextAreaElement>('textbox', { name: 'Problem *' }).value).toBe('Irrtum');
});
