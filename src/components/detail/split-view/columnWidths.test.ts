/*
 * Pins the split threshold and the clamping of the first column at their edges.
 */
import { expect, test } from 'vitest';

import { clampFirstColumn, layoutFor } from './columnWidths';

// 2 × 460 + 12 for the divider makes 932, so one pixel less stacks.
test.each([
  [932, 'split'],
  [931, 'stacked'],
])('a container of %i px is %s', (width, layout) => {
  expect(layoutFor(width, 460)).toBe(layout);
});

// 460 of 1000 px is 46 percent, which allows 46 to 54; 600 would be 60 and is capped at 50.
test.each([
  ['what leaves both enough stays', 1000, 460, 53, 53],
  ['the first column keeps its minimum', 1000, 460, 40, 46],
  ['so does the second', 1000, 460, 60, 54],
  ['minimums that can’t both be had share the room', 1000, 600, 70, 50],
  ['what has no width decides nothing', 0, 460, 10, 10],
])('%s', (_rule, container, minimum, percent, valid) => {
  expect(clampFirstColumn(percent, container, minimum)).toBeCloseTo(valid);
});
