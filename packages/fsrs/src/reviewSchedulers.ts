/*
 * Keeps one review open so that grades can be looked up later or more than once. The constructor
 * fixes the review and its seed; the first grade asked for runs a full preview and stores all four
 * outcomes, and later calls are served from that store. The base class picks a method by the state
 * the card came in, and the two kinds below supply the rules for it. The memory model is shared
 * with other reviews, while the seed is kept here.
 */
import { answerInDays, answerWithSteps, type AnswerRules } from './answers';
import type { TimeInput } from './dates';
import type { FsrsMemoryModel } from './memoryModel';
import {
  defaultSeedStrategy,
  openReview,
  preview,
  recordLog,
  reviewLog,
  type FsrsRecordLog,
  type SeedStrategy,
} from './preview';
import {
  FSRS_GRADES,
  FsrsState,
  type FsrsCard,
  type FsrsGrade,
  type FsrsRecordLogItem,
  type Review,
} from './records';
import type { FsrsCardInput } from './typeConverter';

/** Reviews one card at one moment. A kind of its own says what the grades do in each state of the card. */
export abstract class ReviewSchedulerBase implements Review {
  readonly last: FsrsCard;
  readonly current: FsrsCard;
  readonly review_time: Date;
  /**
   * Empty until the first grade is asked for; afterwards the same grade returns the same object.
   */
  readonly next = new Map<number, FsrsRecordLogItem>();
  readonly initSeedStrategy: SeedStrategy;
  private readonly seed: string;

  constructor(
    card: FsrsCardInput,
    now: TimeInput,
    readonly algorithm: FsrsMemoryModel,
    strategy: { seed: SeedStrategy } = { seed: defaultSeedStrategy },
  ) {
    const { current, last, review_time } = openReview(card, now);
    this.current = current;
    this.last = last;
    this.review_time = review_time;
    this.initSeedStrategy = strategy.seed;
    // The strategy receives this half-built instance as its review, so the three fields above must
    // be assigned first.
    this.seed = this.initSeedStrategy(this);
    algorithm.seed = this.seed;
  }

  abstract newState(grade: number): FsrsRecordLogItem;
  abstract learningState(grade: number): FsrsRecordLogItem;
  abstract reviewState(grade: number): FsrsRecordLogItem;

  preview(): FsrsRecordLog {
    return recordLog((grade) => this.review(grade));
  }

  /**
   * Works lazily: nothing is computed before the first outcome is taken.
   */
  *previewIterator() {
    for (const grade of FSRS_GRADES) yield this.review(grade);
  }

  review(grade: number): FsrsRecordLogItem {
    const known = this.next.get(grade);
    if (known) return known;
    if (this.last.state === FsrsState.New) return this.newState(grade);
    // Learning and Relearning share one method.
    return this.last.state === FsrsState.Review ? this.reviewState(grade) : this.learningState(grade);
  }

  buildLog(grade: FsrsGrade) {
    return reviewLog(this, grade);
  }

  /**
   * Starts from `last`, not `current`: the preview opens the review itself, and `current` would
   * count it twice.
   */
  protected answer(
    grade: number,
    rules: AnswerRules,
    refusal = `Missing scheduled review for grade ${grade}`,
  ) {
    // The seed once more: another card may have had its turn with this model since.
    const outcomes = preview(this.algorithm, this.last, this.review_time, { rules, seed: () => this.seed });
    for (const each of FSRS_GRADES) this.next.set(each, outcomes[each]);

    // A grade outside 1 to 4, such as 5, is noticed only here, after the four valid outcomes were
    // stored.
    const chosen = this.next.get(grade);
    if (!chosen) throw new Error(refusal);
    return chosen;
  }
}

/**
 * The refusal depends on the state: grade 5 is an "Invalid grade" for a new card or one being
 * learned, but a missing review for a card in review.
 */
export class ShortTermStepScheduler extends ReviewSchedulerBase {
  newState(grade: number) {
    return this.answer(grade, answerWithSteps, 'Invalid grade');
  }

  learningState(grade: number) {
    return this.answer(grade, answerWithSteps, 'Invalid grade');
  }

  reviewState(grade: number) {
    return this.answer(grade, answerWithSteps);
  }
}

export class DayIntervalScheduler extends ReviewSchedulerBase {
  newState(grade: number) {
    return this.answer(grade, answerInDays);
  }

  /**
   * Goes through `reviewState`, so a subclass that overrides that method changes both.
   */
  learningState(grade: number) {
    return this.reviewState(grade);
  }

  reviewState(grade: number) {
    return this.answer(grade, answerInDays);
  }
}
