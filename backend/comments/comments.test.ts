/*
 * Runs the comment procedures against a real test backend with sample data, as three signed-in
 * people. Covered are paging, replies with their notifications, both kinds of deletion,
 * permissions and texts that are refused. All tests share one backend, so what one writes stays
 * for the next; each therefore works below an article of its own.
 */
import type { CommentsCursor, CommentSortOrder } from '@veltrana/shared/comments/inputs';
import { afterAll, beforeAll, expect, test } from 'vitest';

import { contentId } from '../caisy/contentId';
import { AYLIN, DISCUSSED_ARTICLE, JONAS, LENA } from '../story';
import { type Browser, signIn, startTestBackend, type TestBackend } from '../testing';

let backend: TestBackend;
const people: Record<string, Browser['api']> = {};
/**
 * Works only once beforeAll has signed the people in.
 */
const as = (email: string) => people[email]!.comments;

beforeAll(async () => {
  backend = await startTestBackend({ withSamples: true });
  // Signs in one after the other, each with a separate api, so that calls carry the right user.
  for (const email of [LENA, AYLIN, JONAS]) people[email] = (await signIn(backend, email)).api;
});
afterAll(() => backend.stop());

const article = (key: string) =>
  ({ contentPieceId: contentId('article', key), contentPieceType: 'article' }) as const;
const html = (text: string) => `<p>${text}</p>`;

/**
 * A page holds 5 comments, few enough that the sample discussion needs several.
 */
function read(
  email: string,
  key: string,
  sortBy: CommentSortOrder = 'newest',
  cursor?: CommentsCursor | null,
) {
  return as(email).getComments.query({ ...article(key), cursor, limit: 5, sortBy, withReplies: true });
}

/** Lena's comment below an article of its own. */
async function comment(key: string, text = html('Gilt das auch im Mietrecht?')) {
  // Posting answers nothing, so the comment is read back. It is the first entry because the
  // default order is newest first.
  await as(LENA).postComment.mutate({ ...article(key), text });
  const { comments } = await read(LENA, key);
  return comments[0]!;
}

// Twelve comments in pages of 5 come as 5, 5 and 2, and the third page has no cursor, which ends
// the loop. The length shows that the number is right, the set that no comment came twice in place
// of another.
test.each(['newest', 'upvotes'] as const)('by "%s" the pages hold every comment once', async (sortBy) => {
  const ids: string[] = [];
  let cursor: CommentsCursor | null | undefined;
  do {
    const page = await read(LENA, DISCUSSED_ARTICLE.key, sortBy, cursor);
    ids.push(...page.comments.map(({ id }) => id));
    cursor = page.nextCursor;
  } while (cursor);
  expect(ids).toHaveLength(12);
  expect(new Set(ids).size).toBe(12);
});

test('whoever answers a reply stands below the comment, names them, and they hear of it while it stands', async () => {
  const { id } = await comment('besitz');
  await as(AYLIN).postReply.mutate({ parentCommentId: id, text: html('Ja.') });
  const [firstReply] = (await read(JONAS, 'besitz')).comments[0]!.replies!;
  const unread = () => people[AYLIN]!.notifications.getAmountOfUnreadNotifications.query();
  // Counted after Aylin's own reply and before Jonas answers her. The checks compare with this
  // number, since the samples may already have left her notifications.
  const before = await unread();
  await as(JONAS).postReply.mutate({ parentCommentId: firstReply!.id, text: html('Nicht immer.') });

  // Jonas answered a reply, yet his text stands beside it below Lena's comment. Only his names
  // somebody, as Aylin answered the comment itself.
  const [found] = (await read(LENA, 'besitz')).comments;
  expect(found!.replies).toMatchObject([
    { text: html('Ja.'), replyToUser: null },
    { text: html('Nicht immer.'), replyToUser: { username: 'Aylin Demir' } },
  ]);
  expect((await unread()).count).toBe(before.count + 1);

  // Deleting the reply takes back the notification about it.
  await as(JONAS).deleteComment.mutate({ commentId: found!.replies![1]!.id });
  expect(await unread()).toEqual(before);
  // Posted once more so that there is a notification to lose. This time the comment at the top is
  // removed, and what was said about its replies has to go too.
  await as(JONAS).postReply.mutate({ parentCommentId: firstReply!.id, text: html('Nicht immer.') });
  await as(JONAS).hardDeleteComment.mutate({ commentId: id });
  expect(await unread()).toEqual(before);
});

test('a deleted comment keeps its place and its replies, but none of its words', async () => {
  const { id } = await comment('notwehr');
  await as(AYLIN).postReply.mutate({ parentCommentId: id, text: html('Ja.') });
  await as(LENA).deleteComment.mutate({ commentId: id });

  // Read by Aylin, not by the author: the row is still listed, with empty text and no author.
  const [found] = (await read(AYLIN, 'notwehr')).comments;
  expect(found).toMatchObject({
    id,
    isDeleted: true,
    text: '',
    author: null,
    replies: [{ text: html('Ja.') }],
  });
  await expect(as(AYLIN).postReply.mutate({ parentCommentId: id, text: html('Noch da?') })).rejects.toThrow(
    'not-found',
  );
});

test('nobody changes what others wrote, votes for themselves or moderates without the role', async () => {
  const { id: commentId } = await comment('raub');
  const text = html('Anders');
  // allSettled waits for all five, so one rejection does not hide the rest. An attempt that went
  // through has no reason and fails the match below.
  const attempts = await Promise.allSettled([
    as(AYLIN).updateComment.mutate({ commentId, text }),
    as(AYLIN).deleteComment.mutate({ commentId }),
    as(AYLIN).hardDeleteComment.mutate({ commentId }),
    as(LENA).resolveComment.mutate({ commentId }),
    as(LENA).upvoteComment.mutate({ commentId }),
  ]);
  for (const attempt of attempts) {
    expect(attempt).toMatchObject({ reason: { message: 'forbidden' } });
  }
  // Votes twice on purpose: the count must still be 1.
  await as(AYLIN).upvoteComment.mutate({ commentId });
  await as(AYLIN).upvoteComment.mutate({ commentId });
  // Jonas has the moderator role from the samples. Lena was refused the same call above, though
  // the comment is hers.
  await as(JONAS).resolveComment.mutate({ commentId });
  expect((await read(LENA, 'raub')).comments[0]).toMatchObject({ isResolved: true, upvotesCount: 1 });

  // Unlike a deletion by the author, this leaves no placeholder behind.
  await as(JONAS).hardDeleteComment.mutate({ commentId });
  expect((await read(LENA, 'raub')).comments).toEqual([]);
});

test.each([
  ['a script', '<p>Hallo</p><script>alert(1)</script>'],
  ['a picture from outside', '<p><img src="https://example.org/spy.png"></p>'],
  ['an open element', '<ul><li>Hallo'],
  ['nothing', '<p> </p>'],
])('%s is no comment', async (_what, text) => {
  // Each of these texts is refused before anything is stored; the last one has an element but only
  // a space in it.
  await expect(as(LENA).postComment.mutate({ ...article('hypothek'), text })).rejects.toThrow('bad-request');
});
