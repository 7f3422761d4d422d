import { act, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';

import { ApiProvider } from '@/lib/api/ApiProvider';
import { stubBackend } from '@/lib/api/stubBackend.testing';
import { useFlashcardsSetEditorStore } from '@/stores/flashcards/flashcardsSetEditor.store';

import { FlashcardsSetEditorDialog } from './FlashcardsSetEditorDialog';

afterEach(() => {
  useFlashcardsSetEditorStore.reset();
  vi.unstubAllGlobals();
});

const store = () => useFlashcardsSetEditorStore.getState();
const nameField = () => screen.findByLabelText<HTMLInputElement>('Name *');

test('a set that was closed over half done comes back whole, and is gone once it is saved', async () => {
  const called = stubBackend({
    'flashcards.sets.getDetailsById': { ancestors: [] },
    'flashcards.sets.upsert': { id: 'new', name: 'Verjährung' },
  });
  render(<FlashcardsSetEditorDialog />, { wrapper: ApiProvider });
  act(() => store().createTopLevelSet());
  fireEvent.change(await nameField(), { target: { value: 'Verjährung' } });
  act(() => store().toggleParentSet({ id: 'zivilrecht', name: 'Zivilrecht' }));
  act(() => store().toggleTag({ id: 'schema', name: 'Schema' }));
  fireEvent.keyDown(screen.getByRole('dialog'), { key: 'Escape' });
  await waitFor(() => expect(screen.queryByRole('dialog')).toBeNull());

  act(() => store().createTopLevelSet());
  expect((await nameField()).value).toBe('Verjährung');
  screen.getByText('Zivilrecht');
  const save = screen.getByRole<HTMLButtonElement>('button', { name: 'Erstellen' });
  await waitFor(() => expect(save.disabled).toBe(false));
  fireEvent.click(save);
  await waitFor(() => expect(screen.queryByRole('dialog')).toBeNull());
  expect(called).toHaveBeenCalledWith(
    'flashcards.sets.upsert',
    expect.objectContaining({ name: 'Verjährung', parentSetId: 'zivilrecht', tagIds: ['schema'] }),
  );

  act(() => store().createTopLevelSet());
  expect((await nameField()).value).toBe('');
  expect(screen.queryByText('Zivilrecht')).toBeNull();
});

test('a set whose editor was closed over a new tag stays where another device has moved it since', async () => {
  const tag = (id: string) => ({ id, name: id });
  const parent = (id: string) => ({ parentSetId: id, parentSet: { id, name: id } });
  const set = { id: '7a1c2a52-1c0e-4f0e-9d0c-1b1f6f1f0a01', name: 'Kauf', description: '' };
  stubBackend({
    'flashcards.getAllForOverview': { flashcards: [], nextCursor: null },
    'flashcards.sets.getDetailsById': { ancestors: [] },
  });
  render(<FlashcardsSetEditorDialog />, { wrapper: ApiProvider });
  act(() => store().editExistingSet({ ...set, ...parent('Zivilrecht'), tags: [tag('old')] }));
  await nameField();
  act(() => store().toggleTag(tag('here')));
  fireEvent.keyDown(screen.getByRole('dialog'), { key: 'Escape' });
  await waitFor(() => expect(screen.queryByRole('dialog')).toBeNull());

  act(() => store().editExistingSet({ ...set, ...parent('Schuldrecht'), tags: [tag('there')] }));
  expect(store().editorState).toMatchObject({
    flashcardsSet: { ...parent('Schuldrecht'), tags: [tag('there'), tag('here')] },
  });
});
