/*
 * Builds the better-auth client of the main process. Requests go to `/api/auth` below the backend
 * URL by way of `fetchForAuth`, and the Electron plugin stores its data under `storagePrefix`, the
 * same prefix under which `auth.ts` deletes the stored session.
 */
import { electronClient } from '@better-auth/electron/client';
import { createAuthClient } from 'better-auth/client';
import { inferAdditionalFields } from 'better-auth/client/plugins';
import type { BrowserWindow } from 'electron';

import { fetchForAuth } from './auth-fetch';
import { config } from './config';
import { store } from './store';

/** Keeps the session cookie, encrypted by the operating system, and adds it to its own requests. */
export function createClient(options: { getWindow: () => BrowserWindow | null; storagePrefix: string }) {
  const { getWindow, storagePrefix } = options;
  // The type stays inferred, so that the plugins' methods, such as `setupMain` here and
  // `authenticate` in `auth.ts`, are known to callers.
  const client = createAuthClient({
    baseURL: `${config.backendUrl}/api/auth`,
    fetchOptions: { customFetchImpl: fetchForAuth },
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
        storagePrefix,
        userImageProxy: { enabled: false },
      }),
    ],
  });
  // Bridge, policy and scheme are the program's own.
  client.setupMain({ getWindow, bridges: false, csp: false, scheme: false });
  return client;
}
