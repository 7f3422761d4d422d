/*
 * Follows people through the running app as they sign in, reload, lose their session or change
 * places with somebody else. The tests share one app and its database and sign in for themselves,
 * since some of them delete every session. They act on the page, through the router it exposes, or
 * directly on the database. A dispatched visibilitychange stands for coming back to the tab, upon
 * which the page looks at its session again.
 */
import type { Route } from 'playwright-core';
import { afterAll, beforeAll, describe, expect, test } from 'vitest';

import { JONAS, LENA, NEWCOMER } from '../backend/story';
import type { RouterContext } from '../src/app/routerContext';
import { signInOnPage, signInElsewhere, startWebApp, type WebApp } from './support/webApp';

type Link = { to: string; search: object };
/**
 * Describes the router that the page keeps on its window, as far as the tests use it. This serves
 * the functions handed to evaluate, which run in the browser; the declaration itself creates
 * nothing.
 */
declare const window: {
  __TSR_ROUTER__: {
    options: { context: RouterContext };
    navigate: (link: Link) => Promise<void>;
    preloadRoute: (link: Link) => Promise<unknown>;
  };
};

let app: WebApp;
beforeAll(async () => {
  app = await startWebApp();
});
afterAll(() => app?.stop());

describe('signing in leads back to where one was going', () => {
  // A row without a third entry expects the address that was asked for. Without a person nobody
  // signs in, and the unknown address must show its own heading.
  test.each([
    ['/library/öffentliches-recht?wort=Bürge+%26+Co#lösung', LENA],
    ['/', LENA, '/dashboard'],
    ['/', NEWCOMER, '/onboarding'],
    ['/nirgends/hier', null],
  ])('%s, for %s', async (address, email, expected = address) => {
    const page = await app.visit(address);
    if (email) await signInOnPage(page, email);
    // Passing the expected address through URL encodes it as the browser does. The "ö" in the path
    // becomes %C3%B6 on both sides, and the comparison holds.
    await page.waitForURL((url) => url.href === new URL(expected, url).href);
    await page.getByRole('heading', { level: 1, name: email ? /./ : 'Seite nicht gefunden' }).waitFor();
  });
});

test('what the document asks before its scripts have come, the page does not ask again', async () => {
  const page = await openDashboard();
  const addresses: URL[] = [];
  page.on('request', (request) => {
    if (request.method() === 'GET') addresses.push(new URL(request.url()));
  });
  // Emptied when the new document takes over, so the list then starts with what this one asks for.
  // The array is cleared in place because the listener above keeps adding to the same one.
  page.on('framenavigated', () => void (addresses.length = 0)); // what the last document has still asked
  await page.reload({ waitUntil: 'networkidle' });

  const isStream = ({ pathname }: URL) => pathname.endsWith('/sse.onEvent');
  const calls = addresses
    .slice(0, addresses.findIndex(isStream)) // after a slow start, it catches up from there on
    .filter(({ pathname }) => pathname.startsWith('/api/trpc/'));
  // One call can carry several procedures, their names joined by commas: "/api/trpc/a,b" counts as
  // a and b.
  const procedures = calls.flatMap(({ pathname }) => pathname.slice('/api/trpc/'.length).split(','));
  const ahead = calls.filter(({ search }) => search === ''); // the page's own calls carry an input
  // Without this, the loop below would pass even if the document had asked for nothing ahead.
  expect(ahead.length).toBeGreaterThan(0);
  for (const { pathname } of ahead) {
    // The early call is in the list itself, so one match means that nobody asked again; a repeat
    // would make two.
    expect(procedures.filter((name) => pathname.endsWith(`/${name}`))).toHaveLength(1);
  }
});

test('a reloaded page is read on where one was, though what makes it long comes late', async () => {
  const page = await openDashboard();
  const place = () => page.evaluate(() => scrollY);
  for (const path of ['/dashboard', '/forum', '/flashcards/my-cards']) {
    await page.goto(path);
    // Scrolls again on each try, because a page that is still short stops before 300.
    await expect.poll(() => page.evaluate(() => scrollTo(0, 300)).then(place), { message: path }).toBe(300);
    await page.reload();
    // From here on the position is only read. The page has to find its way back by itself.
    await expect.poll(place, { message: path }).toBe(300);
  }
});

test('calls that are refused for a lost session sign out once', async () => {
  const page = await openDashboard();
  let signOuts = 0;
  page.on('request', (request) => {
    if (request.url().endsWith('/sign-out')) signOuts++;
  });

  // Ends the sessions of everybody, not just of this page, which goes on believing that it is
  // signed in.
  app.backend.db.prepare('delete from session').run();
  await page.evaluate(() => {
    const { api, queryClient } = window.__TSR_ROUTER__.options.context;
    // None of the three is waited for, so they are under way together and all get refused. The
    // empty catch keeps the expected refusals from surfacing as unhandled errors.
    void queryClient.fetchQuery(api.users.getUserDetails.queryOptions()).catch(() => {});
    void queryClient.fetchQuery(api.lernplaner.getAll.queryOptions()).catch(() => {});
    void queryClient.fetchQuery(api.flashcards.getStatistics.queryOptions()).catch(() => {});
  });
  await page.getByText('Deine Anmeldung ist abgelaufen').waitFor();
  expect(new URL(page.url()).searchParams.get('redirected-from')).toBe('/dashboard');
  expect(signOuts).toBe(1);
});

