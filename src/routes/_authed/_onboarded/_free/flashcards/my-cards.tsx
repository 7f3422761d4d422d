import { createFileRoute } from '@tanstack/react-router';

import { MyCardsPage } from '@/components/flashcards/MyCardsPage';
import { IF_MISSING } from '@/lib/api';
import { flashcardQueries } from '@/lib/flashcards/queries';
import { useMyCardsListStore } from '@/stores/flashcards/flashcard.store';

export const Route = createFileRoute('/_authed/_onboarded/_free/flashcards/my-cards')({
  loader: ({ context: { queryClient } }) => {
    const scope = { deletionState: 'notDeleted' } as const;
    const { selectionFilters: filter } = useMyCardsListStore.getState().currentSelection;
    void queryClient.prefetchInfiniteQuery({
      ...flashcardQueries.cards({ ...scope, filter }),
      ...IF_MISSING,
    });
    void queryClient.prefetchQuery({ ...flashcardQueries.totalCount(scope), ...IF_MISSING });
  },
  staleTime: Infinity, // later its screen asks, and another run would hold the page back
  component: MyCardsPage,
});
