/*
 * Checks which stored anonymous ids survive and which are minted anew, with a fixed now so that
 * the time limits can be tested to the millisecond. A table pairs stored values with the ids
 * expected to be kept, and one test body derives the expected flags from that pair.
 */
import { expect, test } from 'vitest';

import { resolveOrMintAnonymousIds } from './mint';

const NOW = 1_700_000_000_000;
const MINUTE = 60_000;
/**
 * Upper case on purpose of the check: ids must be accepted in either case and returned unchanged.
 */
const visitor = '3F2504E0-4F89-41D3-9A0C-0305E82C3301';
const session = '9b2b3c1e-0d5a-4a6e-8f3b-2d1c0e9f8a7b';

type Stored = { visitor?: string; session?: string; lastSeen?: number | string };

const keeps = { visitor: true, session: true };
const newSession = { visitor: true, session: false };
const bothNew = { visitor: false, session: false };

// Both limits are inclusive: a last use 1,800,000 ms ago keeps the session, one millisecond more
// ends it.
test.each<[string, Stored, typeof keeps]>([
  ['nothing stored', {}, bothNew],
  ['last use now', { visitor, session, lastSeen: NOW }, keeps],
  ['last use exactly at the limit', { visitor, session, lastSeen: NOW - 30 * MINUTE }, keeps],
  ['last use a moment before the limit', { visitor, session, lastSeen: NOW - 30 * MINUTE - 1 }, newSession],
  ['last use 5 minutes ahead', { visitor, session, lastSeen: NOW + 5 * MINUTE }, keeps],
  ['last use further ahead', { visitor, session, lastSeen: NOW + 5 * MINUTE + 1 }, newSession],
  ['no last use', { visitor, session }, newSession],
  ['unreadable last use', { visitor, session, lastSeen: 'gestern' }, newSession],
  ['a session without a visitor', { session, lastSeen: NOW }, bothNew],
  ['a damaged visitor', { visitor: 'abc', session, lastSeen: NOW }, bothNew],
  ['a damaged session', { visitor, session: `${session}0`, lastSeen: NOW }, newSession],
])('%s', (_case, stored, kept) => {
  const { ids, ...flags } = resolveOrMintAnonymousIds(
    {
      anonymousVisitorId: stored.visitor,
      anonymousSessionId: stored.session,
      sessionLastSeenRaw: stored.lastSeen?.toString(),
    },
    NOW,
  );

  // Minted ids are random, so the test only compares with the stored ones.
  expect(ids.anonymousVisitorId === visitor).toBe(kept.visitor);
  expect(ids.anonymousSessionId === session).toBe(kept.session);
  expect(flags).toEqual({
    mintedSession: !kept.session,
    mintedVisitor: !kept.visitor,
    refreshedSessionLastSeen: kept.session,
  });
});
