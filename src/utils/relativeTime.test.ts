import { expect, test } from 'vitest';

import { formatForumRelativeTime } from './relativeTime';

test.each([
  ['2026-03-10T09:59:30', 'gerade eben'],
  ['2026-03-11T10:00:00', 'gerade eben'],
  ['2026-03-10T09:01:00', 'vor 59 Min.'],
  ['2026-03-10T00:10:00', 'vor 9 Std.'],
  ['2026-03-09T23:50:00', 'gestern'],
  ['2026-02-25T12:00:00', 'vor 13 Tagen'],
  ['2026-02-24T00:00:00', 'vor 2 Wochen'],
  ['2026-02-10T23:59:00', 'vor 4 Wochen'],
  ['2026-02-09T23:59:00', '9. Feb. 2026'],
])('what was written %s was written %s', (date, text) => {
  expect(formatForumRelativeTime(new Date(date), new Date('2026-03-10T10:00:00'))).toBe(text);
});
