/*
 * Checks that pictures are taken only from addresses with http, https or no scheme, and that
 * blanks or control characters do not hide another scheme.
 */
import { expect, test } from 'vitest';

import { isImageAddress } from './schema';

test.each([
  ['https://bild.example/1.png', true],
  ['/files/1.png', true],
  [' data:image/png;base64,AA', false],
  ['da\nta:image/png;base64,AA', false],
  ['\u0001data:image/png;base64,AA', false],
  ['javascript:alert(1)', false],
  ['blob:https://veltrana.de/1', false],
])('a card takes a picture from %j: %s', (address, expected) => {
  expect(isImageAddress(address)).toBe(expected);
});
