/*
 * Checks the search page against a running backend and search service, from typing and filters to
 * late answers, failures and changed cards. All tests share one app and one signed-in page, and
 * each goes on from where the one before left the page, so their order matters. Results arrive
 * some time after the input, which is why the first title is mostly polled.
 */
import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';

import { LENA } from '../backend/story.ts';
import { findAccessibilityFaults } from './support/accessibility.ts';
import { signInOnPage, startWebApp, type WebApp } from './support/webApp.ts';

let app: WebApp;
let page: Page;

beforeAll(async () => {
  app = await startWebApp();
  // The address with the search is opened before signing in, so the sign-in has to lead back to it
  // with its query.
  page = await app.visit('/search?find=433');
  await signInOnPage(page, LENA);
});
afterAll(() => app.stop());

const field = () => page.getByRole('searchbox', { name: 'Suche' });
const results = () => page.getByRole('list', { name: 'Suchergebnisse' });
/**
 * Looks the element up anew at each call, so a poll sees new results take the place of old ones.
 * Taking the first entry makes the tests check the ranking too.
 */
const firstTitle = () =>
  results().getByRole('listitem').first().locator('[data-slot=item-title]').textContent();

test('a link brings its search along, and the next one begins with the first letter', async () => {
  await expect.poll(firstTitle).toBe('Trierer Weinversteigerung');
  // Nothing is clicked beforehand: the field must take the keys by itself and drop its old search,
  // as the value read further down is this word alone. The swapped letters must still find the
  // right title.
  await page.keyboard.type('anfehctung');
  await expect.poll(firstTitle).toBe('Anfechtung');
  await page.getByRole('radio', { name: /^Artikel, \d+ Treffer$/ }).click();
  await expect.poll(firstTitle).toBe('Täuschung durch Dritte');
  expect(await findAccessibilityFaults(page)).toEqual([]);

  await results().getByRole('link', { name: 'Täuschung durch Dritte' }).click();
  await page.waitForURL('**/library/dictionary/*');
  await page.goBack();
  // Among all kinds of results "Anfechtung" came first, so this title shows that the filter was
  // restored along with the text.
  await expect.poll(firstTitle).toBe('Täuschung durch Dritte');
  expect(await field().inputValue()).toBe('anfehctung');
  // Later tests use the same page and expect results of all kinds.
  await page.getByRole('radio', { name: /^Alle/ }).click();
});

test('an answer that comes late does not replace a newer one', async () => {
  let answerLate = () => {};
  const isLate = new Promise<void>((resolve) => (answerLate = resolve));
  await page.route('**/multi-search', async (route) => {
    // Holds back the one search for "Besitz" and lets others pass, so that the newer search
    // overtakes it.
    if (route.request().postData()?.includes('"q":"Besitz"')) await isLate;
    await route.continue().catch(() => {}); // the page may have given it up
  });
  await field().fill('Besitz');
  // Waits until the first search is under way; otherwise the second could replace it before there
  // is an answer to be late.
  await expect.poll(() => results().getAttribute('aria-busy')).toBe('true');
  await field().fill('Notwehr');
  await expect.poll(firstTitle).toBe('Notwehr');
  answerLate();
  await page.unroute('**/multi-search');
  await page.waitForLoadState('networkidle');
  // Read once after the network has gone quiet. A poll would succeed on the title already there,
  // before the late answer could do harm.
  expect(await firstTitle()).toBe('Notwehr');
});

test('an expired token costs nothing, and a service that is down is asked again', async () => {
  const disturb = (disturbance: string) =>
    page.request.post(`${app.backend.addresses.backendUrl}/search-service`, { form: { disturbance } });
  await disturb('expire');
  await field().fill('Vollmacht');
  await expect.poll(firstTitle).toBe('Vollmacht');

  await disturb('stop');
  await field().fill('Gewahrsam');
  await page.getByText('Suche fehlgeschlagen').waitFor();
  await disturb('start');
  // The button must repeat the failed search without the word being typed again.
  await page.getByRole('button', { name: 'Erneut versuchen' }).click();
  await expect.poll(firstTitle).toBe('Gewahrsam');
});

test('a card opens where it was found, and is found by its new words once it is changed', async () => {
  await field().fill('Eichhörnchen');
  // No hit beforehand proves that the later one comes from the changed card.
  await page.getByRole('heading', { name: 'Keine Treffer' }).waitFor();
  await field().fill('Rücktrittsgrund');
  await results()
    .getByRole('button', { name: /^Gilt § 346/ })
    .click();
  await page.getByRole('button', { name: 'Bearbeiten' }).click();
  await page.getByRole('textbox', { name: 'Problem' }).fill('Wem gehört das Eichhörnchen?');
  await page.getByRole('button', { name: 'Speichern' }).click();
  await page.getByRole('dialog').waitFor({ state: 'hidden' });
  await field().fill('Eichhörnchen');
  await expect.poll(firstTitle).toMatch(/^Wem gehört das Eichhörnchen/);
  await expect.poll(lastLoggedSearch).toMatchObject({ query: 'Eichhörnchen', resultsCount: 1, tab: 'all' });
});

test('on a phone a new search shows its best result, however far somebody had read', async () => {
  await page.setViewportSize({ width: 390, height: 800 });
  await field().fill('Vertrag');
  await expect.poll(firstTitle).toBe('Rücktritt vom Vertrag');
  await page.evaluate(() => scrollTo(0, 1000));
  await field().fill('Anfechtung');
  await expect.poll(firstTitle).toBe('Anfechtung');
  const firstLink = results().getByRole('link').first();
  const isInSight = await firstLink.evaluate((link) => {
    const { top, left } = link.getBoundingClientRect();
    // `elementFromPoint` gives null outside the window, and `contains(null)` is false. It also
    // gives whatever covers the link, so a title hidden beneath a bar counts as out of sight.
    return link.closest('[role=listitem]')!.contains(document.elementFromPoint(left + 1, top + 1));
  });
  expect(isInSight).toBe(true);
});

function lastLoggedSearch() {
  // Takes entry 0 as the latest search. While nothing is logged the result is undefined, and the
  // poll tries again.
  return app.backend.reports.read('search')[0]?.content;
}
