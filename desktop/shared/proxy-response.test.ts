/*
 * Checks how network errors are named for the page and which tokens are removed from
 * authentication answers.
 */
import { expect, test } from 'vitest';

import { desktopNetErrorCode, redactAuthResponse } from './proxy-response';

// A known code needs the `net::` prefix; a found but unlisted one becomes `other`. A cause that is
// neither an `Error` nor a string is not searched.
test.each([
  [new Error('net::ERR_CONNECTION_REFUSED'), 'ERR_CONNECTION_REFUSED'],
  [
    new TypeError('fetch failed', { cause: new Error('net::ERR_NAME_NOT_RESOLVED') }),
    'ERR_NAME_NOT_RESOLVED',
  ],
  [new TypeError('fetch failed', { cause: 'net::ERR_TIMED_OUT at once' }), 'ERR_TIMED_OUT'],
  [new Error('net::ERR_BLOCKED_BY_CLIENT'), 'other'],
  [new Error('ERR_CONNECTION_REFUSED'), undefined],
  [new Error('fetch failed', { cause: { message: 'net::ERR_FAILED' } }), undefined],
  [null, undefined],
])('the network error of %s', (error, code) => {
  expect(desktopNetErrorCode(error)).toBe(code);
});

// Only the top-level token and the session's go; the user's field and arrays stay as they are.
test.each([
  [{ token: 't', user: { id: '1' } }, { user: { id: '1' } }],
  [
    { session: { id: 's', token: 't' }, user: { token: 'kept' } },
    { session: { id: 's' }, user: { token: 'kept' } },
  ],
  [{ session: null }, { session: null }],
  [[{ token: 't' }], [{ token: 't' }]],
  [null, null],
  ['token', 'token'],
])('%o without its tokens', (answer, redacted) => {
  expect(redactAuthResponse(answer)).toEqual(redacted);
});
