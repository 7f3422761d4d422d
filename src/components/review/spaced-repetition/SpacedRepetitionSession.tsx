import type { FlashcardOverviewItem } from '@veltrana/shared/flashcards/records';
import { useEffect, useLayoutEffect } from 'react';

import { onFlashcardSaved, refreshReviewedCards } from '@/lib/flashcards/savedFlashcards';
import { useSpacedRepetitionStore } from '@/stores/reviewQueue.store';

import { ReviewPageSkeleton } from '../card/ReviewCardSkeleton';
import { SESSION_DESCRIPTION } from '../SessionPending';
import { ReviewCompleted } from './ReviewCompleted';
import { SessionCard } from './SessionCard';
import { useReviewCompletion } from './useReviewCompletion';

type SpacedRepetitionSessionProps = { dueFlashcards: FlashcardOverviewItem[]; pageTitle: string };

/** Shows the due cards one by one until each has a grade, and those that come back today once more. */
export function SpacedRepetitionSession({ dueFlashcards, pageTitle }: SpacedRepetitionSessionProps) {
  useQueueOf(dueFlashcards);
  const queue = useSpacedRepetitionStore();

  const entry = queue.getCurrentFlashcard();
  const isOver = !entry && queue.flashcardsIndexesQueueForReview.length > 0;
  const praise = useReviewCompletion(queue.currentQueueIndex + 1, dueFlashcards, isOver);
  if (isOver) return <ReviewCompleted pageTitle={pageTitle} praise={praise} />;

  const page = { title: pageTitle, description: SESSION_DESCRIPTION };
  if (!entry) return <ReviewPageSkeleton {...page} />;
  return <SessionCard entry={entry} page={page} queue={queue} />;
}

function useQueueOf(dueFlashcards: FlashcardOverviewItem[]) {
  useLayoutEffect(() => {
    const { addCardToReview, orderFlashcards, resetFlashcardsReview } = useSpacedRepetitionStore.getState();
    resetFlashcardsReview();
    for (const fullCard of dueFlashcards) addCardToReview({ fullCard, reviews: null });
    orderFlashcards();
    return resetFlashcardsReview;
  }, [dueFlashcards]);

  useEffect(
    () =>
      onFlashcardSaved(async (saved) => {
        if (saved.isDuringReview) await refreshReviewedCards(saved, useSpacedRepetitionStore.getState());
      }),
    [],
  );
}
