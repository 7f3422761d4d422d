/*
 * Checks in a browser that flashcards and sets survive being renamed, filtered, deleted and
 * restored, and that their pages stay accessible and cope with a failed script and with pasted
 * text. The tests share one app, one signed-in page and one backend, so what a test changes is
 * there for those after it. Therefore counts are read from the page before a change and compared
 * with later ones, instead of being written down as fixed numbers. The small helpers return
 * locators that are looked up anew at each use.
 */
import { readFileSync } from 'node:fs';

import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';

import { LENA } from '../backend/story';
import { findAccessibilityFaults } from './support/accessibility';
import { hasFocus } from './support/browser';
import { answerQuestion, startWebApp, type WebApp } from './support/webApp';

/** What must never go wrong with cards and sets: none disappears, moves or is deleted that nobody meant. */
let app: WebApp;
let page: Page;
beforeAll(async () => {
  app = await startWebApp();
  page = await app.openAs(LENA, { reducedMotion: 'reduce' });
});
// If starting failed, app was never assigned, and the question mark keeps a second error from
// covering the first.
afterAll(() => app?.stop());

const heading = (name: string) => page.getByRole('heading', { level: 1, name, exact: true });
const button = (name: string) => page.getByRole('main').getByRole('button', { name, exact: true });
const dialog = () => page.getByRole('dialog');
const selectionBar = () => page.getByRole('toolbar', { name: 'Auswahl' });
/**
 * Gives the breadcrumb's texts from the outermost entry to the innermost. It reads them once,
 * without waiting for the right ones, so callers put it into expect.poll.
 */
const path = () => page.getByRole('navigation', { name: 'Pfad' }).getByRole('listitem').allTextContents();
const row = (name: RegExp) => page.getByRole('main').locator('tbody').getByRole('row', { name });
const cards = () => page.locator('tbody tr');

/** How many there are, whatever the filters. */
async function total() {
  // The pattern wants a first digit from 1 to 9, so a "Gesamt: 0" isn't taken for the result. A
  // list that really is empty would therefore run into the timeout.
  const count = page.getByText(/^Gesamt: [1-9]/);
  await count.waitFor();
  return Number((await count.textContent())?.replace('Gesamt: ', ''));
}

/**
 * The button is looked for inside main, but the entry on the whole page, so the menu may be
 * rendered outside main.
 */
async function chooseFromMenu(menu: string, entry: string) {
  await button(menu).click();
  await page.getByRole('menuitem', { name: entry, exact: true }).click();
}

test('a renamed set stays where it is, and comes back from the trash with all inside it', async () => {
  await page.goto('/flashcards/my-sets');
  await row(/^Schuldrecht AT/)
    .getByRole('link')
    .click();
  await heading('Schuldrecht AT').waitFor();
  await page.getByRole('main').getByRole('button', { name: 'Unterset erstellen' }).click();
  await dialog().getByLabel('Name *').fill('Unmöglichkeit');
  await dialog().getByRole('button', { name: 'Erstellen', exact: true }).click();
  await row(/Unmöglichkeit/).waitFor();

  await page.goto('/flashcards/my-sets');
  await chooseFromMenu('Mehr zu Unmöglichkeit', 'Bearbeiten');
  await dialog().getByLabel('Name *').fill('Vertretenmüssen');
  await dialog().getByRole('button', { name: 'Änderungen speichern' }).click();
  await row(/Vertretenmüssen/)
    .getByRole('link')
    .click();
  await heading('Vertretenmüssen').waitFor();
  // The new name may change the last entry alone. The same path is expected again after the set
  // has been to the trash and back.
  const place = ['Meine Sets', 'Zivilrecht', 'Schuldrecht', 'Schuldrecht AT', 'Vertretenmüssen'];
  await expect.poll(path).toEqual(place);

  await page.goto('/flashcards/my-cards');
  const allCards = await total();
  await page.goto('/flashcards/my-sets');
  // This deletes a set two levels above the renamed one. The exact name matters here, as "Mehr zu
  // Schuldrecht AT" would match too.
  await chooseFromMenu('Mehr zu Schuldrecht', 'Löschen');
  await answerQuestion(page, /dieses Karteikarten-Set wirklich löschen/, 'Löschen');
  await row(/Vertretenmüssen/).waitFor({ state: 'detached' });
  await page.goto('/flashcards/my-cards');
  // Fewer cards show that those inside the set went with it. After the restore the number has to
  // be exactly the old one.
  expect(await total()).toBeLessThan(allCards);

  await page.goto('/flashcards/trash-bin/sets');
  await chooseFromMenu('Mehr zu Schuldrecht', 'Wiederherstellen');
  await answerQuestion(page, /dieses Karteikarten-Set wirklich wiederherstellen/, 'Wiederherstellen');
  await page.goto('/flashcards/my-cards');
  expect(await total()).toBe(allCards);
  await page.goto('/flashcards/my-sets');
  await row(/Vertretenmüssen/)
    .getByRole('link')
    .click();
  await expect.poll(path).toEqual(place);
});

