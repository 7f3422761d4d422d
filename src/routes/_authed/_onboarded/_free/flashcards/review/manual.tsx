import { createFileRoute } from '@tanstack/react-router';

import { ManualReviewPage } from '@/components/review/ManualReviewPage';
import { reviewScopeSchema } from '@/lib/review/reviewScope';

export const Route = createFileRoute('/_authed/_onboarded/_free/flashcards/review/manual')({
  validateSearch: reviewScopeSchema,
  component: ManualReviewPage,
});
