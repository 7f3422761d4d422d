import { describe, expect, test } from 'vitest';

import {
  formatComboboxSelection,
  groupComboboxOptions,
  nextActiveRow,
  rankComboboxOptions,
} from './combobox-options';

const optionsOf = (...labels: string[]) => labels.map((label) => ({ value: `id-${label}`, label }));
const labelsOf = (options: readonly { label: string }[]) => options.map(({ label }) => label);

describe('ranking', () => {
  const fields = optionsOf(
    'Strafrecht',
    'Recht der Schuldverhältnisse',
    'Öffentliches Recht (Grundrechte)',
    'BGB AT/Rechtsgeschäfte',
    'Europa- und Völkerrecht',
  );

  test.each([
    [
      'word starts come before inner matches, each in the given order',
      'recht',
      [
        'Recht der Schuldverhältnisse',
        'Öffentliches Recht (Grundrechte)',
        'BGB AT/Rechtsgeschäfte',
        'Strafrecht',
        'Europa- und Völkerrecht',
      ],
    ],
    ['an opening bracket starts a word', 'grundrechte', ['Öffentliches Recht (Grundrechte)']],
    ['umlauts are letters of their own', 'offentlich', []],
    ['capital umlauts match small ones', ' ÖFFENTLICH ', ['Öffentliches Recht (Grundrechte)']],
    ['blanks alone are no query', '   ', labelsOf(fields)],
  ])('%s', (_rule, query, expected) => {
    expect(labelsOf(rankComboboxOptions(fields, query))).toEqual(expected);
  });

  test('only the first occurrence decides', () => {
    const ranked = rankComboboxOptions(optionsOf('Strafrecht und Recht', 'Recht'), 'recht');

    expect(labelsOf(ranked)).toEqual(['Recht', 'Strafrecht und Recht']);
  });
});

test.each([
  ['nothing chosen', [], ''],
  ['one', ['id-Mietrecht'], 'Mietrecht'],
  [
    'the option order decides which label leads',
    ['id-Zivilrecht', 'x', 'id-Arbeitsrecht'],
    'Arbeitsrecht +2',
  ],
  ['chosen values without an option', ['x', 'y'], ''],
])('selection text: %s', (_case, values, expected) => {
  expect(formatComboboxSelection(optionsOf('Arbeitsrecht', 'Mietrecht', 'Zivilrecht'), values)).toBe(
    expected,
  );
});

test('groups stand where their first option stands', () => {
  const groups = groupComboboxOptions([
    { value: '1', label: 'Kaufrecht', group: 'Zivilrecht' },
    { value: '2', label: 'Sonstiges' },
    { value: '3', label: 'Betrug', group: 'Strafrecht' },
    { value: '4', label: 'Mietrecht', group: 'Zivilrecht' },
  ]);

  expect(groups.map(({ heading, options }) => [heading, labelsOf(options)])).toEqual([
    ['Zivilrecht', ['Kaufrecht', 'Mietrecht']],
    [undefined, ['Sonstiges']],
    ['Strafrecht', ['Betrug']],
  ]);
});

describe('keys in a list of 20 rows', () => {
  test.each([
    ['ArrowDown', 3, 4],
    ['ArrowDown', 19, 0],
    ['ArrowDown', -1, 0],
    ['ArrowUp', 0, 19],
    ['ArrowUp', -1, 19],
    ['PageDown', 0, 7],
    ['PageDown', 17, 19],
    ['PageUp', 3, 0],
    ['Home', 9, 0],
    ['End', 9, 19],
    ['Enter', 9, null],
  ])('%s from row %i leads to %s', (key, from, expected) => {
    expect(nextActiveRow({ key, from, count: 20, pageStep: 7 })).toBe(expected);
  });

  test('the last row holds while more can be loaded', () => {
    expect(nextActiveRow({ key: 'ArrowDown', from: 19, count: 20, pageStep: 7, hasMore: true })).toBe(19);
  });

  test('an empty list has nowhere to go', () => {
    expect(nextActiveRow({ key: 'End', from: -1, count: 0, pageStep: 7 })).toBeNull();
  });
});
