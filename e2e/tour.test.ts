import type { Page } from 'playwright-core';
import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest';

import { JONAS, LENA } from '../backend/story';
import { findAccessibilityFaults } from './support/accessibility';
import { boxOf } from './support/browser';
import { signInElsewhere, startWebApp, type WebApp } from './support/webApp';

/** The tour is there for newcomers, gone at a word, and back for whoever asks. */
let app: WebApp;
let page: Page;
beforeAll(async () => void (app = await startWebApp()));
afterAll(() => app?.stop());
beforeEach(async () => {
  page = await app.visit('/login');
  await page.emulateMedia({ reducedMotion: 'reduce' });
  await page.setViewportSize({ width: 1280, height: 800 });
});

const step = () => page.locator('[data-app-tour-step]');
const title = () => step().getByRole('heading').textContent();
const press = (name: string) => page.getByRole('button', { name, exact: true }).click();
const pointsAt = () => page.locator('[data-coachmark-anchor]').getAttribute('data-tour');
const isCardFocused = () => page.evaluate(() => document.activeElement?.matches('[data-app-tour-step]'));
const hasSeenTour = async () => {
  const answer = await page.request.get(`${app.backend.addresses.backendUrl}/api/trpc/users.getUserDetails`);
  return JSON.stringify(await answer.json()).includes('"hasSeenAppTour":true');
};

test('a newcomer walks through the sections, whatever becomes of the window', async () => {
  await signInElsewhere(page, app.backend, JONAS);
  await page.goto('/dashboard');
  await step().waitFor();
  expect([await title(), await pointsAt()]).toEqual(['Deine Startseite', 'home']);
  expect(await findAccessibilityFaults(page)).toEqual([]);
  const otherWindow = await page.context().newPage();
  await otherWindow.goto('/library');
  const showsTourOnDashboard = async () => {
    await otherWindow.getByRole('link', { name: 'Home', exact: true }).click();
    await otherWindow.waitForTimeout(2000); // by then it would have begun
    return otherWindow.locator('[data-app-tour-step]').isVisible();
  };
  expect(await showsTourOnDashboard()).toBe(false);
  await otherWindow.goto('/library');
  await page.bringToFront();

  // A slip ends nothing.
  await page.keyboard.press('Escape');
  await page.getByRole('heading', { name: 'Tour beenden?' }).waitFor();
  await page.keyboard.press('Escape');
  await step().waitFor();

  for (let steps = 0; steps < 6; steps++) {
    await expect.poll(isCardFocused).toBe(true);
    for (const key of ['Tab', 'Tab', 'Tab', 'Enter']) await page.keyboard.press(key);
  }
  await expect.poll(title).toBe('Lernplaner');
  await page.setViewportSize({ width: 390, height: 700 });
  await expect.poll(pointsAt).toBe('more');
  await page.setViewportSize({ width: 667, height: 375 }); // a phone held sideways
  await expect.poll(async () => (await boxOf(step())).y).toBeGreaterThan(0);
  await press('Zurück');
  await expect.poll(title).toBe('Karteikarten');
  await press('Weiter');
  await press('Fertig');
  await step().waitFor({ state: 'detached' });
  await expect.poll(hasSeenTour).toBe(true);
  await expect
    .poll(() => page.evaluate(() => document.activeElement?.hasAttribute('data-app-content')))
    .toBe(true);
  expect(await showsTourOnDashboard()).toBe(false);
});

test('whoever asks for the tour gets it from any page, and leaves it by going where it points', async () => {
  await signInElsewhere(page, app.backend, LENA);
  await page.goto('/library');
  await press('Benutzermenü öffnen');
  await page.getByRole('menuitem', { name: 'Einführungstour' }).click();
  await step().waitFor();
  expect(new URL(page.url()).pathname).toBe('/dashboard');
  await page.getByRole('button', { name: 'Schließen', exact: true }).waitFor();

  await press('Weiter');
  await press('Weiter');
  await expect.poll(pointsAt).toBe('learning_paths');
  await page.locator('[data-coachmark-anchor]').click();
  await page.waitForURL('**/learning-paths*');
  await step().waitFor({ state: 'detached' });
  await page.goBack();
  await page.getByRole('main').getByRole('heading', { level: 1 }).waitFor();
  expect(await step().count()).toBe(0);
});
