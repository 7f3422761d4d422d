/*
 * Tests the cloze helpers and the two text helpers on plain strings, without an editor. Most cloze
 * cases share one sentence with three gap elements under two indices, built by `gap`. Since
 * results are compared letter for letter, the tests also pin how markup is written again after
 * parsing.
 */
import { describe, expect, test } from 'vitest';

import { clozeHtmlUtils, isEmptyHtml, stripHtml } from './html.utils';

const {
  cleanClozeSpans,
  filterClozeByIndex,
  findUniqueClozeIndices,
  getHasMinimuOneClozeDeletion,
  parseHtmlContent,
} = clozeHtmlUtils;

/**
 * Takes strings too, so that odd indices such as "01", " 2b" or an empty one can be written.
 */
const gap = (index: number | string, text: string) => `<span data-cloze-id="${index}">${text}</span>`;

const ANFECHTUNG = `<p>Eine ${gap(1, '<strong>anfechtbare</strong>')} Willenserklärung ist ${gap(2, 'ex&nbsp;tunc')} ${gap(1, 'nichtig')} &amp; § 142 gilt.<br>So.</p>`;

test('a gap keeps its index and text, and loses what only the editor needs', () => {
  // The class goes from the gap but stays on the ordinary span, and the quote in `title` is
  // escaped again after parsing.
  const edited = `<p><span data-cloze-id="3" data-selected="true" class="group cloze-container" title="&quot;">Irrtum</span> <span class="a">b</span></p>`;
  expect(cleanClozeSpans(edited)).toBe(
    `<p><span data-cloze-id="3" title="&quot;">Irrtum</span> <span class="a">b</span></p>`,
  );
  expect(cleanClozeSpans(ANFECHTUNG)).toBe(ANFECHTUNG);
});

test('gaps are listed in the order of the text, the outer one with the text of the inner', () => {
  expect(parseHtmlContent(ANFECHTUNG)).toEqual([
    { content: 'anfechtbare', index: 1 },
    { content: 'ex\u00A0tunc', index: 2 },
    { content: 'nichtig', index: 1 },
  ]);
  // The outer gap comes first because gaps are listed when they open and filled when they close; "
  // 2b" is read as the number 2.
  expect(parseHtmlContent(gap(1, `Ver${gap(' 2b', 'trag')}`))).toEqual([
    { content: 'Vertrag', index: 1 },
    { content: 'trag', index: 2 },
  ]);
  // An index that gives no number is left out, and so is any element but a span.
  expect(parseHtmlContent(gap('', 'a') + gap('abc', 'b') + '<b data-cloze-id="1">c</b>')).toEqual([]);
  expect(findUniqueClozeIndices(ANFECHTUNG)).toEqual(new Set([1, 2]));
});

// Here the attribute alone counts, so "abc" is a gap although `parseHtmlContent` would not list
// it.
test.each([
  [ANFECHTUNG, true],
  [gap('abc', 'zählt'), true],
  ['<p data-cloze-id="1">Kein Lückentext</p>', false],
])('%s has a gap: %s', (html, expected) => {
  expect(getHasMinimuOneClozeDeletion(html)).toBe(expected);
});

test.each([
  [1, ANFECHTUNG.replace(gap(2, 'ex&nbsp;tunc'), 'ex&nbsp;tunc')],
  [3, ANFECHTUNG.replaceAll(/<\/?span[^>]*>/g, '')],
])('the card of gap %i hides no other', (index, expected) => {
  expect(filterClozeByIndex(ANFECHTUNG, index)).toBe(expected);
});

test('only the very same index is kept, within another gap too', () => {
  // Indices are compared as text: "01" is not "1" and loses its element, though read as a number
  // it would be 1.
  expect(filterClozeByIndex(gap('01', 'a') + gap('', 'b') + gap(2, `c${gap(1, 'd')}`), 1)).toBe(
    `abc${gap(1, 'd')}`,
  );
});

test('neither broken nor endlessly nested markup breaks a list of cards', () => {
  // 20,000 spans that are never closed, each inside the one before.
  const nested = gap(1, '').replace('</span>', '').repeat(20_000);
  expect(parseHtmlContent(nested)).toHaveLength(20_000);
  expect(filterClozeByIndex(nested, 2)).toBe('');
  // A "<" before a blank is text and gets escaped, the bare attribute value gets quotes, and
  // missing end tags are added.
  expect(filterClozeByIndex('<p>a < b <span data-cloze-id=1>c', 1)).toBe(`<p>a &lt; b ${gap(1, 'c')}</p>`);
});

describe('isEmptyHtml', () => {
  test.each([
    undefined,
    '',
    '<p></p>',
    '<p>&nbsp;</p>',
    '<h1> \n</h1><p><br></p>',
    '<img src=" ">',
    '<img alt="Skizze">',
  ])('%s shows nothing', (html) => {
    expect(isEmptyHtml(html)).toBe(true);
  });

  test.each(['§', '<p>&amp;</p>', '<p><img src="https://veltrana.de/skizze.png"></p>'])(
    '%s shows something',
    (html) => {
      expect(isEmptyHtml(html)).toBe(false);
    },
  );
});

describe('stripHtml', () => {
  // Each row holds the HTML, its text without the second argument, and its text with it.
  test.each([
    ['<p>Kauf</p><p>Miete</p>', 'KaufMiete', ' Kauf Miete '],
    ['Kauf & Miete &; &amp', 'Kauf & Miete &; &amp', 'Kauf & Miete &; &amp'],
    ['§&nbsp;433&#160;BGB', '§433BGB', '§ 433 BGB'],
    ['a  \n b\nc', 'a b\nc', 'a b\nc'],
    ['Rest <a href="', 'Rest ', 'Rest '],
  ])('%j', (html, text, spacedText) => {
    expect(stripHtml(html)).toBe(text);
    expect(stripHtml(html, true)).toBe(spacedText);
  });
});
