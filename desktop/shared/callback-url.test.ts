/*
 * Checks which links yield a sign-in token: scheme, path and fragment must all fit, and the token
 * must not be empty.
 */
import { expect, test } from 'vitest';

import { readCallbackToken } from './callback-url';

const protocol = 'de.veltrana.webapp';

// The token is returned undecoded, and only its prefix is cut off, so "a%2Fb=" keeps its final
// equals sign.
test.each([
  ['de.veltrana.webapp:/auth/callback#token=abc', 'abc'],
  ['de.veltrana.webapp://auth/callback#token=abc', 'abc'],
  ['de.veltrana.webapp:/auth/callback#state=1&token=a%2Fb=', 'a%2Fb='],
  ['de.veltrana.webapp:/auth/callback#token=', null],
  ['de.veltrana.webapp:/auth/callback?token=abc', null],
  ['de.veltrana.webapp:/auth/callback/more#token=abc', null],
  ['de.veltrana.webapp:/return/profile#token=abc', null],
  ['de.veltrana.webapp.dev:/auth/callback#token=abc', null],
  ['https://auth/callback#token=abc', null],
  ['kein Link', null],
])('%s carries %s', (link, token) => {
  expect(readCallbackToken(link, protocol)).toBe(token);
});
