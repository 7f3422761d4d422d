import { useRouter } from '@tanstack/react-router';

/** Back to where the review was opened from; after a reload or from a link there may be no such place. */
export function useLeaveReview() {
  const { history, navigate } = useRouter();
  return () => (history.canGoBack() ? history.back() : void navigate({ to: '/flashcards' }));
}
