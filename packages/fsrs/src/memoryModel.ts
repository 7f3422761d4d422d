/*
 * Computes difficulty and stability after a review, and turns stability into a number of days to
 * wait. A review enters through `next_state`, which starts a new memory from the weights or sends
 * a known one through the difficulty formulas and one of three stability formulas. `next_interval`
 * then scales stability by a factor derived from the requested retention and may spread the
 * result. Parameters sit behind a proxy, so that factor follows a retention written at any time.
 * The seed is shared state: it must be set before an interval is drawn with fuzz.
 */
import { getFuzzRange } from './fuzz';
import { clamp, round8 } from './numbers';
import { createFsrsParameters, type FsrsParameters } from './parameters';
import { FsrsRating, type FsrsMemory } from './records';
import { createSeededRandom } from './seededRandom';

/**
 * The exponent and the factor belong together: 1 + 19/81 is 100/81, and its power of -0.5 is 9/10.
 */
export const FSRS_DECAY = -0.5;
export const FSRS_FACTOR = 19 / 81; // so that the chance of recall after `stability` days is 90 %
/**
 * Above zero because stability is a divisor in the curve and is raised to a negative power in the
 * recall formula.
 */
export const MIN_STABILITY = 0.01;
export const MAX_STABILITY = 36_500;

/**
 * Stricter than the lower bound of the first four weights: a weight of 0.01 still starts a card at
 * 0.1.
 */
const MIN_INITIAL_STABILITY = 0.1;

/** The formulas of FSRS-5: how well a card is remembered, and how long it can wait. */
export class FsrsMemoryModel {
  protected readonly param: FsrsParameters;
  protected intervalModifier: number;
  protected _seed: string | undefined;

  constructor(parameters?: Partial<FsrsParameters>) {
    const initial = createFsrsParameters(parameters);
    // Set directly, since the proxy does not exist yet; a retention out of range already fails
    // here.
    this.intervalModifier = this.calculate_interval_modifier(initial.request_retention);
    this.param = new Proxy(initial, {
      set: (target, name, value) => {
        // The factor is computed before the value is stored. If the retention is refused, the
        // throw leaves both the old parameter and the old factor in place.
        if (name === 'request_retention' && Number.isFinite(value)) {
          this.intervalModifier = this.calculate_interval_modifier(value);
        }
        return Reflect.set(target, name, value);
      },
    });
  }

  /** Live: a value written into them counts from the next review on. */
  get parameters(): FsrsParameters {
    return this.param;
  }

  set parameters(parameters: Partial<FsrsParameters>) {
    this.update_parameters(parameters);
  }

  /** What is left out returns to its default. */
  update_parameters(parameters: Partial<FsrsParameters>) {
    // Assigning through the proxy runs its trap, which renews the factor. The retention is the
    // first key of the completed parameters, so a refused one stops the update before anything is
    // changed.
    Object.assign(this.param, createFsrsParameters(parameters));
  }

  get interval_modifier() {
    return this.intervalModifier;
  }

  /** Decides the fuzz: the same text gives the same draw. */
  set seed(seed: string) {
    this._seed = seed;
  }

  /**
   * The forgetting curve solved for time, per day of stability: 0.9 gives 1, and 1 gives 0, which
   * `next_interval` raises to one day.
   */
  calculate_interval_modifier(retention: number) {
    if (retention <= 0 || retention > 1) {
      throw new Error('Requested retention rate should be in the range (0,1]');
    }
    return round8((retention ** (1 / FSRS_DECAY) - 1) / FSRS_FACTOR);
  }

  weight(index: number) {
    const weight = this.param.w[index];
    // Fails at once; an undefined weight would otherwise turn the results into NaN.
    if (weight === undefined) throw new Error(`Missing FSRS weight at index ${index}`);
    return weight;
  }

  /** The chance of recall after some days. */
  forgetting_curve(elapsedDays: number, stability: number) {
    return round8((1 + (FSRS_FACTOR * elapsedDays) / usableStability(stability)) ** FSRS_DECAY);
  }

  init_stability(grade: number) {
    return Math.max(this.weight(grade - 1), MIN_INITIAL_STABILITY);
  }

  init_difficulty(grade: number) {
    // For Again the exponential is 1 and cancels the added 1, so the difficulty is the weight
    // itself, 7.1949 by default. Easy gives 7.1949 - 4.9704 + 1 = 3.2245.
    return this.constrain_difficulty(this.weight(4) - Math.exp((grade - 1) * this.weight(5)) + 1);
  }

  next_difficulty(difficulty: number, grade: number) {
    const current = this.usableDifficulty(difficulty, grade);
    // Good changes nothing here, Again adds twice the weight, and Easy takes it off once.
    const change = -this.weight(6) * (grade - 3);
    const damped = current + this.linear_damping(change, current);
    return this.constrain_difficulty(this.mean_reversion(this.init_difficulty(FsrsRating.Easy), damped));
  }

  /** The harder a card is already, the less it grows harder. */
  linear_damping(change: number, oldDifficulty: number) {
    // At difficulty 1 the change counts in full, at 10 not at all. From 5, Again adds 2.9208 · 5/9
    // = 1.6227.
    return round8((change * (10 - oldDifficulty)) / 9);
  }

  mean_reversion(initial: number, current: number) {
    return round8(this.weight(7) * initial + (1 - this.weight(7)) * current);
  }

  constrain_difficulty(difficulty: number) {
    return clamp(round8(difficulty), 1, 10);
  }

