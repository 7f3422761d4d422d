/*
 * Checks that formatted text survives storing and that pasted text is brought into the same form.
 * Everything is compared as a string, so the order of attributes, the quotes and the entities
 * count as well. The first test loads finished HTML, the second pastes foreign HTML or plain text
 * and then loads the result, to see that it changes no further.
 */
import { describe, expect, test } from 'vitest';

import { provideGallery } from './support/gallery';
import { enterEmptyEditor, field, load, paste, readStored } from './support/richTextWorkbench';

/** What only a real browser can prove of formatted text: typing, pasting, and what its parser makes of HTML. */
const openPage = provideGallery();

const openEmptyEditor = async () => enterEmptyEditor(await openPage('rich-text'));

describe('what is stored', () => {
  test('comes back letter for letter, in the editor and to its readers', async () => {
    const page = await openPage('rich-text');
    // Each sample is already written the way the editor stores it. A link, for instance, has
    // target, rel and href in this order, and another order would fail although it means the same.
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
      // What the writer gets back and what readers are shown are compared separately, since a mark
      // or a style could be lost on one side only.
      expect(await readStored(field(page, 'Im Editor'))).toBe(html);
      const shown = page.locator('[data-workbench] > [data-sanitized]');
      expect(await shown.innerHTML()).toBe(html);
    }

    const withBlanks = '<p> a  b </p>'; // a reader's page shows no such blanks, whoever writes on needs them
    await load(page, withBlanks);
    // Only the editor is asked here, where the blanks at the edges and the double one in the
    // middle must all remain.
    expect(await readStored(field(page, 'Im Editor'))).toBe(withBlanks);
  });

  // Each row has a source, the clipboard's content by type, and the HTML to be stored. Word's own
  // tags and styles go, while alignment and the red colour stay. The outer b of Google Docs has
  // normal weight and makes nothing bold; the span with weight 700 becomes strong, and black is
  // dropped. A table turns into one paragraph per row with a blank between its cells, and the
  // image vanishes. In plain text each line becomes a paragraph, an empty line gives none, and
  // angle brackets are escaped.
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
      '<p>Der Bote <strong>überbringt</strong></p><ul><li><p><em>eine fremde Erklärung</em></p></li></ul>',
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

    // What was stored after pasting goes through the loading path as well and must come out
    // unchanged, or a text would alter whenever it is opened.
    await load(page, stored);
    expect(await readStored(field(page, 'Im Editor'))).toBe(stored);
  });
});
