/*
 * Checks four decisions about addresses: what the system may open, what may be downloaded, what
 * leads out of the app and what may replace the page in the window.
 */
import { expect, test } from 'vitest';

import { isAppNavigation, isExternalUrl, toDownloadableUrl, toOpenableUrl } from './external-url';

test.each([
  ['https://example.com', 'https://example.com/'],
  ['mailto:hilfe@example.com?subject=x', 'mailto:hilfe@example.com?subject=x'],
  ['file:///etc/passwd', null],
  ['javascript:alert(1)', null],
  ['ms-msdt:/id', null],
  ['app://veltrana/', null],
  ['example.com', null],
])('%s is opened as %s', (url, openable) => {
  expect(toOpenableUrl(url)).toBe(openable);
});

// Downloads need https, while an address that parses is returned in its normalised form, with the
// space encoded.
test.each([
  ['https://files.example/a b.pdf', 'https://files.example/a%20b.pdf'],
  ['http://files.example/a.pdf', null],
  ['a.pdf', null],
])('%s is downloaded from %s', (url, downloadable) => {
  expect(toDownloadableUrl(url)).toBe(downloadable);
});

test.each([
  ['https://example.com/', true],
  ['app://other/', true],
  ['app://veltrana/library', false],
  ['blob:app://veltrana/1', false],
  ['data:text/html,x', false],
])('%s leads out: %s', (url, isExternal) => {
  expect(isExternalUrl(url)).toBe(isExternal);
});

// The same origin is necessary but not sufficient, as the data-export path shows. A different port
// is a different origin, and two identical unparsable addresses do not match either.
test.each([
  ['app://veltrana/library', 'app://veltrana/', true],
  ['app://veltrana/api/user/data-export', 'app://veltrana/', false],
  ['https://api.example/', 'app://veltrana/', false],
  ['http://localhost:3040/library', 'http://localhost:3040/', true],
  ['http://localhost:4040/', 'http://localhost:3040/', false],
  // Both origins read "null", which must not make them the same.
  ['data:text/html,x', 'app://veltrana/', false],
  ['nowhere', 'nowhere', false],
])('going to %s from %s stays in the window: %s', (target, current, stays) => {
  expect(isAppNavigation(target, current)).toBe(stays);
});
