import { api } from '@/lib/api';
import { createMutation } from '@/lib/api/createMutation';

/** The review brings the rest of the page up to date itself, once its next card is on show. */
export const useSaveReviewMutation = createMutation(api.flashcards.reviews.saveReview, {
  toast: { mode: 'error-only', errorTitle: 'Fehler beim Speichern der Bewertung' },
  invalidateQueries: [],
});
