/*
 * Checks which paths and methods the page may use on the backend, for general and for
 * authentication routes.
 */
import { expect, test } from 'vitest';

import { isAllowedAuthRoute, isAllowedBackendRoute, isAuthRoute } from './routes';

// Methods match in either case, and a prefix covers only itself and what follows a slash, so
// `/api/trpcs` fails.
test.each([
  ['GET', '/api/trpc', true],
  ['get', '/api/trpc/flashcards.sets.getAll', true],
  ['OPTIONS', '/api/trpc/sse.onEvent', true],
  ['HEAD', '/api/trpc/flashcards.sets.getAll', false],
  ['GET', '/api/trpcs', false],
  ['PUT', '/api/uploadthing', true],
  ['PUT', '/api/trpc', false],
  ['POST', '/api/monitoring/boot', true],
  ['GET', '/api/monitoring', false],
  ['GET', '/api/desktop/version', true],
  ['POST', '/api/flashcards/import-anki', true],
  ['GET', '/api/admin', false],
  ['GET', '/api', false],
])('%s %s: %s', (method, path, isAllowed) => {
  expect(isAllowedBackendRoute(path, method)).toBe(isAllowed);
});

// These paths must match exactly. `/constructor` exists on every plain object by inheritance, so
// it is refused only because own keys alone count.
test.each([
  ['GET', '/get-session', true],
  ['POST', '/get-session', false],
  ['POST', '/sign-out', true],
  ['GET', '/sign-out', false],
  ['POST', '/sign-out/', false],
  ['POST', '/sign-in/email', false],
  ['GET', '/constructor', false],
  ['GET', '/', false],
])('authentication route %s %s: %s', (method, path, isAllowed) => {
  expect(isAllowedAuthRoute(path, method)).toBe(isAllowed);
});

test('only /api/auth and what lies below it are authentication routes', () => {
  expect(['/api/auth', '/api/auth/get-session', '/api/authors'].map(isAuthRoute)).toEqual([
    true,
    true,
    false,
  ]);
});
