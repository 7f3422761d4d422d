import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';

import { LENA, NEWCOMER } from '../backend/authentication/samplePeople';
import { signIn, startWebApp, type WebApp } from './support/webApp';

/** Staff look at a customer's account in a tab of their own, and change nothing there. */
let app: WebApp;

beforeAll(async () => {
  app = await startWebApp();
});

afterAll(() => app?.stop());

/** As staff do it: from their own tool, in a browser where they are signed in to an account of their own. */
async function openSupportView() {
  const own = await app.visit('/login');
  await signIn(own, NEWCOMER);
  await own.waitForURL('**/onboarding');
  const tool = await own.context().newPage();
  await tool.goto(`${backendUrl()}/support`);
  const [view] = await Promise.all([
    tool.waitForEvent('popup'),
    tool.getByRole('button', { name: 'Open' }).click(),
  ]);
  await view.waitForURL('**/dashboard');
  await view.getByText('Supportansicht: Lena Hoffmann').waitFor();
  return { own, view };
}

const backendUrl = () => app.backend.addresses.backendUrl;

const readUser = (page: Page) =>
  page.evaluate(async (url) => {
    const id = JSON.parse(sessionStorage.getItem('veltrana:support-view') ?? '{}').state?.grantId;
    const headers: HeadersInit = id ? { 'x-veltrana-support-view': id } : {};
    const answer = await fetch(`${url}/api/auth/get-session`, { credentials: 'include', headers });
    return (await answer.json()).user.email as string;
  }, app.backend.addresses.backendUrl);

test('a support view shows the customer until staff leave it, and their own tabs stay their own', async () => {
  const { own, view } = await openSupportView();
  await view.reload();
  await view.getByText('Nur lesen').waitFor();
  expect([await readUser(view), await readUser(own)]).toEqual([LENA, NEWCOMER]);
  await own.reload();
  await own.waitForURL('**/onboarding');

  await view.getByRole('button', { name: 'Supportansicht beenden' }).click();
  await view.getByText('Die Supportansicht ist beendet. Du kannst dieses Fenster schließen.').waitFor();
  expect(await readUser(own)).toBe(NEWCOMER);
});

test('a support view whose hour is over says so when staff come back to it', async () => {
  const { view } = await openSupportView();
  app.backend.db.prepare('update supportGrant set expiresAt = 0').run();
  await view.evaluate(() => window.dispatchEvent(new Event('visibilitychange')));
  await view.getByText('Die 60 Minuten der Supportansicht sind abgelaufen.').waitFor();

  await view.goto('/support-view'); // by hand
  await view.getByText('Der Link zur Supportansicht ist ungültig oder abgelaufen.').waitFor();
});
