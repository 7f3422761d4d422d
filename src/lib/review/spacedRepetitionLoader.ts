import type { QueryClient } from '@tanstack/react-query';

import { trackProductEvent } from '@/lib/analytics/productAnalytics';
import { apiClient } from '@/lib/api';
import { flashcardQueries } from '@/lib/flashcards/queries';
import { logger } from '@/lib/logger';

import { type ReviewScope, reviewTitle } from './reviewScope';

const JUST_LOADED = { staleTime: 10_000 };

/** Fetches the cards that are due and opens a session for them. A preload opens none: nobody has come yet. */
export async function spacedRepetitionLoader(
  queryClient: QueryClient,
  scope: ReviewScope,
  isPreload: boolean,
) {
  const dueCards = flashcardQueries.dueCards(scope);
  const dueFlashcards = isPreload
    ? await queryClient.ensureQueryData(dueCards)
    : await queryClient.fetchQuery({ ...dueCards, ...JUST_LOADED });

  if (dueFlashcards.length === 0 && scope.type === 'all') {
    // The page tells a user without cards from one who has learned them all.
    await queryClient.ensureQueryData(flashcardQueries.totalCount({ deletionState: 'notDeleted' }));
  }

  return {
    dueFlashcards,
    pageTitle: reviewTitle(scope),
    sessionId: isPreload ? null : await openSession(scope, dueFlashcards.length),
  };
}

async function openSession(scope: ReviewScope, count: number) {
  const { sessionId } = await apiClient.flashcards.session.createNewSession.mutate({
    initiallyLoadedCardsAmount: count,
    reviewMode: 'spaced-repetition',
    setId: scope.type === 'all' ? null : scope.setId,
  });
  logger.debug({ count, operation: 'flashcards.reviewSession' }, 'Review session created');
  if (count > 0) {
    trackProductEvent({
      accessTier: 'free',
      contentId: sessionId,
      contentType: 'flashcard_review',
      eventName: 'learning_action_started',
    });
  }
  return sessionId;
}
