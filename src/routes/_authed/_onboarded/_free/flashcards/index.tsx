import { createFileRoute } from '@tanstack/react-router';

import { FlashcardsStartPage } from '@/components/flashcards/FlashcardsStartPage';

export const Route = createFileRoute('/_authed/_onboarded/_free/flashcards/')({
  component: FlashcardsStartPage,
});
