import { createFileRoute } from '@tanstack/react-router';
import { z } from 'zod';

import { FlashcardsSetPage } from '@/components/flashcards/FlashcardsSetPage';
import { LERNPLAN_SEARCH_SCHEMA } from '@/lib/planner/search';

export const Route = createFileRoute('/_authed/_onboarded/_free/flashcards/sets/$setId')({
  validateSearch: z.object(LERNPLAN_SEARCH_SCHEMA),
  component: FlashcardsSetPage,
});
