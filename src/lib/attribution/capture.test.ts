// @vitest-environment-options { "url": "https://app.veltrana.de/" }
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';

import { readAllCookies, writeFirstPartyCookie } from '@/lib/cookies';

import { readTouchCookie, stripMetaFromTouchCookies, writeTouchCookie } from './touchCookies';

type Arrival = { type?: 'navigate' | 'reload' | 'back_forward'; referrer?: string };

/** A page load: the module's memory starts empty, the browser's cookies stay. */
async function load(address: string, { type = 'navigate', referrer = '' }: Arrival = {}) {
  // The next import gets a new module, with no document seen and no capture of its own, so only
  // cookies carry over.
  vi.resetModules();
  vi.spyOn(performance, 'getEntriesByType').mockReturnValue([{ type } as PerformanceNavigationTiming]);
  // A new object for each load also counts as a new document, which the first-capture test
  // compares by identity.
  vi.stubGlobal('document', Object.create(document, { referrer: { value: referrer } }));
  goTo(address);
  const page = await import('./capture');
  // The functions and the context come from the same module instance, so later calls in a test
  // share its memory.
  return { ...page, context: page.captureAttributionOnNavigation() };
}

/**
 * Changes the address without a page load: document and module memory stay, as on a walk through
 * the app.
 */
function goTo(address: string) {
  history.replaceState(null, '', address);
}

const google = 'https://www.google.com/';

// Only the date stands still; promises and real timers go on, so the dynamic imports can finish.
beforeEach(() => vi.useFakeTimers({ toFake: ['Date'] }));

afterEach(() => {
  vi.unstubAllGlobals();
  // What one test leaves in the cookies would count as an earlier touch in the next.
  for (const name of Object.keys(readAllCookies())) writeFirstPartyCookie(name, '', -1);
});

describe('which visits are a new touch', () => {
  test('a landing from outside, each time anew', async () => {
    const first = await load('/?utm_source=news', { referrer: google });
    const second = await load('/?utm_source=news', { referrer: google });

    // The link is the same both times, but a landing skips the comparison with the existing touch
    // and gets a new id.
    expect(second.context?.touchId).not.toBe(first.context?.touchId);
    expect(second.readLastTouchContext()).toEqual(second.context);
  });

  // The second capture sees a known document, so it is no landing, and equal parameters give back
  // the existing touch.
  test('not a walk through the app that keeps the link', async () => {
    const { captureAttributionOnNavigation, context } = await load('/?utm_source=news', { referrer: google });
    goTo('/library?utm_source=news');
    expect(captureAttributionOnNavigation()).toEqual(context);

    // Other parameters start a touch even without a landing; the first touch is written only where
    // none is stored.
    goTo('/library?utm_source=blog');
    expect(captureAttributionOnNavigation()).toMatchObject({ params: { utm_source: 'blog' } });
    expect(readTouchCookie('utmFirst')).toEqual({ utm_source: 'news' });
  });

  // Equal parameters return the stored touch before the restore branch is reached, so no cookie is
  // rewritten.
  test('not a reload of the same link', async () => {
    const { context } = await load('/?utm_source=news');
    const before = readAllCookies();

    expect((await load('/?utm_source=news', { type: 'reload' })).context).toEqual(context);
    expect(readAllCookies()).toEqual(before);
  });

  // The link differs from the stored touch, so the restore branch runs: it replaces the last
  // touch, keeps the first, leaves the visit alone and clears the context, which would still tell
  // of "news".
  test('not a reload of an older link, though it is remembered', async () => {
    await load('/?utm_source=news');
    const { context } = await load('/?utm_source=blog', { type: 'reload' });

    expect(context).toBeUndefined();
    expect(readTouchCookie('utmFirst')).toEqual({ utm_source: 'news' });
    expect(readTouchCookie('utmLast')).toEqual({ utm_source: 'blog' });
    expect(readTouchCookie('utmSession')).toEqual({ utm_source: 'news' });
    expect(readTouchCookie('utmLastContext')).toBeUndefined();
  });

  // With no referrer this is no landing, and with no stored context the visit cookie decides. The
  // one cookie left is the one written here.
  test('not a link that this visit already counted', async () => {
    writeTouchCookie('utmSession', { utm_source: 'news' }, 3600);
    expect((await load('/?utm_source=news')).context).toBeUndefined();
    expect(Object.keys(readAllCookies())).toHaveLength(1);
  });

  // An outside referrer alone isn't enough: without known parameters the capture ends before it
  // writes anything.
  test('not a page without a marketing link', async () => {
    expect((await load('/library?find=x', { referrer: google })).context).toBeUndefined();
    expect(readAllCookies()).toEqual({});
  });
});

