/*
 * Pins the numbers of the memory model: how parameters are completed, bounded and changed live,
 * what one review makes of a memory, and how far an interval may be spread. The parameter tests
 * build what they change for themselves, while the memory table shares one model that its cases
 * never write to. Expected memories are exact to the eight decimals the model rounds to, so a
 * changed weight or formula fails a row.
 */
import { describe, expect, test, vi } from 'vitest';

import { createFsrsParameters, DEFAULT_FSRS_WEIGHTS, FsrsMemoryModel, getFuzzRange } from './index';

describe('parameters', () => {
  test('that are missing, 0 or no number take their defaults', () => {
    const defaults = {
      request_retention: 0.9,
      maximum_interval: 36_500,
      w: DEFAULT_FSRS_WEIGHTS,
      enable_fuzz: false,
      enable_short_term: true,
    };
    expect(createFsrsParameters()).toEqual(defaults);
    // Two weights fit neither known length, 19 nor 17, so the whole list falls back to the
    // defaults.
    expect(createFsrsParameters({ request_retention: 0, maximum_interval: NaN, w: [1, 2] })).toEqual(
      defaults,
    );
    expect(createFsrsParameters({ enable_fuzz: true })).toEqual({ ...defaults, enable_fuzz: true });
  });

  test('keep weights within their bounds, without touching the list that was given', () => {
    const given = DEFAULT_FSRS_WEIGHTS.with(4, 12);
    expect(createFsrsParameters({ w: given }).w[4]).toBe(10);
    expect(given[4]).toBe(12);
  });

  test('take over the 17 weights of the version before', () => {
    const debug = vi.spyOn(console, 'debug').mockImplementation(() => {});
    // Worked through: 2 · 1 + 5 = 7 for the base, ln(3 · 1 + 1) / 3 for the exponent, 0.9 + 0.5 =
    // 1.4 for the change per grade. The two zeros fill the weights for steps within a day.
    const old = DEFAULT_FSRS_WEIGHTS.slice(0, 17).with(4, 5).with(5, 1).with(6, 0.9);
    expect(createFsrsParameters({ w: old }).w).toEqual([
      ...old.slice(0, 4),
      7,
      0.46209812, // ln 4 / 3
      1.4,
      ...old.slice(7),
      0,
      0,
    ]);
    expect(debug).toHaveBeenCalledWith('[FSRS V5]auto fill w to 19 length');
    debug.mockRestore();
  });

  test('are live, and a retention that cannot be is refused and not kept', () => {
    const model = new FsrsMemoryModel({ maximum_interval: 50 });
    model.parameters.request_retention = 0.8;
    // 0.8 ** -2 is 1.5625, and 0.5625 · 81 / 19 gives 2.398. Ten days then become 24, and forty
    // would become 96 but for the limit of 50.
    expect(model.interval_modifier).toBe(2.39802632);
    expect(model.next_interval(10, 0)).toBe(24);
    expect(model.next_interval(40, 0)).toBe(50);

    const message = 'Requested retention rate should be in the range (0,1]';
    expect(() => (model.parameters.request_retention = 1.1)).toThrow(message);
    // The retention is assigned first and throws, so the 9 is not written either.
    expect(() => (model.parameters = { request_retention: -1, maximum_interval: 9 })).toThrow(message);
    expect(model.parameters).toMatchObject({ request_retention: 0.8, maximum_interval: 50 });

    model.parameters = { enable_fuzz: true };
    expect(model.parameters).toEqual(createFsrsParameters({ enable_fuzz: true }));
    expect(model.interval_modifier).toBe(1);
  });
});

describe('a memory', () => {
  const model = new FsrsMemoryModel();

  // Stability 10 after ten days means a chance of recall of exactly 0.9, which makes these rows
  // easy to work out by hand.
  test.each([
    ['begins with Again', null, 0, 1, [7.1949, 0.40255]],
    ['begins with Hard', null, 0, 2, [6.48830527, 1.18385]],
    ['begins with Good', null, 0, 3, [5.28243442, 3.173]],
    ['begins with Easy', null, 0, 4, [3.22450159, 15.69105]],
    ['after ten days, Again', [5, 10], 10, 1, [6.60703511, 2.10769626]],
    ['after ten days, Hard', [5, 10], 10, 2, [5.7994339, 15.31391211]],
    ['after ten days, Good', [5, 10], 10, 3, [4.99183271, 32.95426399]],
    ['after ten days, Easy', [5, 10], 10, 4, [4.18423151, 78.62865848]],
    ['the same day, Again', [5, 10], 0, 1, [6.60703511, 5.01028524]],
    ['set by hand', [5, 10], 10, 0, [5, 10]],
  ])('%s', (_review, before, days, grade, expected) => {
    const [difficulty = 0, stability = 0] = before ?? [];
    const after = model.next_state(before && { difficulty, stability }, days, grade);
    expect([after.difficulty, after.stability]).toEqual(expected);
  });

  // Grade 0 passes the check of the range, but without a memory it looks up the weight at 0 - 1.
  test.each<[string, () => unknown]>([
    ['Invalid delta_t "-1"', () => model.next_state(null, -1, 3)],
    ['Invalid grade "5"', () => model.next_state(null, 0, 5)],
    ['Missing FSRS weight at index -1', () => model.next_state(null, 0, 0)],
    [
      'Invalid memory state { difficulty: 0.5, stability: 3 }',
      () => model.next_state({ difficulty: 0.5, stability: 3 }, 0, 3),
    ],
  ])('refuses: %s', (message, act) => {
    // An Error compares the whole message; a plain string would accept any message that contains
    // it.
    expect(act).toThrow(new Error(message));
  });
});

// In the last row the interval must exceed 9 and stay within 10, which leaves a single day.
test.each([
  [3, 0, 36_500, 2, 4],
  [5, 0, 36_500, 4, 6],
  [7, 0, 36_500, 5, 9],
  [16, 0, 36_500, 13, 19],
  [30, 0, 36_500, 27, 33],
  [100, 0, 36_500, 93, 107],
  [36_500, 0, 36_500, 34_673, 36_500],
  [21, 20, 36_500, 21, 24], // longer than last time
  [10, 9, 10, 10, 10],
])(
  '%i days, %i after the last review and %i at most, may become %i to %i',
  (days, elapsed, most, lower, upper) => {
    expect(getFuzzRange(days, elapsed, most)).toEqual({ lower, upper });
  },
);
