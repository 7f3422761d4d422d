/*
 * Offers the writes to the personal space as React hooks. Most are made by `createMutation` from a
 * procedure and its options: the toast texts, and in `shows` the change to cached data that the
 * answer already proves. Moving is written out with `useMutation`, as its callers can hide toasts,
 * skip the refetch and add callbacks. There the cached lists are corrected first, then the caller
 * is told, and last everything is invalidated.
 */
import { useMutation } from '@tanstack/react-query';
import type { inferOutput } from '@trpc/tanstack-react-query';
import { pluralize } from '@veltrana/utils/pluralize';

import { api, queryClient } from '@/lib/api';
import { outdatesPage } from '@/lib/api/apiFailure';
import { createMutation } from '@/lib/api/createMutation';
import { type KnownChange, showKnownChange, waitForLists } from '@/lib/api/listsBehind';
import { getClientError, hasClientErrorIdentifier } from '@/lib/errorHandling/clientError';
import { showErrorToast, toast } from '@/lib/errorHandling/toast';

/** Every write here outdates all that is shown of the personal space. So do uploads. */
export function invalidateCollections() {
  // The path key is a prefix of every query key under `collections`, so item lists, folder tree,
  // parents and single items are all covered.
  return waitForLists(queryClient.invalidateQueries({ queryKey: api.collections.pathKey() }));
}

/** Where they are now is read again; where they were is known. */
function leavingLists(items: readonly { id: string }[]): KnownChange {
  // The parts are the queries to change, the ids concerned and the new values, where null takes
  // the items out. Without an input the key matches item lists of any filter and sorting.
  return [api.collections.getCollectionItems.pathKey(), items.map(({ id }) => id), null];
}

export const countItems = (count: number) => pluralize(count, 'Element', 'Elemente');

export const useCreateCollectionItemsMutation = createMutation(api.collections.createCollectionItems, {
  toast: {
    mode: 'progress',
    loading: 'Element wird erstellt...',
    success: 'Element erfolgreich erstellt',
    errorTitle: 'Fehler beim Erstellen des Elements',
  },
});

/** Renames an item, or saves a document's text. */
export const useUpdateCollectionItemMutation = createMutation(api.collections.updateCollectionItem, {
  toast: { mode: 'error-only', errorTitle: 'Fehler beim Aktualisieren des Elements' },
  // A rename is applied wherever the id turns up under `collections`. A change without a name,
  // such as saved text, has nothing to show in advance.
  shows: (_item, change) =>
    'name' in change ? [api.collections.pathKey(), [change.id], { name: change.name }] : undefined,
});

export const useDeleteCollectionItemsMutation = createMutation(api.collections.deleteCollectionItems, {
  toast: {
    mode: 'progress',
    loading: 'Elemente werden gelöscht...',
    // The answer splits the items by what happened to them: two in the trash and one link removed
    // count as three.
    success: ({ deletedItems, unlinkedItems }) =>
      `${countItems(deletedItems.length + unlinkedItems.length)} erfolgreich gelöscht`,
    errorTitle: 'Fehler beim Löschen der Elemente',
  },
  // Trashed items and cut links both vanish from the item lists.
  shows: ({ deletedItems, unlinkedItems }) => leavingLists([...deletedItems, ...unlinkedItems]),
  // The folder tree is a query of its own that `leavingLists` does not reach, so it is changed
  // separately. Links are never folders, which is why `deletedItems` is enough.
  onSuccess: ({ deletedItems }) =>
    showKnownChange(
      api.collections.getFileTree.pathKey(),
      deletedItems.map(({ id }) => id),
      null,
    ),
});

export const usePermanentlyDeleteCollectionItemsMutation = createMutation(
  api.collections.permanentlyDeleteCollectionItems,
  {
    toast: {
      mode: 'progress',
      loading: 'Elemente werden endgültig gelöscht...',
      success: ({ deletedItems }) => `${countItems(deletedItems.length)} endgültig gelöscht`,
      errorTitle: 'Fehler beim Löschen der Elemente',
    },
    shows: ({ deletedItems }) => leavingLists(deletedItems),
    // Passed only where items are gone for good, here and when the trash is emptied. After a plain
    // delete they still exist and can be restored.
    deletes: ({ deletedItems }) => deletedItems.map(({ id }) => id),
  },
);

export const useAddContentPieceToCollectionsMutation = createMutation(
  api.collections.addContentPieceToCollections,
  {
    toast: {
      mode: 'progress',
      loading: 'Wird gespeichert...',
      success: 'Erfolgreich gespeichert',
      errorTitle: 'Fehler beim Speichern',
    },
  },
);

/**
 * The procedure belongs to another router than the data it writes, so the path of `collections` is
 * named explicitly.
 */
export const useInsertSeedDataMutation = createMutation(api.collectionsDev.insertSeedData, {
  toast: {
    mode: 'progress',
    loading: 'Testdaten werden eingefügt...',
    success: 'Testdaten erfolgreich eingefügt',
    errorTitle: 'Fehler beim Einfügen der Testdaten',
  },
  invalidateQueries: [api.collections.pathKey()],
});

