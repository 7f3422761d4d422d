import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';

import { contentId } from '../backend/caisy/contentId';
import { LENA, SAMPLE_PASSWORD } from '../backend/story';
import { boxOf, hasFocus } from './support/browser';
import { startWebApp, type WebApp } from './support/webApp';

/** Where somebody without a pointer stands after each step. */
let app: WebApp;
beforeAll(async () => {
  app = await startWebApp();
});
afterAll(() => app?.stop());

const focused = (page: Page) =>
  expect.poll(() => page.evaluate(() => document.activeElement?.textContent || document.activeElement?.id));

async function press(page: Page, name: string) {
  await page.getByRole('button', { name, exact: true }).or(page.getByRole('link', { name })).focus();
  await page.keyboard.press('Enter');
}

test('a new page goes on at its title, a closed dialog where it was opened', async () => {
  const page = await app.visit('/login');
  await press(page, 'Konto erstellen');
  await focused(page).toBe('Konto erstellen');
  await page.goBack();

  await press(page, 'Passwort vergessen?');
  await focused(page).toBe('reset-password-email');
  await page.keyboard.press('Escape');
  await focused(page).toBe('Passwort vergessen?');
  await press(page, 'Cookie-Einstellungen');
  await page.getByRole('dialog').waitFor();
  await page.keyboard.press('Escape');
  await focused(page).toBe('Cookie-Einstellungen');

  await page.locator('#login-identifier').fill(LENA);
  await page.locator('#login-password').fill(SAMPLE_PASSWORD);
  await page.keyboard.press('Enter');
  await focused(page).toBe('Willkommen zurück, Lena!');
});

test('whoever mistyped an address stands in its field after the way back', async () => {
  const page = await app.visit('/register');
  await page.locator('#register-handle').fill('tippt-schnell');
  await page.locator('#register-email').fill('vertippt@beispiel.de');
  await page.locator('#register-password').fill(SAMPLE_PASSWORD);
  await page.keyboard.press('Enter');
  await focused(page).toBe('email-code');
  await press(page, 'Andere E-Mail-Adresse verwenden');
  await focused(page).toBe('register-email');
});

test('the menu of a phone does not open on its last entry, which signs out', async () => {
  const page = await app.visit('/login');
  await page.setViewportSize({ width: 390, height: 844 });
  await page.locator('#login-identifier').fill(LENA);
  await page.locator('#login-password').fill(SAMPLE_PASSWORD);
  await page.keyboard.press('Enter');
  await press(page, 'Mehr (neue Benachrichtigungen)');
  await page.getByRole('dialog', { name: 'Mehr' }).waitFor();
  await page.keyboard.press('Tab');
  await focused(page).toMatch(/^Lena Hoffmann/);
});

test('the tab key leads past a toast, and closing it leads back', async () => {
  const page = await app.openAs(LENA, { path: '/learning-paths' });
  await press(page, 'Feedback');
  await page.getByText('Das Feedback-Formular konnte nicht geladen werden').waitFor();
  const last = page.getByRole('main').getByRole('link').last();
  const close = page.getByRole('button', { name: 'Schließen' });
  const goToClose = async () => {
    await last.focus();
    await page.keyboard.press('Tab');
    await page.keyboard.press('Tab');
    expect(await hasFocus(close)).toBe(true);
  };
  await goToClose();
  await page.keyboard.press('Tab');
  expect(await hasFocus(last)).toBe(false);
  await goToClose();
  await page.keyboard.press('Enter');
  await expect.poll(() => hasFocus(last)).toBe(true);
});

test('the tab key brings into sight what an edge or a bar hides', async () => {
  const page = await app.openAs(LENA, { path: '/forum', viewport: { width: 720, height: 450 } });
  const chip = page.getByRole('navigation').getByRole('link', { name: 'Uni-Forum' });
  const row = page.locator('[data-slot=section-chips-scroller]');
  const hidden = async () => {
    const [{ x, width }, outer] = await Promise.all([boxOf(chip), boxOf(row)]);
    return Math.max(0, Math.round(x + width - outer.x - outer.width));
  };
  expect(await hidden()).toBeGreaterThan(0);
  await page.getByRole('navigation').getByRole('link', { name: 'Gemerkt' }).focus();
  await page.keyboard.press('Tab');
  expect(await hasFocus(chip)).toBe(true);
  await expect.poll(hidden).toBe(0);

  await page.goto('/lernplaner/anlegen');
  await page.getByRole('button', { name: 'Lernbeginn' }).focus();
  await page.keyboard.press('Tab');
  const buffer = page.getByRole('radio', { name: '3 Tage' });
  expect(await hasFocus(buffer)).toBe(true);
  const bar = page.getByRole('button', { name: 'Weiter' });
  const distance = async () => (await boxOf(bar)).y - (await boxOf(buffer)).y;
  await expect.poll(distance).toBeGreaterThan(50);
});

test('whoever comes back from another window by the tab key reads on where they were', async () => {
  const page = await app.openAs(LENA, { path: '/library/history', viewport: { width: 720, height: 450 } });
  await page.getByRole('main').getByRole('link', { name: 'Der undichte Wintergarten' }).focus();
  const readTo = () => page.evaluate(() => scrollY);
  await page.evaluate(() => scrollTo(0, document.body.scrollHeight));
  const place = await readTo();
  expect(place).toBeGreaterThan(450);
  await page.keyboard.up('Tab'); // which went down in the other window
  expect(await readTo()).toBe(place);
});

test('the tab key goes on from where somebody has clicked into a text', async () => {
  const page = await app.openAs(LENA, { path: `/library/dictionary/${contentId('article', 'ruecktritt')}` });
  const section = page.getByRole('main').getByRole('heading', { name: 'C. Rechtsfolgen' });
  await section.click();
  await page.keyboard.press('Tab');
  const isBehind = (element: Element) =>
    element.compareDocumentPosition(document.activeElement!) === Node.DOCUMENT_POSITION_FOLLOWING;
  expect(await section.evaluate(isBehind)).toBe(true);
});
