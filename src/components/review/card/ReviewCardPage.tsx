import type { FlashcardOverviewItem } from '@veltrana/shared/flashcards/records';
import { type ComponentProps, useState } from 'react';

import { useIsMobile } from '@/hooks/use-mobile';

import { useCardEditing } from '../useCardEditing';
import { useLeaveReview } from '../useLeaveReview';
import type { FaceGestures } from './faceGestures';
import { ReviewFlashcard } from './ReviewFlashcard';
import { ReviewNotesField } from './ReviewNotesField';
import { ReviewPageFrame } from './ReviewPageFrame';

type ShownCard = ComponentProps<typeof ReviewFlashcard>;

type ReviewCardPageProps = Pick<
  ShownCard,
  'answer' | 'cardKey' | 'footer' | 'progress' | 'question' | 'revealed'
> & {
  title: string;
  description: string;
  card: FlashcardOverviewItem;
  creatorName?: string;
  /** For phones; not while the card is being edited. */
  touch: FaceGestures & Pick<ShownCard, 'hint'>;
};

/** A card on its page, with room for notes below. A small screen has room for the card alone. */
export function ReviewCardPage({
  title,
  description,
  card,
  creatorName,
  touch,
  ...shown
}: ReviewCardPageProps) {
  const { cardKey } = shown;
  const { id, updatedAt, versionNumber } = card;
  const layout = useIsMobile() ? 'screen' : 'card';
  const { openEditorForCurrentCard, isEditLoading, isEditorClosed } = useCardEditing(card);
  const leaveReview = useLeaveReview();

  // Kept here: a window that is small for a while takes the field away, but not what stands in it.
  const [notes, setNotes] = useState({ cardKey, text: '' });
  if (notes.cardKey !== cardKey) setNotes({ cardKey, text: '' });

  const flashcard = (
    <ReviewFlashcard
      {...shown}
      {...(isEditorClosed && touch)}
      details={{ id, creatorName, updatedAt, versionNumber }}
      isEditLoading={isEditLoading}
      layout={layout}
      onClose={leaveReview}
      onEdit={() => void openEditorForCurrentCard()}
    />
  );
  if (layout === 'screen') return flashcard;
  return (
    <ReviewPageFrame title={title} description={description}>
      {flashcard}
      <ReviewNotesField
        value={notes.text}
        onChange={(event) => setNotes({ cardKey, text: event.target.value })}
      />
    </ReviewPageFrame>
  );
}
