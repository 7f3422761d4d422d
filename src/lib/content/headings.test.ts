/*
 * Checks how headings are counted, numbered and nested. The numbering cases feed the ordinal of a
 * heading within a flat list into the formatter, while the outline cases build a tree first and
 * count among siblings. Both ways start from an index of zero, which the formatter turns into a
 * letter, a Roman or an Arabic numeral depending on the level.
 */
import type { CaisyRichTextNode } from '@veltrana/caisy-rich-text-renderer';
import { expect, test } from 'vitest';

import {
  buildHeadingTree,
  formatHeadingNumber,
  headingNumberLabel,
  headingOrdinal,
  type HeadingTreeNode,
  toRomanNumeral,
} from './headings';

const heading = (level: number | undefined, text: string): CaisyRichTextNode => ({
  type: 'heading',
  attrs: { id: text, level },
  content: [{ type: 'text', text }],
});
/**
 * The running index makes every heading different, which matters because headings are found by
 * comparing their JSON.
 */
const headings = (...levels: number[]) => levels.map((level, index) => heading(level, `h${index}`));

test.each([
  ['every section counts anew', [1, 2, 2, 1, 2, 3], 'A. I. II. B. I. 1.'],
  ['a level may be left out', [1, 3, 2], 'A. 1. I.'],
  ['lower headings do not disturb the count', [1, 2, 3, 3, 2], 'A. I. 1. 2. II.'],
  ['the depths of an expert opinion', [4, 5, 5, 6, 6, 6], 'a) aa) bb) aaa) bbb) ccc)'],
  [
    'more than nine',
    Array.from({ length: 14 }, () => 2),
    'I. II. III. IV. V. VI. VII. VIII. IX. X. XI. XII. XIII. XIV.',
  ],
])('numbers headings: %s', (_rule, levels, expected) => {
  const all = headings(...levels);
  // In the levels 1, 2, 2, 1, 2, 3 the second 1 resets the count below it, so the fifth heading
  // has ordinal 0 again and reads "I.".
  const numbers = all.map((one, index) => formatHeadingNumber(levels[index]!, headingOrdinal(one, all)));
  expect(numbers.join(' ')).toBe(expected);
});

test('gives headings that are equal in everything the first one’s number', () => {
  const twins = [heading(2, 'Ergebnis'), heading(2, 'Ergebnis')];
  expect(twins.map((twin) => headingOrdinal(twin, twins))).toEqual([0, 0]);
});

test('refuses a heading without a level or from elsewhere', () => {
  // The level is checked before the list is searched, so an empty list is enough here.
  expect(() => headingOrdinal(heading(undefined, 'A'), [])).toThrow('Level is undefined');
  expect(() => headingOrdinal(heading(1, 'A'), headings(1, 2))).toThrow('Heading not found');
});

test('goes on after the alphabet', () => {
  // Index 52 ends in "a" because 52 % 26 is 0, and 52 / 26 - 1 = 1 puts "b" before it, hence
  // "BA.".
  expect([25, 26, 27, 52].map((index) => formatHeadingNumber(1, index))).toEqual(['Z.', 'AA.', 'AB.', 'BA.']);
  expect(formatHeadingNumber(7, 0)).toBe('1)');
});

test('writes Roman numerals up to 3999', () => {
  expect([1994, 3999, 48].map(toRomanNumeral)).toEqual(['MCMXCIV', 'MMMCMXCIX', 'XLVIII']);
  expect(() => toRomanNumeral(0)).toThrow('Input out of range (1-3999)');
  expect(() => toRomanNumeral(4000)).toThrow('Input out of range (1-3999)');
});

test('nests each heading under the nearest higher one before it', () => {
  const shape = (nodes: HeadingTreeNode[]): string =>
    nodes.map(({ level, children }) => level + (children.length > 0 ? `(${shape(children)})` : '')).join(' ');

  // The heading of level 1 closes both the 2 and the 3 before it and becomes a second root,
  // although the first root stands lower.
  expect(shape(buildHeadingTree(headings(2, 3, 1, 3)))).toBe('2(3) 1(3)');
  expect(shape(buildHeadingTree(headings(1, 2, 3, 2, 4)))).toBe('1(2(3) 2(4))');
  expect(buildHeadingTree()).toEqual([]);
  expect(buildHeadingTree([{ type: 'heading', attrs: { id: 'x' } }])).toEqual([
    { id: 'x', level: 1, text: '', children: [] },
  ]);
});

test('labels outline entries by their place among siblings of the same level', () => {
  // Only siblings of the same level count, so the root of level 2 takes no letter from the two
  // after it.
  const roots = buildHeadingTree(headings(2, 1, 1));
  expect(roots.map((_root, index) => headingNumberLabel(roots, index))).toEqual(['I.', 'A.', 'B.']);
});
