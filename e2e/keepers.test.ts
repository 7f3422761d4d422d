import { afterAll, beforeAll, expect, test } from 'vitest';

import { NEWCOMER, sampleUserId } from '../backend/authentication/samplePeople';
import { addUsage } from '../backend/user-activity/usage';
import { findProfile } from '../backend/users/profile';
import { signInElsewhere, startWebApp, type WebApp } from './support/webApp';

/** What runs beside every page of a signed-in user, without a screen of its own. */
let app: WebApp;

beforeAll(async () => {
  app = await startWebApp();
});
afterAll(() => app?.stop());

/** A page that follows the live events, with a clock that a test can put forward. */
async function open(email: string) {
  const page = await app.visit('/login');
  await signInElsewhere(page, app.backend, email);
  await page.clock.install();
  const stream = page.waitForResponse('**/sse.onEvent*');
  await page.goto('/dashboard');
  await stream;
  return page;
}

const eventually = <Value>(read: () => Promise<Value> | Value) => expect.poll(read, { timeout: 20_000 });

test('who has learned for a quarter of an hour becomes an active user, at the second attempt if need be', async () => {
  const { db } = app.backend;
  const userId = sampleUserId(app.backend, NEWCOMER);
  const learn = (seconds: number) => addUsage(db, userId, { at: new Date(), seconds, timeZoneOffset: 0 });
  const page = await open(NEWCOMER);
  let attempts = 0;
  await page.route('**/users.markUserAsActive*', (route) =>
    (attempts += 1) === 1 ? route.abort() : route.continue(),
  );

  learn(600);
  for (let minute = 0; minute < 5; minute++) await page.clock.runFor(60_000);
  expect(attempts).toBe(0);

  learn(600);
  await eventually(async () => {
    await page.clock.runFor(60_000);
    return findProfile(db, userId).markedAsActiveAt;
  }).not.toBeNull();
  expect(attempts).toBe(2);
});
