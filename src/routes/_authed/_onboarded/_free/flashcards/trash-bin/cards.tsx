import { createFileRoute } from '@tanstack/react-router';

import { FlashcardsTrashBinCardsPage } from '@/components/flashcards/FlashcardsTrashBinCardsPage';

export const Route = createFileRoute('/_authed/_onboarded/_free/flashcards/trash-bin/cards')({
  component: FlashcardsTrashBinCardsPage,
});
