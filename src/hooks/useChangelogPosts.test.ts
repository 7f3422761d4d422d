import { expect, test } from 'vitest';

import { isChangelogPostNew } from './useChangelogPosts';

const noon = new Date('2026-10-05T12:00:00Z');
const afterNoon = new Date(noon.getTime() + 1);

test.each([
  ['published after the last visit', afterNoon, noon, true],
  ['published at that very moment', noon, noon, false],
  ['seen by nobody yet', noon, null, false],
  ['without a date', null, noon, false],
])('a post %s', (_case, date, lastSeenAt, expected) => {
  expect(isChangelogPostNew(date, lastSeenAt)).toBe(expected);
});
