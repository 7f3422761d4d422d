import { createFileRoute } from '@tanstack/react-router';

import { MyCardsPage } from '@/components/flashcards/MyCardsPage';

export const Route = createFileRoute('/_authed/_onboarded/_free/flashcards/my-cards')({
  component: MyCardsPage,
});
