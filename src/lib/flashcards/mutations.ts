import type { QueryKey } from '@tanstack/react-query';
import type { BulkSelectionPayload } from '@veltrana/shared/flashcards/inputs';

import { showInUserDetails } from '@/lib/account/showInUserDetails';
import { queryClient, api } from '@/lib/api';
import { createMutation } from '@/lib/api/createMutation';
import { type KnownChange, waitForLists } from '@/lib/api/listsBehind';

import { flashcardQueries } from './queries';
import { buildSetTree } from './setTree';

/** A write outdates all that is shown of cards and sets. */
const upToDate = { invalidateQueries: () => invalidateFlashcards() };

/** Those chosen one by one leave the lists on show at once. */
const leaving = (lists: { pathKey: () => QueryKey }, withAllInside = (ids: readonly string[]) => ids) => ({
  ...upToDate,
  shows: (_result: unknown, { allSelected, ids }: BulkSelectionPayload): KnownChange | undefined =>
    allSelected ? undefined : [lists.pathKey(), withAllInside(ids), null],
});
const leavingCards = leaving(api.flashcards.getAllForOverview);
const leavingSets = leaving(api.flashcards.sets, withSubsets);

/** A set takes along those that lie in it. */
function withSubsets(ids: readonly string[]) {
  const { byId } = buildSetTree(queryClient.getQueryData(flashcardQueries.allSets().queryKey) ?? []);
  const inside = [...byId.values()].filter(({ path }) => path.some(({ id }) => ids.includes(id)));
  return [...ids, ...inside.map(({ id }) => id)];
}

/** Where all are chosen but some, only those that stay are known. */
const forGood = {
  deletes: (_result: unknown, { allSelected, ids }: BulkSelectionPayload) => (allSelected ? [] : ids),
};

const errorOnly = (errorTitle: string) => ({ mode: 'error-only', errorTitle }) as const;

// ————— Cards —————

/** `useUpsertFlashcardMutation` tells of it, and brings the lists up to date. */
export const useSaveFlashcardMutation = createMutation(api.flashcards.upsert, {
  toast: { mode: 'silent' },
  invalidateQueries: [],
  shows: (card, { id }) => (id ? [api.flashcards.getAllForOverview.pathKey(), [id], card] : undefined),
});

/** Whoever saves several at once tells of them, and brings the lists up to date, when all are through. */
export const useCreateManyFlashcardsMutation = createMutation(api.flashcards.createMany, {
  toast: errorOnly('Fehler beim Erstellen der Karteikarten'),
  invalidateQueries: [],
});

export const useDeleteFlashcardsMutation = createMutation(api.flashcards.delete, {
  toast: errorOnly('Fehler beim Löschen der Karteikarten'),
  ...leavingCards,
});

export const useRestoreFlashcards = createMutation(api.flashcards.restore, {
  toast: errorOnly('Fehler beim Wiederherstellen der Karteikarten'),
  ...leavingCards,
});

export const useDeleteFlashcardsPermanently = createMutation(api.flashcards.deletePermanent, {
  toast: errorOnly('Fehler beim Löschen der Karteikarten'),
  ...forGood,
  ...leavingCards,
});

export const useAddToSetsMutation = createMutation(api.flashcards.addToSets, {
  toast: errorOnly('Fehler beim Hinzufügen zu Sets'),
  ...upToDate,
});

export const useRemoveFlashcardsFromSetMutation = createMutation(api.flashcards.removeFlashcardsFromSet, {
  toast: errorOnly('Fehler beim Entfernen der Karteikarten aus dem Set'),
  ...upToDate,
  shows(_done, { allSelected, ids, setId }) {
    const listsOfSet = [...api.flashcards.getAllForOverview.pathKey(), { input: { filter: { setId } } }];
    return allSelected ? undefined : [listsOfSet, ids, null];
  },
});

// ————— Sets —————

export const useDeleteFlashcardsSetsMutation = createMutation(api.flashcards.sets.delete, {
  toast: errorOnly('Fehler beim Löschen des Karteikarten-Sets'),
  ...leavingSets,
});

export const useRestoreFlashcardsSets = createMutation(api.flashcards.sets.restore, {
  toast: errorOnly('Fehler beim Wiederherstellen der Karteikarten-Sets'),
  ...leavingSets,
});

export const useDeleteFlashcardsSetsPermanently = createMutation(api.flashcards.sets.deletePermanent, {
  toast: errorOnly('Fehler beim Löschen der Karteikarten-Sets'),
  ...forGood,
  ...leavingSets,
});

// Both tell of their failures in their dialogs.

export const useUpsertFlashcardsSetMutation = createMutation(api.flashcards.sets.upsert, {
  toast: { mode: 'silent' },
  ...upToDate,
  shows: (_set, { description = null, id, name, parentSetId: parentId = null }) =>
    id ? [api.flashcards.sets.pathKey(), [id], { description, name, parentId }] : undefined,
});

export const useMoveFlashcardsSetMutation = createMutation(api.flashcards.sets.move, {
  toast: { mode: 'silent' },
  shows: (_done, { id, newParentId: parentId }) => [api.flashcards.sets.pathKey(), [id], { parentId }],
  invalidateQueries: [[]], // plans and searches may show where the set lay
});

export const useToggleSetStarredMutation = createMutation(api.flashcards.sets.toggleIsStarred, {
  toast: errorOnly('Fehler beim Ändern deiner Favoriten'),
  onSuccess(_done, { isStarred, setId }) {
    const sets = queryClient.getQueryData(flashcardQueries.allSets().queryKey);
    queryClient.setQueryData(
      flashcardQueries.starredSets().queryKey,
      (starred) =>
        starred &&
        sets?.filter(({ id }) => (id === setId ? isStarred : starred.some((set) => set.id === id))),
    );
  },
  invalidateQueries: [api.flashcards.sets.getAllStarred.queryKey()],
});

export const useMarkFlashcardsExplanationAsSeenMutation = createMutation(
  api.users.markFlashcardsExplanationAsSeen,
  {
    toast: { mode: 'silent' },
    onSuccess: () => showInUserDetails(() => ({ hasSeenFlashcardsExplanation: true })),
    invalidateQueries: [api.users.getUserDetails.queryKey()],
  },
);

export function useInvalidateFlashcards() {
  return { invalidateFlashcards };
}

/** Asks anew for everything about cards and sets, searches for them included. */
function invalidateFlashcards() {
  return waitForLists(
    queryClient.invalidateQueries({
      predicate: ({ queryKey }) => JSON.stringify(queryKey).includes('"flashcards"'),
    }),
  );
}
