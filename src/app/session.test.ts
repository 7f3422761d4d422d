import { expect, test } from 'vitest';

import { type LiveSession, nextSessionState, type SessionState } from './session';

const lena = { user: { id: 'lena' } } as SessionState['data'];
const failure = new Error('503');

const signedIn: SessionState = { data: lena, error: null };
const signedOut: SessionState = { data: null, error: null };
const failedStart: SessionState = { data: null, error: failure };

const settled = (state: SessionState): LiveSession => ({ ...state, isPending: false, isRefetching: false });
const reading: LiveSession = { ...signedOut, isPending: true, isRefetching: true };

test.each([
  ['while the client reads, what was known holds', signedIn, reading, signedIn],
  ['so does a failure', failedStart, reading, failedStart],
  ['signing out counts', signedIn, settled(signedOut), signedOut],
  ['signing in counts', signedOut, settled(signedIn), signedIn],
  ['a failed read takes nobody away', signedIn, settled(failedStart), { data: lena, error: failure }],
  ['a good read ends a failure', failedStart, settled(signedIn), signedIn],
])('%s', (_rule, known, live, expected) => {
  expect(nextSessionState(known, live)).toEqual(expected);
});

test('an unchanged session stays the same record, so that nothing is rendered for it', () => {
  expect(nextSessionState(signedIn, settled(signedIn))).toBe(signedIn);
});
