/*
 * Checks which file name comes out of a Content-Disposition header and an address.
 */
import { expect, test } from 'vitest';

import { toFileName } from './downloads.ts';

// Each row holds header, address and expected name; an empty header makes the address decide, and
// folders in a name are dropped.
test.each([
  ['', 'https://example.com/files/Skript%20BGB.pdf?x=1', 'Skript BGB.pdf'],
  ['', 'https://example.com/', 'download'],
  ['attachment; filename=plain.csv', 'https://example.com/a', 'plain.csv'],
  ['attachment; filename="a \\"b\\".pdf"', 'https://example.com/a', 'a "b".pdf'],
  [`attachment; filename="u.pdf"; filename*=UTF-8''%C3%9Cbung.pdf`, 'https://example.com/a', 'Übung.pdf'],
  ['attachment; filename="../../secret"', 'https://example.com/a', 'secret'],
])('%s %s', (contentDisposition, url, name) => {
  expect(toFileName(contentDisposition, url)).toBe(name);
});
