/*
 * Works out what all four grades would make of a card at one moment, without changing the card.
 * Input is first normalised into a review, which holds the card as it came and a copy that counts
 * this review already. That review yields the seed, the rules turn model and review into an answer
 * per grade, and each answer becomes a new card with its log entry. The model's seed is
 * overwritten on the way, so previews that share a model must set it anew.
 */
import { answerInDays, answerWithSteps, type Answer, type AnswerRules } from './answers';
import { dateDiffInDays, scheduler, toTime, type TimeInput } from './dates';
import type { FsrsMemoryModel } from './memoryModel';
import {
  FSRS_GRADES,
  FsrsState,
  type FsrsCard,
  type FsrsGrade,
  type FsrsRecordLogItem,
  type FsrsReviewLog,
  type Review,
} from './records';
import { FsrsTypeConverter, type FsrsCardInput } from './typeConverter';

/** What each grade would make of a card; iterating yields the outcomes from Again to Easy. */
export type FsrsRecordLog = Record<FsrsGrade, FsrsRecordLogItem> & Iterable<FsrsRecordLogItem>;

/** Gives the text that decides how the intervals of a review are spread. */
export type SeedStrategy = (review: Review) => string;

/**
 * `reps` counts this review already: a card with 6 reviews, difficulty 5 and stability 10 gives a
 * text ending in `_7_50`.
 */
export const defaultSeedStrategy: SeedStrategy = ({ current, review_time }) =>
  `${review_time.getTime()}_${current.reps}_${current.difficulty * current.stability}`;

export function preview(
  model: FsrsMemoryModel,
  card: FsrsCardInput,
  now: TimeInput,
  {
    rules = model.parameters.enable_short_term ? answerWithSteps : answerInDays,
    seed = defaultSeedStrategy,
  }: { rules?: AnswerRules; seed?: SeedStrategy } = {},
): FsrsRecordLog {
  const review = openReview(card, now);
  // Has to come before the rules run, because intervals drawn from the model depend on it.
  model.seed = seed(review);
  const answers = rules(model, review);

  return recordLog((grade) => ({
    card: answeredCard(review, answers[grade]),
    log: reviewLog(review, grade),
  }));
}

export function openReview(card: FsrsCardInput, now: TimeInput): Review {
  const last = FsrsTypeConverter.card(card);
  // The converter lets unknown numbers through, such as state 7, so they are stopped here.
  if (!Object.values(FsrsState).includes(last.state)) throw new Error('Invalid grade');
  const review_time = toTime(now);
  const isNew = last.state === FsrsState.New;
  // A new card, or one without a last review, counts as having waited 0 days.
  const elapsedDays = !isNew && last.last_review ? dateDiffInDays(last.last_review, review_time) : 0;

  return {
    last,
    current: {
      ...last,
      elapsed_days: Math.max(elapsedDays, 0), // a clock that was set back undoes no time
      last_review: review_time,
      reps: last.reps + 1,
      scheduled_days: isNew ? 0 : last.scheduled_days,
    },
    review_time,
  };
}

/**
 * Difficulty, stability and state are still those from before the answer, since `current` copies
 * them from `last`.
 */
export function reviewLog({ current, last, review_time }: Review, grade: FsrsGrade): FsrsReviewLog {
  return {
    difficulty: current.difficulty,
    due: last.last_review ?? last.due,
    elapsed_days: current.elapsed_days,
    last_elapsed_days: last.elapsed_days,
    rating: grade,
    review: review_time,
    scheduled_days: current.scheduled_days,
    stability: current.stability,
    state: current.state,
  };
}

export function recordLog(outcome: (grade: FsrsGrade) => FsrsRecordLogItem): FsrsRecordLog {
  return { 1: outcome(1), 2: outcome(2), 3: outcome(3), 4: outcome(4), [Symbol.iterator]: iterateGrades };
}

// One function for all of them, so that equal previews compare as equal.
function* iterateGrades(this: Record<FsrsGrade, FsrsRecordLogItem>) {
  // Relies on `this` being the record, which spreading or looping over it provides.
  for (const grade of FSRS_GRADES) yield this[grade];
}

/**
 * `isLapse` and `wait` are taken out so that they do not end up as fields of the card; the rest of
 * the answer overrides what the review copied.
 */
function answeredCard({ current, review_time }: Review, { isLapse, wait, ...answer }: Answer): FsrsCard {
  const isInDays = 'days' in wait;
  return {
    ...current,
    ...answer,
    due: scheduler(review_time, isInDays ? wait.days : wait.minutes, isInDays),
    lapses: current.lapses + (isLapse ? 1 : 0),
    scheduled_days: isInDays ? wait.days : 0,
  };
}
