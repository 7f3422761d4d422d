/*
 * Works two flashcards of the gallery page by pointer and keyboard: one to learn from, whose
 * covered passages open and close, and one to write, whose editor takes a collapsible section. The
 * first is judged by its attributes and the focus, the second by the HTML it stores.
 */
import { describe, expect, test } from 'vitest';

import { hasFocus } from './support/browser';
import { provideGallery } from './support/gallery';
import { readStored } from './support/richTextWorkbench';

/** What only a real browser can prove of formatted text: typing, pasting, and what its parser makes of HTML. */
const openPage = provideGallery();

describe('flashcards', () => {
  test('a cover opens under pointer and keys, and leaves no trace of the press', async () => {
    const page = await openPage('rich-text');
    const card = page.getByRole('region', { name: 'Karteikarte lernen' });
    const covers = card.locator('[data-slot=text-cover][role=button]');
    const state = () => covers.first().getAttribute('data-state');

    await covers.first().click();
    expect(await state()).toBe('revealed');
    // The body is the active element when nothing has the focus, so the click has left none on the
    // cover.
    expect(await page.evaluate(() => document.activeElement === document.body)).toBe(true);

    await covers.first().focus();
    // Together with Control the key is no press: the cover stays as the click left it.
    await page.keyboard.press('Control+Enter');
    expect(await state()).toBe('revealed');
    // Two presses without a release between them must count as one. If the repeat counted too, the
    // cover would end up revealed again.
    await page.keyboard.down('Space');
    await page.keyboard.down('Space'); // held, it repeats
    await page.keyboard.up('Space');
    expect(await state()).toBe('covered');
    expect(await card.getByRole('button', { name: 'Verdeckte Stelle, aufdecken' }).count()).toBe(2);
  });

  test('a new section asks for its title, and leads on to its text', async () => {
    const page = await openPage('rich-text');
    const card = page.getByRole('region', { name: 'Karteikarte schreiben' });
    const editable = card.getByRole('textbox', { name: 'Kartentext' });
    await editable.locator('p').first().click();
    await page.keyboard.press('End');
    await card.getByRole('button', { name: 'Aufklappbereich', exact: true }).click();
    const title = card.getByLabel('Titel des Aufklappbereichs (optional)').first();
    // The typing below goes wherever the focus is, so it has to have reached the title first.
    await expect.poll(() => hasFocus(title)).toBe(true);

    await page.keyboard.type('Besitmittler');
    // "Besitmittler" has twelve letters, and seven steps back put the caret behind "Besit". The z
    // makes it "Besitzmittler"; the blank is typed only to be deleted again.
    for (let step = 0; step < 7; step++) await page.keyboard.press('ArrowLeft');
    await page.keyboard.type('z ');
    await page.keyboard.press('Backspace'); // the caret has stayed within the word
    await page.keyboard.press('Enter');
    await page.keyboard.type('§ 868');
    // Enter has led out of the title, so the paragraph is in the content of the section, and an
    // empty paragraph follows the section.
    const added =
      '>Besitzmittler</div><div data-flashcard-section-content=""><p>§ 868</p></div></div><p></p>';
    await expect.poll(() => readStored(editable)).toContain(added);

    await card.getByRole('button', { name: 'Entfernen' }).first().click();
    expect(await readStored(editable)).not.toContain('Besitzmittler');
  });
});
