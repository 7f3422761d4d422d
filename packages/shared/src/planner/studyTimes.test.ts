/*
 * Checks how weekday minutes are filled in, compared and summed.
 */
import { expect, test } from 'vitest';

import { hasSharedMinutes, sharedMinutes, weeklyMinutes, withLearnDays, withMinutes } from './studyTimes';

test('a study day keeps its minutes while it is off, and a new one takes those of the others', () => {
  const times = { learnDays: [5, 3], minutesPerWeekday: { 3: 60, 5: 90 } };
  const without = withLearnDays(times, [5]);
  // Day 5 is the first study day left in `without`, so day 1 takes its 90, while day 3 finds its
  // stored 60 again.
  expect(withLearnDays(without, [5, 3, 1]).minutesPerWeekday).toEqual({ 1: 90, 3: 60, 5: 90 });
});

test('days without an entry count as seven hours, wherever minutes are compared or summed', () => {
  const untouched = { learnDays: [1, 2, 3, 4, 5], minutesPerWeekday: {} };
  expect(weeklyMinutes(untouched)).toBe(35 * 60);
  expect(hasSharedMinutes(withMinutes(untouched, [2], 420))).toBe(true);
  expect(hasSharedMinutes(withMinutes(untouched, [2], 60))).toBe(false);
  // Without study days the shared time is read from weekday 1.
  expect(sharedMinutes({ learnDays: [], minutesPerWeekday: { 1: 30 } })).toBe(30);
});
