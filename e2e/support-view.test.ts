import type { BrowserContext, Page } from 'playwright-core';
import { afterAll, afterEach, beforeAll, expect, test } from 'vitest';

import { JONAS, LENA } from '../backend/story';
import { signIn } from '../backend/testing';
import { signOut, startWebApp, type WebApp } from './support/webApp';

/** Staff look at a customer's account in a tab of their own, and change nothing there. */
let app: WebApp;
let browser: BrowserContext | undefined;

beforeAll(async () => {
  app = await startWebApp();
  // Or the tour of the program would begin in the tab of the staff.
  await (await signIn(app.backend, JONAS)).api.users.markAppTourAsSeen.mutate();
});

afterEach(() => browser?.close());
afterAll(() => app?.stop());

/** As staff do it: from their own tool, in a browser where they are signed in to an account of their own. */
async function openSupportView() {
  const own = await app.openAs(JONAS);
  browser = own.context();
  const cookies = await readCookies(browser);
  const tool = await browser.newPage();
  await tool.goto(`${app.backend.addresses.backendUrl}/support`);
  const [view] = await Promise.all([
    tool.waitForEvent('popup'),
    tool.getByRole('button', { name: 'Open' }).click(),
  ]);
  await view.waitForURL('**/dashboard');
  await view.getByText('Supportansicht: Lena Hoffmann').waitFor();
  return { own, view, cookies };
}

/** What the browser keeps for everybody's tabs, apart from the leave for the support view. */
async function readCookies(context: BrowserContext) {
  const cookies = await context.cookies();
  const kept = cookies.filter(({ name }) => !name.startsWith('veltrana-support-'));
  return Object.fromEntries(kept.map(({ name, value }) => [name, value]));
}

const readUser = (page: Page) =>
  page.evaluate(async (url) => {
    const id = JSON.parse(sessionStorage.getItem('veltrana:support-view') ?? '{}').state?.grantId;
    const headers: HeadersInit = id ? { 'x-veltrana-support-view': id } : {};
    const answer = await fetch(`${url}/api/auth/get-session`, { credentials: 'include', headers });
    return (await answer.json())?.user.email as string | undefined;
  }, app.backend.addresses.backendUrl);

test('a support view shows the customer until staff leave it, and their own tabs stay their own', async () => {
  const { own, view } = await openSupportView();
  await view.reload();
  await view.getByText('Nur lesen').waitFor();
  expect([await readUser(view), await readUser(own)]).toEqual([LENA, JONAS]);
  await own.reload();
  await own.waitForURL('**/dashboard');

  await view.getByRole('button', { name: 'Supportansicht beenden' }).click();
  await view.getByText('Die Supportansicht ist beendet. Du kannst dieses Fenster schließen.').waitFor();
  expect(await readUser(own)).toBe(JONAS);
});

test('looking around leaves no trace, neither with the customer nor in the browser of the staff', async () => {
  const { own, view, cookies } = await openSupportView();
  await own.waitForLoadState('networkidle'); // what it writes as it starts is its own user's
  const keptBefore = await own.evaluate(() => Object.keys(localStorage));
  await own.close(); // as it would count that one's time
  const before = readDatabase();
  const paths = await view
    .locator('#app-rail a')
    .evaluateAll((links) => links.map((link) => link.getAttribute('href')!));
  expect(paths.length).toBeGreaterThan(5);
  for (const path of [...paths, '/profile?utm_source=newsletter&at=token']) {
    await view.goto(path);
    await view.getByText('Supportansicht: Lena Hoffmann').waitFor();
    await view.waitForLoadState('networkidle');
  }
  await view.evaluate(() => localStorage.setItem('useSearchPageStore', 'Anfechtung'));
  expect(readDatabase()).toEqual(before);

  const next = await view.context().newPage();
  await next.goto('/version.json');
  expect(await readCookies(next.context())).toEqual(cookies);
  expect(await next.evaluate(() => Object.keys(localStorage))).toEqual(keptBefore);
});

/** All tables but those about the support view itself, and about what pages report and were answered. */
function readDatabase() {
  const { db } = app.backend;
  const names = db.prepare<[], string>("select name from sqlite_master where type = 'table'").pluck().all();
  const kept = names.filter((name) => !['report', 'supportGrant', 'writeAnswer'].includes(name));
  return Object.fromEntries(kept.map((name) => [name, db.prepare(`select * from "${name}"`).all()]));
}

test('signing out ends what the tab shows, and nothing else', async () => {
  const { own, view } = await openSupportView();
  await signOut(view);
  await view.getByText('Die Supportansicht ist beendet.').waitFor();
  expect(await readUser(own)).toBe(JONAS);
});

test('a support view outlives the staff’s own session', async () => {
  const { own, view } = await openSupportView();
  await signOut(own);
  await own.waitForURL('**/login**');
  await view.reload();
  await view.getByText('Supportansicht: Lena Hoffmann').waitFor();
});

test.each([
  [
    'come back to it',
    (view: Page) => view.evaluate(() => window.dispatchEvent(new Event('visibilitychange'))),
  ],
  ['reload it', (view: Page) => view.reload()],
  ['go on to another page', (view: Page) => view.goto('/')],
])('a support view whose hour is over says so when staff %s', async (_case, act) => {
  const { view } = await openSupportView();
  app.backend.db.prepare('update supportGrant set expiresAt = 0').run();
  await act(view);
  await view.getByText('Die 60 Minuten der Supportansicht sind abgelaufen.').waitFor();

  await view.goto('/support-view'); // by hand
  await view.getByText('Der Link zur Supportansicht ist ungültig oder abgelaufen.').waitFor();
});
