import { createFileRoute, redirect } from '@tanstack/react-router';

import { FlashcardsTrashBinLayout } from '@/components/flashcards/FlashcardsTrashBinLayout';
import { FlashcardsTrashBinNotFound } from '@/components/flashcards/FlashcardsTrashBinNotFound';

export const Route = createFileRoute('/_authed/_onboarded/_free/flashcards/trash-bin')({
  beforeLoad: ({ location }) => {
    if (/\/trash-bin\/?$/i.test(location.pathname)) throw redirect({ to: '/flashcards/trash-bin/cards' });
  },
  component: FlashcardsTrashBinLayout,
  notFoundComponent: FlashcardsTrashBinNotFound,
});
