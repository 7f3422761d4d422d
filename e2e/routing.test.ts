import { afterAll, beforeAll, describe, expect, test } from 'vitest';

import { LENA, NEWCOMER } from '../backend/authentication/samplePeople';
import type { RouterContext } from '../src/app/routerContext';
import { signIn, startWebApp, type WebApp } from './support/webApp';

declare const window: { __TSR_ROUTER__: { options: { context: RouterContext } } };

let app: WebApp;
beforeAll(async () => {
  app = await startWebApp();
});
afterAll(() => app?.stop());

describe('signing in leads back to where one was going', () => {
  test.each([
    ['/library/cases/7?lernplan=a#loesung', LENA, '/library/cases/7?lernplan=a#loesung'],
    ['/', LENA, '/dashboard'],
    ['/', NEWCOMER, '/onboarding'],
    ['/nirgends/hier', null, '/nirgends/hier'],
  ])('%s, %s: %s', async (address, email, expected) => {
    const page = await app.visit(address);
    if (email) await signIn(page, email);
    await page.waitForURL((url) => url.pathname + url.search + url.hash === expected);
    await page.getByText(email ? 'Dieser Bereich ist noch im Aufbau.' : 'Seite nicht gefunden').waitFor();
  });
});

test('calls that are refused for a lost session sign out once', async () => {
  const page = await openDashboard();
  let signOuts = 0;
  page.on('request', (request) => {
    if (request.url().endsWith('/sign-out')) signOuts++;
  });

  app.backend.db.prepare('delete from session').run();
  await page.evaluate(() => {
    const { api, queryClient } = window.__TSR_ROUTER__.options.context;
    void queryClient.fetchQuery(api.users.getUserDetails.queryOptions()).catch(() => {});
    void queryClient.fetchQuery(api.lernplaner.getAll.queryOptions()).catch(() => {});
    void queryClient.fetchQuery(api.flashcards.getStatistics.queryOptions()).catch(() => {});
  });
  await page.getByText('Abgemeldet').waitFor();
  expect(new URL(page.url()).searchParams.get('redirected-from')).toBe('/dashboard');
  expect(signOuts).toBe(1);
});

test('a session that cannot be read for a moment takes nothing from the page', async () => {
  const page = await openDashboard();
  // Any field stands for what a person is typing.
  await page.locator('main').evaluate((main) => main.append(document.createElement('textarea')));
  await page.locator('textarea').fill('Der Anspruch könnte');

  await page.route('**/get-session', (route) =>
    route.fulfill({ status: 503, json: { message: 'Service Unavailable' } }),
  );
  const answer = page.waitForResponse('**/get-session');
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
  await (await answer).finished();
  await page.evaluate(
    () => new Promise((painted) => requestAnimationFrame(() => requestAnimationFrame(painted))),
  );

  expect(await page.locator('textarea').inputValue()).toBe('Der Anspruch könnte');
  expect(page.url()).toMatch(/\/dashboard$/);
});

async function openDashboard() {
  const page = await app.visit('/');
  await signIn(page, LENA);
  await page.getByRole('navigation', { name: 'Hauptnavigation' }).waitFor();
  return page;
}
