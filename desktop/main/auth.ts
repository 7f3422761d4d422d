import { electronClient } from '@better-auth/electron/client';
import { createAuthClient } from 'better-auth/client';
import { inferAdditionalFields } from 'better-auth/client/plugins';
import { type BrowserWindow, safeStorage } from 'electron';

import { createAuthSession } from './auth-session';
import { config } from './config';
import { resetIdentity } from './identity';
import { store } from './store';
import { fetchAsSystemTrusts } from './trusting-fetch';

const STORAGE_PREFIX = 'veltrana-auth';

/**
 * Keeps the session cookie, encrypted by the operating system, and adds it to its own requests.
 * It speaks through Node's `fetch`: the shell's network stack replaces the origin it has to name.
 */
const client = createAuthClient({
  baseURL: `${config.backendUrl}/api/auth`,
  fetchOptions: { customFetchImpl: fetchAsSystemTrusts },
  plugins: [
    inferAdditionalFields({
      user: {
        appMetadata: { type: 'json', required: false },
        invitedAt: { type: 'date', required: false },
        lastSignInAt: { type: 'date', required: false },
        userMetadata: { type: 'json', required: false },
      },
    }),
    electronClient({
      protocol: config.protocol,
      signInURL: config.signInUrl,
      storage: store,
      storagePrefix: STORAGE_PREFIX,
      userImageProxy: { enabled: false },
    }),
  ],
});

export const {
  clearLocalSession,
  finishSignInFromDeepLink,
  getAuthState,
  onAuthStateChanged,
  refreshAuthState,
  refreshAuthStateOnFocus,
  requestSignIn,
  signOut,
} = createAuthSession({
  client: {
    exchangeToken: (token) => client.authenticate({ token }),
    openSignIn: () => client.requestAuth(),
    readSession: async () => {
      const { data, error } = await client.getSession();
      return { error, user: data?.user };
    },
    signOut: () => client.signOut(),
  },
  forgetStoredSession() {
    store.removeItem(`${STORAGE_PREFIX}.cookie`);
    store.removeItem(`${STORAGE_PREFIX}.local_cache`);
  },
  resetIdentity,
});

export const getCookieHeader = client.getCookie;
export const isSessionPersistenceAvailable = () => safeStorage.isEncryptionAvailable();

/** Called before the shell is ready. Bridge, policy and scheme are the program's own. */
export function setupAuthMain(getWindow: () => BrowserWindow | null) {
  client.setupMain({ getWindow, bridges: false, csp: false, scheme: false });
}

export type AuthRequest = { body?: unknown; method: string; query: Record<string, string> };

/** Sends an authentication request with the stored session; null when the backend gave no answer. */
export async function requestAuthRoute(path: string, request: AuthRequest): Promise<Response | null> {
  const answers: Response[] = [];
  await client.$fetch(path, {
    ...request,
    throw: false,
    onResponse: ({ response }) => void answers.push(response.clone()), // the client reads the original
  });
  return answers[0] ?? null;
}
