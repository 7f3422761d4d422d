import { useNavigate, useRouter } from '@tanstack/react-router';

import { useInvalidateFlashcards } from '@/lib/flashcards/mutations';

/** Back to where the review was opened from; after a reload or from a link there may be no such place. */
export function useLeaveReview() {
  const { history, navigate } = useRouter();
  return () => (history.canGoBack() ? history.back() : void navigate({ to: '/flashcards' }));
}

/** From the last card to the overview, which then counts anew. */
export function useEndReview() {
  const { invalidateFlashcards } = useInvalidateFlashcards();
  const navigate = useNavigate();
  return async () => {
    await navigate({ to: '/flashcards' });
    await invalidateFlashcards();
  };
}
