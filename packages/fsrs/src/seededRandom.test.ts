/*
 * Pins the first number drawn for a fixed seed, then checks that a generator with another seed
 * goes on identically after importing a state taken mid-sequence.
 */
import { expect, test } from 'vitest';

import { createSeededRandom } from './index';

test('draws the same numbers for the same seed, and goes on from a state', () => {
  const random = createSeededRandom('1735689600000_1_0');
  expect(random()).toBe(0.030853528762236238);

  const state = random.state();
  const drawn = [random(), random.int32(), random.double()];
  const again = createSeededRandom('another').importState(state);
  expect([again(), again.int32(), again.double()]).toEqual(drawn);
  expect(random.state()).toEqual(again.state());
});
