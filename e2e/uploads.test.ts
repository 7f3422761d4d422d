import type { Page } from 'playwright-core';
import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest';

import { LENA } from '../backend/story';
import { findAccessibilityFaults } from './support/accessibility';
import { startWebApp, type WebApp } from './support/webApp';

/** Files and texts of one's own: whatever goes wrong on the way, nothing is lost, doubled or mixed up. */
let app: WebApp;
let page: Page;
beforeAll(async () => {
  app = await startWebApp();
  page = await app.openAs(LENA, { reducedMotion: 'reduce' });
});
afterAll(() => app?.stop());
beforeEach(() => page.unrouteAll());

const FIRST = 'Streitstände zum Rücktritt';
const SECOND = 'Fragen für die AG';

const dialog = () => page.getByRole('dialog');
const row = (name: string) => page.getByRole('main').locator('tbody').getByRole('row', { name });
const button = (name: string) => page.getByRole('button', { name, exact: true });
const editor = (on = page) => on.getByTestId('document-editor');
const status = (text: string, on = page) => on.getByRole('status').getByText(text).waitFor();

const pdf = (name: string, size = 40) => ({
  name,
  mimeType: 'application/pdf',
  buffer: Buffer.concat([Buffer.from('%PDF-1.7 '), Buffer.alloc(size)]),
});

test('of many files the good ones are stored once, and the others are named and can come again', async () => {
  let lostAnswers = 0;
  await page.route('**/files/**', async (route) => {
    if (route.request().method() !== 'PUT' || lostAnswers === 2) return route.continue();
    lostAnswers += 1;
    await route.fetch(); // arrives, but nobody learns of it
    await route.abort('connectionreset');
  });
  await page.goto('/personal-space?isUploadDialogOpen=true');
  await dialog()
    .locator('input[type=file]')
    .setInputFiles([
      ...Array.from({ length: 6 }, (_, index) => pdf(`Blatt ${index + 1}.pdf`)),
      pdf('Kommentar.pdf', 17 * 1024 * 1024),
      { name: 'Mitschrift.docx', mimeType: 'application/msword', buffer: Buffer.from('Hallo') },
      { name: 'Schadhaft.pdf', mimeType: 'application/pdf', buffer: Buffer.from('<script></script>') },
    ]);

  await page.getByText('5 von 9 Dateien konnten nicht hochgeladen werden').waitFor();
  const missing = dialog().getByRole('alert');
  expect(
    (await missing.getByRole('listitem').allInnerTexts()).map((text) => text.replace(/\s+/g, ' ')),
  ).toEqual([
    expect.stringMatching(/^Blatt \d.pdf Verbindung unterbrochen$/),
    expect.stringMatching(/^Blatt \d.pdf Verbindung unterbrochen$/),
    'Kommentar.pdf Zu groß',
    'Mitschrift.docx Kein PDF, JPG, PNG, GIF oder WebP',
    'Schadhaft.pdf Ließ sich nicht speichern',
  ]);
  await missing.getByRole('button', { name: 'Erneut versuchen' }).click();
  await missing.getByText('3 Dateien fehlen noch').waitFor();
  expect(await findAccessibilityFaults(page)).toEqual([]);

  await button('Fertig').click();
  await dialog().waitFor({ state: 'detached' });
  expect(new URL(page.url()).search).toBe('');
  await row('Blatt 6.pdf').waitFor();
  expect(await row('Blatt').count()).toBe(6);
  expect(await row('Schadhaft').count()).toBe(0);
});

test('files on their way are told of once their dialog is closed, and hold the page', async () => {
  let letThrough = () => {};
  const pause = new Promise<void>((resolve) => (letThrough = resolve));
  await page.route('**/files/**', async (route) => {
    if (route.request().method() === 'PUT') await pause;
    await route.continue();
  });
  await page.goto('/personal-space?isUploadDialogOpen=true');
  await dialog()
    .locator('input[type=file]')
    .setInputFiles([pdf('Klausur 1.pdf'), pdf('Klausur 2.pdf')]);
  await dialog().getByText('2 Dateien werden hochgeladen').waitFor();
  await button('Fertig').click();
  await dialog().waitFor({ state: 'detached' });

  const progress = page.getByText('2 Dateien werden hochgeladen');
  await progress.waitFor();
  const asked = page.waitForEvent('dialog');
  const closing = page.close({ runBeforeUnload: true });
  await (await asked).dismiss();
  await closing;

  letThrough();
  await progress.waitFor({ state: 'detached' });
  await row('Klausur 2.pdf').waitFor();
});