test('with a filter on, "all but one" deletes what is in sight but that one, and it can be brought back', async () => {
  await page.goto('/flashcards/my-cards');
  const allCards = await total();
  await page.getByPlaceholder('Karten durchsuchen').fill('rücktritt');
  // A new page begins with the first rows of the whole list.
  const countFound = async () => Number(/\d+/.exec(await page.getByText(/^Gefunden: /).innerText()));
  // Rows and number may change at different moments after typing, so both are polled until they
  // agree. This needs all matches to be rendered as rows, without a further page of them.
  await expect.poll(async () => (await cards().count()) === (await countFound())).toBe(true);
  const matching = await countFound();

  await page.getByRole('checkbox', { name: 'Alle auswählen' }).press('Space');
  await selectionBar().getByText(`${matching} ausgewählt`).waitFor();
  // Everything in sight is selected by now, so Space takes this one card out again, and the focus
  // must stay on its checkbox.
  const kept = page.getByRole('checkbox', { name: 'Verjährt das Rücktrittsrecht? auswählen' });
  await kept.press('Space');
  expect(await hasFocus(kept)).toBe(true);
  await selectionBar().getByRole('button', { name: 'Löschen' }).click();
  await answerQuestion(page, `Möchtest du ${matching - 1} Karteikarten wirklich löschen?`, 'Löschen');

  await expect.poll(() => cards().count()).toBe(1);
  const selectAll = page.getByRole('checkbox', { name: 'Alle auswählen' });
  await expect.poll(() => hasFocus(selectAll)).toBe(true);
  await button('Zurücksetzen').click();
  // With 40 cards and 3 matches, 2 are deleted and 38 remain: 40 - 3 + 1. The filter has to be
  // reset first so that the whole list is in view again.
  await expect.poll(total).toBe(allCards - matching + 1);

  // One card from its menu, while others are chosen: it is about this one alone.
  await page.goto('/flashcards/trash-bin/cards');
  const deleted = await total();
  // This card is selected but not restored. The menu of another row must leave the selection out
  // of it, so the trash shrinks by one and this card is still there afterwards.
  await page.getByRole('checkbox', { name: 'Was ist Besitz? auswählen' }).press('Space');
  await cards().filter({ hasText: 'Was ist ein Rücktritt?' }).getByRole('button', { name: 'Mehr' }).click();
  await page.getByRole('menuitem', { name: 'Wiederherstellen' }).click();
  await answerQuestion(page, 'Möchtest du diese Karteikarte wirklich wiederherstellen?', 'Wiederherstellen');
  await expect.poll(total).toBe(deleted - 1);
  await cards().filter({ hasText: 'Was ist Besitz?' }).waitFor();

  const found = matching - 1; // the one that is back, and one that was here before
  await page.getByPlaceholder('Karten durchsuchen').fill('rücktritt');
  await page.getByText(`Gefunden: ${found} von`).waitFor();
  await page.getByRole('checkbox', { name: 'Alle auswählen' }).press('Space');
  await selectionBar().getByRole('button', { name: 'Wiederherstellen' }).click();
  await answerQuestion(
    page,
    `Möchtest du ${found} Karteikarten wirklich wiederherstellen?`,
    'Wiederherstellen',
  );
  await page.goto('/flashcards/my-cards');
  // To go on with 40 and 3: 38 were left, one came back from its menu, and now 2 more do, which
  // makes 41. The one above the old number was in the trash before this test began.
  expect(await total()).toBe(allCards + 1);
});

