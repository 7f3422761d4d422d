/*
 * Tests the HTML document on its own, served by a local page server to one Chromium that all tests
 * share. server.scripts decides how the server treats the app's scripts, and each test sets it
 * before visit() opens a page in a fresh context with a controllable clock. The tests then move
 * that clock by hand, and read what is on screen and which reports have reached the server.
 * Contexts and reports are cleared after each test, but the script mode is not, so no test may
 * rely on a default.
 */
import { type Browser, type BrowserContextOptions, chromium, type Page } from 'playwright-core';
import { afterAll, afterEach, beforeAll, describe, expect, test } from 'vitest';

import { localAddresses } from '../scripts/addresses';
import { ensureChromium } from '../scripts/chromium';
import { servePage } from './support/pageServer';

/** The document alone: what it shows and does before, or without, any script of the app. */
let server: Awaited<ReturnType<typeof servePage>>;
let browser: Browser;

beforeAll(async () => {
  // The server has to be up before the browser starts: its host goes into the resolver rule, which
  // sends whatever the page addresses to the backend's host to this server instead. That is how
  // reports end up in server.reports.
  server = await servePage();
  browser = await chromium.launch({
    executablePath: ensureChromium(),
    args: [
      '--no-sandbox',
      `--host-resolver-rules=MAP ${new URL(localAddresses().backendUrl).host} ${new URL(server.address).host}`,
    ],
  });
});

afterAll(async () => {
  // Either may be unset if beforeAll failed, and a second error from here would only add noise.
  await browser?.close();
  server?.close();
});

afterEach(async () => {
  // Pages go first, since one that is still open could send a report after the list was emptied,
  // and it would count in the next test.
  await Promise.all(browser.contexts().map((context) => context.close()));
  server.reports.length = 0;
});

/**
 * Everything but stored and isOffline goes straight to newContext and can override the viewport.
 * isOffline only makes navigator.onLine say false; the network still works, as the document itself
 * has to load.
 */
type Visit = BrowserContextOptions & { stored?: Record<string, string>; isOffline?: boolean };

async function visit(path: string, { stored = {}, isOffline = false, ...options }: Visit = {}) {
  const context = await browser.newContext({ viewport: { width: 1280, height: 800 }, ...options });
  const page = await context.newPage();
  // The clock and the init scripts must be in place before goto, because the document's own inline
  // scripts already set timers and read storage. Init scripts run again on every navigation, so a
  // reload finds the stored entries rewritten.
  await page.clock.install();
  await page.addInitScript((entries) => {
    for (const [key, value] of entries) localStorage.setItem(key, value);
  }, Object.entries(stored));
  if (isOffline) {
    await page.addInitScript(() => Object.defineProperty(navigator, 'onLine', { value: false }));
  }
  // With the scripts held back, the load event may never come, so this waits for the response
  // only, and then for #root to show that the body has been parsed that far.
  await page.goto(server.address + path, { waitUntil: 'commit' });
  await page.locator('#root').waitFor({ state: 'attached' });
  return page;
}

describe('before the app has arrived, the page shows', () => {
  // Expected is the list of visible shell kinds, then the sidebar with its measured width: a
  // stored width of 300 at /flashcards gives "app, sidebar 300", while without one it is 272. The
  // path /constructor is the name of a property that plain objects inherit, and must still match
  // no shell.
  test.each([
    ['/library/cases/7', {}, 'app, sidebar 272'],
    ['/flashcards', { 'app-sidebar-open-width': '300' }, 'app, sidebar 300'],
    ['/flashcards/sets', { 'app-sidebar-open': 'false' }, 'app'],
    ['/dashboard', { 'app-sidebar-open': 'true' }, 'app'],
    ['/login', {}, 'split'],
    ['/onboarding', {}, 'split-xl'],
    ['/confirm', {}, 'standalone'],
    ['/', {}, ''],
    ['/constructor', {}, ''],
  ])('at %s with %o: %s', async (path, stored, expected) => {
    server.scripts = 'held';
    const page = await visit(path, { stored });
    const sidebar = page.locator('[data-slot=app-shell-skeleton-sidebar]');

    const shown = await page
      .locator('[data-initial-shell-kind]:visible')
      .evaluateAll((blocks) => blocks.map((block) => (block as HTMLElement).dataset.initialShellKind));
    if (await sidebar.isVisible()) shown.push(`sidebar ${(await sidebar.boundingBox())?.width}`);

    expect(shown.join(', ')).toBe(expected);
  });

  test.each([
    ['dark', 'light', 'dark #1e1c1a'],
    ['system', 'dark', 'dark #1e1c1a'],
    ['system', 'light', 'light #ffffff'],
    ['blue', 'dark', 'light #ffffff'],
  ] as const)('the scheme "%s" on a %s system as %s', async (choice, colorScheme, expected) => {
    server.scripts = 'held';
    const page = await visit('/library', { colorScheme, stored: { 'veltrana-color-scheme': choice } });

    // Dark is read from the class, anything else from the inline color-scheme, so light has to be
    // set explicitly too. An unknown choice such as "blue" gives light even on a dark system.
    const scheme = await page.evaluate(() => {
      const { classList, style } = document.documentElement;
      const themeColor = document.querySelector<HTMLMetaElement>('meta[name=theme-color]')?.content;
      return `${classList.contains('dark') ? 'dark' : style.colorScheme} ${themeColor?.toLowerCase()}`;
    });
    expect(scheme).toBe(expected);
  });
});

