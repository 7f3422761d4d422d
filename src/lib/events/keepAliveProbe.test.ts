import { beforeEach, expect, test, vi } from 'vitest';

import { createKeepAliveProbe } from './keepAliveProbe';

beforeEach(() => {
  vi.useFakeTimers();
});

const check = (fetch: (url: string, init: RequestInit) => Promise<Response>) =>
  createKeepAliveProbe({
    fetch,
    setTimer: setTimeout,
    clearTimer: clearTimeout,
    timeoutMs: 10_000,
    url: '/keepAlive',
  })();

const redirected = Object.defineProperty(Response.json({ result: { data: {} } }), 'redirected', {
  value: true,
});

test.each([
  ['the procedure answers', true, Response.json({ result: { data: { json: {} } } })],
  ['an answer without data', false, Response.json({ result: {} })],
  ['a result of another form', false, Response.json({ result: 'ok' })],
  ['an error', false, Response.json({ result: { data: {} } }, { status: 503 })],
  ["a hotspot's greeting", false, new Response('<h1>Willkommen im WLAN</h1>')],
  ['a detour', false, redirected],
])('%s: reachable %s', async (_case, expected, response) => {
  expect(await check(() => Promise.resolve(response))).toBe(expected);
  expect(vi.getTimerCount()).toBe(0);
});

test('an answer that takes too long is none', async () => {
  const isReachable = check(
    (_url, { signal }) =>
      new Promise((_resolve, reject) => signal?.addEventListener('abort', () => reject(signal.reason))),
  );
  await vi.advanceTimersByTimeAsync(10_000);
  expect(await isReachable).toBe(false);
});
