// @vitest-environment node
import { initTRPC } from '@trpc/server';
import { fetchRequestHandler } from '@trpc/server/adapters/fetch';
import superjson from 'superjson';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { fetchWithPatience, SilenceError } from './patience';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

/** Sends each part after so many ms; the connection then stays open without a word. */
function answerSlowly(parts: readonly [afterMs: number, text: string][], { isWhole = true } = {}) {
  return vi.fn<typeof fetch>(async () => {
    const rest = parts.values();
    const body = new ReadableStream({
      async pull(controller) {
        const { done, value } = rest.next();
        if (done) return isWhole ? controller.close() : new Promise(() => {});
        await new Promise((resolve) => setTimeout(resolve, value[0]));
        controller.enqueue(new TextEncoder().encode(value[1]));
      },
    });
    return new Response(body);
  });
}

const silent = () => vi.fn<typeof fetch>(() => new Promise(() => {}));

test.each<[string, typeof fetch, RequestInit & { patienceMs?: number }, number, string | null]>([
  ['ends without an answer', silent(), {}, 25_000, null],
  ['ends in the middle of one', answerSlowly([[10, 'Gut']], { isWhole: false }), {}, 25_100, null],
  [
    'goes on while something comes',
    answerSlowly([
      [20_000, 'Gut'],
      [20_000, 'achten'],
    ]),
    {},
    41_000,
    'Gutachten',
  ],
  ['waits as long as its caller says', answerSlowly([[90_000, 'KI']]), { patienceMs: 120_000 }, 91_000, 'KI'],
])('a request %s', async (_what, send, options, afterMs, text) => {
  const ended = vi.fn<(outcome: unknown) => void>();
  fetchWithPatience('/', options, send)
    .then((answer) => answer.text())
    .then(ended, ended);
  await vi.advanceTimersByTimeAsync(afterMs);

  expect(ended.mock.calls).toEqual([[text ?? new SilenceError()]]);
  expect(vi.mocked(send).mock.lastCall?.[1]?.signal?.aborted).toBe(text === null);
});

test('an answer without a body stays as it is, though some browsers give it an empty one', async () => {
  const answer = Object.defineProperty(new Response(null, { status: 204 }), 'body', {
    value: new ReadableStream(),
  });
  expect(await fetchWithPatience('/', {}, () => Promise.resolve(answer))).toBe(answer);
});

test('a long text has the time that a slow line takes for it', async () => {
  const send = silent();
  const outcome = vi.fn<() => void>();
  fetchWithPatience('/', { method: 'POST', body: 'x'.repeat(1_000_000) }, send).catch(outcome);
  await vi.advanceTimersByTimeAsync(50_000);
  expect(outcome).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(10_000);
  expect(outcome).toHaveBeenCalled();
});

test('of calls that travel together, only the one that hangs fails', async () => {
  const { procedure, router } = initTRPC.create({ transformer: superjson });
  const areas = router({
    badges: { getBadges: procedure.query(() => ['Frühaufsteher']) },
    streak: { getWeeklyStreak: procedure.query(() => new Promise(() => {})) },
  });
  vi.stubGlobal('fetch', (address: string, options?: RequestInit) => {
    const req = new Request(new URL(address, 'http://localhost'), { ...options, credentials: undefined });
    return fetchRequestHandler({ endpoint: '/api/trpc', req, router: areas });
  });

  vi.stubGlobal('window', Object.assign(new EventTarget(), { location: { pathname: '/' } }));
  vi.stubGlobal('document', new EventTarget());
  await import('./links'); // calls leave at once
  const { apiClient } = await import('.');
  const badges = apiClient.badges.getBadges.query();
  const streak = apiClient.streak.getWeeklyStreak.query().catch((error: Error) => error.cause);
  await vi.advanceTimersByTimeAsync(26_000);
  expect(await badges).toEqual(['Frühaufsteher']);
  expect(await streak).toBeInstanceOf(SilenceError);
});
