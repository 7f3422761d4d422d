/*
 * Runs the profile's service pages (privacy, referral, affiliate, data export, demo data) in a
 * browser against one web app that starts before the tests and serves them all. Each test opens
 * its page as Lena through open and closes the context at the end, while what it stored in the
 * backend stays for the next. Failures are brought about from outside, by aborted requests or a
 * backend switch, and lifted again before the retry.
 */
import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';

import { LENA } from '../backend/story';
import { openBrowser } from '../backend/testing';
import { hasFocus } from './support/browser';
import { signInElsewhere, startWebApp, type WebApp } from './support/webApp';

let app: WebApp;
beforeAll(async () => {
  app = await startWebApp();
});
afterAll(() => app?.stop());

/** Lena with a page of the profile open. */
async function open(path: string) {
  const page = await app.visit('/login');
  await signInElsewhere(page, app.backend, LENA);
  await page.goto(`/profile/${path}`);
  return page;
}

/**
 * Stores the answers through the API in a second session of the same account, so the caller's
 * window need not click through the onboarding and can go straight to the profile.
 */
async function completeOnboarding(email: string, password: string) {
  const browser = openBrowser(app.backend);
  await browser.auth('/sign-in/email', { email, password });
  await browser.api.surveys.setOnboardingResult.mutate({
    focusArea: 'Noch unentschlossen',
    learningGoals: [],
    referralSource: 'Freunde',
    university: 'Universität zu Köln',
  });
}

/**
 * Works the button by keyboard. The name matches as a part and without regard to case, so it must
 * fit just one button on the page.
 */
const press = (page: Page, name: string) => page.getByRole('button', { name }).press('Enter');

test('consent is withdrawn where it can be read', async () => {
  const page = await open('privacy');
  await press(page, 'Cookie-Einstellungen öffnen');
  await press(page, 'Alle Cookies akzeptieren');
  // Exact, because "Teilweise aktiv" would match too.
  await page.getByText('Aktiv', { exact: true }).waitFor();
  await press(page, 'Cookie-Einstellungen öffnen');
  await page.getByRole('switch', { name: 'PostHog' }).press('Space');
  await press(page, 'Einstellungen speichern');
  await page.getByText('Teilweise aktiv').waitFor();
  await page.context().close();
});

test('whoever registers with an invitation link sees who sent it', async () => {
  const page = await open('referral');
  const link = await page.getByLabel('Link zum Teilen').inputValue();
  await page.context().close();

  const friend = await app.visit(link);
  await friend.getByText('Eingeladen von: lena-lernt').waitFor();
  await friend.getByLabel('Benutzername').fill('mira-lernt');
  await friend.getByLabel('E-Mail').fill('mira@beispiel.de');
  await friend.getByLabel('Passwort', { exact: true }).fill('gutachten-im-schlaf');
  await friend.locator('form').getByRole('button', { name: 'Konto erstellen' }).click();
  await friend.getByRole('textbox', { name: 'Code' }).waitFor();
  // The keys go to whatever has the focus, so the code box must have taken it by itself.
  await friend.keyboard.type(app.backend.mailbox.read('mira@beispiel.de')[0]?.code ?? '');
  await friend.waitForURL('**/onboarding*');
  await completeOnboarding('mira@beispiel.de', 'gutachten-im-schlaf');

  await friend.goto('/profile/referral');
  await friend.getByText('Lena Hoffmann hat dich zu Veltrana eingeladen.').waitFor();
  await press(friend, 'Link erstellen');
  await friend.getByLabel('Link zum Teilen').waitFor();
  await friend.context().close();
});

test('a payout asked for in one window is refused in the other', async () => {
  const page = await open('affiliate');
  const other = await page.context().newPage();
  await other.goto('/profile/affiliate');
  // Both windows open their dialog before either confirms, so the second still offers a payout
  // that the first has used up.
  for (const window of [page, other]) await press(window, 'Auszahlung anfordern');

  const confirm = (window: Page) => press(window, 'Auszahlung anfordern');
  await confirm(page);
  await page.getByText('Auszahlung erfolgreich angefordert').waitFor();
  await page.getByText('Eine Auszahlung ist ab 15,00 € verfügbarem Guthaben möglich.').waitFor();
  await page.getByRole('alertdialog').waitFor({ state: 'detached' });
  expect(await page.getByRole('button', { name: 'Auszahlung anfordern' }).isDisabled()).toBe(true);
  // The button that was pressed is disabled now and cannot keep the focus, so the card has to take
  // it.
  const card = page.locator('[data-slot=card]').filter({ hasText: 'Eine Auszahlung ist ab' });
  await expect.poll(() => hasFocus(card)).toBe(true);

  await confirm(other);
  await other.getByText('Auszahlung nicht möglich').waitFor();
  await other.getByRole('alertdialog').waitFor();
  await page.context().close();
});

test('an export is asked for once, and says why it has to wait', async () => {
  const page = await open('data-export');
  // The pattern also fits the address of the page itself, so it is set after the page has opened
  // and lifted before the reload below.
  await page.route('**/data-export', (route) => route.abort());
  await press(page, 'Export anfordern');
  await page.getByText('Bitte überprüfe deine Verbindung.').waitFor();
  await page.unroute('**/data-export');
  await press(page, 'Export anfordern');
  const done = page.getByRole('status').filter({ hasText: 'Export wird vorbereitet' });
  await expect.poll(() => hasFocus(done)).toBe(true);
  expect(await page.getByRole('button', { name: 'Export anfordern' }).isDisabled()).toBe(true);

  // A reload forgets the disabled button; the refusal now comes from the export already asked for.
  // The aborted try did not count, or the second press would have been refused.
  await page.reload();
  await press(page, 'Export anfordern');
  await page.getByText('Bitte warte 10 Minuten zwischen Datenexporten.').waitFor();
  await page.context().close();
});

test('an account fills with demo data, at the second try if need be', async () => {
  const page = await open('demo-data');
  // Seeding fails while this is set; it is cleared before the retry, which then has to succeed.
  app.backend.switches.demoSeedError = 'No space left';
  await press(page, 'Account seeden');
  await press(page, 'Leeren und neu seeden');
  await page.getByText('Demo-Daten nicht erstellt').waitFor();
  app.backend.switches.demoSeedError = null;
  await press(page, 'Erneut versuchen');
  await page.getByText('Seed-Lauf abgeschlossen').waitFor();
  await page.getByRole('alertdialog').waitFor({ state: 'detached' });
  await page.getByText(/^\d+ Demo-Einträge erstellt$/).waitFor();
  await page.context().close();
});
