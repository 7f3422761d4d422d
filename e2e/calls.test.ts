/*
 * Makes the same calls to the backend from a browser and from the desktop program, and expects the
 * same results of both. One program with its backend serves all tests; a script built into its
 * dist folder provides the calls, which tests run inside the page through page.evaluate. Each
 * client signs in once and its tests share that page. They also share the backend's switches, so a
 * test that turns one turns it back at its end.
 */
import { join, resolve } from 'node:path';

import type { Page } from 'playwright-core';
import { afterAll, beforeAll, describe, expect, test } from 'vitest';

import { sampleUserId } from '../backend/authentication/sample';
import { LENA } from '../backend/story';
import { openInBrowser } from './support/browser';
import { buildPage } from './support/buildPage';
import type { Calls } from './support/callsPage';
import { type DesktopProgram, signInToDesktop, startDesktopProgram } from './support/desktopProgram';
import { signInElsewhere } from './support/webApp';

/**
 * Exists in the page only: callbacks given to page.evaluate run there, and see nothing of the
 * variables around them here.
 */
declare const calls: Calls;

/** The page's ways to the backend: straight from a browser, and through the main process of the program. */
let program: DesktopProgram;

beforeAll(async () => {
  program = await startDesktopProgram('<script type="module" src="/calls.js"></script>');
  // Built after the start, which yields the folder, and before any page is opened. The folder must
  // not be emptied, as the program's own files are in it, and the output name has to match the
  // script tag above.
  await buildPage(join(program.folder, 'dist'), {
    emptyOutDir: false,
    rolldownOptions: {
      input: resolve('e2e/support/callsPage.ts'),
      output: { entryFileNames: 'calls.js' },
    },
  });
});

afterAll(() => program?.stop());

async function openWebApp() {
  const { page, close } = await openInBrowser(program.backend.addresses.pageUrl);
  await signInElsewhere(page, program.backend, LENA);
  return { page, close };
}

async function openDesktop() {
  const desktop = await program.launch();
  await signInToDesktop(desktop, program.backend);
  // Asks the program itself until it reports the session, so that no test makes its calls too
  // early.
  await desktop.page.waitForFunction(async () => (await window.veltranaDesktop?.auth.getState())?.isSignedIn);
  return desktop;
}

describe.each([
  ['a browser', openWebApp],
  ['the desktop program', openDesktop],
])('from %s', (_client, open) => {
  let page: Page;
  let close: () => Promise<void>;
  beforeAll(async () => {
    // The parentheses make this an assignment to the variables above; a bare brace would start a
    // block.
    ({ page, close } = await open());
  });
  afterAll(() => close?.());

  test('queries are answered, by either method', async () => {
    expect(await page.evaluate(() => calls.readName())).toBe('Lena Hoffmann');
    expect(await page.evaluate(() => calls.readNameByPost())).toBe('Lena Hoffmann');
  });

  test('a call ends when its caller leaves', async () => {
    // If leaving had no effect, the call would hang on the delayed answer for a minute instead of
    // being rejected.
    program.backend.switches.delayMs = 60_000;
    await expect(page.evaluate(() => calls.readNameAndLeave())).rejects.toThrow(/abort/i);
    program.backend.switches.delayMs = 0;
  });

  test('an answer that never comes holds up nobody who asks the same', { timeout: 15_000 }, async () => {
    program.backend.switches.delayMs = 60_000;
    // Deliberately not awaited, and its failure is swallowed, since the page may be gone before it
    // is answered. The half second lets the request go out under the long delay; if the second
    // call then waited for the first, it would run into the timeout of 15 seconds.
    void page.evaluate(() => calls.readName()).catch(() => {});
    await page.waitForTimeout(500);
    program.backend.switches.delayMs = 0;
    expect(await page.evaluate(() => calls.readName())).toBe('Lena Hoffmann');
  });

  test('live events arrive', async () => {
    const event = page.evaluate(() => calls.readNextEvent());
    const userId = sampleUserId(program.backend, LENA);
    // Nothing here tells when the page has begun to listen, and an event published before that
    // could be missed, so it is repeated every 100 ms until one has arrived.
    const publishing = setInterval(() => program.backend.events.publish(userId, 'new-badge'), 100);
    expect(await event).toBe('new-badge');
    clearInterval(publishing);
  });

  test('the backend can be asked whether it lives', async () => {
    expect(await page.evaluate(() => calls.isBackendReachable())).toBe(true);
    program.backend.switches.refusal = 'maintenance';
    expect(await page.evaluate(() => calls.isBackendReachable())).toBe(false);
    program.backend.switches.refusal = 'none';
  });

  test('files are stored', async () => {
    const { failed, uploaded } = await page.evaluate(() => calls.upload('%PDF-1.7 Gutachten'));
    expect(failed).toEqual([]);
    expect(uploaded).toMatchObject([{ serverData: { result: 'success' } }]);
  });

  test.each([
    ['progress', ['Gespeichert']],
    ['progress, refused', ['Ungültige Anfrage']],
    ['error-only', []],
    ['error-only, refused', ['Ungültige Anfrage']],
    ['silent, refused', []],
  ])('a write tells of itself: %s', async (button, expected) => {
    // The reload clears the toasts of the row before. The response is awaited from before the
    // click, as it could otherwise slip by, and the toasts are read only once the page is no
    // longer busy: an expected empty list would match too early.
    await page.reload();
    const answer = page.waitForResponse('**/users.setCookieConsent*');
    await page.getByRole('button', { name: button, exact: true }).click();
    await answer;
    await page.locator('main[aria-busy=false]').waitFor();
    const toasts = page.locator('[data-sonner-toast] [data-title]');
    await expect.poll(() => toasts.allTextContents()).toEqual(expected);
  });
});
