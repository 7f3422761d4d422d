/*
 * Renders `ActivityPing` anew for each test, with fake timers and a stubbed `fetch`, and looks at
 * the requests that go out as time is moved on. The expected numbers rest on a ping every 10
 * seconds.
 */
import { onlineManager } from '@tanstack/react-query';
import { render } from '@testing-library/react';
import superjson, { type SuperJSONResult } from 'superjson';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { ApiProvider } from '@/lib/api/ApiProvider';

import { ActivityPing } from './ActivityPing';

const send = vi.fn((_address: string, _options: RequestInit) =>
  Promise.resolve(Response.json({ result: { data: superjson.serialize(null) } })),
);

beforeEach(() => {
  vi.useFakeTimers();
  vi.stubGlobal('fetch', send);
  render(
    <ApiProvider>
      <ActivityPing />
    </ApiProvider>,
  );
});
afterEach(() => {
  send.mockClear();
  onlineManager.setOnline(true);
  vi.unstubAllGlobals();
});

const SECOND = 1000;

/**
 * It doesn't bubble, so a listener above the body hears it only in the capture phase.
 */
const touch = () => document.body.dispatchEvent(new Event('pointermove', { bubbles: false }));
const hide = () => vi.spyOn(document, 'visibilityState', 'get').mockReturnValue('hidden');

// Opening the page counts as a touch: pings go out at 10 to 50 seconds, which makes 5. A touch at
// 35 moves the end to 95, so 9 go out. One at 200 adds those from 210 to 250, so 10.
test.each([
  ['for a minute after the last touch', () => {}, 5],
  ['for longer after another one', () => setTimeout(touch, 35 * SECOND), 9],
  ['again after a pause', () => setTimeout(touch, 200 * SECOND), 10],
  ['never while the page is hidden', hide, 0],
])('pings go out %s', async (_rule, prepare, expected) => {
  prepare();
  await vi.advanceTimersByTimeAsync(300 * SECOND);
  expect(send).toHaveBeenCalledTimes(expected);
});

test('pings that found no connection are not made up for', async () => {
  onlineManager.setOnline(false);
  await vi.advanceTimersByTimeAsync(55 * SECOND);
  const sentMeanwhile = send.mock.calls.length;
  onlineManager.setOnline(true);
  // React Query by default resumes paused mutations on reconnecting. Second 56 lies between two
  // regular pings, so any new request would be a late one.
  await vi.advanceTimersByTimeAsync(SECOND);
  expect(send).toHaveBeenCalledTimes(sentMeanwhile);
});

test('a ping describes the page as it is then', async () => {
  history.replaceState(null, '', '/search?a=1');
  await vi.advanceTimersByTimeAsync(10 * SECOND);
  history.replaceState(null, '', '/forum');
  await vi.advanceTimersByTimeAsync(10 * SECOND);
  const pings = send.mock.calls.map(([, { body }]) =>
    superjson.deserialize(JSON.parse(body as string) as SuperJSONResult),
  );
  expect(pings).toMatchObject([{ path: '/search', search: '?a=1', client: 'web' }, { path: '/forum' }]);
  expect(pings[1]).not.toHaveProperty('search');
});
