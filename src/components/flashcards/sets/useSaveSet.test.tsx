import { act, renderHook } from '@testing-library/react';
import { TRPCError } from '@trpc/server';
import { afterEach, expect, test, vi } from 'vitest';

import { ApiProvider } from '@/lib/api/ApiProvider';
import { stubBackend } from '@/lib/api/stubBackend.testing';
import { useFlashcardsSetEditorStore } from '@/stores/flashcards/flashcardsSetEditor.store';

import { useSaveSet } from './useSaveSet';

afterEach(() => {
  useFlashcardsSetEditorStore.reset();
  vi.unstubAllGlobals();
});

const tag = (id: string) => ({ id, name: id });

test('saving a set leaves it where another window has moved it, with the tags that were changed there', async () => {
  const id = '7a1c2a52-1c0e-4f0e-9d0c-1b1f6f1f0a01';
  const called = stubBackend({
    'flashcards.sets.getOverviewItemById': {
      id,
      name: 'Kauf',
      description: 'Neu',
      parentId: 'schuldrecht',
      tags: [tag('old'), tag('there')],
    },
    'flashcards.sets.upsert': { id, name: 'Kaufrecht' },
  });
  const { result: save } = renderHook(() => useSaveSet(), { wrapper: ApiProvider });
  const opened = {
    id,
    name: 'Kauf',
    description: '',
    parentSetId: 'zivilrecht',
    tags: [tag('old'), tag('gone')],
  };
  act(() => useFlashcardsSetEditorStore.getState().editExistingSet(opened));

  const { tags: _tags, ...input } = opened;
  await act(() => save.current({ ...input, name: 'Kaufrecht', tagIds: ['gone', 'here'] }));
  expect(called).toHaveBeenCalledWith('flashcards.sets.upsert', {
    id,
    name: 'Kaufrecht',
    description: 'Neu',
    parentSetId: 'schuldrecht',
    tagIds: ['there', 'here'],
  });
});

test('a set that is refused stays open, and says why', async () => {
  vi.spyOn(console, 'error').mockReturnValue(); // where reports go without monitoring
  stubBackend({
    'flashcards.sets.upsert': new TRPCError({ code: 'BAD_REQUEST', message: 'Parent set not found' }),
  });
  const { result: save } = renderHook(() => useSaveSet(), { wrapper: ApiProvider });
  const { createTopLevelSet } = useFlashcardsSetEditorStore.getState();
  act(() => createTopLevelSet());
  await act(() => expect(save.current({ name: 'Kauf' })).rejects.toThrow());
  expect(useFlashcardsSetEditorStore.getState().editorState).toMatchObject({
    state: 'create',
    errorMessage: expect.any(String),
  });
});
