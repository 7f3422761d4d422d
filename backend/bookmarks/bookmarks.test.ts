/*
 * Runs the bookmark procedures against a backend with sample data, covering order, filter,
 * repetition and the separation of users.
 */
import { expect, test } from 'vitest';

import { LENA, NEWCOMER } from '../story';
import { signIn, startTestBackend } from '../testing';

test('what is kept twice is kept once, and each sees only their own', async () => {
  const backend = await startTestBackend({ withSamples: true });
  const { bookmarks } = (await signIn(backend, NEWCOMER)).api;
  const article = { resourceId: 'ruecktritt', resourceType: 'article' } as const;
  const question = { resourceId: 'frage', resourceType: 'forumQuestion' } as const;

  // The article is added again last but must not move to the front: the question, added after it
  // the first time, stays ahead.
  for (const bookmark of [article, question, article]) await bookmarks.addBookmark.mutate(bookmark);
  expect(await bookmarks.getAllBookmarks.query()).toEqual([question, article]);
  expect(await bookmarks.getAllBookmarks.query({ resourceType: 'article' })).toEqual([article]);

  // Removing what is already gone is no error.
  for (let time = 0; time < 2; time++) await bookmarks.removeBookmark.mutate(article);
  expect(await bookmarks.getAllBookmarks.query({})).toEqual([question]);

  const lenas = await (await signIn(backend, LENA)).api.bookmarks.getAllBookmarks.query();
  expect(lenas).not.toContainEqual(question);
  await backend.stop();
});
