/*
 * Checks how many entries fit, with widths given as plain numbers and no DOM.
 */
import { expect, test } from 'vitest';

import { fitOverflowEntries } from './fitOverflowEntries';

// Two of four: 32, 30 and the button's 15, with a blank after each, end at 79 of 100. A third
// entry brings them to 112.
test.each([
  ['all fit on one line', [20, 20, 20], 1, 3],
  ['the last needs no separator', [48, 48], 1, 2],
  ['all fit on two lines', [60, 60], 2, 2],
  ['some give way to the button', [30, 30, 30, 30], 1, 2],
  ['one is wider than a line', [20, 20, 120, 20], 2, 2],
  ['the first is wider than a line', [120, 20], 2, 0],
])('%s', (_what, entries, maxLines, visible) => {
  const widths = { entries, line: 100, separator: 2, blank: 1, more: 15 };
  expect(fitOverflowEntries(widths, maxLines)).toBe(visible);
});

test('where nothing is laid out, everything counts as visible', () => {
  const widths = { entries: [0, 0], line: -0.5, separator: 0, blank: 0, more: 0 };
  expect(fitOverflowEntries(widths, 2)).toBe(2);
});
