/*
 * Turns a card, a moment and a grade into the card's next form with its log entry, and can also
 * undo, reset or replay reviews. Grades are worked out by a short-lived object that getScheduler
 * builds for one card and one moment, while rollback, forget and get_retrievability compute
 * straight from the converted card. For a replay, reschedule hands this scheduler and the history
 * to a ReviewHistoryReplayer. The only state declared here is the table of strategies, so
 * useStrategy and clearStrategy must come before the calls they are meant to affect.
 */
import { diff, toTime, type TimeInput } from './dates';
import { ReviewHistoryReplayer, type FsrsHistoryEntry } from './historyReplay';
import { FsrsMemoryModel } from './memoryModel';
import { round8 } from './numbers';
import { defaultSeedStrategy, type FsrsRecordLog, type SeedStrategy } from './preview';
import { FsrsRating, FsrsState, type FsrsCard, type FsrsRecordLogItem } from './records';
import { DayIntervalScheduler, ShortTermStepScheduler, type ReviewSchedulerBase } from './reviewSchedulers';
import { FsrsTypeConverter, type FsrsCardInput, type FsrsReviewLogInput } from './typeConverter';

/**
 * The values double as the keys of Strategies and of strategyHandler, so a new kind needs an entry
 * in both this object and that type.
 */
export const FsrsStrategyKind = { SCHEDULER: 'Scheduler', SEED: 'Seed' } as const;
export type FsrsStrategyKind = (typeof FsrsStrategyKind)[keyof typeof FsrsStrategyKind];

/** Constructs the object that reviews one card at one moment. */
export type ReviewSchedulerKind = new (
  ...args: ConstructorParameters<typeof ReviewSchedulerBase>
) => ReviewSchedulerBase;

type Strategies = { Scheduler: ReviewSchedulerKind; Seed: SeedStrategy };

export type RescheduleOptions<Result = FsrsRecordLogItem> = {
  now?: TimeInput;
  recordLogHandler?: (item: FsrsRecordLogItem) => Result;
  /**
   * Without this the history is passed on in the order given.
   */
  reviewsOrderBy?: (a: FsrsHistoryEntry, b: FsrsHistoryEntry) => number;
  /**
   * Counts as true when left out, so manual entries are dropped before the replay.
   */
  skipManual?: boolean;
  update_memory_state?: boolean;
  first_card?: FsrsCardInput; // the replay begins when it was due
};

export type RescheduleResult<Result = FsrsRecordLogItem> = {
  collections: Result[];
  reschedule_item: Result | null; // null: the card is due as the history has it
};

/** Schedules cards: says what an answer makes of them, and takes answers back. */
export class FsrsScheduler extends FsrsMemoryModel {
  /**
   * A missing entry and one set to undefined mean the same: getScheduler falls back to the
   * default.
   */
  protected strategyHandler: Partial<Strategies> = {};

  /**
   * Worked out at each access, so a change of enable_short_term counts from the next getScheduler
   * call. Anything but a strict true selects day intervals.
   */
  protected get Scheduler(): ReviewSchedulerKind {
    return this.param.enable_short_term === true ? ShortTermStepScheduler : DayIntervalScheduler;
  }

  useStrategy<Kind extends FsrsStrategyKind>(kind: Kind, strategy: Strategies[Kind]) {
    // Builds a new table instead of changing the old one; a second strategy of the same kind
    // replaces the first, and the other kind is kept.
    this.strategyHandler = { ...this.strategyHandler, [kind]: strategy };
    return this;
  }

  clearStrategy(kind?: FsrsStrategyKind) {
    this.strategyHandler = kind ? { ...this.strategyHandler, [kind]: undefined } : {};
    return this;
  }

  getScheduler(card: FsrsCardInput, now: TimeInput) {
    // A strategy set by the caller wins over the choice made from the parameters. The two kinds
    // fall back separately, so a custom seed also works with a built-in scheduler.
    const Kind = this.strategyHandler.Scheduler ?? this.Scheduler;
    return new Kind(card, now, this, { seed: this.strategyHandler.Seed ?? defaultSeedStrategy });
  }

  /** What each of the four grades would make of the card. */
  repeat(card: FsrsCardInput, now: TimeInput): FsrsRecordLog;
  repeat<Result>(
    card: FsrsCardInput,
    now: TimeInput,
    afterHandler: (outcomes: FsrsRecordLog) => Result,
  ): Result;
  repeat(card: FsrsCardInput, now: TimeInput, afterHandler?: (outcomes: FsrsRecordLog) => unknown) {
    return handOver(this.getScheduler(card, now).preview(), afterHandler);
  }

  /** What one grade, by number or name, makes of the card. */
  next(card: FsrsCardInput, now: TimeInput, grade: number | string): FsrsRecordLogItem;
  next<Result>(
    card: FsrsCardInput,
    now: TimeInput,
    grade: number | string,
    afterHandler: (item: FsrsRecordLogItem) => Result,
  ): Result;
  next(
    card: FsrsCardInput,
    now: TimeInput,
    grade: number | string,
    afterHandler?: (item: FsrsRecordLogItem) => unknown,
  ) {
    // Converting first means that the name "manual" is refused just like its number.
    const rating = FsrsTypeConverter.rating(grade);
    if (rating === FsrsRating.Manual) throw new Error('Cannot review a manual rating');
    return handOver(this.getScheduler(card, now).review(rating), afterHandler);
  }

