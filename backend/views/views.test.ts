/*
 * Checks views and read marks through the API, each test on its own backend with a newcomer's
 * account. Older views are written straight to the database, because the procedure stamps each
 * view with the present moment.
 */
import { expect, test } from 'vitest';

import { daysAgo } from '../ago';
import { sampleUserId } from '../authentication/sample';
import { NEWCOMER } from '../story';
import { signIn, startTestBackend } from '../testing';
import { addView } from './views';

test('an article stays seen after it left the history, and the latest look at each content counts', async () => {
  const backend = await startTestBackend({ withSamples: true });
  const { views } = (await signIn(backend, NEWCOMER)).api;
  const userId = sampleUserId(backend, NEWCOMER);
  const look = (itemId: string, days: number) =>
    addView(backend.db, userId, { itemId, itemType: 'article' }, daysAgo(days));

  // Far beyond the 14 days of the history, yet still expected among the seen articles.
  look('old', 60);
  look('twice', 3);
  look('twice', 1);
  await views.addContentItemView.mutate({ itemId: 'now', itemType: 'article' });
  await views.addContentItemView.mutate({ itemId: 'case', itemType: 'case' });

  // The article viewed twice appears once, and the case is missing because of its type.
  expect(await views.getSeenArticles.query()).toEqual(['now', 'twice', 'old']);
  const latest = await views.getLastViewedContentItems.query({ itemType: 'article' });
  expect(latest.map(({ itemId }) => itemId)).toEqual(['now', 'twice', 'old']);
  // Position 1 is the article seen three days and one day ago; only the later look is newer than
  // two days.
  expect(latest[1]!.viewedDate.getTime()).toBeGreaterThan(daysAgo(2).getTime());
  // Every look counts here, repeated ones and the case included: 1 + 2 + 1 + 1.
  expect(await views.getContentItemViewsCount.query()).toBe(5);
  await backend.stop();
});

test('read marks are set and taken back', async () => {
  const backend = await startTestBackend({ withSamples: true });
  const { views } = (await signIn(backend, NEWCOMER)).api;

  expect(await views.toggleArticleHasRead.mutate('ruecktritt')).toBe(true);
  // Setting is not toggling: the second call must leave the article read and listed once.
  for (let time = 0; time < 2; time++)
    await views.setArticleHasRead.mutate({ articleId: 'raub', hasRead: true });
  expect(await views.getReadArticles.query()).toEqual(['ruecktritt', 'raub']);

  expect(await views.toggleArticleHasRead.mutate('ruecktritt')).toBe(false);
  expect(await views.getArticleHasRead.query('ruecktritt')).toBe(false);
  expect(await views.getArticleHasRead.query('raub')).toBe(true);
  await backend.stop();
});
