import type { webAuthClient } from '@/lib/auth/webAuthClient';

export type Session = typeof webAuthClient.$Infer.Session;
export type SessionUser = Session['user'];

/** An answer of the authentication client about the session. Without data nobody is signed in, or it failed. */
export type SessionResult = { data: Session | null; error: unknown };
export type LiveSession = SessionResult & { isPending: boolean; isRefetching: boolean };

type SessionState = {
  /** Null: nobody is signed in. Undefined: no look at the session has succeeded yet. */
  session: Session | null | undefined;
  error: unknown; // of the last look
};

export function firstSessionState({ data, error }: SessionResult): SessionState {
  return { session: error ? undefined : readSession(data), error };
}

/**
 * Only a finished look counts: while one is under way, the client shows a signed-out visitor. One that failed
 * tells nothing about the user, so what was known stays.
 */
export function nextSessionState(known: SessionState, live: LiveSession): SessionState {
  if (live.isPending || live.isRefetching) return known;
  const found = readSession(live.data);
  const session = live.error ? (found ?? known.session) : found === undefined ? known.session : found;
  const isKnown = session === known.session && live.error === known.error;
  return isKnown ? known : { session, error: live.error };
}

/** What names no user, though it came as an answer, tells nothing. */
function readSession(data: Session | null) {
  return data === null || (data as Partial<Session>).user?.id ? data : undefined;
}
