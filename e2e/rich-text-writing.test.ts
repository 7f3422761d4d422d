/*
 * Types, presses and clicks in the gallery's editors and compares the HTML they store. Some tests
 * start in an empty editor, others pick one by its label or the one inside the question dialog.
 * Focus is checked along the way, because key presses go to whatever holds it and a lost focus
 * would send the text elsewhere. Menus and dialogs are looked up on the page, not within the
 * editor's frame.
 */
import { describe, expect, test } from 'vitest';

import { hasFocus } from './support/browser';
import { provideGallery } from './support/gallery';
import { enterEmptyEditor, field, load, readStored } from './support/richTextWorkbench';

/** What only a real browser can prove of formatted text: typing, pasting, and what its parser makes of HTML. */
const openPage = provideGallery();

const openEmptyEditor = async () => enterEmptyEditor(await openPage('rich-text'));

describe('writing', () => {
  test('an emptied editor stores nothing, not an empty paragraph', async () => {
    const { page, editable } = await openEmptyEditor();
    const stored = page.getByTestId('stored');
    await page.keyboard.type('§');
    expect(await stored.textContent()).toBe('<p>§</p>');
    await page.keyboard.press('Backspace');
    expect(await stored.textContent()).toBe('');
    // The placeholder is generated content on the first element, so the editor still has an
    // element to carry it although nothing is stored.
    expect(
      await editable.evaluate((element) => getComputedStyle(element.firstElementChild!, '::before').content),
    ).toContain('Kommentar');
  });

  test('dead keys and other compositions write what they show, and go back in one step', async () => {
    const { page, editable } = await openEmptyEditor();
    // Playwright's keyboard sends finished characters. A composition that is still open can only
    // be sent through the DevTools protocol, which ties this test to Chromium.
    const devTools = await page.context().newCDPSession(page);
    await page.keyboard.type('Caf');
    await devTools.send('Input.imeSetComposition', { text: '´', selectionStart: 1, selectionEnd: 1 });
    expect(await readStored(editable)).toBe('<p>Caf´</p>');
    // Replaces the accent that is still being composed; only insertText then makes it final. The
    // accent must not stay behind as "Caf´é".
    await devTools.send('Input.imeSetComposition', { text: 'é', selectionStart: 1, selectionEnd: 1 });
    await devTools.send('Input.insertText', { text: 'é' });
    await page.keyboard.type('s');
    expect(await readStored(editable)).toBe('<p>Cafés</p>');

    // One step takes back the typing before, during and after the composition, and one step brings
    // it all back.
    await page.keyboard.press('Control+z');
    expect(await readStored(editable)).toBe('<p></p>');
    await page.keyboard.press('Control+Shift+z');
    expect(await readStored(editable)).toBe('<p>Cafés</p>');
  });

  test('the usual keys and typing habits format the text', async () => {
    const { page, editable } = await openEmptyEditor();
    // A number, a dot and a blank begin a list. Further down, the blank behind the address makes
    // it a link but stays outside of it, and Tab moves the new item one level deeper.
    await page.keyboard.type('1. ');
    await page.keyboard.press('Control+b');
    await page.keyboard.type('Fett');
    await page.keyboard.press('Control+b');
    await page.keyboard.type(' siehe dejure.org ');
    await page.keyboard.press('Enter');
    await page.keyboard.press('Tab');
    await page.keyboard.type('tiefer');
    expect(await readStored(editable)).toBe(
      '<ol><li><p><strong>Fett</strong> siehe <a target="_blank" rel="noopener noreferrer nofollow" href="https://dejure.org">dejure.org</a> </p><ol><li><p>tiefer</p></li></ol></li></ol>',
    );
  });

  test('the toolbar is one stop after the text for the tab key, and a press on it leads back to the text', async () => {
    const { page, editable, frame } = await openEmptyEditor();
    await page.keyboard.type('Anspruch');
    await page.keyboard.press('Control+a');
    // Tab enters the toolbar at its first button, and the arrow key goes on to the next. Tab alone
    // would never get there, as the whole toolbar is a single stop.
    await page.keyboard.press('Tab');
    await page.keyboard.press('ArrowRight');
    await expect.poll(() => page.evaluate(() => document.activeElement?.ariaLabel)).toBe('Kursiv');
    await page.keyboard.press('Enter');
    await expect.poll(() => hasFocus(editable)).toBe(true);
    // The whole word is italic, so the selection has outlived the way through the toolbar.
    expect(await readStored(editable)).toBe('<p><em>Anspruch</em></p>');
    expect(await frame.getByRole('button', { name: 'Kursiv' }).getAttribute('aria-pressed')).toBe('true');
  });

  // Blanks around an address are dropped and a missing scheme becomes https. An address that has a
  // scheme stays as it was typed, capitals included.
  test.each([
    ['  dejure.org ', 'https://dejure.org'],
    ['MAILTO:lena@beispiel.de', 'MAILTO:lena@beispiel.de'],
  ])('%j becomes a link, and an empty address takes it away', async (address, href) => {
    const { page, editable, frame } = await openEmptyEditor();
    await page.keyboard.type('BGB');
    await page.keyboard.press('Control+a');
    const linkButton = frame.getByRole('button', { name: 'Link einfügen', exact: true });

    await linkButton.click();
    const marked = await page.evaluate(() => CSS.highlights.get('richtext-selection')?.size);
    expect(marked).toBe(1); // still to be seen, though the address has the focus
    await page.keyboard.type(address);
    await page.keyboard.press('Enter');
    // The editor is read only once the dialog is gone.
    await page.getByRole('dialog').waitFor({ state: 'detached' });
    expect(await readStored(editable)).toContain(`href="${href}">BGB</a>`);

    // A click puts the caret into the link and selects nothing. That is enough for the dialog to
    // show its address, and for an empty one to free the whole word.
    await editable.getByText('BGB').click();
    await linkButton.click();
    expect(await field(page, 'Link-Adresse').inputValue()).toBe(href);
    await field(page, 'Link-Adresse').fill('');
    await page.keyboard.press('Enter');
    expect(await readStored(editable)).toBe('<p>BGB</p>');
  });

  test('in a form, saving a link sends nothing but the link', async () => {
    const page = await openPage('rich-text');
    await page.getByRole('button', { name: 'Frage stellen' }).click();
    const dialog = page.getByRole('dialog', { name: 'Neue Frage' });
    // The dialog and its text field have the same name, so the field is looked up by its role
    // within the dialog.
    const editable = dialog.getByRole('textbox', { name: 'Neue Frage' });
    await expect.poll(() => hasFocus(editable)).toBe(true);
    const openLink = () => dialog.getByRole('button', { name: 'Link einfügen', exact: true }).click();

    await openLink();
    // Escape closes the address field alone. The question dialog has to survive it, since the next
    // step presses a button inside it.
    await page.keyboard.press('Escape');
    await field(page, 'Link-Adresse').waitFor({ state: 'detached' });
    await openLink();
    await page.keyboard.type('dejure.org');
    // Enter in the address field must not reach the form around it, which would send the question.
    await page.keyboard.press('Enter');
    // Nothing was selected, so the address itself is what can be pressed.
    await expect.poll(() => readStored(editable)).toContain('>https://dejure.org</a></p>');
    expect(await dialog.isVisible()).toBe(true); // under its own name, not as a question that was sent
  });

  test('colours are set, set again and taken away', async () => {
    const page = await openPage('rich-text');
    await load(page, '<p>rot</p>');
    const editable = field(page, 'Im Editor');
    // The page holds several editors, so the toolbar is found through the text field that belongs
    // to it.
    const frame = page.locator('[data-slot=richtext-editor]', { has: editable });
    await editable.click();
    await page.keyboard.press('Control+a');

    // Returns what is stored after the choice. It waits for the palette to close and wants the
    // focus back in the text, where the selection is needed for the next colour.
    async function choose(name: string) {
      await frame.getByRole('button', { name: 'Farben', exact: true }).click();
      await page.getByRole('radio', { name, exact: true }).click();
      await page.getByRole('dialog').waitFor({ state: 'detached' });
      expect(await hasFocus(editable)).toBe(true);
      return readStored(editable);
    }
    expect(await choose('Rot')).toBe('<p><span style="color: #F03E3E">rot</span></p>');
    // The same colour once more leaves it set; it doesn't work as a switch.
    expect(await choose('Rot')).toBe('<p><span style="color: #F03E3E">rot</span></p>');
    expect(await choose('Hellblau')).toContain('<mark data-color="#bae6fd"');
    // Text colour and highlight are taken away separately: without its highlight the word is still
    // red.
    expect(await choose('Keine Hervorhebung')).toBe('<p><span style="color: #F03E3E">rot</span></p>');
    expect(await choose('Standardfarbe')).toBe('<p>rot</p>');
  });

  test('where the toolbar is narrow, rare tools move into its menu', async () => {
    const page = await openPage('rich-text', {
      viewport: { width: 360, height: 800 },
      isMobile: true,
      hasTouch: true,
    });
    const editable = field(page, 'Deine Lösung');
    const frame = page.locator('[data-slot=richtext-editor]', { has: editable });
    const rare = ['Durchgestrichen', 'Formatierung entfernen', 'Trennlinie', 'Zentriert'];
    const isShown = (name: string) => frame.getByLabel(name, { exact: true }).isVisible();

    expect(await Promise.all(rare.map(isShown))).toEqual([false, false, false, false]);
    await frame.getByRole('button', { name: 'Weitere Formatierung' }).tap();
    const entries = await page.getByRole('menu').locator('[role^=menuitem]').allTextContents();
    // The first three tools keep their names and order in the menu. Alignment unfolds into its
    // three directions there, so "Zentriert" comes after "Linksbündig" and not directly behind the
    // others.
    expect(entries).toEqual([...rare.slice(0, 3), 'Linksbündig', 'Zentriert', 'Rechtsbündig']);
    // A toolbar that is too wide would stretch the document beyond the 360 pixels of the screen.
    expect(await page.evaluate(() => document.documentElement.scrollWidth)).toBe(360);

    await page.keyboard.press('Escape');
    // The same page is widened without loading it again, so the toolbar has to react to the new
    // width by itself.
    await page.setViewportSize({ width: 800, height: 800 });
    expect(await Promise.all(rare.map(isShown))).toEqual([true, true, true, true]);
    expect(await isShown('Weitere Formatierung')).toBe(false);
  });

  test('a locked editor takes nothing', async () => {
    const page = await openPage('rich-text');
    const editable = field(page, 'Gesperrt');
    const before = await readStored(editable);
    // Without force, Playwright would first wait for the field to be ready for a click.
    await editable.click({ force: true });
    await page.keyboard.type('x');
    expect(await readStored(editable)).toBe(before);
    const controls = page.locator('[data-slot=richtext-editor][data-disabled] [role=toolbar] button');
    expect(
      await controls.evaluateAll((buttons) => buttons.every((button) => button.matches(':disabled'))),
    ).toBe(true);
  });
});
