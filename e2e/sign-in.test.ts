/*
 * Takes the desktop program through signing in by way of a browser, restarting and signing out,
 * and checks that accounts stay apart. The program hands out an address, the browser signs in
 * there, and the link it then offers goes back through a second launch. One program and backend
 * serve all tests, and a session outlasts a restart, so a test that begins with the sign-in button
 * needs the one before to have signed out.
 */
import { afterAll, afterEach, beforeAll, expect, test } from 'vitest';

import { JONAS, LENA } from '../backend/story';
import { openInBrowser } from './support/browser';
import type { Desktop } from './support/desktop';
import { type DesktopProgram, signInToDesktop, startDesktopProgram } from './support/desktopProgram';
import { signInOnPage, signOut } from './support/webApp';

let program: DesktopProgram;
let desktop: Desktop;

beforeAll(async () => {
  program = await startDesktopProgram();
});
// Both variables stay unset if their start fails, and cleaning up should not add an error of its
// own.
afterEach(() => desktop?.close());
afterAll(() => program?.stop());

const launch = async () => {
  // Replaces the shared handle, so a running desktop has to be closed first or nothing could close
  // it later.
  desktop = await program.launch();
};

/**
 * Counts the sessions of all accounts straight from the database. The fixed numbers below
 * therefore hold only if no earlier test has left a session behind.
 */
const countSessions = () =>
  program.backend.db.prepare<[], { count: number }>('select count(*) as count from session').get()?.count;

test('somebody signs in through the browser, comes back, stays signed in and signs out', async () => {
  await launch();
  // `URL` puts the address into its encoded form, "ü" as %C3%BC, so that it can equal the `href`
  // compared below. Query and fragment must both survive the sign-in.
  const address = new URL('/forum?q=Bürgschaft#antwort', desktop.page.url()).href;
  await desktop.page.goto(address);
  await desktop.page.getByRole('heading', { name: 'Willkommen bei Veltrana' }).waitFor();
  await desktop.page.getByRole('button', { name: 'Im Browser anmelden' }).click();
  await desktop.page.getByRole('heading', { name: 'Weiter in deinem Browser' }).waitFor();

  const [signInUrl = ''] = await desktop.openedExternally();
  const browser = await openInBrowser(signInUrl);
  await signInOnPage(browser.page, LENA);
  await browser.page.getByRole('heading', { name: 'Du bist angemeldet' }).waitFor();
  const link = await browser.page.getByRole('link', { name: 'Veltrana öffnen' }).getAttribute('href');
  // The link is not clicked; its address is passed to a second launch, and the window already open
  // must react to it.
  expect(await desktop.secondLaunch(link ?? '')).toBe(0);

  await desktop.page.waitForURL((url) => url.href === address);
  expect(countSessions()).toBe(2); // the browser's and the program's own

  await desktop.close();
  await launch();
  // The session survives the restart, but the forum address does not.
  await desktop.page.waitForURL('**/dashboard');

  await signOut(desktop.page);
  await desktop.page.getByRole('heading', { name: 'Willkommen bei Veltrana' }).waitFor();
  // Of the two sessions the program's own is gone, while the browser's stays.
  expect(countSessions()).toBe(1);

  // Nothing of the session was kept for the next start.
  await desktop.close();
  await launch();
  await desktop.page.getByRole('heading', { name: 'Willkommen bei Veltrana' }).waitFor();
  await browser.close();
});

test('the program signs out without an answer of the backend, and for good', async () => {
  await launch();
  await signInToDesktop(desktop, program.backend);
  await desktop.page.getByRole('heading', { name: 'Willkommen zurück, Lena!' }).waitFor();
  // Answers now take a minute, so the farewell can appear in time only if signing out does not
  // wait for them.
  program.backend.switches.delayMs = 60_000;
  await signOut(desktop.page);
  await desktop.page.getByText('Bis bald bei Veltrana!').waitFor();
  await desktop.page.getByRole('heading', { name: 'Willkommen bei Veltrana' }).waitFor();

  // With quick answers again, the welcome page after the restart shows that the session is really
  // forgotten, not merely that the backend is silent.
  program.backend.switches.delayMs = 0;
  await desktop.close();
  await launch();
  await desktop.page.getByRole('heading', { name: 'Willkommen bei Veltrana' }).waitFor();
});

test('a browser that is signed in asks before it hands its account over', async () => {
  await launch();
  await desktop.page.getByRole('button', { name: 'Im Browser anmelden' }).click();
  await expect.poll(() => desktop.openedExternally()).toHaveLength(1);
  const [signInUrl = ''] = await desktop.openedExternally();

  const { page, close } = await openInBrowser(`${program.backend.addresses.pageUrl}/login`);
  // The browser gets its account first and opens the program's address second, so that the page
  // has somebody to ask about. It runs twice because choosing another account leads back to the
  // sign-in form; the same address must still work the second time.
  const signInHere = async () => {
    await page.goto(`${program.backend.addresses.pageUrl}/login`);
    await signInOnPage(page, LENA);
    await page.waitForURL('**/dashboard');
    await page.goto(signInUrl);
  };
  await signInHere();
  await page.getByRole('button', { name: 'Anderes Konto verwenden' }).click();
  await page.getByRole('heading', { name: 'Bei Veltrana anmelden' }).waitFor();

  await signInHere();
  await page.getByRole('button', { name: 'Weiter als Lena' }).click();
  const link = await page.getByRole('link', { name: 'Veltrana öffnen' }).getAttribute('href');
  expect(await desktop.secondLaunch(link ?? '')).toBe(0);
  await desktop.page.waitForURL('**/dashboard');
  await close();
});

test('whoever signs in next finds neither the last password nor the last search', async () => {
  const { page, close } = await openInBrowser(`${program.backend.addresses.pageUrl}/forum?q=Mietvertrag`);
  await signInOnPage(page, LENA);
  await page.waitForURL('**/forum?q=Mietvertrag');
  await signOut(page);
  await page.getByRole('heading', { name: 'Willkommen zurück' }).waitFor();
  expect(await page.getByLabel('Passwort', { exact: true }).inputValue()).toBe('');
  await signInOnPage(page, JONAS);
  // The pattern ends at the path, so an address that still carried the search of the first account
  // would not match.
  await page.waitForURL('**/forum');
  await close();
});
