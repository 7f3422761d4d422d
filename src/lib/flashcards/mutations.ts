import { queryClient, api } from '@/lib/api';
import { createMutation } from '@/lib/api/createMutation';

// Dialogs close when `invalidateFlashcards` is through, so most writes outdate nothing themselves.

export const useAddToSetsMutation = createMutation(api.flashcards.addToSets, {
  toast: { mode: 'error-only', errorTitle: 'Fehler beim Hinzufügen zu Sets' },
  invalidateQueries: [],
});

export const useRemoveFlashcardsFromSetMutation = createMutation(api.flashcards.removeFlashcardsFromSet, {
  toast: { mode: 'error-only', errorTitle: 'Fehler beim Entfernen der Karteikarten aus dem Set' },
  invalidateQueries: [],
});

export const useToggleSetStarredMutation = createMutation(api.flashcards.sets.toggleIsStarred, {
  toast: { mode: 'silent' },
  invalidateQueries: [api.flashcards.sets.getAllStarred.queryKey()],
});

export function useInvalidateFlashcards() {
  return { invalidateFlashcards };
}

/** Asks anew for everything about cards and sets, searches for them included. It ends when what is shown is up to date. */
function invalidateFlashcards() {
  return queryClient.invalidateQueries({
    predicate: ({ queryKey }) => JSON.stringify(queryKey).includes('"flashcards"'),
  });
}
