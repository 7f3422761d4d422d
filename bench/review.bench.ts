import { FsrsScheduler, FsrsState } from '../packages/fsrs/src';
import {
  addCardToReview,
  getCurrentFlashcard,
  orderFlashcards,
  type ReviewQueueState,
} from '../src/lib/review/reviewQueue';

const CARDS = 2000;
const ROUNDS = 25;

type Card = ReturnType<typeof cardOf>;

/** What stands between the due cards and the first one on show, after a long holiday. */
export default function measureReview() {
  const scheduler = new FsrsScheduler({ enable_fuzz: true });
  const cards = Array.from({ length: CARDS }, (_, index) => cardOf(index));

  const durations = Array.from({ length: ROUNDS }, () => {
    const start = performance.now();
    let queue: ReviewQueueState<Card> = {
      flashcards: [],
      flashcardsIndexesQueueForReview: [],
      currentQueueIndex: 0,
    };
    for (const fullCard of cards) queue = addCardToReview(queue, { fullCard, reviews: null });
    getCurrentFlashcard(orderFlashcards(queue), scheduler, new Date());
    return performance.now() - start;
  }).sort((a, b) => a - b);

  const median = durations[Math.floor(ROUNDS / 2)]!;
  return [{ name: `Beginning a review of ${CARDS} cards`, value: `${median.toFixed(1)} ms`, goal: '50 ms' }];
}

function cardOf(number: number) {
  const due = new Date(2025, 0, 1 + ((number * 7) % 365));
  return {
    id: `${number}`,
    content: `Frage ${number}`,
    review: { due, difficulty: 5, reps: 3, stability: 10, state: FsrsState.Review },
    updatedAt: due,
    versionNumber: 1,
  };
}
