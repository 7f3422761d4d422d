/*
 * Pins down which CSS colours `normalizeCssColor` turns into six-digit lower-case hex, and which
 * it answers with null.
 */
import { expect, test } from 'vitest';

import { normalizeCssColor } from './css-color.utils';

// Full opacity is dropped, as in `#ffff`; 50% is 127.5 and rounds up to 128, hex 80.
test.each([
  ['#FFF', '#ffffff'],
  ['#ffff', '#ffffff'],
  ['#F03E3E', '#f03e3e'],
  ['#f03e3eFF', '#f03e3e'],
  ['rgb(240, 62, 62)', '#f03e3e'],
  ['rgb(255 0 0 / 100%)', '#ff0000'],
  ['RGBA(255, 0, 0, 1.0)', '#ff0000'],
  ['rgb(50%, 0%, 100%)', '#8000ff'],
  [' Red ', '#ff0000'],
  ['DarkSlateGrey', '#2f4f4f'],
])('%s is %s', (value, expected) => {
  expect(normalizeCssColor(value)).toBe(expected);
});

// The whole value has to be one opaque colour, so a second declaration behind it spoils it.
test.each([
  undefined,
  ' ',
  '#12345',
  '#ggg',
  '#fff0', // see-through
  '#ff000080',
  'rgba(0, 0, 0, 0.5)',
  'rgb(256, 0, 0)',
  'rgb(101%, 0%, 0%)',
  'rgb(1.5, 0, 0)',
  'rgb(1, 2)',
  'rgb(1, 2, 3, 1, 1)',
  'rgb(0, 0, 0); position: fixed',
  `rgb(${' '.repeat(30)}0, 0, 0)`,
  'transparent',
  'constructor',
])('%s is no colour', (value) => {
  expect(normalizeCssColor(value)).toBeNull();
});