test.each([
  [
    'the backend is busy',
    (route: Route) => route.fulfill({ status: 503, json: { message: 'Service Unavailable' } }),
  ],
  ['the network is not back yet', (route: Route) => route.abort('internetdisconnected')],
])('a session that cannot be read takes nothing from the page: %s', async (_reason, answer) => {
  const page = await openDashboard();
  // Any field stands for what a person is typing.
  await page.locator('main').evaluate((main) => main.append(document.createElement('textarea')));
  // The field was put into the page by hand, so it would be gone with its text if the content of
  // main were replaced.
  await page.locator('textarea').fill('Der Anspruch könnte');

  await page.route('**/get-session', answer);
  // Listens before the event is sent, or the request could slip by.
  const asked = page.waitForRequest('**/get-session');
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
  // Resolves to null when the request fails, so it serves the 503 and the broken connection alike.
  await (await asked).response();
  // Two frames give the page time to act on the answer and paint. Checked at once, the field could
  // still be there only because nothing had happened yet.
  await page.evaluate(
    () => new Promise((painted) => requestAnimationFrame(() => requestAnimationFrame(painted))),
  );

  expect(await page.locator('textarea').inputValue()).toBe('Der Anspruch könnte');
  expect(page.url()).toMatch(/\/dashboard$/);
});

test('whoever signed in on another tab meets nothing of the last user', async () => {
  const page = await openDashboard();
  // The open page is not used for this and still shows Lena's dashboard, until the event makes it
  // look.
  await signInElsewhere(page, app.backend, NEWCOMER);
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
  await page.waitForURL('**/onboarding'); // which Lena has behind her
});

test('unsaved text waits for its writer when the session ends, and goes when somebody else signs in', async () => {
  const ids = app.backend.db.prepare("select id from collectionItem where itemType = 'document'");
  const page = await app.openAs(LENA, { path: `/docs/${ids.pluck().get() as string}` });
  const text = page.getByRole('textbox', { name: 'Dokumentinhalt' });
  const written = text.getByText('Der Anspruch könnte');
  const lookAgain = () => page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
  await text.press('Control+End');
  await page.keyboard.type('Der Anspruch könnte');

  app.backend.db.prepare('delete from session').run();
  // The page notices the lost session and asks for a new sign-in. As the same person returns, the
  // unsaved words have to be there again, and saving them has to work.
  await lookAgain();
  await signInOnPage(page, LENA);
  await written.waitFor();
  await page.getByRole('button', { name: 'Speichern' }).click();
  await page.getByText('Zuletzt gespeichert').waitFor();

  await text.press('Control+End');
  await page.keyboard.type('gegeben sein');
  await signInElsewhere(page, app.backend, JONAS);
  // The session is not asked for twice within some seconds.
  const lookForText = () => lookAgain().then(() => written.count());
  // Each try sends the event anew, since a single one may fall into the seconds in which no
  // request is made. Even the words that Lena has already saved must disappear for Jonas.
  await expect.poll(lookForText, { interval: 1000, timeout: 20_000 }).toBe(0);
});

test('a review that a resting pointer had loaded is one session, which ends with its page', async () => {
  const findSessions = () => app.backend.db.prepare('select endedAt from reviewSession').all();
  const page = await openDashboard();
  await page.evaluate(async () => {
    const review = { to: '/flashcards/review/spaced-repetition', search: { type: 'all' } };
    // Loading ahead and going there follow directly upon each other, so the visit should take over
    // what is loaded. Two sessions here would mean that the review was begun twice.
    await window.__TSR_ROUTER__.preloadRoute(review);
    await window.__TSR_ROUTER__.navigate(review);
  });
  // Compares the whole table, so no earlier test in this run of the app may have begun a review.
  expect(findSessions()).toEqual([{ endedAt: null }]);
  await page.getByRole('link', { name: 'Home' }).click();
  // Polled, as the end is recorded only some time after the page has been left.
  await expect.poll(findSessions).toEqual([{ endedAt: expect.any(String) }]);
});

/**
 * Comes in through the start page and signs in as Lena, which leads to her dashboard. The
 * navigation can be there before the content, so the heading within main is awaited too; tests
 * that count requests or append to main begin after that.
 */
async function openDashboard() {
  const page = await app.visit('/');
  await signInOnPage(page, LENA);
  await page.getByRole('navigation', { name: 'Hauptnavigation' }).waitFor();
  await page.getByRole('main').getByRole('heading', { level: 1 }).waitFor(); // no skeleton any more
  return page;
}
