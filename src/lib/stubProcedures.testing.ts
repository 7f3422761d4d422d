import { type AnyRouter, initTRPC } from '@trpc/server';
import { fetchRequestHandler } from '@trpc/server/adapters/fetch';
import superjson from 'superjson';
import { vi } from 'vitest';

export const { procedure, router } = initTRPC.create({ transformer: superjson });

/** Answers the page's calls by procedures of the test. Where fixed answers do, `stubBackend` is shorter. */
export function answerBy(platform: AnyRouter) {
  vi.stubGlobal('fetch', (address: string, options?: RequestInit) =>
    fetchRequestHandler({
      endpoint: '/api/trpc',
      req: new Request(address, { ...options, signal: null }),
      router: platform,
      allowMethodOverride: true,
      allowBatching: true,
      // The page takes it for a refusal. Unsaid, the test would fail far from its cause.
      onError({ error }) {
        if (error.message.startsWith('No procedure found')) void Promise.reject(error);
      },
    }),
  );
}