test.each<[string, string, Arrival, boolean]>([
  ['a link with a token', '/?at=1', {}, true],
  ['a reload', '/', { type: 'reload' }, true],
  ['the way back', '/', { type: 'back_forward' }, true],
  ['the return from a sign-in', '/Auth-Callback', {}, true],
  ['an answer with a code', '/?code=1', {}, true],
  ['a visitor that Google signed in', '/', { referrer: 'https://accounts.google.com/' }, true],
  ['a visitor from a search', '/', { referrer: google }, false],
])('%s only restores an earlier state: %s', async (_case, address, arrival, expected) => {
  expect((await load(address, arrival)).checkCurrentNavigation()).toBe(expected);
});

test('the newest touch counts, unless its time lies ahead', async () => {
  const { context, readLastTouchContext } = await load('/?utm_source=news');
  const fromOtherTab = (minutes: number) => {
    const observedAt = new Date(Date.now() + minutes * 60_000).toISOString();
    const other = { ...context!, observedAt, touchId: crypto.randomUUID() };
    writeTouchCookie('utmLastContext', other, 3600);
    return other;
  };

  // One minute ahead of the frozen clock, the stored touch is newer but not yet believable, so the
  // page's own counts.
  fromOtherTab(1);
  expect(readLastTouchContext()).toEqual(context);
  vi.advanceTimersByTime(60_000);
  // The clock has reached that minute: the stored touch is later than the page's own and no longer
  // ahead of now.
  const later = fromOtherTab(0);
  expect(readLastTouchContext()).toEqual(later);
});

describe("Meta's cookies", () => {
  // `posthog` stays granted, so `gtm` alone decides whether Meta's cookies are used.
  const consent = (gtm: boolean) => encodeURIComponent(JSON.stringify({ gtm, posthog: true, t: 1, v: 1 }));

  beforeEach(() => {
    writeFirstPartyCookie('_fbc', 'fb.click', 3600);
    writeFirstPartyCookie('_fbp', 'fb.browser', 3600);
  });

  // `fbc` is in both places and the link's `fb.link` wins over `fb.click`; `fbp` comes from the
  // cookie alone. While Meta's cookies are readable, the snapshot has no `sessionTouch`.
  test('complete a touch', async () => {
    const { getCurrentAttribution, buildAttributionSnapshot } = await load('/?fbclid=1&fbc=fb.link');
    const touch = { fbclid: '1', fbc: 'fb.link', fbp: 'fb.browser' };

    expect(readTouchCookie('utmLast')).toEqual(touch);
    expect(getCurrentAttribution()).toEqual(touch);
    expect(buildAttributionSnapshot()).toEqual({ firstTouch: touch, lastTouch: touch });
  });

  // Both Meta cookies still exist here; the refusal keeps them from being read into the touch.
  test('stay out of it once the visitor refused', async () => {
    writeFirstPartyCookie('veltrana_consent', consent(false), 3600);
    await load('/?fbclid=1');
    expect(readTouchCookie('utmLast')).toEqual({ fbclid: '1' });
  });

  // The context holds only what the link said, so `fbc` has to leave it too, though no cookie put
  // it there. The visit's touch goes altogether instead of being trimmed.
  test('leave the stored touches with the consent', async () => {
    await load('/?fbclid=1&fbc=fb.link');
    stripMetaFromTouchCookies();

    expect(readTouchCookie('utmFirst')).toEqual({ fbclid: '1' });
    expect(readTouchCookie('utmLastContext')?.params).toEqual({ fbclid: '1' });
    expect(readTouchCookie('utmSession')).toBeUndefined();
  });
});

// Spaces around a token go. A semicolon has to survive storage, where unencoded it would end the
// cookie's value and turn `domain=x` into an attribute. A token of 129 characters is refused and
// leaves the earlier one in place.
test.each([
  ['/?at=%20abc%20', 'abc'],
  ['/?at=a%3Bdomain%3Dx%20%C3%BC', 'a;domain=x ü'],
  [`/?at=${'x'.repeat(129)}`, 'von früher'],
])('the token of %.30s is remembered as "%s"', async (address, expected) => {
  writeFirstPartyCookie('veltrana_attribution_token', encodeURIComponent('von früher'), 3600);
  goTo(address);
  const { captureAttributionTokenFromUrl, readAttributionToken } = await import('./token');
  captureAttributionTokenFromUrl();
  // With the token gone from the address, the reading below can't get it from there.
  goTo('/');

  expect(readAttributionToken()).toBe(expected);
});
