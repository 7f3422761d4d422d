/*
 * Checks from which moment a post counts as new, and how posts are sorted and counted.
 */
import { expect, test } from 'vitest';

import { arrangeChangelog, isChangelogPostNew } from './useChangelogPosts';

const noon = new Date('2026-10-05T12:00:00Z');
/**
 * One millisecond is the smallest step of a Date, so this tests the strict comparison right at its
 * edge.
 */
const afterNoon = new Date(noon.getTime() + 1);

test.each([
  ['published after the last visit', afterNoon, noon, true],
  ['published at that very moment', noon, noon, false],
  ['seen by nobody yet', noon, null, false],
  ['without a date', null, noon, false],
])('a post %s', (_case, date, lastSeenAt, expected) => {
  expect(isChangelogPostNew(date, lastSeenAt)).toBe(expected);
});

test('the newest post comes first, however the CMS writes its date, and one without a date last', () => {
  const post = (id: string, date?: Date | string) => ({
    id,
    date,
    title: id,
    content: { json: { type: 'doc' }, connections: [] },
    ctaButton: null,
  });
  // The newest date is a string, the older one a Date: comparing them unconverted would not order
  // them by time.
  const posts = [post('undated'), post('old', noon), post('new', afterNoon.toISOString())];
  const arranged = arrangeChangelog(posts, noon);
  expect(arranged.posts.map(({ id, isNew }) => [id, isNew])).toEqual([
    ['new', true],
    ['old', false],
    ['undated', false],
  ]);
  expect(arranged.newPostsCount).toBe(1);
});
