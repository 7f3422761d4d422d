/*
 * Starts throwaway backends for tests and plays the people who use them. `startTestBackend` comes
 * first; `openBrowser` then gives a client with its own cookies, and `signIn` one that has also
 * sent a sample person's credentials. Plain requests, tRPC calls and authentication all pass
 * through the same `request`, so a sign-in by one way counts for the others.
 */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

import { createTRPCClient, httpLink } from '@trpc/client';
import superjson from 'superjson';

import type { AppRouter } from './router';
import { readSettings, type Settings } from './settings';
import { type RunningBackend, startBackend } from './startBackend';
import { SAMPLE_PASSWORD } from './story';

export type TestBackend = Awaited<ReturnType<typeof startTestBackend>>;
export type Browser = ReturnType<typeof openBrowser>;

type Options = Partial<Settings> & { withSamples?: boolean };

/** A backend of its own on free ports, with an empty data folder that goes with it. */
export async function startTestBackend({ withSamples = false, ...settings }: Options = {}) {
  const dataFolder = mkdtempSync(join(tmpdir(), 'veltrana-backend-'));
  // Port 0 makes the system choose a free one, so several backends can run side by side. Tests
  // must take the real addresses from `addresses`.
  const ports = { pagePort: 0, backendPort: 0, securePort: 0 };
  const backend = await startBackend(
    { ...readSettings({}), ...ports, dataFolder, ...settings },
    { withSamples },
  );
  return {
    ...backend,
    // Replaces the backend's own `stop`, which has to finish before the folder with its data is
    // removed.
    async stop() {
      await backend.stop();
      rmSync(dataFolder, { recursive: true, force: true });
    },
  };
}

/** One of the sample people, signed in. */
export async function signIn(backend: RunningBackend, email: string) {
  const browser = openBrowser(backend);
  await browser.auth('/sign-in/email', { email, password: SAMPLE_PASSWORD });
  return browser;
}

/** Somebody with the web app open in a browser of their own. */
export function openBrowser({ addresses, mailbox }: RunningBackend) {
  const cookies = new Map<string, string>();

  // Redirects aren't followed, so a test sees the 303 itself and the cookies set along with it.
  // Headers that the caller passes win over `origin` and `cookie`.
  async function request(address: string, { headers, ...init }: RequestInit = {}) {
    const cookie = [...cookies].map(([name, value]) => `${name}=${value}`).join('; ');
    const response = await fetch(new URL(address, addresses.backendUrl), {
      redirect: 'manual',
      ...init,
      headers: { origin: addresses.pageUrl, cookie, ...Object.fromEntries(new Headers(headers)) },
    });
    for (const text of response.headers.getSetCookie()) {
      // `a=b; Path=/` yields the name `a` and the value `b`. Attributes are ignored, and an empty
      // value is taken as deletion.
      const [, name = '', value = ''] = /^([^=]+)=([^;]*)/.exec(text) ?? [];
      if (value) cookies.set(name, value);
      else cookies.delete(name);
    }
    return response;
  }

  return {
    cookies,
    request,

    api: createTRPCClient<AppRouter>({
      links: [
        httpLink({
          url: `${addresses.backendUrl}/api/trpc`,
          transformer: superjson,
          // Sends the client's calls through the cookie jar above.
          fetch: (url, init) => request(url as string, init as RequestInit),
        }),
      ],
    }),

    /** A request of the authentication client; its answer's body, with the status of a refusal. */
    async auth(route: string, body?: object): Promise<Record<string, unknown> | null> {
      const response = await request(`/api/auth${route}`, {
        method: body ? 'POST' : 'GET',
        headers: { 'content-type': 'application/json' },
        body: body && JSON.stringify(body),
      });
      const answer = (await response.json()) as Record<string, unknown> | null;
      // A refusal is returned and not thrown, so callers that depend on success have to look for
      // `status`.
      return response.ok ? answer : { status: response.status, ...answer };
    },

    async signedInAs() {
      const response = await request('/api/auth/get-session');
      const session = (await response.json()) as { user: { email: string } } | null;
      return session?.user.email ?? null;
    },

    /** The code of the newest mail to an address. */
    codeFor: (email: string) => mailbox.read(email).find((mail) => mail.code)?.code,
  };
}
