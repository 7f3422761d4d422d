/*
 * Keeps an anonymous visitor id and session id in a key-value store and offers them as request
 * headers. A refresh reads the stored ids, has `resolveOrMintAnonymousIds` keep or replace them,
 * writes the result back and passes a new snapshot to the listeners. `getHeaders` only returns the
 * latest snapshot, which is empty until a first refresh has run.
 */
import {
  IDENTITY_HEADERS,
  IDENTITY_VISITOR_COOKIE_MAX_AGE_SECONDS,
  resolveOrMintAnonymousIds,
} from '@veltrana/identity';

import type { IdentitySnapshot } from '@/lib/desktop/channels';

/**
 * Values come back as `unknown`; `readText` turns whatever is not a string into null, the same as
 * a missing key.
 */
export type IdentityStore = {
  getItem: (key: string) => unknown;
  setItem: (key: string, value: string) => void;
  removeItem: (key: string) => void;
};

/**
 * `reset` removes every key listed here, so a key added to this list is forgotten with the others.
 */
const IDENTITY_KEYS = {
  session: 'identity.sessionId',
  sessionLastSeen: 'identity.sessionLastSeen',
  visitor: 'identity.visitorId',
  visitorIssuedAt: 'identity.visitorIssuedAt',
};

const VISITOR_MAX_AGE_MS = IDENTITY_VISITOR_COOKIE_MAX_AGE_SECONDS * 1000;
const REFRESH_MIN_INTERVAL_MS = 60_000;

/** The anonymous identity that the program puts on every backend request, kept across restarts. */
export function createIdentityAdapter(store: IdentityStore) {
  let lastRefreshAt = 0;
  let snapshot: IdentitySnapshot = {};
  const listeners = new Set<(snapshot: IdentitySnapshot) => void>();

  /** At most once a minute, so that a busy page does not write the settings file with every request. */
  function refresh({ force = false, now = Date.now() } = {}): IdentitySnapshot {
    if (!force && now - lastRefreshAt < REFRESH_MIN_INTERVAL_MS) return snapshot;

    lastRefreshAt = now;
    const ids = resolveIds(store, now);
    // A new object each time, so headers handed out earlier do not change under their holder.
    snapshot = {
      [IDENTITY_HEADERS.anonymousSessionId]: ids.anonymousSessionId,
      [IDENTITY_HEADERS.anonymousVisitorId]: ids.anonymousVisitorId,
    };
    // Runs after the assignment, so a listener that calls `getHeaders` already sees the new ids.
    for (const listener of listeners) listener(snapshot);
    return snapshot;
  }

  function onChanged(listener: (snapshot: IdentitySnapshot) => void) {
    listeners.add(listener);
    return () => {
      listeners.delete(listener);
    };
  }

  /** Whoever uses the program next is a new visitor. */
  function reset(now?: number) {
    // Must come before the refresh, which would otherwise read the old ids and keep them. The
    // refresh is forced because the last one may be less than a minute old.
    for (const key of Object.values(IDENTITY_KEYS)) store.removeItem(key);
    refresh({ force: true, now });
  }

  return { getHeaders: () => snapshot, onChanged, refresh, reset };
}

function resolveIds(store: IdentityStore, now: number) {
  const { ids, mintedVisitor } = resolveOrMintAnonymousIds(
    {
      anonymousSessionId: readText(store, IDENTITY_KEYS.session),
      anonymousVisitorId: hasVisitorExpired(store, now) ? null : readText(store, IDENTITY_KEYS.visitor),
      sessionLastSeenRaw: readText(store, IDENTITY_KEYS.sessionLastSeen),
    },
    now,
  );

  // Written only for a new visitor: a fresh time on every refresh would keep the id from ever
  // expiring.
  if (mintedVisitor) {
    store.setItem(IDENTITY_KEYS.visitor, ids.anonymousVisitorId);
    store.setItem(IDENTITY_KEYS.visitorIssuedAt, String(now));
  }
  store.setItem(IDENTITY_KEYS.session, ids.anonymousSessionId);
  store.setItem(IDENTITY_KEYS.sessionLastSeen, String(now));
  return ids;
}

/** Counted from the minting: use does not prolong a visitor id. */
function hasVisitorExpired(store: IdentityStore, now: number) {
  // A missing or unreadable time parses to `NaN` and counts as expired, so an id of unknown age is
  // replaced.
  const issuedAt = Number.parseInt(readText(store, IDENTITY_KEYS.visitorIssuedAt) ?? '', 10);
  return Number.isNaN(issuedAt) || now - issuedAt > VISITOR_MAX_AGE_MS;
}

function readText(store: IdentityStore, key: string) {
  const value = store.getItem(key);
  return typeof value === 'string' ? value : null;
}
