import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';

import { sampleUserId } from '../backend/authentication/sample';
import { earnBadge } from '../backend/badges/badges';
import { JONAS, LENA, NEWCOMER } from '../backend/story';
import { hasFocus } from './support/browser';
import { PHONE } from './support/thumb';
import { signInOnPage, startWebApp, type WebApp } from './support/webApp';

let app: WebApp;
beforeAll(async () => {
  app = await startWebApp();
});
afterAll(() => app?.stop());

async function openLibrary() {
  const page = await app.visit('/library');
  await signInOnPage(page, JONAS);
  await page.getByRole('heading', { name: 'Alle Inhalte' }).waitFor();
  return page;
}

const panelOn = (page: Page) => page.getByRole('dialog', { name: 'Erste Schritte' });
const pillOn = (page: Page) => page.getByRole('button', { name: /^Erste Schritte/ });

test('a newcomer answers the survey without a mouse, question by question, and begins where they like', async () => {
  const page = await app.visit('/onboarding');
  await page.setViewportSize({ width: 390, height: 640 });
  await signInOnPage(page, NEWCOMER);
  const press = (role: 'button' | 'combobox' | 'radio', name: string | RegExp) =>
    page.getByRole(role, { name }).press('Enter');
  const expectToReadOnAt = async (name: string) => {
    const title = page.getByRole('heading', { name });
    await expect.poll(() => hasFocus(title)).toBe(true);
    expect(await page.evaluate(() => scrollY)).toBe(0);
  };
  const goOn = async (question: string) => {
    await press('button', /^Weiter/);
    await expectToReadOnAt(question);
  };

  await press('combobox', 'Universität');
  await page.getByPlaceholder('Universitäten durchsuchen').fill('Kiel');
  await page.keyboard.press('Enter');
  await expect.poll(() => hasFocus(page.getByRole('combobox', { name: 'Universität' }))).toBe(true);
  await press('radio', '5. Semester');
  await goOn('Welchen Schwerpunkt planst du?');
  await press('radio', 'Noch unentschlossen');
  await goOn('Wobei soll Veltrana dich zuerst unterstützen?');
  await press('button', /^Klausuren vorbereiten/);
  await goOn('Wie bist du auf Veltrana aufmerksam geworden?');
  await press('radio', 'Freunde');
  await goOn('Womit möchtest du anfangen?');
  await press('button', 'Fälle');
  await expectToReadOnAt('Alle Inhalte');
});

test('a section introduces itself once also where that cannot be stored, and says nothing of it', async () => {
  const page = await app.visit('/profile');
  await page.route('**/users.updateFirstStepsState*', (route) => route.abort());
  await signInOnPage(page, JONAS);
  await page.getByRole('link', { name: 'Bibliothek', exact: true }).click();
  await panelOn(page).waitFor();
  const failure = page.getByText('Erste Schritte konnten nicht gespeichert werden');
  expect(await failure.count()).toBe(0);

  await page.keyboard.press('Escape'); // which is a decision
  await failure.waitFor();
  await page.waitForTimeout(7000); // the next one would come after 5 s
  expect(await panelOn(page).count()).toBe(0);
});

test('each section introduces itself, until somebody closes a panel', async () => {
  const page = await openLibrary();
  await panelOn(page).waitFor();
  await page.getByRole('link', { name: 'Karteikarten', exact: true }).click();
  await page.waitForURL('**/flashcards');
  await panelOn(page).getByText('Karteikarten', { exact: true }).waitFor();

  // It lies over no page that somebody has gone on to.
  await page.getByRole('link', { name: 'Wiederholen' }).click();
  await panelOn(page).waitFor({ state: 'hidden' });
  await page.getByRole('link', { name: 'Forum', exact: true }).click();
  await panelOn(page).getByText('Forum', { exact: true }).waitFor();
});

test('no section introduces itself over a text that has the focus', async () => {
  const page = await app.visit('/forum', PHONE);
  await page.clock.install();
  await signInOnPage(page, NEWCOMER);
  const search = page.getByRole('searchbox');
  await search.click();
  await page.keyboard.type('Schaden');
  await pillOn(page).waitFor();
  await page.clock.runFor(60_000);
  await page.keyboard.type('sersatz');
  expect(await search.inputValue()).toBe('Schadensersatz');

  await search.blur();
  await page.clock.runFor(31_000);
  await panelOn(page).waitFor();
});

