/*
 * Pins the German wording of greeting, date line and view times to fixed dates, so the day of the
 * run doesn't matter.
 */
import { expect, test } from 'vitest';

import { formatGreeting, formatToday, formatViewTime } from './texts';

test.each([
  ['Willkommen …', { name: undefined, hasViewedContent: false, isLoading: true }],
  ['Willkommen, Lena!', { name: 'Lena', hasViewedContent: false, isLoading: false }],
  ['Willkommen zurück, Lena!', { name: 'Lena', hasViewedContent: true, isLoading: false }],
  ['Willkommen bei Veltrana!', { name: undefined, hasViewedContent: true, isLoading: false }],
])('%s', (greeting, greeted) => {
  expect(formatGreeting(greeted)).toBe(greeting);
});

/**
 * Months count from 0, so 11 is December.
 */
const thursday = new Date(2026, 11, 31, 9);

test.each([
  [0, 'Donnerstag, 31. Dezember 2026'],
  [1, 'Donnerstag, 31. Dezember 2026 · 1 Tag Streak'],
  [28, 'Donnerstag, 31. Dezember 2026 · 28 Tage Streak'],
])('a streak of %i days', (days, line) => {
  expect(formatToday(thursday, days)).toBe(line);
});

// Days count, not hours: 1:00 on the 30th is 32 hours back and still "gestern". Weekday names
// reach back to midnight on the 25th; one hour earlier the date takes over.
test.each([
  [new Date(2026, 11, 31, 7), 'vor 2 Std.'],
  [new Date(2026, 11, 30, 1), 'gestern'],
  [new Date(2026, 11, 29, 23), 'Di'],
  [new Date(2026, 11, 25, 0), 'Fr'],
  [new Date(2026, 11, 24, 23), '24. Dez.'],
])('what was opened on %s reads "%s"', (viewedAt, text) => {
  expect(formatViewTime(viewedAt, thursday)).toBe(text);
});
