import { type BrowserWindow, safeStorage } from 'electron';

import { createAuthSession } from './auth-session';
import { resetIdentity } from './identity';
import { store } from './store';

const STORAGE_PREFIX = 'veltrana-auth';
const SIGN_OUT_PATIENCE_MS = 5000; // the program forgets the session even if the backend never hears of it

let getWindow: () => BrowserWindow | null = () => null;
let client: ReturnType<typeof openClient> | undefined;

/** The authentication client is the largest part of the program. It loads beside the first window, not before it. */
const getClient = () => (client ??= openClient());

async function openClient() {
  const { createClient } = await import('./auth-client');
  return createClient({ getWindow, storagePrefix: STORAGE_PREFIX });
}

/** Called before the shell is ready. */
export function setupAuthMain(getMainWindow: typeof getWindow) {
  getWindow = getMainWindow;
}

export const {
  clearLocalSession,
  finishSignInFromDeepLink,
  getAuthState,
  onAuthStateChanged,
  refreshAuthState,
  refreshAuthStateOnFocus,
  refreshUnknownAuthState,
  requestSignIn,
  signOut,
} = createAuthSession({
  client: {
    exchangeToken: async (token) => (await getClient()).authenticate({ token }),
    openSignIn: async () => (await getClient()).requestAuth(),
    readSession: async () => {
      const { data, error } = await (await getClient()).getSession();
      const { user } = (data ?? { user: null }) as { user?: unknown };
      // The notice of a proxy or hoster says neither that somebody is signed in nor that nobody is.
      if (user === undefined) throw new TypeError('The answer tells of no session');
      return { error, user };
    },
    signOut: async () => (await getClient()).signOut({ fetchOptions: { timeout: SIGN_OUT_PATIENCE_MS } }),
  },
  forgetStoredSession() {
    store.removeItem(`${STORAGE_PREFIX}.cookie`);
    store.removeItem(`${STORAGE_PREFIX}.local_cache`);
  },
  resetIdentity,
});

export const getCookieHeader = async () => (await getClient()).getCookie();
export const isSessionPersistenceAvailable = () => safeStorage.isEncryptionAvailable();

export type AuthRequest = { body?: unknown; method: string; query: Record<string, string> };

/** Sends an authentication request with the stored session; null when the backend gave no answer. */
export async function requestAuthRoute(path: string, request: AuthRequest): Promise<Response | null> {
  const answers: Response[] = [];
  const { $fetch } = await getClient();
  // At the bare path the client forgets the session before it asks: without an answer nobody could end it any more.
  // What it has only in memory must go that way, because nothing else reaches it.
  const staysUntilAnswer = path === '/sign-out' && isSessionPersistenceAvailable();
  await $fetch(staysUntilAnswer ? `${path}?` : path, {
    ...request,
    throw: false,
    onResponse: ({ response }) => void answers.push(response.clone()), // the client reads the original
  });
  return answers[0] ?? null;
}