  /** The chance that the card is remembered, as "90.00%" or as a number. */
  get_retrievability(card: FsrsCardInput, now?: TimeInput, isFormatted?: true): string;
  /**
   * To get the number for the present moment, pass undefined as now: the default then fills in the
   * time, and false still lands in the third place.
   */
  get_retrievability(card: FsrsCardInput, now: TimeInput | undefined, isFormatted: false): number;
  get_retrievability(card: FsrsCardInput, now: TimeInput = new Date(), isFormatted = true) {
    const { last_review, stability, state } = FsrsTypeConverter.card(card);
    // A new card has no memory to decay, so it yields 0 without touching the curve. For the
    // others, a now before the last review would give negative days; these are raised to 0, as if
    // the review had just happened.
    const retrievability =
      state === FsrsState.New
        ? 0
        : this.forgetting_curve(Math.max(diff(toTime(now), last_review, 'days'), 0), round8(stability));
    return isFormatted ? `${(retrievability * 100).toFixed(2)}%` : retrievability;
  }

  /** The card as it was before its last review. */
  rollback(card: FsrsCardInput, log: FsrsReviewLogInput): FsrsCard;
  rollback<Result>(
    card: FsrsCardInput,
    log: FsrsReviewLogInput,
    afterHandler: (card: FsrsCard) => Result,
  ): Result;
  rollback(card: FsrsCardInput, log: FsrsReviewLogInput, afterHandler?: (card: FsrsCard) => unknown) {
    // last_review is taken out here so that the spread below can't carry it into a card that was
    // new; other cards get it back from the log.
    const { last_review: _, ...reviewed } = FsrsTypeConverter.card(card);
    const review = FsrsTypeConverter.review_log(log);
    if (review.rating === FsrsRating.Manual) throw new Error('Cannot rollback a manual rating');

    // The log's due is read in two ways. For a card that was new it is the due time to restore;
    // for any other it is the time of the review before, so it becomes last_review, and the log's
    // own review time becomes due.
    const wasNew = review.state === FsrsState.New;
    // Only Again on a card in the Review state is taken back as a lapse. With 3 lapses and 10
    // reps, such an answer rolls back to 2 and 9; Again while learning rolls back to 3 and 9.
    // Neither count drops below 0.
    const wasLapse = review.state === FsrsState.Review && review.rating === FsrsRating.Again;
    const before: FsrsCard = {
      ...reviewed,
      difficulty: review.difficulty,
      due: wasNew ? review.due : review.review,
      elapsed_days: review.last_elapsed_days,
      lapses: wasNew ? 0 : Math.max(reviewed.lapses - (wasLapse ? 1 : 0), 0),
      reps: Math.max(reviewed.reps - 1, 0),
      scheduled_days: review.scheduled_days,
      stability: review.stability,
      state: review.state,
      ...(!wasNew && { last_review: review.due }),
    };
    return handOver(before, afterHandler);
  }

  /** Makes a card new again. */
  forget(card: FsrsCardInput, now: TimeInput, resetsCounts?: boolean): FsrsRecordLogItem;
  forget<Result>(
    card: FsrsCardInput,
    now: TimeInput,
    resetsCounts: boolean | undefined,
    afterHandler: (item: FsrsRecordLogItem) => Result,
  ): Result;
  forget(
    card: FsrsCardInput,
    now: TimeInput,
    resetsCounts = false,
    afterHandler?: (item: FsrsRecordLogItem) => unknown,
  ) {
    const known = FsrsTypeConverter.card(card);
    const time = toTime(now);
    // The card loses its memory values, but the spread keeps last_review, and also lapses and reps
    // unless resetsCounts is set. The log holds the values from before the reset, with the days
    // since the last review as scheduled_days: 12 for a card last reviewed 12 days ago, 0 for a
    // new one. Its Manual rating means that rollback refuses it.
    const item: FsrsRecordLogItem = {
      card: {
        ...known,
        difficulty: 0,
        due: time,
        elapsed_days: 0,
        scheduled_days: 0,
        stability: 0,
        state: FsrsState.New,
        ...(resetsCounts && { lapses: 0, reps: 0 }),
      },
      log: {
        difficulty: known.difficulty,
        due: known.due,
        elapsed_days: 0,
        last_elapsed_days: known.elapsed_days,
        rating: FsrsRating.Manual,
        review: time,
        scheduled_days: known.state === FsrsState.New ? 0 : diff(time, known.last_review, 'days'),
        stability: known.stability,
        state: known.state,
      },
    };
    return handOver(item, afterHandler);
  }

  /** Replays a history with the parameters of today, and says what that changes for the card. */
  reschedule<Result = FsrsRecordLogItem>(
    card: FsrsCardInput,
    history: FsrsHistoryEntry[] = [],
    options: RescheduleOptions<Result> = {},
  ): RescheduleResult<Result> {
    const { first_card, now = new Date(), recordLogHandler, reviewsOrderBy, skipManual = true } = options;
    // Sorts in place, so the caller's own array is reordered too.
    if (reviewsOrderBy) history.sort(reviewsOrderBy);
    const replayed = skipManual ? history.filter(({ rating }) => rating !== FsrsRating.Manual) : history;

    const replayer = new ReviewHistoryReplayer(this);
    const items = replayer.reschedule(first_card, replayed);
    // Gets the last replayed item before recordLogHandler has seen it, or undefined when nothing
    // was replayed.
    const change = replayer.calculateManualRecord(card, now, items.at(-1), options.update_memory_state);

    // Takes one parameter, so the index and array that map adds never reach recordLogHandler. A
    // null change skips the handler and stays null.
    const handle = (item: FsrsRecordLogItem) =>
      recordLogHandler ? recordLogHandler(item) : (item as Result);
    return { collections: items.map(handle), reschedule_item: change && handle(change) };
  }
}

/**
 * Gives back whatever the handler returns, even undefined; the overloads of the callers supply the
 * exact type.
 */
function handOver<Value>(value: Value, afterHandler: ((value: Value) => unknown) | undefined) {
  return afterHandler ? afterHandler(value) : value;
}
