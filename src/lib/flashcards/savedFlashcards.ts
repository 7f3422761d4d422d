import type { FlashcardUpsertInput } from '@veltrana/shared/flashcards/inputs';
import type { FlashcardOverviewItem } from '@veltrana/shared/flashcards/records';

import { queryClient } from '@/lib/api';

import { flashcardQueries } from './queries';

export type SavedFlashcard = {
  input: FlashcardUpsertInput;
  /** As the backend has it now. */
  card: FlashcardOverviewItem | null;
  /** Of a card that the AI has written. */
  tempId?: string;
  isDuringReview: boolean;
};

type Listener = (saved: SavedFlashcard) => Promise<void> | void;
const listeners = new Set<Listener>();

/**
 * For what holds copies of cards outside the query cache: the list of generated ones, the queue of a running review. The
 * editor closes when all are through.
 */
export function onFlashcardSaved(listener: Listener) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

export async function reportSavedFlashcard(saved: SavedFlashcard) {
  await Promise.all(Array.from(listeners, async (listener) => listener(saved)));
}

type QueuedCard = { fullCard: Pick<FlashcardOverviewItem, 'id' | 'clozeDeletionCardId'> };

type ReviewQueue = {
  flashcards: readonly QueuedCard[];
  updateCardContent: (card: FlashcardOverviewItem) => void;
};

/** Gives a running review its cards as they are after a save. */
export async function refreshReviewedCards({ card, input }: SavedFlashcard, queue: ReviewQueue) {
  if (card) queue.updateCardContent(card);
  const ids = findCardsToRefreshAfterSave(input.clozeDeletionCardId, queue.flashcards, card?.id);
  await Promise.all(
    ids.map(async (id) => {
      // The save stands, also when a card can't be read again.
      const found = await queryClient.fetchQuery(flashcardQueries.card(id)).catch(() => null);
      if (found) queue.updateCardContent(found);
    }),
  );
}

/** The cards of a running review that a saved one has changed: of a cloze text, those of all its gaps. */
export function findCardsToRefreshAfterSave(
  clozeDeletionCardId: string | undefined,
  queue: readonly QueuedCard[],
  savedId: string | undefined,
) {
  if (!clozeDeletionCardId) return savedId ? [savedId] : [];
  const siblings = queue.filter(({ fullCard }) => fullCard.clozeDeletionCardId === clozeDeletionCardId);
  return [...new Set(siblings.map(({ fullCard }) => fullCard.id))];
}
