import type { webAuthClient } from '@/lib/auth/webAuthClient';

export type Session = typeof webAuthClient.$Infer.Session;

/** What the page knows of the session: whose it is, if anybody's, and what went wrong when it last asked. */
export type SessionState = { data: Session | null; error: unknown };

/** The authentication client's own view, which follows the session live. */
export type LiveSession = SessionState & { isPending: boolean; isRefetching: boolean };

/**
 * Nothing counts but the answer of a finished read: while one is under way, the client shows a signed-out visitor.
 * A read that failed tells nothing about the user, so that whoever was signed in stays so.
 */
export function nextSessionState(known: SessionState, live: LiveSession): SessionState {
  if (live.isPending || live.isRefetching) return known;
  const data = live.data ?? (live.error ? known.data : null);
  const error = live.error ?? null;
  return data === known.data && error === known.error ? known : { data, error };
}
