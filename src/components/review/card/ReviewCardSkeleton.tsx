import { type FlashcardLayout, FlashcardSkeleton } from '../../flashcards/view/FlashcardView';
import { MobileReviewFrame } from './MobileReviewFrame';

export function ReviewCardSkeleton({ layout }: { layout: FlashcardLayout }) {
  const skeleton = <FlashcardSkeleton layout={layout} />;
  return layout === 'screen' ? <MobileReviewFrame>{skeleton}</MobileReviewFrame> : skeleton;
}