const signInButton = (page: Page) => page.getByRole('button', { name: 'Anmelden', exact: true });
const startError = (page: Page) => page.getByRole('heading', { name: 'Fehler beim Laden' });
/**
 * A function rather than a value, so that expect.poll parses the list afresh on each try.
 */
const reports = () =>
  server.reports.map(
    (report) => JSON.parse(report) as { kind: string; diagnostics: Record<string, unknown> },
  );

test('an app that never starts is an error after 15 seconds, and reported after a visible minute', async () => {
  server.scripts = 'held';
  const page = await visit('/library');
  // 14 seconds leave a second to spare, as the clock also runs on by itself. Another 1.5 pass the
  // limit of 15, and 46 more make 61.5, past the minute after which the report is due.
  await page.clock.fastForward(14_000);
  expect(await startError(page).isVisible()).toBe(false);

  await page.clock.fastForward(1500);
  await startError(page).waitFor();
  await page.getByText('Fehler: Zeitüberschreitung beim Laden.').waitFor();
  expect(await page.locator('[data-initial-shell-kind]:visible').count()).toBe(0);
  expect(server.reports).toHaveLength(0);

  await page.clock.fastForward(46_000);
  await expect.poll(reports).toEqual([
    expect.objectContaining({
      kind: 'timeout',
      diagnostics: expect.objectContaining({ elapsed: 'over-60s', entryScript: 'pending', wasHidden: false }),
    }),
  ]);
});

test('files that come back are fetched anew, and one reload leads to a working page', async () => {
  server.scripts = 'refused';
  const documents: string[] = [];
  const page = await visit('/login');
  // Listens only after the first navigation, so the one document counted below is the reload.
  page.on('request', (request) => request.isNavigationRequest() && documents.push(request.url()));

  server.scripts = 'served';
  await page.clock.runFor(2000); // the first pass may have come too early
  await signInButton(page).waitFor();

  expect(documents).toHaveLength(1);
  expect(
    await page.evaluate(() => Object.keys(sessionStorage).filter((key) => key.includes('boot'))),
  ).toEqual([]);
  expect(server.reports).toHaveLength(0);
});

test('files that stay away are an error, whose button tries again', async () => {
  server.scripts = 'refused';
  const page = await visit('/login');
  // Each round waits for the page's probe entry and deletes it, so that the next round can't take
  // the old one for a new one. Only then does the clock run, by 2, 4 and 8 seconds: no error may
  // show before any of these steps, and after the third it must.
  for (const wait of [2000, 4000, 8000]) {
    expect(await startError(page).isVisible()).toBe(false);
    await page.waitForFunction(() => sessionStorage.getItem('veltrana:boot-probe'));
    await page.evaluate(() => sessionStorage.removeItem('veltrana:boot-probe'));
    await page.clock.runFor(wait);
  }
  await page.getByText('Fehler: Skript konnte nicht geladen werden.').waitFor();
  await expect.poll(reports).toEqual([
    expect.objectContaining({
      kind: 'load-error',
      diagnostics: expect.objectContaining({
        entryScript: 'error',
        probe: 'not-found',
        probeTarget: 'entry',
      }),
    }),
  ]);

  server.scripts = 'served';
  await page.getByRole('button', { name: 'Erneut versuchen' }).click();
  await signInButton(page).waitFor();
});

test('without a connection there is nothing to wait for', async () => {
  server.scripts = 'refused';
  const page = await visit('/library', { isOffline: true });
  // The clock isn't moved here, so the error has to come without the waits of the test above.
  await startError(page).waitFor();
  await expect.poll(reports).toEqual([
    expect.objectContaining({
      diagnostics: expect.objectContaining({ online: 'offline', probe: 'not-run' }),
    }),
  ]);
});
