import { expect, test } from 'vitest';

import { parseHexColor } from './parseHexColor';

test.each([
  ['#F03', '#ff0033'],
  [' f03 ', '#ff0033'],
  ['F03E3E', '#f03e3e'],
  ['#f03e', undefined],
  ['#f03e3g', undefined],
  ['rot', undefined],
  ['', undefined],
])('"%s" is the colour %s', (text, color) => {
  expect(parseHexColor(text)).toBe(color);
});
