import type { RichtextEditorProps } from '@veltrana/rich-text/RichtextEditor';
import type { Locator, Page } from 'playwright-core';
import { describe, expect, test } from 'vitest';

import { provideGallery } from './support/gallery';
import { HOSTILE_HTML } from './support/hostileHtml';

/** What only a real browser can prove of formatted text: typing, pasting, and what its parser makes of HTML. */
const openPage = provideGallery();

/** An editor keeps itself at the element that it writes in. */
type EditableElement = HTMLElement & { editor: Parameters<RichtextEditorProps['onUpdate']>[1] };

const field = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true });
const readStored = (editable: Locator) =>
  editable.evaluate((element) => (element as EditableElement).editor.getHTML());

/** Loads any HTML into editors and viewers. */
async function load(page: Page, html: string) {
  await field(page, 'HTML').fill(html);
  await page.getByRole('button', { name: 'Zeigen', exact: true }).click();
  await field(page, 'Im Editor').waitFor();
}

async function paste(editable: Locator, content: Record<string, string>) {
  await editable.evaluate((element, data) => {
    const clipboardData = new DataTransfer();
    for (const [type, text] of Object.entries(data)) clipboardData.setData(type, text);
    element.dispatchEvent(new ClipboardEvent('paste', { bubbles: true, cancelable: true, clipboardData }));
  }, content);
}

async function openEmptyEditor() {
  const page = await openPage('rich-text');
  const editable = field(page, 'Leer');
  await editable.click();
  return { page, editable, frame: page.locator('[data-slot=richtext-editor]', { has: editable }) };
}

describe('what is stored', () => {
  test('comes back letter for letter, in the editor and to its readers', async () => {
    const page = await openPage('rich-text');
    const texts = [
      '<p>§&nbsp;433 &amp; §&nbsp;434 &lt;BGB&gt; „so“</p>',
      '<p></p><p>a<br>b<br></p><p></p>',
      '<h1>a</h1><h2 style="text-align: center">b</h2><h6>c</h6>',
      '<p style="text-align: right">a</p><p style="text-align: justify">b</p>',
      '<p><strong>a<em>b</em></strong><em>c<s>d<u>e</u></s></em><code>f</code></p>',
      '<p><span style="color: #F03E3E">a<strong>b</strong></span><span style="color: rgb(1, 2, 3)">c</span></p>',
      '<p><mark data-color="#fff3bf" style="background-color: #fff3bf">a<span style="color: red">b</span></mark></p>',
      '<p><a target="_blank" rel="noopener noreferrer nofollow" href="https://dejure.org/?a=1&amp;b=%22">a<strong>b</strong></a></p>',
      '<ol start="3"><li><p>a</p><ul><li><p>b</p></li></ul></li></ol><ul><li><p></p></li></ul>',
      '<blockquote><p>a</p><blockquote><p>b</p></blockquote></blockquote><hr>',
      '<pre><code>\n  a\n\tb &lt;c&gt;\n</code></pre>',
    ];

    for (const html of texts) {
      await load(page, html);
      expect(await readStored(field(page, 'Im Editor'))).toBe(html);
      const shown = page.locator('[data-workbench] > [data-sanitized]');
      expect(await shown.innerHTML()).toBe(html);
    }

    const withBlanks = '<p> a  b </p>'; // a reader's page shows no such blanks, whoever writes on needs them
    await load(page, withBlanks);
    expect(await readStored(field(page, 'Im Editor'))).toBe(withBlanks);
  });

  test.each([
    [
      'Word',
      {
        'text/html': `<html xmlns:o="urn:schemas-microsoft-com:office:office"><head><style><!-- p.MsoNormal {margin:0cm} --></style></head><body lang=DE><!--StartFragment--><h1><a name="_Toc1"></a>A. Zulässigkeit<o:p></o:p></h1><p class=MsoNormal style='text-align:justify'><b>Die Klage</b><span style='mso-spacerun:yes'>  </span>ist <span style='color:red;mso-themecolor:text1'>zulässig</span>, <i style='mso-bidi-font-style:normal'>wenn</i>\n<u>alle</u> Voraussetzungen vorliegen.<o:p></o:p></p><p class=MsoNormal><o:p>&nbsp;</o:p></p><!--EndFragment--></body></html>`,
      },
      '<h1>A. Zulässigkeit</h1><p style="text-align: justify"><strong>Die Klage</strong> ist <span style="color: red">zulässig</span>, <em>wenn</em> <u>alle</u> Voraussetzungen vorliegen.</p><p>&nbsp;</p>',
    ],
    [
      'Google Docs',
      {
        'text/html': `<meta charset='utf-8'><b style="font-weight:normal;" id="docs-internal-guid-1"><p dir="ltr" style="line-height:1.38;"><span style="font-size:11pt;color:#000000;background-color:transparent;font-weight:400;">Der Bote </span><span style="font-size:11pt;font-weight:700;">überbringt</span></p><ul><li dir="ltr" aria-level="1"><p dir="ltr" role="presentation"><span style="font-style:italic">eine fremde Erklärung</span></p></li></ul></b>`,
      },
      '<p><span style="color: #000000">Der Bote </span><strong>überbringt</strong></p><ul><li><p><em>eine fremde Erklärung</em></p></li></ul>',
    ],
    [
      'a page with a statute',
      {
        'text/html': `<div class="jnheader"><h3><span class="jnenbez">§ 433</span>&#160;<span class="jnentitel">Vertragstypische Pflichten</span></h3></div><div class="jurAbsatz">(1) Durch den <a href="https://dejure.org/433" class="x" onclick="track()">Kaufvertrag</a> wird der Verkäufer verpflichtet.</div><table><tbody><tr><th>Kauf</th><td>§ 433</td></tr><tr><th>Miete</th><td>§ 535</td></tr></tbody></table><img src="https://veltrana.de/a.png">`,
      },
      '<h3>§ 433&nbsp;Vertragstypische Pflichten</h3><p>(1) Durch den <a target="_blank" rel="noopener noreferrer nofollow" href="https://dejure.org/433">Kaufvertrag</a> wird der Verkäufer verpflichtet.</p><p>Kauf § 433</p><p>Miete § 535</p>',
    ],
    [
      'a PDF reader',
      { 'text/plain': 'Der Käufer kann\r\nNacherfüllung verlangen.\r\n\r\n<§ 439 Abs. 1 BGB>' },
      '<p>Der Käufer kann</p><p>Nacherfüllung verlangen.</p><p>&lt;§ 439 Abs. 1 BGB&gt;</p>',
    ],
  ])('is clean after pasting from %s', async (_source, content, expected) => {
    const { page, editable } = await openEmptyEditor();
    await paste(editable, content);
    const stored = await readStored(editable);
    expect(stored).toBe(expected);

    await load(page, stored);
    expect(await readStored(field(page, 'Im Editor'))).toBe(stored);
  });
});

