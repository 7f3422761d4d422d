/*
 * Checks the exact strings written to the browser's cookies and how stored ones are read back.
 * Reading and writing are replaced separately, so a written cookie doesn't show up in a later
 * read.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';

let written: string[];
let stored = '';

beforeEach(() => {
  written = [];
  // Each test imports the module itself; the reset makes it run anew, with the environment that
  // the test has stubbed by then.
  vi.resetModules();
  // The fixed clock makes the expiry predictable: 10:00 plus 3600 seconds is 11:00.
  vi.useFakeTimers({ now: new Date('2026-03-01T10:00:00Z') });
  vi.spyOn(document, 'cookie', 'get').mockImplementation(() => stored);
  vi.spyOn(document, 'cookie', 'set').mockImplementation((cookie) => void written.push(cookie));
});

afterEach(() => vi.unstubAllEnvs());

const localhost = {
  NEXT_PUBLIC_SHARED_DEPLOYMENT_ENVIRONMENT: 'localhost',
  NEXT_PUBLIC_WEBAPP_COOKIE_DOMAIN: '',
};

test.each([
  ['production', {}, '; domain=.veltrana.de; samesite=Lax; secure'],
  [
    'secure cookies off',
    { NEXT_PUBLIC_WEBAPP_DISABLE_SECURE_COOKIES: 'true' },
    '; domain=.veltrana.de; samesite=Lax',
  ],
  ['localhost', localhost, '; samesite=Lax'],
])('a cookie is cleared with the attributes it was written with: %s', async (_case, env, attributes) => {
  for (const [key, value] of Object.entries(env)) vi.stubEnv(key, value);
  const { clearFirstPartyCookie, writeFirstPartyCookie } = await import('./cookies');

  writeFirstPartyCookie('besuch', 'eins', 3600);
  clearFirstPartyCookie('besuch');

  // A browser replaces a cookie only if name, domain and path agree, so clearing has to repeat
  // them.
  expect(written).toEqual([
    `besuch=eins; expires=Sun, 01 Mar 2026 11:00:00 GMT; max-age=3600; path=/${attributes}`,
    `besuch=; expires=Thu, 01 Jan 1970 00:00:00 GMT; max-age=0; path=/${attributes}`,
  ]);
});

test('of two cookies with one name the first counts', async () => {
  // Only the first equals sign parts name and value, and an entry without one is left out.
  stored = 'a=1; b=x=y; ohne; a=2';
  const { readAllCookies, readCookie } = await import('./cookies');

  expect(readAllCookies()).toEqual({ a: '1', b: 'x=y' });
  expect(readCookie('a')).toBe('1');
  expect(readCookie('c')).toBeUndefined();
});

// An empty cookie counts as absent, and if neither has a value the result is undefined rather than
// an empty object.
test.each([
  ['_fbc=; _fbp=fb.1', { fbp: 'fb.1' }],
  ['_fbc=fb.2; _fbp=fb.1', { fbc: 'fb.2', fbp: 'fb.1' }],
  ['_fbc=; a=1', undefined],
])('Meta cookies in "%s"', async (cookies, expected) => {
  stored = cookies;
  const { readMetaCookies } = await import('./cookies');
  expect(readMetaCookies()).toEqual(expected);
});
