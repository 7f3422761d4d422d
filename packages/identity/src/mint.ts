import { generateUuid } from '@veltrana/utils/uuid.utils';

import { IDENTITY_SESSION_COOKIE_MAX_AGE_SECONDS } from './cookies';

type AnonymousIds = { anonymousSessionId: string; anonymousVisitorId: string };

/** What the caller has stored; anything missing or damaged counts as absent. */
type StoredAnonymousIds = {
  anonymousSessionId?: string | null;
  anonymousVisitorId?: string | null;
  /** Epoch milliseconds as decimal digits. */
  sessionLastSeenRaw?: string | null;
};

type ResolvedAnonymousIds = {
  ids: AnonymousIds;
  mintedSession: boolean;
  mintedVisitor: boolean;
  /** The session goes on: the caller must store `now` as its last use. */
  refreshedSessionLastSeen: boolean;
};

const SESSION_INACTIVITY_MS = IDENTITY_SESSION_COOKIE_MAX_AGE_SECONDS * 1000;
/** Clocks get set back; a last use slightly ahead of now is still the same session. */
const SESSION_LAST_SEEN_FUTURE_TOLERANCE_MS = 5 * 60 * 1000;

/** Keeps the stored anonymous ids or mints new ones. Reads and writes nothing: the caller stores. */
export function resolveOrMintAnonymousIds(
  stored: StoredAnonymousIds,
  now = Date.now(),
  sessionInactivityMs = SESSION_INACTIVITY_MS,
): ResolvedAnonymousIds {
  const visitorId = validId(stored.anonymousVisitorId);
  const sessionId = validId(stored.anonymousSessionId);

  // A new visitor never continues somebody else's session.
  const keepsSession =
    visitorId !== null &&
    sessionId !== null &&
    !hasSessionExpired(stored.sessionLastSeenRaw, now, sessionInactivityMs);

  return {
    ids: {
      anonymousSessionId: keepsSession ? sessionId : generateUuid(),
      anonymousVisitorId: visitorId ?? generateUuid(),
    },
    mintedSession: !keepsSession,
    mintedVisitor: visitorId === null,
    refreshedSessionLastSeen: keepsSession,
  };
}

function hasSessionExpired(lastSeenRaw: string | null | undefined, now: number, inactivityMs: number) {
  const lastSeen = Number.parseInt(lastSeenRaw ?? '', 10);
  return (
    Number.isNaN(lastSeen) ||
    lastSeen - now > SESSION_LAST_SEEN_FUTURE_TOLERANCE_MS ||
    now - lastSeen > inactivityMs
  );
}

const UUID_PATTERN = /^[\da-f]{8}(-[\da-f]{4}){3}-[\da-f]{12}$/i;

function validId(id: string | null | undefined) {
  return id && UUID_PATTERN.test(id) ? id : null;
}
