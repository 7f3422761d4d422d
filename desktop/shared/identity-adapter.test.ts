/*
 * Runs the identity adapter against a store held in a `Map`, with the time passed in as `now`, so
 * that ids and stored times can be compared exactly.
 */
import { IDENTITY_HEADERS } from '@veltrana/identity';
import { beforeEach, expect, test } from 'vitest';

import { createIdentityAdapter } from './identity-adapter';

const NOW = 1_700_000_000_000;
const MINUTE = 60_000;
const DAY = 24 * 60 * MINUTE;
const visitorId = '3F2504E0-4F89-41D3-9A0C-0305E82C3301';
const sessionId = '9b2b3c1e-0d5a-4a6e-8f3b-2d1c0e9f8a7b';

/**
 * The store's functions look this variable up on each call, so one `store` serves all tests
 * although `beforeEach` puts in a new map.
 */
let settings: Map<string, unknown>;
const store = {
  getItem: (key: string) => settings.get(key) ?? null,
  setItem: (key: string, value: string) => void settings.set(key, value),
  removeItem: (key: string) => void settings.delete(key),
};

beforeEach(() => {
  settings = new Map();
});

/**
 * Without `issuedAt` the minting time is missing from the store, which the adapter treats as an
 * expired visitor.
 */
function storeIdentity({ issuedAt, lastSeen }: { issuedAt?: number; lastSeen: number }) {
  settings.set('identity.visitorId', visitorId);
  if (issuedAt !== undefined) settings.set('identity.visitorIssuedAt', String(issuedAt));
  settings.set('identity.sessionId', sessionId);
  settings.set('identity.sessionLastSeen', String(lastSeen));
}

test('a first start mints both ids and stores them with their times', () => {
  const headers = createIdentityAdapter(store).refresh({ force: true, now: NOW });

  // Comparing arrays pins the order of the header names as well as their spelling.
  expect(Object.keys(headers)).toEqual([
    'x-veltrana-anonymous-session-id',
    'x-veltrana-anonymous-visitor-id',
  ]);
  expect(Object.fromEntries(settings)).toEqual({
    'identity.sessionId': headers[IDENTITY_HEADERS.anonymousSessionId],
    'identity.sessionLastSeen': String(NOW),
    'identity.visitorId': headers[IDENTITY_HEADERS.anonymousVisitorId],
    'identity.visitorIssuedAt': String(NOW),
  });
});

// The age limit is inclusive: exactly 90 days keeps the visitor, one millisecond more replaces it.
// A replaced visitor takes its session along, while 31 idle minutes cost only the session.
test.each<[string, { issuedAt?: number; lastSeen: number }, { visitor: boolean; session: boolean }]>([
  ['minted 90 days ago', { issuedAt: NOW - 90 * DAY, lastSeen: NOW }, { visitor: true, session: true }],
  ['minted earlier', { issuedAt: NOW - 90 * DAY - 1, lastSeen: NOW }, { visitor: false, session: false }],
  ['without a minting time', { lastSeen: NOW }, { visitor: false, session: false }],
  ['idle for too long', { issuedAt: NOW, lastSeen: NOW - 31 * MINUTE }, { visitor: true, session: false }],
])('a stored identity %s', (_case, times, kept) => {
  storeIdentity(times);
  const headers = createIdentityAdapter(store).refresh({ force: true, now: NOW });

  expect(headers[IDENTITY_HEADERS.anonymousVisitorId] === visitorId).toBe(kept.visitor);
  expect(headers[IDENTITY_HEADERS.anonymousSessionId] === sessionId).toBe(kept.session);
  expect(settings.get('identity.sessionLastSeen')).toBe(String(NOW));
  // A kept visitor keeps its old minting time, otherwise every start would prolong it.
  expect(settings.get('identity.visitorIssuedAt')).toBe(String(kept.visitor ? times.issuedAt : NOW));
});

test('unforced refreshes are carried out and published once a minute', () => {
  const identity = createIdentityAdapter(store);
  const published: unknown[] = [];
  const stop = identity.onChanged((headers) => published.push(headers));

  const first = identity.refresh({ now: NOW });
  // `toBe` asks for the same object: 59,000 ms is below the interval of 60,000, so nothing is
  // resolved or written.
  expect(identity.refresh({ now: NOW + 59_000 })).toBe(first);
  expect(settings.get('identity.sessionLastSeen')).toBe(String(NOW));
  expect(published).toEqual([first]);

  // Exactly 60,000 ms is no longer below the interval, so this one is carried out.
  identity.refresh({ now: NOW + MINUTE });
  expect(settings.get('identity.sessionLastSeen')).toBe(String(NOW + MINUTE));
  expect(published).toHaveLength(2);

  stop();
  // Forced, so that the minute's limit cannot be the reason why nothing more is published.
  identity.refresh({ force: true, now: NOW + MINUTE });
  expect(published).toHaveLength(2);
});

test('a reset gives a new identity at once', () => {
  storeIdentity({ issuedAt: NOW, lastSeen: NOW });
  const identity = createIdentityAdapter(store);
  // Comes before the subscription, so that `published` holds what the reset sends and nothing
  // else. It also starts the minute that the reset at `NOW + 1` has to override.
  identity.refresh({ now: NOW });
  const published: unknown[] = [];
  identity.onChanged((headers) => published.push(headers));

  identity.reset(NOW + 1);

  const headers = identity.getHeaders();
  expect(published).toEqual([headers]);
  expect(Object.values(headers)).not.toContain(visitorId);
  expect(Object.values(headers)).not.toContain(sessionId);
  expect(settings.get('identity.visitorId')).toBe(headers[IDENTITY_HEADERS.anonymousVisitorId]);
});
