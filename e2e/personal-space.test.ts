import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';

import { LENA } from '../backend/story';
import { findAccessibilityFaults } from './support/accessibility';
import { hasFocus } from './support/browser';
import { answerQuestion, startWebApp, type WebApp } from './support/webApp';

/** Own material, handled as on any computer: nothing gets lost that nobody meant to lose. */
let app: WebApp;
let page: Page;
beforeAll(async () => {
  app = await startWebApp();
  page = await app.openAs(LENA, { reducedMotion: 'reduce' });
});
afterAll(() => app?.stop());

const main = () => page.getByRole('main');
const heading = (name: string) => page.getByRole('heading', { level: 1, name, exact: true });
const button = (name: string) => main().getByRole('button', { name, exact: true });
const row = (name: string | RegExp) => main().locator('tbody').getByRole('row', { name });
const names = () => main().locator('tbody tr [data-slot=table-row-link]').allTextContents();
const entry = (name: string | RegExp) => page.getByRole('menuitem', { name });
const dialog = () => page.getByRole('dialog');
const sidebar = () => page.getByRole('navigation', { name: 'Collections', exact: true });

async function chooseFromMenu(menu: string, name: string | RegExp) {
  await button(menu).click();
  await entry(name).click();
}

async function create(kind: RegExp, name: string) {
  await chooseFromMenu('Neu', kind);
  await dialog().getByLabel('Name').fill(name);
  await page.keyboard.press('Enter');
  await dialog().waitFor({ state: 'detached' });
  await row(name).waitFor();
}

test('a range moves into a new folder, goes with it into the trash and comes back with it', async () => {
  await page.goto('/personal-space');
  await create(/^Collection/, 'Wiederholung');
  await row('Examen').getByRole('link').click();
  await row('Altklausuren').getByRole('link').click();
  await heading('Altklausuren').waitFor();

  await button('Auswählen').click();
  await row('Klausur 2 W').click();
  await row('Klausur 9 W').click({ modifiers: ['Shift'] });
  await page.getByText('8 ausgewählt').waitFor();
  await button('Verschieben').click();
  await dialog().getByRole('searchbox').fill('wiederh');
  await dialog().getByRole('button', { name: 'Wiederholung' }).click();
  await dialog().getByRole('button', { name: 'Verschieben' }).click();
  await dialog().waitFor({ state: 'detached' });
  await main().getByText('52 Elemente').waitFor();

  await page.goto('/personal-space');
  await row('Wiederholung').getByRole('link').click();
  await heading('Wiederholung').waitFor();
  await chooseFromMenu('Mehr zu Wiederholung', 'Löschen');
  await answerQuestion(page, 'Collection löschen?', 'Löschen');
  await heading('Hauptcollection').waitFor();
  await expect.poll(names).toEqual(['Examen']);

  await sidebar().getByRole('link', { name: 'Papierkorb' }).click();
  await row('Wiederholung').getByRole('link').click();
  await main().getByText('8 Elemente').waitFor();
  await button('Wiederherstellen').click();
  await heading('Papierkorb').waitFor();
  await sidebar().getByRole('link', { name: 'Wiederholung' }).click();
  await main().getByText('8 Elemente').waitFor();
});

test('with the keyboard alone a folder is made, renamed and deleted, and the way back closes a dialog before it leaves the folder', async () => {
  await page.goto('/personal-space');
  await row('Examen').getByRole('link').press('Enter');
  await expect.poll(() => hasFocus(heading('Examen'))).toBe(true);
  await button('Neu').press('Enter');
  await entry(/^Collection/).press('Enter');
  await page.keyboard.type('  Strafrecht ');
  await page.keyboard.press('Enter');
  await row('Strafrecht').waitFor();
  await dialog().waitFor({ state: 'detached' });

  const menu = button('Mehr zu Strafrecht');
  await menu.press('Enter');
  await entry('Umbenennen').press('Enter');
  await dialog().getByLabel('Name').waitFor();
  await page.goBack();
  await dialog().waitFor({ state: 'detached' });
  expect(await heading('Examen').count()).toBe(1);
  await menu.press('Enter');
  await entry('Umbenennen').press('Enter');
  await dialog().getByLabel('Name').press('End');
  await page.keyboard.type(' AT');
  await page.keyboard.press('Enter');
  await row('Strafrecht AT').waitFor();

  await button('Mehr zu Strafrecht AT').press('Enter');
  await entry('Löschen').press('Enter');
  await page.getByRole('alertdialog').getByRole('button', { name: 'Löschen' }).press('Enter');
  await row('Strafrecht AT').waitFor({ state: 'detached' });
  await expect.poll(() => hasFocus(button('Mehr zu Zivilrecht'))).toBe(true); // of the row that took its place
});

