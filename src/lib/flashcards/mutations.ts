import { queryClient, api } from '@/lib/api';
import { createMutation } from '@/lib/api/createMutation';

/** Whoever asked for a write waits until all that is shown of cards and sets is up to date. */
const upToDate = { invalidateQueries: () => invalidateFlashcards() };

const errorOnly = (errorTitle: string) => ({ mode: 'error-only', errorTitle }) as const;

// ————— Cards —————

/** Whoever saves several at once tells of them, and brings the lists up to date, when all are through. */
export const useCreateManyFlashcardsMutation = createMutation(api.flashcards.createMany, {
  toast: errorOnly('Fehler beim Erstellen der Karteikarten'),
  invalidateQueries: [],
});

export const useDeleteFlashcardsMutation = createMutation(api.flashcards.delete, {
  toast: errorOnly('Fehler beim Löschen der Karteikarten'),
  ...upToDate,
});

export const useRestoreFlashcards = createMutation(api.flashcards.restore, {
  toast: errorOnly('Fehler beim Wiederherstellen der Karteikarten'),
  ...upToDate,
});

export const useDeleteFlashcardsPermanently = createMutation(api.flashcards.deletePermanent, {
  toast: errorOnly('Fehler beim Löschen der Karteikarten'),
  ...upToDate,
});

export const useAddToSetsMutation = createMutation(api.flashcards.addToSets, {
  toast: errorOnly('Fehler beim Hinzufügen zu Sets'),
  ...upToDate,
});

export const useRemoveFlashcardsFromSetMutation = createMutation(api.flashcards.removeFlashcardsFromSet, {
  toast: errorOnly('Fehler beim Entfernen der Karteikarten aus dem Set'),
  ...upToDate,
});

// ————— Sets —————

export const useDeleteFlashcardsSetsMutation = createMutation(api.flashcards.sets.delete, {
  toast: errorOnly('Fehler beim Löschen des Karteikarten-Sets'),
  ...upToDate,
});

export const useRestoreFlashcardsSets = createMutation(api.flashcards.sets.restore, {
  toast: errorOnly('Fehler beim Wiederherstellen der Karteikarten-Sets'),
  ...upToDate,
});

export const useDeleteFlashcardsSetsPermanently = createMutation(api.flashcards.sets.deletePermanent, {
  toast: errorOnly('Fehler beim Löschen der Karteikarten-Sets'),
  ...upToDate,
});

// Both tell of their failures in their dialogs.

export const useUpsertFlashcardsSetMutation = createMutation(api.flashcards.sets.upsert, {
  toast: { mode: 'silent' },
  ...upToDate,
});

export const useMoveFlashcardsSetMutation = createMutation(api.flashcards.sets.move, {
  toast: { mode: 'silent' },
  invalidateQueries: [[]], // plans and searches may show where the set lay
});

export const useToggleSetStarredMutation = createMutation(api.flashcards.sets.toggleIsStarred, {
  toast: { mode: 'silent' },
  invalidateQueries: [api.flashcards.sets.getAllStarred.queryKey()],
});

export const useMarkFlashcardsExplanationAsSeenMutation = createMutation(
  api.users.markFlashcardsExplanationAsSeen,
  { toast: { mode: 'silent' }, invalidateQueries: [api.users.getUserDetails.queryKey()] },
);

export function useInvalidateFlashcards() {
  return { invalidateFlashcards };
}

/** Asks anew for everything about cards and sets, searches for them included. It ends when what is shown is up to date. */
function invalidateFlashcards() {
  return queryClient.invalidateQueries({
    predicate: ({ queryKey }) => JSON.stringify(queryKey).includes('"flashcards"'),
  });
}
