import { createFileRoute } from '@tanstack/react-router';

import { FlashcardsTrashBinSetsPage } from '@/components/flashcards/FlashcardsTrashBinSetsPage';

export const Route = createFileRoute('/_authed/_onboarded/_free/flashcards/trash-bin/sets')({
  component: FlashcardsTrashBinSetsPage,
});
