/*
 * Pins the limits between the age groups and the texts on either side of them, with a fixed now.
 */
import { expect, test } from 'vitest';

import { formatNotificationTime, groupNotificationsByAge } from './notificationAge';

/**
 * Months count from zero, so this is noon on 18 March 2026. Its week starts on the 16th.
 */
const WEDNESDAY = new Date(2026, 2, 18, 12);

test.each([
  ['just now', new Date(WEDNESDAY.getTime() - 59_999), 'gerade eben'],
  ['from a clock ahead of ours', new Date(WEDNESDAY.getTime() + 60_000), 'gerade eben'],
  ['a minute ago', new Date(WEDNESDAY.getTime() - 60_000), 'vor 1 Min.'],
  ['an hour ago', new Date(WEDNESDAY.getTime() - 3_600_000), 'vor 1 Std.'],
  ['since Monday', new Date(2026, 2, 16), 'Montag'],
  ['before this week', new Date(2026, 2, 15, 23, 59), '15. März'],
  ['before this year', new Date(2025, 11, 24), '24. Dez. 2025'],
])('%s', (_when, createdAt, text) => {
  expect(formatNotificationTime(createdAt, WEDNESDAY)).toBe(text);
});

// Sunday evening is just 13 hours back, yet it lies before Monday's midnight. The empty middle
// group must not show up.
test('on a Monday, yesterday is older than this week', () => {
  const monday = new Date(2026, 2, 16, 9);
  const entries = [{ createdAt: monday }, { createdAt: new Date(2026, 2, 15, 20) }];
  expect(groupNotificationsByAge(entries, monday)).toEqual([
    { label: 'Heute', entries: [entries[0]] },
    { label: 'Älter', entries: [entries[1]] },
  ]);
});
