/*
 * Sends a first answer and then a live one through both state functions and compares the resulting
 * session by identity, so an equal copy of `lena` would not pass.
 */
import { expect, test } from 'vitest';

import { firstSessionState, nextSessionState, type SessionResult } from './session';

const lena = { user: { id: 'lena' } } as SessionResult['data'];
const error = new Error('503');

const signedIn = { data: lena, error: null };
const signedOut = { data: null, error: null };
const failed = { data: null, error };
const done = { isPending: false, isRefetching: false };

test.each([
  ['while the client looks, what was known holds', signedIn, { ...signedOut, isRefetching: true }, lena],
  ['signing out counts', signedIn, signedOut, null],
  ['signing in counts', signedOut, signedIn, lena],
  ['a failed look takes no session away', signedIn, failed, lena],
  ['a failed look leaves a visitor a visitor', signedOut, failed, null],
  ['an answer that names nobody takes no session away', signedIn, { data: {} as never, error: null }, lena],
  ['without a first answer nothing is known', failed, failed, undefined],
  ['a later answer ends that', failed, signedIn, lena],
])('%s', (_rule, first, live, expected) => {
  // `live` is spread last, so the first row's `isRefetching: true` wins over `done`: its null data
  // belongs to an unfinished look, and `lena` stays.
  expect(nextSessionState(firstSessionState(first), { ...done, ...live }).session).toBe(expected);
});

test('an unchanged session stays the same record, so that nothing is rendered for it', () => {
  // `toBe` holds only if the very same object is returned, as both answers carry the same `lena`
  // and a null error.
  const known = firstSessionState(signedIn);
  expect(nextSessionState(known, { ...done, ...signedIn })).toBe(known);
});