describe('writing', () => {
  test('an emptied editor stores nothing, not an empty paragraph', async () => {
    const { page, editable } = await openEmptyEditor();
    const stored = page.getByTestId('stored');
    await page.keyboard.type('§');
    expect(await stored.textContent()).toBe('<p>§</p>');
    await page.keyboard.press('Backspace');
    expect(await stored.textContent()).toBe('');
    expect(
      await editable.evaluate((element) => getComputedStyle(element.firstElementChild!, '::before').content),
    ).toContain('Kommentar');
  });

  test('dead keys and other compositions write what they show, and go back in one step', async () => {
    const { page, editable } = await openEmptyEditor();
    const devTools = await page.context().newCDPSession(page);
    await page.keyboard.type('Caf');
    await devTools.send('Input.imeSetComposition', { text: '´', selectionStart: 1, selectionEnd: 1 });
    expect(await readStored(editable)).toBe('<p>Caf´</p>');
    await devTools.send('Input.imeSetComposition', { text: 'é', selectionStart: 1, selectionEnd: 1 });
    await devTools.send('Input.insertText', { text: 'é' });
    await page.keyboard.type('s');
    expect(await readStored(editable)).toBe('<p>Cafés</p>');

    await page.keyboard.press('Control+z');
    expect(await readStored(editable)).toBe('<p></p>');
    await page.keyboard.press('Control+Shift+z');
    expect(await readStored(editable)).toBe('<p>Cafés</p>');
  });

  test('the usual keys and typing habits format the text', async () => {
    const { page, editable } = await openEmptyEditor();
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

  test('the toolbar is one stop for the tab key, and a press on it leads back to the text', async () => {
    const { page, editable, frame } = await openEmptyEditor();
    await page.keyboard.type('Anspruch');
    await page.keyboard.press('Control+a');
    await page.keyboard.press('Shift+Tab');
    await page.keyboard.press('ArrowRight');
    await expect.poll(() => page.evaluate(() => document.activeElement?.ariaLabel)).toBe('Kursiv');
    await page.keyboard.press('Enter');
    await expect.poll(() => editable.evaluate((element) => element === document.activeElement)).toBe(true);
    expect(await readStored(editable)).toBe('<p><em>Anspruch</em></p>');
    expect(await frame.getByRole('button', { name: 'Kursiv' }).getAttribute('aria-pressed')).toBe('true');
  });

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
    await page.getByRole('dialog').waitFor({ state: 'detached' });
    expect(await readStored(editable)).toContain(`href="${href}">BGB</a>`);

    await page.keyboard.press('ArrowLeft');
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
    const editable = dialog.getByRole('textbox', { name: 'Neue Frage' });
    await expect.poll(() => editable.evaluate((element) => element === document.activeElement)).toBe(true);
    const openLink = () => dialog.getByRole('button', { name: 'Link einfügen', exact: true }).click();

    await openLink();
    await page.keyboard.press('Escape');
    await field(page, 'Link-Adresse').waitFor({ state: 'detached' });
    await openLink();
    await page.keyboard.type('dejure.org');
    await page.keyboard.press('Enter');
    // Nothing was selected, so the address itself is what can be pressed.
    await expect.poll(() => readStored(editable)).toContain('>https://dejure.org</a></p>');
    expect(await dialog.isVisible()).toBe(true); // under its own name, not as a question that was sent
  });

  test('colours are set, set again and taken away', async () => {
    const page = await openPage('rich-text');
    await load(page, '<p>rot</p>');
    const editable = field(page, 'Im Editor');
    const frame = page.locator('[data-slot=richtext-editor]', { has: editable });
    await editable.click();
    await page.keyboard.press('Control+a');

    async function choose(name: string) {
      await frame.getByRole('button', { name: 'Farben', exact: true }).click();
      await page.getByRole('radio', { name, exact: true }).click();
      await page.getByRole('dialog').waitFor({ state: 'detached' });
      expect(await editable.evaluate((element) => element === document.activeElement)).toBe(true);
      return readStored(editable);
    }
    expect(await choose('Rot')).toBe('<p><span style="color: #F03E3E">rot</span></p>');
    expect(await choose('Rot')).toBe('<p><span style="color: #F03E3E">rot</span></p>');
    expect(await choose('Hellblau')).toContain('<mark data-color="#bae6fd"');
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
    expect(entries).toEqual([...rare.slice(0, 3), 'Linksbündig', 'Zentriert', 'Rechtsbündig']);
    expect(await page.evaluate(() => document.documentElement.scrollWidth)).toBe(360);

    await page.keyboard.press('Escape');
    await page.setViewportSize({ width: 800, height: 800 });
    expect(await Promise.all(rare.map(isShown))).toEqual([true, true, true, true]);
    expect(await isShown('Weitere Formatierung')).toBe(false);
  });

  test('a locked editor takes nothing', async () => {
    const page = await openPage('rich-text');
    const editable = field(page, 'Gesperrt');
    const before = await readStored(editable);
    await editable.click({ force: true });
    await page.keyboard.type('x');
    expect(await readStored(editable)).toBe(before);
    const controls = page.locator('[data-slot=richtext-editor][data-disabled] [role=toolbar] button');
    expect(
      await controls.evaluateAll((buttons) => buttons.every((button) => button.matches(':disabled'))),
    ).toBe(true);
  });
});

