/*
 * Tries the day arithmetic where calendars are awkward: impossible dates, month ends, clock
 * changes and Sundays.
 */
import { expect, test } from 'vitest';

import {
  addDays,
  daysBetween,
  daysInRange,
  dayToLocalDate,
  isoWeekday,
  isValidDay,
  localDateToDay,
  monthGridDays,
  weekStart,
} from './days';

test.each([
  ['2024-02-29', true],
  ['2026-02-30', false],
  ['2026-2-3', false],
  ['2026-02-02T00:00', false],
  ['heute', false],
  ['', false],
])('%j is a day: %s', (text, isDay) => {
  expect(isValidDay(text)).toBe(isDay);
});

test('days have no hour that a clock change could take', () => {
  expect([1, 2, -28].map((count) => addDays('2026-03-28', count))).toEqual([
    '2026-03-29',
    '2026-03-30',
    '2026-02-28',
  ]);
  // Where Europe changes its clocks, 29 March 2026 has 23 local hours and 25 October has 25, yet
  // each must count as one day.
  expect(daysBetween('2026-03-29', '2026-03-30')).toBe(1);
  expect(daysBetween('2026-10-26', '2026-10-24')).toBe(-2);
  expect(localDateToDay(dayToLocalDate('2026-03-29'))).toBe('2026-03-29');
});

test('weeks begin on Monday', () => {
  expect([isoWeekday('2026-02-02'), isoWeekday('2026-02-01')]).toEqual([1, 7]);
  expect(weekStart('2026-02-01')).toBe('2026-01-26');
  // 1 March 2026 is a Sunday, so its week begins on 23 February; 41 days later the grid ends on 5
  // April.
  const march = monthGridDays('2026-03-31');
  expect([march.length, march[0], march.at(-1)]).toEqual([42, '2026-02-23', '2026-04-05']);
});

test('ranges hold both their ends', () => {
  expect(daysInRange('2026-02-27', '2026-03-01')).toEqual(['2026-02-27', '2026-02-28', '2026-03-01']);
  expect(daysInRange('2026-02-03', '2026-02-02')).toEqual([]);
});