test('the trash shows nothing of the folder that something was deleted from', async () => {
  await page.goto('/personal-space');
  await row('Examen').getByRole('link').click();
  await heading('Examen').waitFor();
  const livingAddress = page.url();
  await chooseFromMenu('Mehr zu Zivilrecht', 'Löschen');
  await answerQuestion(page, 'Collection löschen?', 'Löschen');
  await sidebar().getByRole('link', { name: 'Papierkorb' }).click();
  await row('Zivilrecht').getByRole('link').click();
  await heading('Zivilrecht').waitFor();
  expect(await main().getByRole('navigation').first().textContent()).toBe('PapierkorbZivilrecht');
  await button('Wiederherstellen').click();
  await heading('Papierkorb').waitFor();

  await page.goto(livingAddress.replace('collection', 'trashCollection'));
  await page.waitForURL(livingAddress);
  await heading('Examen').waitFor();
});

test('a case from the library is linked into a folder, and the dialog knows the folders that have it', async () => {
  await page.goto('/library/zivilrecht');
  const addRennrad = () => chooseFromMenu('Mehr zu Das verliehene Rennrad', 'Zu Collection hinzufügen');
  await addRennrad();
  await dialog().getByRole('combobox', { name: 'Collections' }).click();
  await page.getByRole('option', { name: 'Examen › Zivilrecht', exact: true }).click();
  await page.keyboard.press('Escape');
  await dialog().getByRole('button', { name: 'Speichern' }).click();
  await dialog().waitFor({ state: 'detached' });
  await addRennrad();
  await dialog().getByRole('combobox', { name: 'Collections' }).getByText('Examen › Zivilrecht').waitFor();
  expect(await dialog().getByRole('button', { name: 'Speichern' }).isDisabled()).toBe(true);
  await page.keyboard.press('Escape');

  await page.goto('/personal-space');
  await sidebar().getByRole('button', { name: 'Alle aufklappen' }).click();
  await sidebar().getByRole('link', { name: 'Zivilrecht' }).click();
  await row('Das verliehene Rennrad').getByRole('link').click();
  await heading('Das verliehene Rennrad').waitFor();
});

test("what is there stays when the connection goes, and a search that can't leave says so", async () => {
  await page.goto('/personal-space');
  await row('Examen').waitFor();
  await page.context().setOffline(true);
  await page.getByRole('searchbox', { name: 'Hauptcollection durchsuchen' }).fill('exa');
  await main().getByText('Die Inhalte konnten nicht geladen werden').waitFor();
  await page.context().setOffline(false); // which is reason enough to try again
  await row('Examen').waitFor();
});

test('a document that is gone says so, with a way on', async () => {
  await page.goto('/docs/00000000-0000-4000-8000-000000000000');
  await main().getByText('Seite nicht gefunden').waitFor();
  await main().getByRole('link', { name: 'Zurück zum Dashboard' }).waitFor();
});

test.each([
  ['the top level', '/personal-space'],
  ['the trash', `/personal-space?view=${encodeURIComponent('{"type":"trashRoot"}')}`],
])('%s has no accessibility faults', async (_place, address) => {
  await page.goto(address);
  await main().locator('tbody a').first().waitFor();
  expect(await findAccessibilityFaults(page)).toEqual([]);
  await button('Auswählen').click();
  await row(/./).first().click();
  expect(await findAccessibilityFaults(page)).toEqual([]);
});
