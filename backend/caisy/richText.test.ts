/*
 * Checks the parser by comparing short outlines of its trees instead of whole nodes. `outline`
 * leaves out ids and attributes, so the table of cases covers structure, text and mark order,
 * while the last test looks at linked entries.
 */
import type { CaisyRichTextNode } from '@veltrana/caisy-rich-text-renderer';
import { expect, test } from 'vitest';

import { richText } from './richText';

/** The tree in one line: `paragraph("a" bold("b"))`. */
function outline({ type, text, marks = [], content = [] }: CaisyRichTextNode): string {
  // Marks come from the inside out, so the reduction wraps the innermost first: italic, then bold
  // gives `bold(italic("…"))`.
  if (type === 'text') return marks.reduce((inner, mark) => `${mark.type}(${inner})`, `"${text}"`);
  return `${type}(${content.map(outline).join(' ')})`;
}

// The table case shows a merged cell only as one cell fewer, since `colspan` is an attribute and
// doesn't appear in the outline.
test.each([
  [
    'Ein Absatz,\nder weitergeht.\n\nNoch einer.',
    'paragraph("Ein Absatz, der weitergeht.") paragraph("Noch einer.")',
  ],
  ['## Titel\n---', 'heading("Titel") horizontalRule()'],
  [
    '**fett *und kursiv*** [~~alt~~](/neu) `x`',
    'paragraph(bold("fett ") bold(italic("und kursiv")) " " link(strike("alt")) " " code("x"))',
  ],
  ['oben\\\nunten', 'paragraph("oben" hardBreak() "unten")'],
  [
    '- eins\n  geht weiter\n\n  Absatz\n- zwei\n  1. a\n  2. b\n     - tief',
    'bulletList(listItem(paragraph("eins geht weiter") paragraph("Absatz")) ' +
      'listItem(paragraph("zwei") orderedList(listItem(paragraph("a")) listItem(paragraph("b") bulletList(listItem(paragraph("tief")))))))',
  ],
  ['> Zitat\n>\n> - Punkt', 'blockquote(paragraph("Zitat") bulletList(listItem(paragraph("Punkt"))))'],
  [
    '| A | B |\n| beide ||',
    'table(tableRow(tableHeader(paragraph("A")) tableHeader(paragraph("B"))) tableRow(tableCell(paragraph("beide"))))',
  ],
  ['```\nif a\n  then b\n```', 'codeBlock("if a\n  then b")'],
])('reads %j', (markup, expected) => {
  expect(richText('t', markup).json.content?.map(outline).join(' ')).toBe(expected);
});

test('names what the text shows between its blocks', () => {
  const { json, links } = richText('besitz', 'Vorweg\n\n::: definition\n**Besitz** ist …\n:::\n\n![bild-1]');

  // The first node is the paragraph, which links to nothing.
  expect(json.content?.slice(1).map(({ attrs }) => attrs?.documentId)).toEqual(['besitz-kasten-1', 'bild-1']);
  // `toMatchObject` ignores properties not named here but still requires exactly two entries, in
  // the order of the text.
  expect(links).toMatchObject([{ type: 'Callout', calloutType: 'definition' }, { type: 'Asset' }]);
});