test.each(['/flashcards', '/flashcards/my-cards', '/flashcards/my-sets', '/flashcards/trash-bin/sets'])(
  '%s has no accessibility faults',
  async (address) => {
    await page.goto(address);
    // Index 1 is the second row, and a header counts as a row too. Waiting for it keeps the check
    // from running on a table that is still empty.
    await page.getByRole('row').nth(1).waitFor();
    expect(await findAccessibilityFaults(page)).toEqual([]);
  },
);

test('whoever wants a new set hears of it when no more of the page can be loaded', async () => {
  // A page of its own keeps the blocked scripts away from the shared one, and closing it ends the
  // routing.
  const other = await page.context().newPage();
  const create = other.getByRole('main').getByRole('button', { name: 'Set erstellen' });
  // Scripts pass until the button is visible, and after that just those containing the toast
  // marker, since the error message itself must still appear. The decision reads the built file
  // from dist, so a build has to exist there, relative to the working directory.
  await other.route('**/assets/*.js', async (route) => {
    const script = readFileSync(`dist${new URL(route.request().url()).pathname}`, 'utf8');
    const isNeeded = script.includes('data-sonner-toast') || !(await create.isVisible());
    return isNeeded ? route.continue() : route.abort();
  });
  await other.goto('/flashcards/my-sets');
  await create.click();
  await other.getByText('Das Set konnte nicht geöffnet werden').waitFor();
  await other.close();
});

test('a set is found by its name, also when that was copied from a title which breaks its words', async () => {
  await page.goto('/flashcards/my-sets');
  await row(/^Leistungsstörungen/)
    .getByRole('link')
    .selectText();
  await page.keyboard.press('ControlOrMeta+c');
  await button('Set erstellen').click();
  await dialog().getByLabel('Name *').focus();
  await page.keyboard.press('ControlOrMeta+v');
  await dialog().getByRole('button', { name: 'Erstellen', exact: true }).click();
  await dialog().waitFor({ state: 'detached' });

  await page.getByPlaceholder('Sets durchsuchen').fill('leistungsstörungen');
  // The two are the set copied from and the new one. If the pasted name had kept its break
  // characters, the plain word would find fewer.
  await page.getByText('Gefunden: 2').waitFor();
});

test('a pasted passage is written with umlauts that can be found, keeps its lines and signs, and can be taken back', async () => {
  // The page writes to the clipboard itself further down, which the browser refuses without this
  // permission.
  await page.context().grantPermissions(['clipboard-read', 'clipboard-write']);
  await page.goto('/flashcards/my-sets');
  await button('Set erstellen').click();
  const description = dialog().getByLabel('Beschreibung');
  await description.fill('Vorher.');
  // The "a" is followed by the combining sign U+0308 and must arrive as a single "ä". The leading
  // blank, the empty line, the indent, "<b> &" and the no-break space have to stay as they are.
  await page.evaluate(() => navigator.clipboard.writeText(' Scha\u0308den:\n\n  1. <b> & §\u00A0249\n'));
  await page.keyboard.press('ControlOrMeta+v');
  expect(await description.inputValue()).toBe('Vorher. Schäden:\n\n  1. <b> & §\u00A0249\n');
  // One undo removes the whole passage and leaves what was there before, so the paste must count
  // as a single step in the field's history.
  await page.keyboard.press('ControlOrMeta+z');
  expect(await description.inputValue()).toBe('Vorher.');
  await page.keyboard.press('Escape');
});
