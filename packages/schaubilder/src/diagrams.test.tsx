/*
 * Builds the reading of each diagram module once, while the tests are being collected, and lets
 * two groups of tests share that list. The first searches each reading for a plain space inside a
 * citation. The second picks single diagrams by the start of their file name and checks that their
 * texts follow one another in the expected order.
 */
import { createElement, type ComponentType } from 'react';
import { expect, test } from 'vitest';

import { readingOf } from './readingOf';

const modules = import.meta.glob<{ default: ComponentType }>('./diagrams/*.tsx', { eager: true });

const readings = Object.entries(modules).map(([path, module]) => {
  // The negative end counts from the back, so "./diagrams/3feecf3c-….tsx" leaves the bare file
  // name.
  const id = path.slice('./diagrams/'.length, -'.tsx'.length);
  return [id, readingOf(createElement(module.default))] as const;
});

test.each(readings)('%s never parts a statute from its number', (_id, reading) => {
  const number = String.raw`(?:\d+\w?|[IVX]+|ff\.|S\.|Nr\.|Alt\.)`;
  const statute = '(?:BGB|HGB|GmbHG|StGB|StVG|ProdHaftG|VwGO)';
  // The blanks in this pattern are plain ones: "§ 276" fails with a plain space and passes with a
  // no-break space.
  expect(reading).not.toMatch(new RegExp(`§ |${number},? (?:${number}|${statute})(?!\\w)`));
});

// Where the picture speaks by its places alone, the reading says what stands where.
test.each([
  [
    'a table column by column, each cell with its row',
    '737fcc79',
    /KG \| Innenverhältnis: \| Wie OHG.* GmbH \| Innenverhältnis: \| Satzung.* Haftung der Gesellschafter: \| /,
  ],
  [
    'a comparison row by row, each cell with its side',
    '3feecf3c',
    /Selbst Besitzer \| Besitzmittler: \| \(\+\) \| Besitzdiener: \| \(−\) \| An Weisungen gebunden \| Besitzmittler: /,
  ],
  [
    'an arrow right before what it leads to',
    '7b0717e0',
    /Pfeil von den Quellen des Primärrechts zu: \| Gründungsverträge .* zu: \| Gewohnheitsrecht/,
  ],
  [
    'claims before what they arise from',
    '9538695b',
    /Ersatz notwendiger Verwendungen \| Alle sechs Pfeile führen zur Mitte: \| §§.346.ff\..BGB$/,
  ],
  ['a timeline without empty captions', '6a488d96', /\? \| Vor Kenntnis vom .* \| Ab Kenntnis vom /],
])('reads %s', (_order, start, expected) => {
  // A start that fits no file gives undefined, which fails the match instead of skipping the case.
  expect(readings.find(([id]) => id.startsWith(start))?.[1]).toMatch(expected);
});
