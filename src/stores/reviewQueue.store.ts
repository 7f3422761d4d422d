import { createFsrsParameters, type FsrsGrade, FsrsScheduler } from '@veltrana/fsrs';
import type { FlashcardOverviewItem } from '@veltrana/shared/flashcards/records';

import {
  addCardToReview,
  getCurrentFlashcard,
  getIsLastCardInQueue,
  getProgress,
  orderFlashcards,
  requeueCurrentCard,
  type ReviewQueueEntry,
  type ReviewQueueState,
  updateCardContent,
} from '@/lib/review/reviewQueue';

import { createUserStore } from './userStore';

/** The queue of the running review, with the verbs that move it on. */
type SpacedRepetition = ReviewQueueState<FlashcardOverviewItem> & {
  addCardToReview: (entry: ReviewQueueEntry<FlashcardOverviewItem>) => void;
  orderFlashcards: () => void;
  /** The card on show, with when it would come back for each grade; none when all were shown. */
  getCurrentFlashcard: () => ReviewQueueEntry<FlashcardOverviewItem> | undefined;
  getIsLastCardInQueue: () => boolean;
  getProgress: () => number; // in percent
  nextCard: () => void;
  requeueCurrentCard: (grade: FsrsGrade) => void;
  resetFlashcardsReview: () => void;
  updateCardContent: (card: FlashcardOverviewItem | null | undefined) => void;
};

const EMPTY_QUEUE = { flashcards: [], flashcardsIndexesQueueForReview: [], currentQueueIndex: 0 };

const reviewScheduler = new FsrsScheduler(createFsrsParameters({ enable_fuzz: true }));

export const useSpacedRepetitionStore = createUserStore<SpacedRepetition>((set, get) => ({
  ...EMPTY_QUEUE,

  addCardToReview: (entry) => set((queue) => addCardToReview(queue, entry)),
  orderFlashcards: () => set(orderFlashcards),
  getCurrentFlashcard: () => getCurrentFlashcard(get(), reviewScheduler, new Date()),
  getIsLastCardInQueue: () => getIsLastCardInQueue(get()),
  getProgress: () => getProgress(get()),
  nextCard: () => set(({ currentQueueIndex }) => ({ currentQueueIndex: currentQueueIndex + 1 })),
  requeueCurrentCard: (grade) => set((queue) => requeueCurrentCard(queue, grade)),
  resetFlashcardsReview: () => set(EMPTY_QUEUE),
  updateCardContent: (card) => set((queue) => updateCardContent(queue, card)),
}));
