/*
 * Checks that a development address is reduced to its origin, ignored when absent or packaged, and
 * refused unless it is loopback http.
 */
import { expect, test } from 'vitest';

import { readDevServerUrl } from './dev-server-url';

test.each([
  ['http://localhost:3040/login?x=1', 'http://localhost:3040'],
  ['http://[::1]:3040', 'http://[::1]:3040'],
  ['', undefined],
  [undefined, undefined],
])('%s serves the page from %s', (address, origin) => {
  expect(readDevServerUrl(false, address)).toBe(origin);
});

test('a packaged program ignores the variable', () => {
  expect(readDevServerUrl(true, 'http://localhost:3040')).toBeUndefined();
});

// One fails by protocol and two by host; the last merely begins with "localhost".
test.each(['https://localhost:3040', 'http://example.com', 'http://localhost.example.com'])(
  '%s stops the start',
  (address) => {
    expect(() => readDevServerUrl(false, address)).toThrow(
      `DESKTOP_DEV_URL must be a loopback http URL, got ${address}`,
    );
  },
);