test('a newcomer is led to the control that does a task, which ticks itself off in every tab', async () => {
  const page = await openLibrary();
  await pillOn(page).click();
  await panelOn(page).getByText('0 von 4 erledigt').waitFor();
  const otherTab = await page.context().newPage();
  await otherTab.goto('/library');
  await pillOn(otherTab).getByText('0 von 4 erledigt').waitFor();

  await panelOn(page)
    .getByRole('button', { name: /Ersten Inhalt merken/ })
    .click();
  await panelOn(page).getByRole('link', { name: 'Inhalt merken' }).click();
  const hint = page.getByRole('dialog', { name: 'Hier merkst du dir diesen Inhalt.' });
  await hint.waitFor();
  await page.getByRole('button', { name: 'Merken', exact: true }).first().click();

  await page.getByText('Aufgabe erledigt: Ersten Inhalt merken').waitFor();
  await hint.waitFor({ state: 'hidden' });
  await pillOn(otherTab).getByText('1 von 4 erledigt').waitFor();
});

test('a new badge waits until the dialog is closed in which somebody writes', async () => {
  const page = await app.openAs(LENA, { path: '/forum' });
  const news = page.getByRole('dialog', { name: 'Neues Badge freigeschaltet' });
  await page.removeLocatorHandler(news); // which would put it away
  await page.getByRole('button', { name: 'Frage stellen' }).first().click();
  const title = page.getByRole('dialog').getByLabel('Titel');
  await title.fill('Gilt das auch');
  const told = page.waitForResponse(/getBadges/);
  earnBadge(app.backend, sampleUserId(app.backend, LENA), 'forum-pro');
  await told;
  await page.keyboard.type(' beim Mietvertrag?', { delay: 50 });
  expect(await title.inputValue()).toBe('Gilt das auch beim Mietvertrag?');
  expect(await news.count()).toBe(0);

  await page.keyboard.press('Escape');
  await page.getByRole('button', { name: 'Verwerfen', exact: true }).click();
  await news.getByText('Gefragter Rat').waitFor();
  await page.context().close();
});

test('on phones nothing moves under a thumb when the first steps of a section come', async () => {
  const page = await app.openAs(LENA, { ...PHONE, path: '/flashcards' });
  const chips = page.getByRole('navigation', { name: 'Bereiche der Karteikarten' });
  const placeOfFirst = async () => (await chips.getByRole('link').first().boundingBox())?.x;
  await chips.getByRole('button', { name: /^Erste Schritte/ }).waitFor();
  const place = await placeOfFirst();

  await page.route(/getFirstStepsState/, () => {}); // stays without an answer
  await page.reload();
  expect(await placeOfFirst()).toBe(place);

  await page.unroute(/getFirstStepsState/);
  await page.route(/getFirstStepsState/, (route) => route.abort());
  await page.reload();
  await expect.poll(placeOfFirst).toBe(16); // what can't be had needs no place
});

test('whoever closes the panel is left alone, on other devices too', async () => {
  const page = await openLibrary();
  await pillOn(page).click();
  await page.keyboard.press('Escape');
  await panelOn(page).waitFor({ state: 'hidden' });
  const expectFocusOnPill = () => expect.poll(() => hasFocus(pillOn(page))).toBe(true);
  await expectFocusOnPill();

  await page.setViewportSize({ width: 390, height: 800 });
  await pillOn(page).click();
  await page.getByRole('button', { name: 'Ausblenden', exact: true }).click();
  await page.getByRole('button', { name: 'Rückgängig' }).click();
  await expectFocusOnPill();

  const elsewhere = await openLibrary();
  await elsewhere.clock.install();
  await elsewhere.getByRole('link', { name: 'Forum', exact: true }).click();
  await pillOn(elsewhere).getByText('0 von 2 erledigt').waitFor();
  await elsewhere.clock.runFor(60_000);
  expect(await panelOn(elsewhere).count()).toBe(0);
});

test('a double click acts once, and a section that could not be hidden stays without another word', async () => {
  const page = await openLibrary();
  await page.route('**/users.updateFirstStepsState*', (route) => route.abort());
  await pillOn(page).dblclick();
  await panelOn(page)
    .getByRole('button', { name: /KI-Lektor/ })
    .dblclick();
  await panelOn(page).getByRole('heading', { name: 'KI-Lektor ausprobieren' }).waitFor();
  await panelOn(page).getByRole('button', { name: 'Alle Aufgaben' }).click();

  await panelOn(page).getByRole('button', { name: 'Ausblenden' }).click();
  // Under the pointer, no toast goes by itself.
  await page.getByText('Erste Schritte konnten nicht gespeichert werden').hover();
  await page.getByText('Erste Schritte in Bibliothek ausgeblendet').waitFor({ state: 'detached' });
  await pillOn(page).waitFor();
});
