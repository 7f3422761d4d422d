import type { FlashcardContent } from '@veltrana/shared/flashcards/content';
import { useState } from 'react';

import { flattenSchemaSteps } from '../flashcards/view/schema-helpers';

/** How much of a card is on show. */
export type CardReveal = {
  revealed: boolean;
  stepIndex: number; // of a schema: -1 before its first step, one more than there are with the legal consequence
};

type ShownCard = { content: FlashcardContent; updatedAt: Date };

const HIDDEN: CardReveal = { revealed: false, stepIndex: -1 };

/**
 * A card comes up hidden, and stays open when it was edited meanwhile: whoever corrects an answer has seen it. `place`
 * tells one showing from the next.
 */
export function useCardReveal(card: ShownCard | undefined, place: number | string | undefined) {
  const updatedAt = card?.updatedAt.getTime();
  const [reveal, setReveal] = useState(HIDDEN);
  const [shown, setShown] = useState({ place, updatedAt });

  if (shown.place !== place || shown.updatedAt !== updatedAt) {
    setShown({ place, updatedAt });
    setReveal(shown.place === place && card ? revealAll(card.content) : HIDDEN);
  }
  return [reveal, setReveal] as const;
}

export function countSteps(content: FlashcardContent) {
  return content.type === 'schema' ? flattenSchemaSteps(content.steps).length : 0;
}

/** The furthest that a schema can be read: its legal consequence, or else its last step. */
export function lastStepOf(content: FlashcardContent) {
  const hasConsequence = content.type === 'schema' && Boolean(content.legalConsequence);
  return countSteps(content) - (hasConsequence ? 0 : 1);
}

/** What a card hides, as its buttons call it. */
export function nameOfAnswer(content: Exclude<FlashcardContent, { type: 'schema' }>) {
  switch (content.type) {
    case 'standard':
      return 'Antwort';
    case 'clozeDeletion':
      return 'Klartext';
    case 'problem':
      return content.opinions.length > 1 ? 'Meinungen' : 'Meinung';
    default:
      content satisfies never; // only a newer backend may know more types
      return 'Antwort';
  }
}

/** The answer, of a schema its first step. */
export function revealFirst(content: FlashcardContent): CardReveal {
  return { revealed: true, stepIndex: countSteps(content) > 0 ? 0 : -1 };
}

function revealAll(content: FlashcardContent): CardReveal {
  return { revealed: true, stepIndex: countSteps(content) };
}
