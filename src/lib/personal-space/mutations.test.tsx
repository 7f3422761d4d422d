/*
 * Runs the mutation hooks against a stubbed backend and checks what people notice: the last toast
 * and the cached lists. Toasts are caught in `said`, which each call overwrites. The cache is the
 * app's shared `queryClient`, which the tests fill before a mutation and read afterwards. Each
 * hook is rendered inside `ApiProvider`.
 */
import { act, renderHook } from '@testing-library/react';
import { TRPCError } from '@trpc/server';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { queryClient } from '@/lib/api';
import { ApiProvider } from '@/lib/api/ApiProvider';
import { stubBackend } from '@/lib/api/stubBackend.testing';
import { openToasts } from '@/lib/errorHandling/toasts';

import {
  useDeleteCollectionItemsMutation,
  useEmptyTrashBinMutation,
  useMoveCollectionItemsMutation,
  useRestoreCollectionItemsMutation,
} from './mutations';
import { collectionQueries } from './queries';

/** What people read in the end, and how it is meant. */
let said: [kind: string, text: string, details?: object];

beforeEach(() => {
  const kinds = ['error', 'info', 'loading', 'success'];
  // Only the latest call is kept, so the loading toast gives way to the one that reports the
  // outcome.
  const say = (kind: string) => (text: string, details: object) => (said = [kind, text, details]);
  openToasts({ ...Object.fromEntries(kinds.map((kind) => [kind, say(kind)])), getToasts: () => [] } as never);
  vi.spyOn(console, 'error').mockReturnValue(); // where reports go without monitoring
  vi.spyOn(console, 'warn').mockReturnValue();
});
// Globals stubbed in one test must not reach the next.
afterEach(() => vi.unstubAllGlobals());

test('a move to where the same content lies already is refused in the words of the backend, as no error', async () => {
  const message = { title: 'Schon vorhanden', text: 'In dieser Collection gibt es das bereits.' };
  const clientError = { identifier: 'duplicate-collection-item', message };
  // The client error sits on the cause, while the code belongs to the `TRPCError` around it.
  const refusal = new TRPCError({ code: 'CONFLICT', cause: Object.assign(new Error(), { clientError }) });
  stubBackend({ 'collections.moveCollectionItems': refusal });
  const onError = vi.fn();
  const { result } = renderHook(() => useMoveCollectionItemsMutation({ onError }), { wrapper: ApiProvider });

  const link = { id: 'a', itemType: 'caseLink' } as const;
  // The promise still rejects although the refusal is shown as mere information, so the rejection
  // has to be expected here.
  await act(() =>
    expect(result.current.mutateAsync({ items: [link], targetParentId: null })).rejects.toThrow(),
  );
  // The details may hold more than the description, such as the id of the loading toast that is
  // replaced.
  expect(said).toEqual(['info', message.title, expect.objectContaining({ description: message.text })]);
  // The caller's `onError` is left out for a duplicate, as nothing is treated as failed.
  expect(onError).not.toHaveBeenCalled();
});

// Each flag stands for one restored item and says whether it went to the top: `[true, false,
// true]` makes 3 items, 2 of them there.
test.each([
  [[false], 'Element erfolgreich wiederhergestellt'],
  [[false, false], '2 Elemente erfolgreich wiederhergestellt'],
  [[true], 'Element in der Hauptcollection wiederhergestellt (ursprüngliche Collection wurde gelöscht)'],
  [
    [true, false, true],
    '3 Elemente wiederhergestellt (2 in der Hauptcollection, da die ursprüngliche Collection gelöscht wurde)',
  ],
])('of restored items %j went to the top: "%s"', async (toRoot, text) => {
  const restoredItems = toRoot.map((restoredToRoot) => ({ restoredToRoot }));
  stubBackend({ 'collections.restoreCollectionItems': { restoredItems } });
  const { result } = renderHook(() => useRestoreCollectionItemsMutation(), { wrapper: ApiProvider });
  // The ids are just "true" and "false". They only supply the right number, since the stubbed
  // answer is fixed.
  await act(() => result.current.mutateAsync({ ids: toRoot.map(String) }));
  // The third entry is cut off because the details vary: a toast about the top level also carries
  // a duration.
  expect(said.slice(0, 2)).toEqual(['success', text]);
});

test('a deleted folder leaves the tree at once', async () => {
  stubBackend({ 'collections.deleteCollectionItems': { deletedItems: [{ id: 'alt' }], unlinkedItems: [] } });
  const { queryKey } = collectionQueries.fileTree();
  // The deleted folder lies one level down, so the test also covers removal from nested children.
  queryClient.setQueryData(queryKey, [{ id: 'examen', children: [{ id: 'alt', children: [] }] }] as never);
  const { result } = renderHook(() => useDeleteCollectionItemsMutation(), { wrapper: ApiProvider });
  // The input can be empty because the ids to remove are taken from the answer, not from the
  // request.
  await act(() => result.current.mutateAsync({ items: [] } as never));
  expect(queryClient.getQueryData(queryKey)).toEqual([{ id: 'examen', children: [] }]);
});

test('an emptied trash shows nothing any more', async () => {
  stubBackend({ 'collections.emptyTrashBin': { deletedItems: [{ id: 'alt' }] } });
  // The key of one particular list with its filter and sorting; the mutation has to reach it
  // without knowing either.
  const { queryKey } = collectionQueries.items({ filter: { deletionState: 'deleted' }, sortBy: 'name' });
  queryClient.setQueryData(queryKey, { pageParams: [], pages: [{ items: [{ id: 'alt' }] }] } as never);
  const { result } = renderHook(() => useEmptyTrashBinMutation(), { wrapper: ApiProvider });
  await act(() => result.current.mutateAsync());
  // The page itself stays in the cache and only its items go.
  expect(queryClient.getQueryData(queryKey)?.pages).toEqual([{ items: [] }]);
});
