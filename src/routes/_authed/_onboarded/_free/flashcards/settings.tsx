import { createFileRoute } from '@tanstack/react-router';

import { FlashcardsSettingsPage } from '@/components/flashcards/FlashcardsSettingsPage';

export const Route = createFileRoute('/_authed/_onboarded/_free/flashcards/settings')({
  component: FlashcardsSettingsPage,
});