export const useEmptyTrashBinMutation = createMutation(api.collections.emptyTrashBin, {
  toast: {
    mode: 'progress',
    loading: 'Papierkorb wird geleert...',
    // Nobody passes ids here, so only the answer tells how much was in the trash. With nothing in
    // it, an object turns the success into an info toast.
    success: ({ deletedItems: { length } }) =>
      length === 0
        ? { kind: 'info', title: 'Papierkorb ist bereits leer' }
        : `${countItems(length)} endgültig gelöscht`,
    errorTitle: 'Fehler beim Leeren des Papierkorbs',
  },
  shows: ({ deletedItems }) => leavingLists(deletedItems),
  deletes: ({ deletedItems }) => deletedItems.map(({ id }) => id),
});

const LONG_TOAST_MS = 10_000; // it tells of a place that nobody expects

export const useRestoreCollectionItemsMutation = createMutation(api.collections.restoreCollectionItems, {
  toast: {
    mode: 'progress',
    // Counts the requested ids, since there is no answer yet; the success text counts what was
    // really restored.
    loading: ({ ids: { length } }) =>
      length === 1 ? 'Element wird wiederhergestellt...' : `${length} Elemente werden wiederhergestellt...`,
    // Spreading `false` adds nothing, so the duration is set only if at least one item landed at
    // the top level.
    success: (result) => ({
      title: describeRestored(result),
      ...(countMovedToRoot(result) > 0 && { duration: LONG_TOAST_MS }),
    }),
    errorTitle: ({ ids }) =>
      `Fehler beim Wiederherstellen ${ids.length === 1 ? 'des Elements' : 'der Elemente'}`,
  },
  // They leave the cached lists, the trash among them; the folder they return to shows them once
  // it is read again.
  shows: ({ restoredItems }) => leavingLists(restoredItems),
});

type RestoreResult = inferOutput<typeof api.collections.restoreCollectionItems>;

const countMovedToRoot = ({ restoredItems }: RestoreResult) =>
  restoredItems.filter(({ restoredToRoot }) => restoredToRoot).length;

/**
 * Three items of which two went to the top give "3 Elemente wiederhergestellt (2 in der
 * Hauptcollection, …)". For a single item the second number is left out, as it can only be 1.
 */
function describeRestored(result: RestoreResult) {
  const { length } = result.restoredItems;
  const toRoot = countMovedToRoot(result);
  if (toRoot === 0) {
    return length === 1
      ? 'Element erfolgreich wiederhergestellt'
      : `${length} Elemente erfolgreich wiederhergestellt`;
  }
  return length === 1
    ? 'Element in der Hauptcollection wiederhergestellt (ursprüngliche Collection wurde gelöscht)'
    : `${length} Elemente wiederhergestellt (${toRoot} in der Hauptcollection, da die ursprüngliche Collection gelöscht wurde)`;
}

/**
 * `hideToast` silences loading and success but not errors. With `skipQueryInvalidation` the caller
 * has to refresh the lists after a successful move, for instance once after several.
 */
type MoveOptions = {
  hideToast?: boolean;
  skipQueryInvalidation?: boolean;
  onSuccess?: (result: inferOutput<typeof api.collections.moveCollectionItems>) => Promise<void> | void;
  onError?: (error: Error) => void;
};

/** That the same content lies there already is no failure; whatever else fails is told also without toasts. */
export function useMoveCollectionItemsMutation({
  hideToast = false,
  onError,
  onSuccess,
  skipQueryInvalidation = false,
}: MoveOptions = {}) {
  const { mutationFn, mutationKey } = api.collections.moveCollectionItems.mutationOptions();
  return useMutation({
    mutationFn,
    mutationKey,
    onMutate({ items: { length } }) {
      // What this returns reaches the handlers below as `toastId`; with hidden toasts it is
      // undefined.
      if (hideToast) return;
      return toast.loading(
        length === 1 ? 'Element wird verschoben...' : `${length} Elemente werden verschoben...`,
      );
    },
    async onSuccess(result, _input, toastId) {
      const { length } = result.movedItems;
      const text =
        length === 1 ? 'Element erfolgreich verschoben' : `${length} Elemente erfolgreich verschoben`;
      // The same id turns the loading toast into the success message. A missing id means that
      // toasts are hidden.
      if (toastId !== undefined) toast.success(text, { id: toastId });
      // Comes before the awaits, so the items disappear from their old lists without waiting for
      // the caller or the backend.
      showKnownChange(...leavingLists(result.movedItems));
      await onSuccess?.(result);
      // Awaited, so the mutation counts as pending until this is done. It runs after the caller's
      // `onSuccess`, whose own writes are then covered too.
      if (!skipQueryInvalidation) await invalidateCollections();
    },
    onError(error, _input, toastId) {
      // Ends here for a duplicate: the caller's `onError` is not called and nothing is read again,
      // because nothing has moved.
      if (hasClientErrorIdentifier(error, 'duplicate-collection-item')) {
        // If the client error has no message, the default title stands alone without a
        // description.
        const { title = 'Schon vorhanden', text } = getClientError(error)?.message ?? {};
        toast.info(title, { description: text, id: toastId });
        return;
      }
      // Shown even with `hideToast`; then there is no loading toast to replace.
      showErrorToast(error, { fallbackTitle: 'Fehler beim Verschieben', toastId });
      onError?.(error);
      // Not awaited, so the mutation fails right away while the lists reload in the background.
      if (outdatesPage(error)) void invalidateCollections();
    },
  });
}
