import type { FlashcardOverviewItem } from '@veltrana/shared/flashcards/records';
import { useEffect } from 'react';

import { useConfetti } from '@/hooks/useConfetti';

/** Celebrates the end of a review, and says how much it was. */
export function useReviewCompletion(
  place: number, // in the queue, from 1
  dueFlashcards: readonly FlashcardOverviewItem[],
  hasNoCard: boolean,
) {
  const { triggerSuccessConfetti } = useConfetti();
  const hasJustEnded = hasNoCard && place > 1;
  useEffect(() => {
    if (hasJustEnded) triggerSuccessConfetti();
  }, [hasJustEnded, triggerSuccessConfetti]);

  if (dueFlashcards.length >= 10) return 'Wow! Du hast ein beeindruckendes Set von Karten gemeistert!';
  if (dueFlashcards.length >= 5) return 'Toll gemacht! Eine solide Lernsession abgeschlossen.';
  return 'Sehr gut, mach weiter so!';
}
