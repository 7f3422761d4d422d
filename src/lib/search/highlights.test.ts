/*
 * Checks how marked texts are split and cropped, with brackets in place of the marks to keep the
 * rows readable.
 */
import { expect, test } from 'vitest';

import { cropToFirstHighlight, cutAroundFirstHighlight, splitHighlights } from './highlights';

/** Brackets stand for the marks. */
const marked = (text: string) => text.replaceAll('[', '\uE000').replaceAll(']', '\uE001');

// A star stands for a highlighted piece. Unpaired marks just switch the state, and empty pieces
// are dropped.
test.each([
  ['a[b]c', ['a', '*b', 'c']],
  ['[b]c', ['*b', 'c']],
  ['a]b[c[d', ['a', 'b', '*c', '*d']],
  ['[]][', []],
  ['', []],
])('splits %s', (text, segments) => {
  const shown = splitHighlights(marked(text)).map((part) => (part.isHighlighted ? '*' : '') + part.text);
  expect(shown).toEqual(segments);
});

const filler = (length: number) => 'x'.repeat(length);

// The first match stands at position 45, the last that is left alone; the second at 46, so the
// text begins after the blank at 10.
test.each([
  ['a match near the beginning', `ab ${filler(42)}[Treffer]`, `ab ${filler(42)}[Treffer]`],
  ['a match further on', `${filler(10)} ${filler(35)}[Treffer]`, `...${filler(35)}[Treffer]`],
  ['no blank shortly before it', `ab ${filler(60)}[Treffer] c`, `ab ${filler(60)}[Treffer] c`],
  [
    'a match far away',
    `${filler(900)} ${filler(20)} ${filler(10)} [Treffer]`,
    `...${filler(20)} ${filler(10)} [Treffer]`,
  ],
  ['no match', `${filler(60)} c`, `${filler(60)} c`],
])('crops a text with %s', (_what, text, cropped) => {
  expect(cropToFirstHighlight(marked(text))).toBe(marked(cropped));
  // Cutting a long text beforehand must not change what cropping makes of it.
  expect(cropToFirstHighlight(cutAroundFirstHighlight(marked(text)))).toBe(marked(cropped));
});
