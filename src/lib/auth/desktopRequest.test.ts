/*
 * Checks which search parameters make up a desktop sign-in request, and that the address built
 * from one is recognised again as a redirect to it.
 */
import { expect, test } from 'vitest';

import { buildLoginUrl, isDesktopAuthorizeRedirect, toDesktopAuthorizeRequest } from './desktopRequest';

/**
 * No method is given, yet the address below carries S256, which the conversion fills in. The "&"
 * in the state shows that it gets escaped, as a%26b.
 */
const search = { client_id: 'electron', code_challenge: 'ch', state: 'a&b' };

test.each([
  ['complete', {}, true],
  ['with its method', { code_challenge_method: 'S256' as const }, true],
  ['with another method', { code_challenge_method: 'unsupported' as const }, false],
  ['of another client', { client_id: 'web' }, false],
  ['without a state', { state: '' }, false],
  ['without a challenge', { code_challenge: undefined }, false],
])('a request %s counts: %s', (_case, change, isRequest) => {
  expect(toDesktopAuthorizeRequest({ ...search, ...change }) !== null).toBe(isRequest);
});

test('every way back leads to the same desktop sign-in', () => {
  const request = toDesktopAuthorizeRequest(search);
  const address = request ? buildLoginUrl(request) : '';
  expect(address).toBe('/login?client_id=electron&code_challenge=ch&code_challenge_method=S256&state=a%26b');
  expect(isDesktopAuthorizeRedirect(address)).toBe(true);
  expect(isDesktopAuthorizeRedirect(address.replace('/login', '/login/'))).toBe(false);
  expect(isDesktopAuthorizeRedirect('/login?client_id=electron')).toBe(false);
  // Two leading slashes make a browser read the next part as a host, so a matching path and query
  // don't help.
  expect(isDesktopAuthorizeRedirect(`//evil.example${address}`)).toBe(false);
});
