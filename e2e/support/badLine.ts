import type { APIResponse, Page, Request, Route } from 'playwright-core';

/** `arrive` has the request done, whatever the page hears of it. */
type Fault = (route: Route, arrive: () => Promise<APIResponse>) => Promise<void>;

/** What can become of a request, and of its answer. */
export const FAULTS: Record<string, Fault> = {
  async delayed(route) {
    await wait(1500);
    await route.continue();
  },
  dropped: (route) => route.abort(),
  async 'answer dropped'(route, arrive) {
    await arrive();
    await route.abort();
  },
  async doubled(route, arrive) {
    await arrive();
    await route.continue();
  },
  async halved(route, arrive) {
    const response = await arrive();
    const body = await response.body();
    await route.fulfill({ response, body: body.subarray(0, body.length / 2) });
  },
  emptied: (route) => route.fulfill({ status: 200, body: '' }),
  refused: (route) => route.fulfill({ status: 403, json: { error: 'Forbidden' } }),
  'too many': (route) => route.fulfill({ status: 429, body: 'Too Many Requests' }),
  'broken down': (route) => route.fulfill({ status: 502, contentType: 'text/html', body: '<h1>Bad Gateway' }),
  greeted: (route) =>
    route.fulfill({ status: 200, contentType: 'text/html', body: '<h1>Willkommen im WLAN' }),
  swallowed: () => Promise.resolve(), // the connection has died, and tells nobody
};

/** What the page tells the platform by itself. Nobody waits for it. */
const ASIDES = /userActivity|productAnalytics|sse\.onEvent/;

/** Readings with long inputs are posted as well, but in batches. */
const isWrite = (request: Request) =>
  /POST|PUT/.test(request.method()) && !/[?&]batch=/.test(request.url()) && !ASIDES.test(request.url());

/** Whoever waits for a dead connection waits ten times shorter from now on. */
export async function shortenPatience(page: Page) {
  const shorten = () => {
    const wait = window.setTimeout;
    const isPatience = (ms: number) => (ms >= 25_000 && ms < 30_000) || ms === 120_000; // that of uploads
    const shortened = (run: TimerHandler, ms = 0, ...args: unknown[]) =>
      wait(run, isPatience(ms) ? ms / 10 : ms, ...args);
    window.setTimeout = shortened as typeof wait;
  };
  await page.evaluate(shorten);
  await page.addInitScript(shorten);
}

/** Puts a bad line between a page and the backend. Which requests suffer, and from what, follows from the seed. */
export async function worsenLine(page: Page, backendUrl: string, seed: number, share = 0.5) {
  const random = randomFrom(seed);
  const log: string[] = [];
  const underWay = new Set<Request>();
  let sent = 0;
  let isBad = true;

  page.on('request', (request) => {
    if (!isWrite(request)) return;
    underWay.add(request);
    sent += 1;
  });
  page.on('requestfinished', (request) => underWay.delete(request));
  page.on('requestfailed', (request) => underWay.delete(request));

  await page.route(/\/api\/(?:trpc|uploadthing)\b|\/files\//, async (route) => {
    const request = route.request();
    const isSpared = !isBad || ASIDES.test(request.url()) || request.method() === 'OPTIONS';
    if (isSpared || random() > (isWrite(request) ? share : share / 5)) return route.continue();
    const [name, suffer] = Object.entries(FAULTS)[Math.floor(random() * Object.keys(FAULTS).length)]!;
    // No page asks again for what it may not see: people would reload.
    if (name === 'refused' && !isWrite(request)) return route.continue();
    const { pathname, search } = new URL(request.url());
    log.push(`${name}: ${pathname}`);
    return suffer(route, () => route.fetch({ url: backendUrl + pathname + search })).catch(() => {}); // the page may have given up, or gone
  });

  return {
    log,
    mend: () => void (isBad = false),
    worsen: () => void (isBad = true),
    /** How many writes have gone out, and whether all have ended. */
    writes: () => ({ sent, areOver: underWay.size === 0 }),
  };
}

const wait = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

/** The same numbers between 0 and 1 for the same seed. */
function randomFrom(seed: number) {
  let state = seed;
  return () => {
    state = (state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state);
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed;
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  };
}
