/*
 * Works out, for a card under review, what each of the four grades would lead to: new memory
 * values, the next state and the wait. An AnswerRules function looks at the card's last state,
 * asks the model for difficulty and stability per grade, turns stability into days and then forces
 * those days into order. answerWithSteps mixes minutes and days, answerInDays uses days alone.
 * Nothing is written to the card here; the caller gets all four answers and picks.
 */
import type { FsrsMemoryModel } from './memoryModel';
import { FsrsRating, FsrsState, type FsrsGrade, type FsrsMemory, type Review } from './records';

/** What a grade makes of a card. */
export type Answer = FsrsMemory & {
  state: FsrsState;
  /**
   * Left out where a grade can't be a lapse. It is true when a card that is past its first review,
   * or known under the rules with steps, is graded Again.
   */
  isLapse?: boolean;
  wait: { minutes: number } | { days: number };
};
export type Answers = Record<FsrsGrade, Answer>;
export type AnswerRules = (model: FsrsMemoryModel, review: Review) => Answers;

const { Again, Hard, Good, Easy } = FsrsRating;
/**
 * Renamed because Review is already the type of a review in this module.
 */
const { New, Learning, Review: Reviewed, Relearning } = FsrsState;

/** A card is learned in steps of minutes, and waits for days once it is known. */
export const answerWithSteps: AnswerRules = (model, review) => {
  // There is no default, so a state added to FsrsState fails to compile here until it has its
  // rules.
  switch (review.last.state) {
    case New:
      return answerNewCard(model, review);
    case Learning:
    case Relearning:
      return answerLearningCard(model, review);
    case Reviewed:
      return answerKnownCard(model, review);
  }
};

function answerNewCard(model: FsrsMemoryModel, { current }: Review): Answers {
  const memory = forEachGrade((grade) => initialMemory(model, grade));
  const easyDays = model.next_interval(memory[Easy].stability, current.elapsed_days);
  return {
    [Again]: { ...memory[Again], state: Learning, wait: { minutes: 1 } },
    [Hard]: { ...memory[Hard], state: Learning, wait: { minutes: 5 } },
    [Good]: { ...memory[Good], state: Learning, wait: { minutes: 10 } },
    [Easy]: { ...memory[Easy], state: Reviewed, wait: { days: easyDays } },
  };
}

function answerLearningCard(model: FsrsMemoryModel, { current, last }: Review): Answers {
  // Elapsed time plays no part in this memory: the short-term formula takes the last stability and
  // the grade.
  const memory = forEachGrade((grade) => ({
    difficulty: model.next_difficulty(last.difficulty, grade),
    stability: model.next_short_term_stability(last.stability, grade),
  }));
  const goodDays = model.next_interval(memory[Good].stability, current.elapsed_days);
  // Rounding can give both grades the same days. With 4 for each, Easy becomes 5.
  const easyDays = Math.max(model.next_interval(memory[Easy].stability, current.elapsed_days), goodDays + 1);
  return {
    [Again]: { ...memory[Again], state: last.state, wait: { minutes: 5 } },
    [Hard]: { ...memory[Hard], state: last.state, wait: { minutes: 10 } },
    [Good]: { ...memory[Good], state: Reviewed, wait: { days: goodDays } },
    [Easy]: { ...memory[Easy], state: Reviewed, wait: { days: easyDays } },
  };
}

function answerKnownCard(model: FsrsMemoryModel, review: Review): Answers {
  const memory = nextMemory(model, review, model.parameters.enable_short_term);
  const days = daysToWait(model, memory, review);
  // Hard is capped by Good first, then the others are pushed up from it. Days of 12, 10 and 11
  // become 10, 11 and 12.
  const hardDays = Math.min(days[Hard], days[Good]);
  const goodDays = Math.max(days[Good], hardDays + 1);
  const easyDays = Math.max(days[Easy], goodDays + 1);
  return {
    [Again]: { ...memory[Again], state: Relearning, isLapse: true, wait: { minutes: 5 } },
    [Hard]: { ...memory[Hard], state: Reviewed, wait: { days: hardDays } },
    [Good]: { ...memory[Good], state: Reviewed, wait: { days: goodDays } },
    [Easy]: { ...memory[Easy], state: Reviewed, wait: { days: easyDays } },
  };
}

/** Every answer waits for days, a better one always longer. */
export const answerInDays: AnswerRules = (model, review) => {
  const isNew = review.last.state === New;
  // A new card has no stability to forget from, so its memory comes from the grade alone. For
  // others the short-term flag is false whatever the parameters say, as there are no steps in
  // minutes.
  const memory = isNew
    ? forEachGrade((grade) => initialMemory(model, grade))
    : nextMemory(model, review, false);
  const days = daysToWait(model, memory, review);
  // Same scheme with Again at the bottom: days of 6, 5, 6 and 6 become 5, 6, 7 and 8.
  const againDays = Math.min(days[Again], days[Hard]);
  const hardDays = Math.max(days[Hard], againDays + 1);
  const goodDays = Math.max(days[Good], hardDays + 1);
  const easyDays = Math.max(days[Easy], goodDays + 1);
  return {
    [Again]: { ...memory[Again], state: Reviewed, isLapse: !isNew, wait: { days: againDays } },
    [Hard]: { ...memory[Hard], state: Reviewed, wait: { days: hardDays } },
    [Good]: { ...memory[Good], state: Reviewed, wait: { days: goodDays } },
    [Easy]: { ...memory[Easy], state: Reviewed, wait: { days: easyDays } },
  };
};

function initialMemory(model: FsrsMemoryModel, grade: FsrsGrade): FsrsMemory {
  return { difficulty: model.init_difficulty(grade), stability: model.init_stability(grade) };
}

function nextMemory(model: FsrsMemoryModel, { current, last }: Review, hasShortTerm: boolean) {
  const { difficulty, stability } = last;
  // Measured against the stability from before this review, once for all grades. Again then takes
  // the lapse formula, the others the one for recall.
  const retrievability = model.forgetting_curve(current.elapsed_days, stability);
  return forEachGrade((grade) => ({
    difficulty: model.next_difficulty(difficulty, grade),
    stability:
      grade === Again
        ? model.post_lapse_stability(last, retrievability, hasShortTerm)
        : model.next_recall_stability(difficulty, stability, retrievability, grade),
  }));
}

/**
 * Each interval stands alone, so the days may tie or even be out of order. Callers have to sort
 * that out.
 */
function daysToWait(model: FsrsMemoryModel, memory: Record<FsrsGrade, FsrsMemory>, { current }: Review) {
  return forEachGrade((grade) => model.next_interval(memory[grade].stability, current.elapsed_days));
}

function forEachGrade<Value>(value: (grade: FsrsGrade) => Value): Record<FsrsGrade, Value> {
  return { [Again]: value(Again), [Hard]: value(Hard), [Good]: value(Good), [Easy]: value(Easy) };
}
