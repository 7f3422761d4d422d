import { createFileRoute } from '@tanstack/react-router';

import { MySetsPage } from '@/components/flashcards/MySetsPage';

export const Route = createFileRoute('/_authed/_onboarded/_free/flashcards/my-sets')({
  component: MySetsPage,
});