test('hostile HTML neither runs nor asks for anything, wherever it is shown', async () => {
  const page = await openPage('rich-text');
  const asked: string[] = [];
  await page.route(/hostile\.example/, (route) => {
    asked.push(route.request().url());
    return route.abort();
  });
  await page.evaluate(() => {
    Object.assign(window, { alert: () => Object.assign(window, { hasRun: true }) });
  });

  for (const html of HOSTILE_HTML) {
    await load(page, html);
    await paste(field(page, 'Im Editor'), { 'text/html': html });
    const faults = await page.locator('[data-workbench]').evaluate((workbench) => {
      const written =
        'a, blockquote, br, code, em, h1, h2, h3, h4, h5, h6, hr, li, mark, ol, p, pre, s, span, strong, u, ul';
      const shown = workbench.querySelectorAll(':scope > [data-sanitized] *');
      const links = workbench.querySelectorAll<HTMLAnchorElement>('a');
      return [
        ...('hasRun' in window ? ['a script ran'] : []),
        ...Array.from(shown)
          .filter((element) => !element.matches(written))
          .map((element) => element.outerHTML),
        ...Array.from(links)
          .filter(({ protocol }) => !/^https?:$/.test(protocol))
          .map((link) => link.outerHTML),
        ...Array.from(workbench.querySelectorAll('*'))
          .flatMap((element) => element.getAttributeNames())
          .filter((name) => name.startsWith('on')),
      ];
    });
    expect(faults, html).toEqual([]);
  }
  expect(asked).toEqual([]);
});

describe('flashcards', () => {
  test('a cover opens under pointer and keys, and leaves no trace of the press', async () => {
    const page = await openPage('rich-text');
    const card = page.getByRole('region', { name: 'Karteikarte lernen' });
    const covers = card.locator('[data-slot=text-cover][role=button]');
    const state = () => covers.first().getAttribute('data-state');

    await covers.first().click();
    expect(await state()).toBe('revealed');
    expect(await page.evaluate(() => document.activeElement === document.body)).toBe(true);

    await covers.first().focus();
    await page.keyboard.press('Control+Enter');
    expect(await state()).toBe('revealed');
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
    await expect.poll(() => title.evaluate((input) => input === document.activeElement)).toBe(true);

    await page.keyboard.type('Besitmittler');
    for (let step = 0; step < 7; step++) await page.keyboard.press('ArrowLeft');
    await page.keyboard.type('z ');
    await page.keyboard.press('Backspace'); // the caret has stayed within the word
    await page.keyboard.press('Enter');
    await page.keyboard.type('§ 868');
    const added =
      '>Besitzmittler</div><div data-flashcard-section-content=""><p>§ 868</p></div></div><p></p>';
    await expect.poll(() => readStored(editable)).toContain(added);

    await card.getByRole('button', { name: 'Entfernen' }).first().click();
    expect(await readStored(editable)).not.toContain('Besitzmittler');
  });
});
