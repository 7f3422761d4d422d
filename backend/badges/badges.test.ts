/*
 * Checks badges from two sides. The first two tests read the source tree and compare it with the
 * lists in the code; the other two start a backend with sample data and earn badges through the
 * API as a signed-in person. Each of those stops its backend at the end.
 */
import { readdirSync, readFileSync } from 'node:fs';

import { expect, test } from 'vitest';

import { contentId } from '../caisy/contentId';
import { JONAS, LENA, NEWCOMER } from '../story';
import { signIn, startTestBackend } from '../testing';
import { BADGES, earnBadge } from './badges';
import { COUNTS } from './earning';

test('every badge has its picture in the page', () => {
  // The path is relative to the working directory. Equality works both ways: a badge without a
  // picture fails, and so does a picture without a badge.
  const folder = 'src/components/content/badges';
  expect(readdirSync(folder).map((name) => `${folder}/${name}`)).toEqual(
    BADGES.map(({ imageFilename }) => `${folder}/${imageFilename}`).toSorted(),
  );
});

test('whatever earns a badge is counted by the procedure that does it', () => {
  const files = readdirSync('backend', { recursive: true, encoding: 'utf8' });
  const backend = files
    .filter((file) => file.endsWith('.ts'))
    .map((file) => readFileSync(`backend/${file}`, 'utf8'))
    .join();
  // The search is for literal text, so a call counts only if it names the thing in single quotes
  // followed by a comma. The loop in the sample data, which passes a variable, does not satisfy
  // it.
  const calls = Object.keys(COUNTS).map((thing) => `countForBadge('${thing}', `);
  expect(calls.filter((call) => !backend.includes(call))).toEqual([]);
});

test('a new badge is news until its owner has seen it', async () => {
  const backend = await startTestBackend({ withSamples: true });
  const lena = await signIn(backend, LENA);
  const jonas = await signIn(backend, JONAS);
  const { id } = await lena.api.users.getUserDetails.query();
  const badgeId = 'general-dedication';
  const unseen = async () =>
    (await lena.api.badges.getBadges.query()).badges.filter(
      ({ isCompleted, wasSeen }) => isCompleted && !wasSeen,
    );

  // Awarded directly, as the regular way would take 100 hours of usage.
  earnBadge(backend, id, badgeId);
  expect(await unseen()).toMatchObject([{ id: badgeId }]);
  await expect(jonas.api.badges.markBadgeAsSeen.mutate({ badgeId })).rejects.toMatchObject({
    data: { code: 'NOT_FOUND' },
  });
  // Marking twice must succeed: SQLite counts a matched row as changed even if wasSeen was 1
  // before. Jonas is refused above because he has no such row.
  for (let time = 0; time < 2; time++) await lena.api.badges.markBadgeAsSeen.mutate({ badgeId });
  expect(await unseen()).toEqual([]);
  await backend.stop();
});

test('what somebody does for the first time earns a badge, once', async () => {
  const backend = await startTestBackend({ withSamples: true });
  const { api } = await signIn(backend, NEWCOMER);
  const earned = async () =>
    (await api.badges.getBadges.query()).badges.filter(({ isCompleted }) => isCompleted).map(({ id }) => id);
  const caseId = contentId('case', 'rennrad');

  await api.bookmarks.addBookmark.mutate({ resourceId: 'frage', resourceType: 'forumQuestion' });
  expect(await earned()).toEqual([]); // questions are no contents
  await api.bookmarks.addBookmark.mutate({ resourceId: caseId, resourceType: 'case' });
  expect(await earned()).toEqual(['general-favourites-1']);
  await api.casesProgress.setProgressState.mutate({ caseId, progressState: 'solving-case' });
  expect(await earned()).not.toContain('cases-great-job-1');
  // Completing the same case again must neither fail nor add a badge.
  for (let time = 0; time < 2; time++) {
    await api.casesProgress.setProgressState.mutate({ caseId, progressState: 'completed' });
  }
  // The order is that of BADGES, not the order of earning: the bookmark came first but is listed
  // second.
  expect(await earned()).toEqual(['cases-great-job-1', 'general-favourites-1']);

  // The check runs before each article is read, so it also proves that one of the two is not
  // enough.
  for (const article of ['notwehr', 'raub']) {
    expect(await earned()).not.toContain('dictionary-master-of');
    await api.views.setArticleHasRead.mutate({ articleId: contentId('article', article), hasRead: true });
  }
  expect(await earned()).toContain('dictionary-master-of'); // all there is on criminal law

  // The bookmark that follows is the second content kept, yet the badge for the first one comes
  // back, as a count above the threshold is enough. The badges for cases and articles stay away,
  // since adding a bookmark counts only bookmarks.
  backend.db.exec('delete from earnedBadge'); // as if there had been no badges for it until now
  await api.bookmarks.addBookmark.mutate({
    resourceId: contentId('case', 'wintergarten'),
    resourceType: 'case',
  });
  expect(await earned()).toEqual(['general-favourites-1']);
  await backend.stop();
});
