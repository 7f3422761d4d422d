import { createFileRoute } from '@tanstack/react-router';

import { FlashcardsStartPage } from '@/components/flashcards/FlashcardsStartPage';
import { IF_MISSING } from '@/lib/api';
import { flashcardQueries } from '@/lib/flashcards/queries';
import { useStartPageSetsListStore } from '@/stores/flashcards/flashcardsSet.store';

export const Route = createFileRoute('/_authed/_onboarded/_free/flashcards/')({
  loader: async ({ context: { queryClient } }) => {
    const { selectionFilters: filter } = useStartPageSetsListStore.getState().currentSelection;
    const setsToLearn = { deletionState: 'notDeleted', filter, shouldOnlyGetSetsWithDueCards: true } as const;
    void queryClient.prefetchInfiniteQuery({ ...flashcardQueries.sets(setsToLearn), ...IF_MISSING });

    // Without these the page takes everybody for a newcomer. It does without those that fail.
    const hasUserCreatedAny = queryClient.prefetchQuery({
      ...flashcardQueries.hasUserCreatedAny(),
      ...IF_MISSING,
    });
    await queryClient.prefetchQuery({ ...flashcardQueries.statistics(), ...IF_MISSING });
    const statistics = queryClient.getQueryData(flashcardQueries.statistics().queryKey);
    if (!statistics?.totalCards) await hasUserCreatedAny; // whoever has cards has made some
  },
  component: FlashcardsStartPage,
});
