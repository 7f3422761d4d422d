import { clamp, round8 } from './numbers';

export type FsrsParameters = {
  request_retention: number; // the chance of recall at which a card falls due
  maximum_interval: number; // days
  w: readonly number[];
  enable_fuzz: boolean; // spreads cards that were learned together over several days
  enable_short_term: boolean; // steps of minutes while a card is being learned
};

/** The weights that FSRS-5 was published with. */
export const DEFAULT_FSRS_WEIGHTS: readonly number[] = [
  0.40255, 1.18385, 3.173, 15.69105, 7.1949, 0.5345, 1.4604, 0.0046, 1.54575, 0.1192, 1.01925, 1.9395, 0.11,
  0.29605, 2.2698, 0.2315, 2.9898, 0.51655, 0.6621,
];

export const FSRS_WEIGHT_BOUNDS: readonly (readonly [lower: number, upper: number])[] = [
  [0.01, 100], // initial stability after Again, Hard, Good, Easy
  [0.01, 100],
  [0.01, 100],
  [0.01, 100],
  [1, 10], // initial difficulty: base, exponent per grade
  [0.001, 4],
  [0.001, 4], // difficulty: change per grade, pull towards Easy
  [0.001, 0.75],
  [0, 4.5], // stability after recall: scale, stability, retrievability
  [0, 0.8],
  [0.001, 3.5],
  [0.001, 5], // stability after forgetting: scale, difficulty, stability, retrievability
  [0.001, 0.25],
  [0.001, 0.9],
  [0, 4],
  [0, 1], // penalty for Hard, bonus for Easy
  [1, 6],
  [0, 2], // stability within a day: exponent, offset of the grade
  [0, 2],
];

/** Completes parameters by their defaults and keeps every weight within its bounds. */
export function createFsrsParameters(given: Partial<FsrsParameters> = {}): FsrsParameters {
  return {
    // 0 and NaN mean "not set" here.
    request_retention: given.request_retention || 0.9,
    maximum_interval: given.maximum_interval || 36_500,
    w: completeWeights(given.w).map((weight, index) => {
      const [lower, upper] = FSRS_WEIGHT_BOUNDS[index] ?? [weight, weight];
      return clamp(weight, lower, upper);
    }),
    enable_fuzz: given.enable_fuzz ?? false,
    enable_short_term: given.enable_short_term ?? true,
  };
}

function completeWeights(weights: FsrsParameters['w'] | undefined) {
  if (weights?.length === DEFAULT_FSRS_WEIGHTS.length) return weights;
  return weights?.length === 17 ? fromSeventeenWeights(weights) : DEFAULT_FSRS_WEIGHTS;
}

/** The version before knew no steps within a day and measured difficulty differently. */
function fromSeventeenWeights(weights: readonly number[]) {
  const [w4, w5, w6] = weights.slice(4, 7);
  if (w4 === undefined || w5 === undefined || w6 === undefined) {
    throw new Error('Invalid FSRS w vector: expected 17 weights');
  }
  console.debug('[FSRS V5]auto fill w to 19 length');
  const difficulty = [round8(2 * w5 + w4), round8(Math.log(3 * w5 + 1) / 3), round8(w6 + 0.5)];
  return [...weights.slice(0, 4), ...difficulty, ...weights.slice(7), 0, 0];
}
