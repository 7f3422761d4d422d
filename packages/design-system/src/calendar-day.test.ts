import { expect, test } from 'vitest';

import { dateOfDay, dayOfDate, formatDay } from './calendar-day';

test.each([
  ['2026-01-05', 'Mo, 05.01.2026'],
  ['2024-02-29', 'Do, 29.02.2024'],
  ['2026-03-29', 'So, 29.03.2026'], // summer time begins
])('%s reads %s and comes back as the same day', (day, label) => {
  const date = dateOfDay(day);

  expect(date).toBeDefined();
  expect(date && formatDay(date)).toBe(label);
  expect(date && dayOfDate(date)).toBe(day);
});

test.each(['', '2026-02-30', '2026-13-01', '2026-1-5', '05.01.2026', '2026-01-05T10:00', ' 2026-01-05'])(
  '"%s" is no day',
  (text) => {
    expect(dateOfDay(text)).toBeUndefined();
  },
);
