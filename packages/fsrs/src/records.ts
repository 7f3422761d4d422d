import { toTime, type TimeInput } from './dates';

/** What is known about a student's memory of one card. */
export type FsrsCard = FsrsMemory & {
  due: Date;
  elapsed_days: number; // between the last review and the one before
  lapses: number;
  last_review?: Date; // absent: never reviewed
  reps: number;
  scheduled_days: number; // 0: due again within minutes
  state: FsrsState;
};

export type FsrsMemory = {
  difficulty: number; // 1 to 10; 0 for a new card
  stability: number; // days until the chance of recall falls to 90 %; 0 for a new card
};

/** One review, and the card as it was before. */
export type FsrsReviewLog = FsrsMemory & {
  due: Date; // the review before, or when the new card was due
  elapsed_days: number;
  last_elapsed_days: number;
  rating: FsrsRating;
  review: Date;
  scheduled_days: number;
  state: FsrsState;
};

/** One card at one moment: as it came, and as every grade finds it. */
export type Review = {
  last: FsrsCard;
  current: FsrsCard; // counts this review already
  review_time: Date;
};

export type FsrsRecordLogItem = { card: FsrsCard; log: FsrsReviewLog };

export const FsrsState = { New: 0, Learning: 1, Review: 2, Relearning: 3 } as const;
export type FsrsState = (typeof FsrsState)[keyof typeof FsrsState];

/** `Manual` marks what was set by hand; the other four are the grades that a student gives. */
export const FsrsRating = { Manual: 0, Again: 1, Hard: 2, Good: 3, Easy: 4 } as const;
export type FsrsRating = (typeof FsrsRating)[keyof typeof FsrsRating];
export type FsrsGrade = Exclude<FsrsRating, typeof FsrsRating.Manual>;

export const FSRS_GRADES = [FsrsRating.Again, FsrsRating.Hard, FsrsRating.Good, FsrsRating.Easy] as const;

/** A card that nobody has seen yet. */
export function createEmptyFsrsCard(due?: TimeInput): FsrsCard;
export function createEmptyFsrsCard<Result>(
  due: TimeInput | undefined,
  afterHandler: (card: FsrsCard) => Result,
): Result;
export function createEmptyFsrsCard(due: TimeInput = new Date(), afterHandler?: (card: FsrsCard) => unknown) {
  const card: FsrsCard = {
    difficulty: 0,
    due: toTime(due),
    elapsed_days: 0,
    lapses: 0,
    reps: 0,
    scheduled_days: 0,
    stability: 0,
    state: FsrsState.New,
  };
  return afterHandler ? afterHandler(card) : card;
}
