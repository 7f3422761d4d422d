import { useIsMobile } from '@/hooks/use-mobile';

import { type FlashcardLayout, FlashcardSkeleton } from '../../flashcards/view/FlashcardView';
import { MobileReviewFrame } from './MobileReviewFrame';
import { ReviewPageFrame } from './ReviewPageFrame';

/** A review whose first card is on its way. */
export function ReviewPageSkeleton(page: { title: string; description?: string }) {
  const isMobile = useIsMobile();
  if (isMobile) return <ReviewCardSkeleton layout="screen" />;
  return (
    <ReviewPageFrame {...page}>
      <ReviewCardSkeleton layout="card" />
    </ReviewPageFrame>
  );
}

export function ReviewCardSkeleton({ layout }: { layout: FlashcardLayout }) {
  const skeleton = <FlashcardSkeleton layout={layout} />;
  return layout === 'screen' ? <MobileReviewFrame>{skeleton}</MobileReviewFrame> : skeleton;
}
