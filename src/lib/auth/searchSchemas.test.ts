import { expect, test } from 'vitest';

import { loginSearchSchema, notAuthedSearchSchema, pickAttributionSearch } from './searchSchemas';

test('what does not fit is dropped, and the page opens all the same', () => {
  const search = { 'redirected-from': '//evil.example', utm_source: 7, state: 'true', oppref: '' };
  expect(notAuthedSearchSchema.parse(search)).toEqual({ state: 'true' });
  expect(loginSearchSchema.parse({ 'signed-out': 'maybe', t: 'abc', clearUserData: true })).toEqual({
    clearUserData: true,
  });
});

test.each([
  [undefined, undefined],
  ['S256', 'S256'],
  ['plain', 'unsupported'],
])('the challenge method %s reads as %s', (method, expected) => {
  expect(notAuthedSearchSchema.parse({ code_challenge_method: method }).code_challenge_method).toBe(expected);
});

test('only what tells of the visit travels along', () => {
  const search = { utm_source: '', gclid: 12, fbclid: 'f', at: 'token', q: 'x' };
  expect(pickAttributionSearch(search)).toEqual({ fbclid: 'f', at: 'token' });
});
