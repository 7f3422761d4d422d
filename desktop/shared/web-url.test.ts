import { expect, test } from 'vitest';

import { toWebUrl } from './web-url';

test.each([
  ['app://veltrana/library?area=1#top', 'https://example.com', 'https://example.com/library?area=1#top'],
  ['app://veltrana/library', 'https://example.com/app', 'https://example.com/app/library'],
  ['app://veltrana//other.example/x', 'https://example.com', 'https://example.com//other.example/x'],
  ['app://veltrana/loginhilfe', 'https://example.com', 'https://example.com/loginhilfe'],
  ['app://veltrana/login', 'https://example.com', null],
  ['app://veltrana/reset-password/x?token=1', 'https://example.com', null],
  ['app://other/library', 'https://example.com', null],
  ['https://veltrana/library', 'https://example.com', null],
  ['', 'https://example.com', null],
])('%s is on %s at %s', (appUrl, webappUrl, webUrl) => {
  expect(toWebUrl(appUrl, webappUrl)).toBe(webUrl);
});
