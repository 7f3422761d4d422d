/*
 * Rebuilds a card by running its past reviews through a scheduler again, and records changes that
 * were set by hand. reschedule starts from an empty card and feeds the card from one entry into
 * the next; graded entries go to the scheduler, manual ones to handleManualRating.
 * calculateManualRecord then compares the last result with the card as it stands and, if the due
 * times differ, uses the same manual path to move it.
 */
import { diff, toTime, type TimeInput } from './dates';
import {
  createEmptyFsrsCard,
  FsrsRating,
  FsrsState,
  type FsrsCard,
  type FsrsRecordLogItem,
  type FsrsReviewLog,
} from './records';
import { FsrsTypeConverter, type FsrsCardInput } from './typeConverter';

/** One review of a card's past; what was set by hand brings its outcome along. */
export type FsrsHistoryEntry = {
  rating: FsrsRating;
  review: TimeInput;
  state?: FsrsState;
  due?: TimeInput;
  stability?: number;
  difficulty?: number;
};

type GradingScheduler = {
  next: (card: FsrsCard, now: TimeInput, rating: FsrsRating) => FsrsRecordLogItem;
};

/** Goes through a card's past as if it were reviewed with the parameters of today. */
export class ReviewHistoryReplayer {
  constructor(private readonly scheduler: GradingScheduler) {}

  reschedule(firstCard: Pick<FsrsCardInput, 'due'> | undefined, history: readonly FsrsHistoryEntry[]) {
    // Of the first card only the due time is used; its memory and counts start afresh.
    let card = createEmptyFsrsCard(firstCard?.due);
    return history.map((entry) => {
      const review = toTime(entry.review);
      // Writes the parsed date back, so the caller's own history entries are changed.
      entry.review = review;
      const item =
        entry.rating === FsrsRating.Manual
          ? this.replayManualEntry(card, review, entry)
          : this.replay(card, review, entry.rating);
      // Carries the result over to the next entry. The history is taken in the order given and not
      // sorted, so it has to run from oldest to newest.
      card = item.card;
      return item;
    });
  }

  replay(card: FsrsCard, review: Date, rating: FsrsRating) {
    return this.scheduler.next(card, review, rating);
  }

  private replayManualEntry(card: FsrsCard, review: Date, entry: FsrsHistoryEntry) {
    const { difficulty, due, stability, state } = entry;
    // Without an earlier review there is nothing to count from, and the elapsed days are 0.
    const wasReviewed = card.state !== FsrsState.New && card.last_review;
    const elapsedDays = wasReviewed ? diff(review, card.last_review, 'days') : 0;
    return this.handleManualRating(card, state, review, elapsedDays, stability, difficulty, due);
  }

  /** Gives a card the state that somebody chose for it. */
  handleManualRating(
    card: FsrsCard,
    state: FsrsState | undefined,
    review: Date,
    elapsedDays: number,
    stability?: number,
    difficulty?: number,
    due?: TimeInput,
  ): FsrsRecordLogItem {
    if (state === undefined) throw new Error('reschedule: state is required for manual rating');
    const log: Omit<FsrsReviewLog, 'due' | 'state'> = {
      difficulty: card.difficulty,
      elapsed_days: elapsedDays,
      last_elapsed_days: card.elapsed_days,
      rating: FsrsRating.Manual,
      review,
      scheduled_days: card.scheduled_days,
      stability: card.stability,
    };
    // A return to New drops memory and counts, and any stability or difficulty passed in is
    // ignored. The log notes the chosen state here, while further down it notes the state that the
    // card had before.
    if (state === FsrsState.New) {
      return {
        card: { ...createEmptyFsrsCard(review), last_review: review },
        log: { ...log, due: due === undefined ? review : toTime(due), state },
      };
    }

    if (due === undefined) throw new Error('reschedule: due is required for manual rating');
    const dueAt = toTime(due);
    // The || lets a missing or zero difficulty or stability fall back to the card's own. Lapses
    // stay as they were, while reps goes up by one.
    return {
      card: {
        ...card,
        difficulty: difficulty || card.difficulty,
        due: dueAt,
        elapsed_days: elapsedDays,
        last_review: review,
        reps: card.reps + 1,
        scheduled_days: diff(dueAt, review, 'days'),
        stability: stability || card.stability,
        state,
      },
      log: { ...log, due: card.last_review ?? card.due, state: card.state },
    };
  }

  /** The record that moves a card to where its replayed past puts it; null when it is there already. */
  calculateManualRecord(
    currentCard: FsrsCardInput,
    now: TimeInput,
    lastItem: FsrsRecordLogItem | undefined,
    updatesMemory = false,
  ) {
    if (!lastItem) return null;
    const { card: replayed, log } = lastItem;
    const card = FsrsTypeConverter.card(currentCard);
    // Due time alone decides: a card that differs just in stability or state still gives null.
    if (card.due.getTime() === replayed.due.getTime()) return null;

    // The replaced scheduled_days ends up in the log, as the shift between the two due times. With
    // the card due on the 10th, the replay on the 14th and now on the 9th, all at the same hour,
    // the log says 4 and the moved card 5. Undefined memory values keep those of the current card.
    return this.handleManualRating(
      { ...card, scheduled_days: diff(replayed.due, card.due, 'days') },
      replayed.state,
      toTime(now),
      log.elapsed_days,
      updatesMemory ? replayed.stability : undefined,
      updatesMemory ? replayed.difficulty : undefined,
      replayed.due,
    );
  }
}
