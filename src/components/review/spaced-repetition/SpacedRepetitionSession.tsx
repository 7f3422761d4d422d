import type { FlashcardOverviewItem } from '@veltrana/shared/flashcards/records';
import { useEffect, useLayoutEffect } from 'react';

import { useIsMobile } from '@/hooks/use-mobile';
import { onFlashcardSaved, refreshReviewedCards } from '@/lib/flashcards/savedFlashcards';
import { useSpacedRepetitionStore } from '@/stores/reviewQueue.store';

import { ReviewCardSkeleton } from '../card/ReviewCardSkeleton';
import { ReviewPageFrame } from '../card/ReviewPageFrame';
import { ReviewCompleted } from './ReviewCompleted';
import { SessionCard } from './SessionCard';
import { useReviewCompletion } from './useReviewCompletion';

type SpacedRepetitionSessionProps = { dueFlashcards: FlashcardOverviewItem[]; pageTitle: string };

/** Shows the due cards one by one until each has a grade, and those that come back today once more. */
export function SpacedRepetitionSession({ dueFlashcards, pageTitle }: SpacedRepetitionSessionProps) {
  useQueueOf(dueFlashcards);
  const queue = useSpacedRepetitionStore();
  const layout = useIsMobile() ? 'screen' : 'card';

  const entry = queue.getCurrentFlashcard();
  const isOver = !entry && queue.flashcardsIndexesQueueForReview.length > 0;
  const praise = useReviewCompletion(queue.currentQueueIndex + 1, dueFlashcards, isOver);
  if (isOver) return <ReviewCompleted pageTitle={pageTitle} praise={praise} />;

  const page = {
    title: pageTitle,
    description: 'Wiederhole deine fälligen Karten und bewerte, wie gut du sie wusstest.',
  };
  if (entry) return <SessionCard entry={entry} layout={layout} page={page} queue={queue} />;

  const skeleton = <ReviewCardSkeleton layout={layout} />;
  return layout === 'screen' ? skeleton : <ReviewPageFrame {...page}>{skeleton}</ReviewPageFrame>;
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
