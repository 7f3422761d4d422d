import { type ReactNode, useState } from 'react';

import type { FlashcardLayout } from '../../flashcards/view/FlashcardView';
import { ReviewNotesField } from './ReviewNotesField';
import { ReviewPageFrame } from './ReviewPageFrame';

type ReviewCardPageProps = {
  title: string;
  description: string;
  layout: FlashcardLayout;
  /** Another one for every showing of a card. */
  cardKey: number;
  /** The card. */
  children: ReactNode;
};

/** A card on its page, with room for notes below. A small screen has room for the card alone. */
export function ReviewCardPage({ cardKey, children, layout, ...frame }: ReviewCardPageProps) {
  // Kept here: a window that is small for a while takes the field away, but not what stands in it.
  const [notes, setNotes] = useState({ cardKey, text: '' });
  if (notes.cardKey !== cardKey) setNotes({ cardKey, text: '' });

  if (layout === 'screen') return children;
  return (
    <ReviewPageFrame {...frame}>
      {children}
      <ReviewNotesField
        value={notes.text}
        onChange={(event) => setNotes({ cardKey, text: event.target.value })}
      />
    </ReviewPageFrame>
  );
}
