import { afterAll, beforeAll, expect, test } from 'vitest';

import { sampleUserId } from '../authentication/sample';
import { LENA, PEOPLE } from '../story';
import { type Browser, signIn, startTestBackend, type TestBackend } from '../testing';
import { renewStudent } from './renewStudent';

let backend: TestBackend;
let lena: Browser;
beforeAll(async () => {
  backend = await startTestBackend({ withSamples: true });
  lena = await signIn(backend, LENA);
});
afterAll(() => backend.stop());

test('a run fills the account anew instead of adding to it', async () => {
  const { totalCards } = await lena.api.flashcards.getStatistics.query();
  const person = await lena.api.users.getUserDetails.query();
  for (let run = 0; run < 2; run++) {
    const { lastRun } = await lena.api.demoSeed.run.mutate();
    expect(lastRun).toMatchObject({
      status: 'completed',
      result: { areas: { flashcards: { count: totalCards } } },
    });
  }
  expect(await lena.api.flashcards.getStatistics.query()).toMatchObject({ totalCards });
  expect(await lena.api.users.getUserDetails.query()).toEqual(person);
});

test('whoever is in the story can show the program, also after those whom it answers', () => {
  const leadNowhere = backend.db
    .prepare(
      'select count(*) from notification where userId = ? and forumAnswerId not in (select id from forumAnswer)',
    )
    .pluck();
  for (const { email } of PEOPLE) {
    const userId = sampleUserId(backend, email);
    renewStudent(backend, userId);
    expect(leadNowhere.get(userId), email).toBe(0);
  }
});

test('a failed run leaves everything as it was, and says so', async () => {
  const before = await lena.api.flashcards.getStatistics.query();
  backend.switches.demoSeedError = 'No space left';
  await expect(lena.api.demoSeed.run.mutate()).rejects.toThrow();
  backend.switches.demoSeedError = null;
  expect(await lena.api.flashcards.getStatistics.query()).toEqual(before);
  expect(await lena.api.demoSeed.status.query()).toMatchObject({
    lastRun: { status: 'failed', result: { message: expect.stringContaining('noch da') } },
  });
});

test('a second window has to wait for the run of the first', async () => {
  backend.switches.delayMs = 200;
  const runs = await Promise.allSettled([lena.api.demoSeed.run.mutate(), lena.api.demoSeed.run.mutate()]);
  backend.switches.delayMs = 0;
  expect(runs.map(({ status }) => status).toSorted()).toEqual(['fulfilled', 'rejected']);
});