test('a long PDF is read with the keyboard, and only the pages near the view are drawn', async () => {
  await openFile('Skript Schuldrecht.pdf');
  const pages = dialog().locator('[data-slot=pdf-page]');
  const drawn = dialog().getByRole('img');
  await dialog().getByRole('img', { name: 'Seite 1', exact: true }).waitFor();
  await dialog().getByRole('region', { name: 'Skript Schuldrecht.pdf' }).press('End');
  await dialog()
    .getByRole('img', { name: `Seite ${await pages.count()}`, exact: true })
    .waitFor();
  expect(await pages.count()).toBeGreaterThan(12);
  await expect.poll(() => drawn.count()).toBeLessThan(12);

  await button('Vergrößern').press('Enter');
  await dialog().getByText('125 %').waitFor();
  expect(await findAccessibilityFaults(page)).toEqual([]);
  await page.keyboard.press('Escape');
  await dialog().waitFor({ state: 'detached' });
});

test('a document keeps what was typed through a failed save, and saves it as its own', async () => {
  await openFile(FIRST);
  await page.keyboard.press('Control+s'); // nothing was typed, so nothing is sent
  await status('Zuletzt gespeichert');
  await editor().press('Control+End');
  await page.keyboard.type(' Nur hier.');
  await status('Ungespeicherte Änderungen');

  await page.context().setOffline(true);
  await page.keyboard.press('Control+s');
  await page.getByText('Fehler beim Aktualisieren des Elements').waitFor();
  await status('Ungespeicherte Änderungen');
  await page.context().setOffline(false);

  await page.getByRole('link', { name: 'Papierkorb' }).click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Weiter bearbeiten' }).press('Enter');
  await page.getByRole('alertdialog').waitFor({ state: 'detached' });

  // What is typed while a save is under way is not part of it.
  await page.route('**/collections.updateCollectionItem*', async (route) => {
    await editor().press('Control+End');
    await page.keyboard.type(' Und mehr.');
    await route.continue();
  });
  await page.keyboard.press('Control+s');
  await page.getByText('Dokument gespeichert').waitFor();
  await status('Ungespeicherte Änderungen');
  await page.unrouteAll();

  // The old text that is still in the cache then must not come back.
  await page.route('**/*getCollectionItemById*', (route) => route.abort());
  await page.keyboard.press('Control+s');
  await status('Zuletzt gespeichert');
  expect(await editor().innerText()).toContain('Nur hier. Und mehr.');
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
  expect(await editor().innerText()).toContain('Nur hier. Und mehr.');
  await page.unrouteAll();
  await page.keyboard.press('Control+s');
  await status('Zuletzt gespeichert Heute');

  await openFile(SECOND);
  expect(await editor().innerText()).not.toContain('Nur hier.');
  await page.goBack();
  await page.goBack();
  await editor().getByText('Nur hier. Und mehr.').waitFor();
  expect(await findAccessibilityFaults(page)).toEqual([]);
});

test('whoever deletes what they began in a new document has nothing to save', async () => {
  const newDocument = "update collectionItem set jsonContent = null, textContent = '' where name = ?";
  app.backend.db.prepare(newDocument).run(SECOND);
  await openFile(SECOND);
  await editor().press('A');
  await status('Ungespeicherte Änderungen');
  await editor().press('Backspace');
  await status('Zuletzt gespeichert');
});

test('two devices never replace each other’s text unasked', async () => {
  const other = await app.openAs(LENA, { reducedMotion: 'reduce' });
  await openFile(FIRST);
  await openFile(FIRST, other);
  await editor(other).press('Control+End');
  await other.keyboard.type(' Vom anderen Gerät.');
  await editor().press('Control+End');
  await page.keyboard.type(' Von diesem.');
  await other.keyboard.press('Control+s');
  await status('Zuletzt gespeichert', other);

  await page.keyboard.press('Control+s');
  await page.getByRole('alertdialog').getByRole('button', { name: 'Weiter bearbeiten' }).click();
  await status('Ungespeicherte Änderungen');
  await page.keyboard.press('Control+s');
  await page.getByRole('alertdialog').getByRole('button', { name: 'Ersetzen' }).click();
  await status('Zuletzt gespeichert');

  // Nothing is typed there: the newer text comes in by itself.
  await other.evaluate(() => window.dispatchEvent(new Event('visibilitychange')));
  await editor(other).getByText('Von diesem.').waitFor();
  await other.context().close();
});

test('a document that is deleted with unsaved text leaves for its folder at once', async () => {
  await openFile(SECOND);
  await editor().press('Control+End');
  await page.keyboard.type(' Egal.');
  await button(`Mehr zu ${SECOND}`).click();
  await page.getByRole('menuitem', { name: 'Löschen' }).click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Löschen' }).click();
  await page.waitForURL('**/personal-space?*');
  await page.getByRole('alertdialog').waitFor({ state: 'detached' });
  await page.getByRole('heading', { level: 1, name: 'Schuldrecht' }).waitFor();
});

async function openFile(name: string, on = page) {
  await on.goto(`/personal-space?view=${encodeURIComponent('{"type":"allUsersFiles"}')}`);
  await on.getByRole('main').getByRole('searchbox').fill(name.replace('.pdf', ''));
  await on.getByRole('main').locator('tbody').getByText(name, { exact: true }).click();
  await (name.endsWith('.pdf') ? on.getByRole('dialog') : editor(on)).waitFor();
}
