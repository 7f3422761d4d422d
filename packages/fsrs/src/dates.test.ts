/*
 * Checks reading, shifting, comparing and writing points in time, with distances measured from one
 * fixed moment.
 */
import { expect, test } from 'vitest';

import { diff, dueFormat, format, formatTimeUntil, scheduler, toTime } from './index';

/**
 * Built from local parts, with 2 for March, so the formatted text is the same in every time zone.
 */
const now = new Date(2025, 2, 7, 9, 5);
const inSeconds = (seconds: number) => new Date(now.getTime() + seconds * 1000);

// Rounding up can reach the next unit: 59.5 minutes become 60, which is shown as 1h.
test.each([
  [600, '10m'],
  [59 * 60 + 30, '1h'],
  [5 * 3600, '5h'],
  [23.5 * 3600, '1d'],
  [13 * 86_400, '13d'],
])('a card due in %d seconds says %s', (seconds, text) => {
  expect(formatTimeUntil(inSeconds(seconds), now)).toBe(text);
});

// Here the rest is cut off: 40 days over 31 are 1.29, so 1month.
test.each([
  [90, '1min'],
  [-5, '-5second'],
  [3 * 3600, '3hour'],
  [40 * 86_400, '1month'],
  [800 * 86_400, '2year'],
])('a difference of %d seconds is %s', (seconds, text) => {
  expect(dueFormat(inSeconds(seconds), now, true)).toBe(text);
  // A list of the wrong length is ignored in favour of the built-in names.
  expect(dueFormat(inSeconds(seconds), now, true, ['s', 'm'])).toBe(text);
  expect(dueFormat(inSeconds(seconds), now)).toBe(String(Number.parseInt(text)));
});

test('reads, moves, compares and writes points in time', () => {
  expect(toTime('2025-01-01T00:00:00.000Z')).toEqual(toTime(1_735_689_600_000));
  expect(() => toTime('1')).toThrow('Invalid date:[1]');
  expect(() => toTime(null)).toThrow('Invalid date:[null]');
  expect(diff(scheduler(now, 3, true), now, 'days')).toBe(3);
  expect(diff(now, scheduler(now, 90), 'minutes')).toBe(-90);
  // One second early is already -1, as days are rounded down.
  expect(diff(now, inSeconds(1), 'days')).toBe(-1);
  expect(format(now)).toBe('2025-03-07 09:05:00');
});
