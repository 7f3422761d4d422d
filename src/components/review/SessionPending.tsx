import { getRouteApi } from '@tanstack/react-router';

import { reviewTitle } from '@/lib/review/reviewScope';

import { ReviewPageSkeleton } from './card/ReviewCardSkeleton';

const route = getRouteApi('/_authed/_onboarded/_free/flashcards/review/spaced-repetition');

export const SESSION_DESCRIPTION = 'Wiederhole deine fälligen Karten und bewerte, wie gut du sie wusstest.';

/** Comes before the cards and before the code that shows them, so it imports none of it. */
export function SessionPending() {
  return <ReviewPageSkeleton title={reviewTitle(route.useSearch())} description={SESSION_DESCRIPTION} />;
}
