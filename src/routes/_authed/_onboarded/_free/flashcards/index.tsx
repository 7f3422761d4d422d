import { createFileRoute } from '@tanstack/react-router';

import { FlashcardsStartPage } from '@/components/flashcards/FlashcardsStartPage';
import { flashcardQueries } from '@/lib/flashcards/queries';

export const Route = createFileRoute('/_authed/_onboarded/_free/flashcards/')({
  // Without these the page takes everybody for a newcomer. It does without those that fail.
  loader: async ({ context: { queryClient } }) => {
    await Promise.all([
      queryClient.prefetchQuery(flashcardQueries.hasUserCreatedAny()),
      queryClient.prefetchQuery(flashcardQueries.statistics()),
    ]);
  },
  component: FlashcardsStartPage,
});