  /**
   * Difficulty 5, stability 10 and a chance of 0.9 give a growth of about 2.295 for Good, hence
   * 32.95 days. With a chance of 1 the growth is 0 and stability stays as it was.
   */
  next_recall_stability(difficulty: number, stability: number, retrievability: number, grade: number) {
    const before = usableStability(stability);
    const growth =
      Math.exp(this.weight(8)) *
      (11 - this.usableDifficulty(difficulty, grade)) *
      before ** -this.weight(9) *
      (Math.exp((1 - retrievability) * this.weight(10)) - 1) *
      (grade === FsrsRating.Hard ? this.weight(15) : 1) *
      (grade === FsrsRating.Easy ? this.weight(16) : 1);
    return constrainStability(before * (1 + growth));
  }

  next_forget_stability(difficulty: number, stability: number, retrievability: number) {
    return constrainStability(
      this.weight(11) *
        this.usableDifficulty(difficulty, FsrsRating.Again) ** -this.weight(12) *
        ((usableStability(stability) + 1) ** this.weight(13) - 1) *
        Math.exp((1 - retrievability) * this.weight(14)),
    );
  }

  next_short_term_stability(stability: number, grade: number) {
    // With the default weights Good multiplies stability by about 1.408 and Hard by about 0.840.
    const growth = Math.exp(this.weight(17) * (grade - 3 + this.weight(18)));
    return constrainStability(usableStability(stability) * growth);
  }

  /** What is left of a memory once the card was forgotten: never more than there was. */
  post_lapse_stability(
    { difficulty, stability }: FsrsMemory,
    retrievability: number,
    hasShortTerm = this.param.enable_short_term,
  ) {
    // The same factor by which Good raises stability within a day. Dividing by it keeps a lapse
    // followed at once by Good from ending above the stability before the lapse.
    const loss = hasShortTerm ? Math.exp(this.weight(17) * this.weight(18)) : 1;
    const forgotten = this.next_forget_stability(difficulty, stability, retrievability);
    // The smaller value wins: from stability 10 at a chance of 0.9, 7.10 and 2.11 give 2.11.
    return clamp(round8(usableStability(stability) / loss), MIN_STABILITY, forgotten);
  }

  /** Follows a memory over one review, for those who need no dates. */
  next_state(memory: FsrsMemory | null | undefined, elapsedDays: number, grade: number): FsrsMemory {
    const { difficulty, stability } = memory ?? { difficulty: 0, stability: 0 };
    if (elapsedDays < 0) throw new Error(`Invalid delta_t "${elapsedDays}"`);
    if (grade < 0 || grade > 4) throw new Error(`Invalid grade "${grade}"`);
    // Both values must be 0 for a new memory; a single 0 is refused further down.
    if (difficulty === 0 && stability === 0) {
      return { difficulty: this.init_difficulty(grade), stability: this.init_stability(grade) };
    }
    if (grade === FsrsRating.Manual) return { difficulty, stability };
    // NaN fails both comparisons and passes; the helpers for usable values replace it in the
    // formulas.
    if (difficulty < 1 || stability < MIN_STABILITY) {
      throw new Error(`Invalid memory state { difficulty: ${difficulty}, stability: ${stability} }`);
    }
    return {
      difficulty: this.next_difficulty(difficulty, grade),
      stability: this.nextStability({ difficulty, stability }, elapsedDays, grade),
    };
  }

  private nextStability(memory: FsrsMemory, elapsedDays: number, grade: number) {
    const { difficulty, stability } = memory;
    // Without short-term steps a review on the same day takes the curve at zero days, where the
    // chance is 1.
    if (elapsedDays === 0 && this.param.enable_short_term) {
      return this.next_short_term_stability(stability, grade);
    }
    const retrievability = this.forgetting_curve(elapsedDays, stability);
    return grade === FsrsRating.Again
      ? this.post_lapse_stability(memory, retrievability)
      : this.next_recall_stability(difficulty, stability, retrievability, grade);
  }

  /** Days until the chance of recall falls to the requested one. */
  next_interval(stability: number, elapsedDays: number) {
    const days = Math.round(usableStability(stability) * this.intervalModifier);
    return this.apply_fuzz(clamp(days, 1, this.param.maximum_interval), elapsedDays);
  }

  apply_fuzz(interval: number, elapsedDays: number) {
    // Intervals of one or two days are not spread.
    if (!this.param.enable_fuzz || interval < 2.5) return Math.round(interval);
    const { lower, upper } = getFuzzRange(interval, elapsedDays, this.param.maximum_interval);
    // A new generator for each call, so the grades previewed under one seed share the same draw.
    const draw = createSeededRandom(this._seed)();
    // The added 1 makes the upper end reachable: 13 to 19 has seven outcomes, and a draw of 0.5
    // gives 16.
    return Math.floor(draw * (upper - lower + 1) + lower);
  }

  private usableDifficulty(difficulty: number, grade: number) {
    // Takes the difficulty a new card would get for this grade when none is known.
    return Number.isFinite(difficulty) ? difficulty : this.init_difficulty(grade);
  }
}

/** A reviewed card may come without a stability; the formulas would make NaN of it, for good. */
function usableStability(stability: number) {
  return Number.isFinite(stability) ? Math.max(stability, MIN_STABILITY) : MIN_STABILITY;
}

function constrainStability(stability: number) {
  return round8(clamp(stability, MIN_STABILITY, MAX_STABILITY));
}
