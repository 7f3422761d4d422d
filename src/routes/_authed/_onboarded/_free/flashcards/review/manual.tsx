import { createFileRoute } from '@tanstack/react-router';

import { UnderConstruction } from '@/components/app-shell/UnderConstruction';

import { reviewSearch } from './-reviewSearch';

export const Route = createFileRoute('/_authed/_onboarded/_free/flashcards/review/manual')({
  validateSearch: reviewSearch,
  component: UnderConstruction,
});
