import { createFileRoute } from '@tanstack/react-router';

import { UnderConstruction } from '@/components/app-shell/UnderConstruction';
import { reviewScopeSchema } from '@/lib/review/reviewScope';

export const Route = createFileRoute('/_authed/_onboarded/_free/flashcards/review/manual')({
  validateSearch: reviewScopeSchema,
  component: UnderConstruction,
});
