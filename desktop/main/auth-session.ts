import type { DesktopAuthState, DesktopUser, SignInErrorKind } from '@/lib/desktop/channels';

import { classifySessionRefresh, sanitizeUser } from '../shared/session-refresh';
import { classifyExchangeResponseError, classifyExchangeThrow } from '../shared/sign-in-error';

type BackendError = { code?: string; status?: number };

/** What the session needs of the authentication client. HTTP failures come back as values. */
export type AuthClient = {
  exchangeToken: (token: string) => Promise<{ error: BackendError | null }>;
  /** Resolves once the system browser was asked to open the sign-in page. */
  openSignIn: () => Promise<void>;
  readSession: () => Promise<{ error: BackendError | null; user: unknown }>;
  signOut: () => Promise<unknown>;
};

export type AuthSessionServices = {
  client: AuthClient;
  /** Deletes what the client keeps of the session across restarts. */
  forgetStoredSession: () => void;
  resetIdentity: () => void;
};

const FOCUS_REFRESH_MIN_INTERVAL_MS = 60_000;

/** Who is signed in, as far as the backend has said, and how far a sign-in has come. */
export function createAuthSession({ client, forgetStoredSession, resetIdentity }: AuthSessionServices) {
  let user: DesktopUser | null = null;
  let isAwaitingCallback = false;
  let signInError: SignInErrorKind | null = null;
  /** Nobody is known because the backend could not say, not because nobody is signed in. */
  let isUserUnknown = false;
  let readSequence = 0;
  let lastReadAt = 0;
  const listeners = new Set<(state: DesktopAuthState) => void>();

  function getAuthState(): DesktopAuthState {
    return { isAwaitingCallback, isSignedIn: user !== null, signInError, user };
  }

  function onAuthStateChanged(listener: (state: DesktopAuthState) => void) {
    listeners.add(listener);
    return () => {
      listeners.delete(listener);
    };
  }

  function publish() {
    const state = getAuthState();
    for (const listener of listeners) listener(state);
  }

  /** Reads the session from the backend; tells whether that changed the user. Never fails. */
  async function readSession(): Promise<boolean> {
    const sequence = ++readSequence;
    lastReadAt = Date.now();
    const before = JSON.stringify(user);

    try {
      const answer = await client.readSession();
      // A later read knows better, and after a sign-out this answer is about somebody who left.
      if (sequence !== readSequence) return false;

      const candidate = answer.error ? null : sanitizeUser(answer.user);
      const outcome = classifySessionRefresh(answer.error, candidate !== null);
      if (outcome === 'keep') {
        const status = answer.error?.status ?? 'unknown';
        console.error(`[auth] session refresh answered with status ${status}; keeping the cached user`);
      } else {
        user = candidate;
        if (user) signInError = null; // of an old link that has started the program
      }
      isUserUnknown = outcome === 'keep' && user === null;
    } catch (error) {
      console.error('[auth] failed to refresh session', error);
      if (sequence === readSequence) isUserUnknown = user === null;
    }
    return JSON.stringify(user) !== before;
  }

  async function refreshAuthState(): Promise<DesktopAuthState> {
    await readSession();
    publish();
    return getAuthState();
  }

  /** The account may have changed elsewhere while the window was in the background. */
  async function refreshAuthStateOnFocus() {
    const isWorthAsking = (user !== null || isUserUnknown) && !isAwaitingCallback;
    if (!isWorthAsking || Date.now() - lastReadAt < FOCUS_REFRESH_MIN_INTERVAL_MS) return;
    if (await readSession()) publish();
  }

  /** The page has just heard from the backend, so what could not be read before can be read now. */
  async function refreshUnknownAuthState() {
    // Every publication has the page ask again: one without news would go round in circles with it.
    if (isUserUnknown && (await readSession())) publish();
  }

  async function requestSignIn() {
    isAwaitingCallback = true;
    signInError = null;
    publish();
    try {
      await client.openSignIn();
    } catch (error) {
      isAwaitingCallback = false;
      publish();
      throw error;
    }
  }

  async function completeSignIn(token: string) {
    isAwaitingCallback = false;
    const { error } = await client.exchangeToken(token).catch((thrown: unknown) => {
      failSignIn(classifyExchangeThrow(thrown, token));
      throw thrown;
    });
    if (error) {
      failSignIn(classifyExchangeResponseError(error));
      throw new Error(`token exchange refused with status ${error.status}`);
    }

    signInError = null;
    resetIdentity();
    await refreshAuthState();
  }

  function failSignIn(kind: SignInErrorKind) {
    // A link that was opened twice fails for somebody who is in; nobody should read of it when their session ends.
    signInError = user === null ? kind : null;
    publish();
  }

  async function finishSignInFromDeepLink(token: string) {
    try {
      await completeSignIn(token);
    } catch (error) {
      console.error('[auth] could not complete sign-in', error);
    }
  }

  async function signOut() {
    try {
      await client.signOut();
    } catch (error) {
      console.error('[auth] sign-out request failed; clearing local session anyway', error);
    }
    clearLocalSession();
  }

  function clearLocalSession() {
    forgetStoredSession();
    readSequence++; // an answer still under way must not bring the user back
    user = null;
    isUserUnknown = false;
    isAwaitingCallback = false;
    signInError = null;
    resetIdentity();
    publish();
  }

  return {
    clearLocalSession,
    completeSignIn,
    finishSignInFromDeepLink,
    getAuthState,
    onAuthStateChanged,
    refreshAuthState,
    refreshAuthStateOnFocus,
    refreshUnknownAuthState,
    requestSignIn,
    signOut,
  };
}
