/*
 * Measures how long it takes to queue 2,000 due cards, put them in order and pick the first. The
 * runs share one scheduler and one set of cards, but each starts from an empty queue, and medianMs
 * turns their durations into the value of the only row.
 */
import { FsrsScheduler, FsrsState } from '../packages/fsrs/src';
import {
  addCardToReview,
  getCurrentFlashcard,
  orderFlashcards,
  type ReviewQueueState,
} from '../src/lib/review/reviewQueue';
import { medianMs } from './times';

const CARDS = 2000;

type Card = ReturnType<typeof cardOf>;

/** What stands between the due cards and the first one on show, after a long holiday. */
export default function measureReview() {
  const scheduler = new FsrsScheduler({ enable_fuzz: true });
  const cards = Array.from({ length: CARDS }, (_, index) => cardOf(index));

  const begin = () => {
    let queue: ReviewQueueState<Card> = {
      flashcards: [],
      flashcardsIndexesQueueForReview: [],
      currentQueueIndex: 0,
    };
    for (const fullCard of cards) queue = addCardToReview(queue, { fullCard, reviews: null });
    getCurrentFlashcard(orderFlashcards(queue), scheduler, new Date());
  };
  return [{ name: `Beginning a review of ${CARDS} cards`, value: medianMs(begin), goal: '50 ms' }];
}

function cardOf(number: number) {
  // 7 and 365 share no factor, so 365 cards in a row fall on 365 different days of 2025, out of
  // order: card 52 is due on 31 December, card 53 (371 % 365 = 6) on 7 January.
  const due = new Date(2025, 0, 1 + ((number * 7) % 365));
  return {
    id: `${number}`,
    content: `Frage ${number}`,
    review: { due, difficulty: 5, reps: 3, stability: 10, state: FsrsState.Review },
    updatedAt: due,
    versionNumber: 1,
  };
}
