// @vitest-environment-options { "url": "https://app.veltrana.de/dashboard?utm_source=news" }
import superjson from 'superjson';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { readAllCookies, writeFirstPartyCookie } from '@/lib/cookies';

type Sent = { context?: { touchId: string }; touchpoint?: { source: string } };

let sent: Sent[];
let answer: () => Response;
/**
 * Gives a function, not a response: a body can be read only once, so each request needs a new one.
 */
const answerWith = (captured: boolean) => () =>
  Response.json({ result: { data: superjson.serialize({ captured }) } });

beforeEach(() => {
  sent = [];
  answer = answerWith(true);
  vi.stubGlobal('fetch', (_address: string, { body }: { body: string }) => {
    sent.push(superjson.deserialize<Sent>(JSON.parse(body)));
    // Looked up at each request, so a test can change the answer between two calls.
    return Promise.resolve(answer());
  });
});

afterEach(() => {
  vi.unstubAllGlobals();
  for (const name of Object.keys(readAllCookies())) writeFirstPartyCookie(name, '', -1);
});

/** A page load, with what it sends for this user by the time that its requests are answered. */
async function load(type: 'navigate' | 'reload' = 'navigate') {
  // Empties the ledger of what was told, as a real page load does, while the cookies keep the
  // touch.
  vi.resetModules();
  vi.spyOn(performance, 'getEntriesByType').mockReturnValue([{ type } as PerformanceNavigationTiming]);
  await import('@/lib/api/links'); // as for everybody who is signed in
  const { captureAuthenticatedAttributionTouch } = await import('./captureAuthenticatedTouch');
  return async (userId: string) => {
    // Each call reports only what it sent itself, not what went out before.
    sent = [];
    captureAuthenticatedAttributionTouch(userId);
    await settle();
    return sent;
  };
}

/** Lets everything run that waits for nothing from outside. */
async function settle() {
  // The capture returns no promise to wait for. Each turn of the real timer lets the pending
  // promise callbacks run, and twenty leave room for the chain from request to rollback.
  for (let turn = 0; turn < 20; turn++) await new Promise((resolve) => setTimeout(resolve));
}

test('a landing is told once for each user', async () => {
  const capture = await load();
  const [touch] = await capture('lena');
  expect(touch).toMatchObject({ context: {}, touchpoint: { source: 'news' } });
  expect(await capture('lena')).toEqual([]);
  // Another user gets a new ledger, but the touch is the page's existing one, so even its id is
  // the same.
  expect(await capture('jonas')).toEqual([touch]);
});

test('what did not arrive goes out again', async () => {
  vi.spyOn(console, 'error').mockReturnValue(); // the report
  const capture = await load();
  // An answer of `captured: false` is no error, yet it rolls the ledger back just as the failed
  // request below does.
  answer = answerWith(false);
  const refused = await capture('lena');
  answer = () => new Response(null, { status: 503 });
  expect(await capture('lena')).toEqual(refused);
  answer = answerWith(true);
  // The same id and landing go out a third time; only now does the ledger keep them.
  expect(await capture('lena')).toEqual(refused);
  expect(await capture('lena')).toEqual([]);
});

// The new ledger tells the context again, under the id from the cookie. The landing is left out
// because a reload only restores an earlier state.
test('a reload is no landing', async () => {
  const [first] = await (await load())('lena');
  expect(await (await load('reload'))('lena')).toEqual([{ context: first?.context }]);
});
