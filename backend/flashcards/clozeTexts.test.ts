import { expect, test } from 'vitest';

import { followGaps } from './clozeTexts';

const gap = (index: number, words: string) => `<span data-cloze-id="${index}">${words}</span>`;
const text = (...gaps: string[]) => `<p>${gaps.join(' und ')}</p>`;

const before = text(gap(1, 'Angebot'), gap(2, 'Annahme'));

test.each([
  [
    'a gap in front renumbers the others',
    text(gap(1, 'Erst'), gap(2, 'Angebot'), gap(3, 'Annahme')),
    [
      [2, 1],
      [3, 2],
    ],
  ],
  ['a gap taken away', text(gap(1, 'Annahme')), [[1, 2]]],
  [
    'two that change places',
    text(gap(1, 'Annahme'), gap(2, 'Angebot')),
    [
      [1, 2],
      [2, 1],
    ],
  ],
  [
    'a corrected word',
    text(gap(1, 'Antrag'), gap(2, 'Annahme')),
    [
      [1, 1],
      [2, 2],
    ],
  ],
  [
    'a gap made of two',
    text(gap(1, 'Angebot'), gap(2, 'An'), gap(2, 'nahme')),
    [
      [1, 1],
      [2, 2],
    ],
  ],
])('%s', (_change, after, expected) => {
  const found = [...followGaps(before, after)].toSorted(([a], [b]) => a - b);
  expect(found).toEqual(expected);
});

test('of gaps with the same words each keeps its number', () => {
  const twice = text(gap(1, 'Frist'), gap(2, 'Frist'));
  expect([...followGaps(twice, twice)]).toEqual([
    [1, 1],
    [2, 2],
  ]);
});
