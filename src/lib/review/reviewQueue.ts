import {
  formatTimeUntil,
  FsrsState,
  type FsrsCard,
  type FsrsGrade,
  type FsrsMemory,
  type FsrsRecordLogItem,
  type FsrsScheduler,
} from '@veltrana/fsrs';

/** The cards of a running review and the order in which they are shown. No rule here changes a card in place. */
export type ReviewQueueState<Card extends ReviewableCard> = {
  flashcards: ReviewQueueEntry<Card>[];
  flashcardsIndexesQueueForReview: number[]; // places in `flashcards`; a card that comes back stands here twice
  currentQueueIndex: number; // the queue's length once every card was shown
};

export type ReviewQueueEntry<Card extends ReviewableCard> = {
  fullCard: Card;
  reviews: ReviewPreviews | null; // null until the card is shown
};

/** What each grade would make of a card, and when it would come back: "10m". */
export type ReviewPreviews = Record<FsrsGrade, { calculatedTime: string; recordLogItem: FsrsRecordLogItem }>;

type ReviewableCard = {
  id: string;
  content: unknown;
  review?: ReviewRecord | null; // missing: never reviewed
  updatedAt: Date;
  versionNumber: number;
};

/** A card's memory as the backend sends it: decimals may come as text, and anything may be missing. */
type ReviewRecord = MayMiss<Omit<FsrsCard, keyof FsrsMemory> & Record<keyof FsrsMemory, number | string>>;
type MayMiss<Fields> = { [Name in keyof Fields]?: Fields[Name] | null };

/** How many cards come between a graded card and its return. */
export const REQUEUE_OFFSETS: Record<FsrsGrade, number> = { 1: 4, 2: 16, 3: 12, 4: 8 };

export function addCardToReview<Card extends ReviewableCard>(
  queue: ReviewQueueState<Card>,
  entry: ReviewQueueEntry<Card>,
): ReviewQueueState<Card> {
  return {
    ...queue,
    flashcards: [...queue.flashcards, entry],
    flashcardsIndexesQueueForReview: [...queue.flashcardsIndexesQueueForReview, queue.flashcards.length],
  };
}

/** Longest due first, new cards last. For a queue that nobody has begun: it keeps the places, not the cards. */
export function orderFlashcards<Card extends ReviewableCard>(
  queue: ReviewQueueState<Card>,
): ReviewQueueState<Card> {
  const dueTime = ({ fullCard }: ReviewQueueEntry<Card>) =>
    fullCard.review?.due?.getTime() ?? Number.MAX_SAFE_INTEGER;
  return { ...queue, flashcards: queue.flashcards.toSorted((a, b) => dueTime(a) - dueTime(b)) };
}

/** The card on show with its previews; none when all were shown. */
export function getCurrentFlashcard<Card extends ReviewableCard>(
  queue: ReviewQueueState<Card>,
  scheduler: FsrsScheduler,
  now: Date,
) {
  const entry = currentEntry(queue);
  // Kept on the entry itself: screens ask while they render, and must get the same answer until the card is graded.
  if (entry) entry.reviews ??= previewReviews(entry.fullCard.review, scheduler, now);
  return entry;
}

function currentEntry<Card extends ReviewableCard>(queue: ReviewQueueState<Card>) {
  const position = queue.flashcardsIndexesQueueForReview[queue.currentQueueIndex];
  return position === undefined ? undefined : queue.flashcards[position];
}

function previewReviews(
  review: ReviewRecord | null | undefined,
  scheduler: FsrsScheduler,
  now: Date,
): ReviewPreviews {
  const outcomes = scheduler.repeat(toFsrsCard(review, now), now);
  const preview = (grade: FsrsGrade) => ({
    calculatedTime: formatTimeUntil(outcomes[grade].card.due, now),
    recordLogItem: outcomes[grade],
  });
  return { 1: preview(1), 2: preview(2), 3: preview(3), 4: preview(4) };
}

/** The scheduler's card from the backend's record. */
export function toFsrsCard(review: ReviewRecord | null | undefined, now: Date): FsrsCard {
  return {
    difficulty: toReviewNumber(review?.difficulty),
    due: review?.due ?? now,
    elapsed_days: review?.elapsed_days ?? 0,
    lapses: review?.lapses ?? 0,
    last_review: review?.last_review ?? undefined,
    reps: review?.reps ?? 0,
    scheduled_days: review?.scheduled_days ?? 0,
    stability: toReviewNumber(review?.stability),
    state: review?.state ?? FsrsState.New,
  };
}

export function toReviewNumber(value: number | string | null | undefined) {
  return Number(value ?? 0);
}

export function getIsLastCardInQueue(queue: ReviewQueueState<ReviewableCard>) {
  return queue.currentQueueIndex === queue.flashcardsIndexesQueueForReview.length - 1;
}

/** The share of the queue that was reached, in percent, with the card on show. */
export function getProgress(queue: ReviewQueueState<ReviewableCard>) {
  return ((queue.currentQueueIndex + 1) / queue.flashcardsIndexesQueueForReview.length) * 100;
}

/** Lets the card on show come back later, as its grade left it. */
export function requeueCurrentCard<Card extends ReviewableCard>(
  queue: ReviewQueueState<Card>,
  grade: FsrsGrade,
): ReviewQueueState<Card> {
  const entry = currentEntry(queue);
  if (!entry) return queue;
  const graded = entry.reviews?.[grade].recordLogItem.card;
  const fullCard = graded
    ? { ...entry.fullCard, review: { ...entry.fullCard.review, ...graded } }
    : entry.fullCard;
  const position = queue.flashcards.indexOf(entry);

  return {
    ...queue,
    flashcards: queue.flashcards.with(position, { fullCard, reviews: null }),
    // Where fewer cards follow, this is the queue's end.
    flashcardsIndexesQueueForReview: queue.flashcardsIndexesQueueForReview.toSpliced(
      queue.currentQueueIndex + 1 + REQUEUE_OFFSETS[grade],
      0,
      position,
    ),
  };
}

/** Shows a card's new text, and leaves alone what the review knows of it. */
export function updateCardContent<Card extends ReviewableCard>(
  queue: ReviewQueueState<Card>,
  card: Card | null | undefined,
): ReviewQueueState<Card> {
  if (!card) return queue;
  const { content, id, updatedAt, versionNumber } = card;
  return {
    ...queue,
    flashcards: queue.flashcards.map((entry) =>
      entry.fullCard.id === id
        ? { fullCard: { ...entry.fullCard, content, updatedAt, versionNumber }, reviews: null }
        : entry,
    ),
  };
}
