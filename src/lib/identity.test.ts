// @vitest-environment happy-dom
// @vitest-environment-options { "url": "https://app.veltrana.de/library?utm_source=news#faelle" }
import { IDENTITY_HEADERS } from '@veltrana/identity';
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';

import { readAllCookies, writeFirstPartyCookie } from './cookies';
import {
  buildIdentityHeaders,
  readAnalyticsIds,
  refreshIdentityCookies,
  refreshIdentityCookiesThrottled,
} from './identity';

const VISITOR = 'veltrana_anonymous_visitor_id';
const SESSION = 'veltrana_anonymous_session_id';
const LAST_SEEN = 'veltrana_anonymous_session_last_seen';
const MINUTE = 60_000;

// Only Date is faked; real timers and promises go on working, so awaited refreshes still finish.
beforeEach(() => vi.useFakeTimers({ now: Date.now(), toFake: ['Date'] }));

afterEach(() => {
  // A negative max age expires the cookies at once. One set under another path needs its own
  // removal, as in the test of the hidden visitor id.
  for (const name of Object.keys(readAllCookies())) writeFirstPartyCookie(name, '', -1);
});

function setCookies(cookies: Record<string, string>) {
  for (const [name, value] of Object.entries(cookies)) writeFirstPartyCookie(name, value, 3600);
}

describe('the cookies', () => {
  test('a first visit gets both ids, and use keeps the session alive', async () => {
    await refreshIdentityCookies();
    const first = readAllCookies();
    vi.advanceTimersByTime(20 * MINUTE);
    await refreshIdentityCookies();

    // Only the last-seen time has moved; both ids are those of the first visit.
    expect(readAllCookies()).toEqual({ ...first, [LAST_SEEN]: String(Date.now()) });

    vi.advanceTimersByTime(20 * MINUTE); // 40 minutes after the first visit, 20 after the last use
    expect(readAllCookies()[SESSION]).toBe(first[SESSION]);
  });

  test('a damaged visitor id is replaced together with the session', async () => {
    const session = crypto.randomUUID();
    // Session and last-seen time are fresh, so the damaged visitor id is the only ground for a new
    // session.
    setCookies({ [VISITOR]: 'abc', [SESSION]: session, [LAST_SEEN]: String(Date.now()) });
    await refreshIdentityCookies();

    expect(readAllCookies()[VISITOR]).toMatch(/^[\da-f-]{36}$/);
    expect(readAllCookies()[SESSION]).not.toBe(session);
  });

  test('no session starts for a visitor id that another cookie hides', async () => {
    // The page lies under /library and sees this cookie. After writing its own id, the refresh
    // still reads 'abc' and returns before it writes any session cookie.
    document.cookie = `${VISITOR}=abc; path=/library`;
    await refreshIdentityCookies();
    // Clears the hiding cookie, so the one name left below belongs to the id that the refresh
    // wrote.
    document.cookie = `${VISITOR}=; path=/library; max-age=0`;

    expect(Object.keys(readAllCookies())).toEqual([VISITOR]);
  });

  test('requests refresh them at most once a minute', () => {
    const lastSeenAfter = (milliseconds: number) => {
      vi.advanceTimersByTime(milliseconds);
      refreshIdentityCookiesThrottled();
      return Number(readAllCookies()[LAST_SEEN]);
    };
    // The throttle starts from 0, so this first call goes through and sets the time that the next
    // two are measured against.
    const first = lastSeenAfter(0);

    expect(lastSeenAfter(MINUTE - 1)).toBe(first);
    // 59,999 ms were still too few; this one completes the 60,000, and the refresh runs again.
    expect(lastSeenAfter(1)).toBe(first + MINUTE);
  });
});

// The property's own cookie is _ga_AB12 in whatever case, and it wins over _ga_other. An empty one
// is passed over, so the fifth row falls back to _ga_other and its third piece, 1. Too few pieces,
// a foreign prefix, an unknown version or a missing `s` piece give no id.
test.each<[Record<string, string>, object]>([
  [{ _ga: 'GA1.1.987.654' }, { gaUserPseudoId: '987.654' }],
  [{ _ga: 'GA1.1.987' }, {}],
  [{ _ga: 'XX1.1.987.654' }, {}],
  [{ _ga_other: 'GS1.1.1.1', _GA_ab12: 'GS1.1.555.3.1' }, { gaSessionId: '555' }],
  [{ _ga_other: 'GS1.1.1.1', _GA_ab12: '' }, { gaSessionId: '1' }],
  [{ _ga_AB12: 'GS2.1.s555$o3$g1' }, { gaSessionId: '555' }],
  [{ _ga_AB12: 'GS2.1.o3$g1' }, {}],
  [{ _ga_AB12: 'GS3.1.x' }, {}],
])('analytics ids in %o', (cookies, expected) => {
  const { gaClientIdRaw, ...ids } = readAnalyticsIds(cookies, { gaMeasurementId: 'G-AB12' });
  expect(gaClientIdRaw).toBe(cookies._ga);
  // toEqual ignores undefined properties, so `{}` stands for ids that were not found.
  expect(ids).toEqual(expected);
});

describe('the headers', () => {
  const clicks = { __obref: 'ref', __oppref: 'click' };
  const consent = (gtm: boolean) => encodeURIComponent(JSON.stringify({ gtm, posthog: false, t: 1, v: 1 }));

  test('say nothing without cookies', () => {
    expect(buildIdentityHeaders()).toEqual({});
  });

  test('keep the clicks on adverts to themselves unless the visitor agreed', () => {
    setCookies({ ...clicks, _ga: 'GA1.1.987.654', [VISITOR]: 'abc', veltrana_consent: consent(false) });
    // The match is exact, so any click header would fail it. 'abc' passes through because the
    // headers carry cookies as they are; only a refresh replaces a damaged id.
    expect(buildIdentityHeaders()).toEqual({
      [IDENTITY_HEADERS.anonymousVisitorId]: 'abc',
      [IDENTITY_HEADERS.gaUserPseudoId]: '987.654',
    });

    // Replaces the consent alone; the other cookies remain from above.
    setCookies({ veltrana_consent: consent(true) });
    // The page's query and fragment are missing from the source address, which is built from
    // origin and path.
    expect(buildIdentityHeaders()).toMatchObject({
      [IDENTITY_HEADERS.openaiBrowserRef]: 'ref',
      [IDENTITY_HEADERS.openaiClickRef]: 'click',
      [IDENTITY_HEADERS.openaiSourceUrl]: 'https://app.veltrana.de/library',
    });
  });

  // The first address fails by its protocol, the second by its host.
  test.each(['http://app.veltrana.de/', 'https://localhost:3040/'])('name no page at %s', (url) => {
    setCookies({ ...clicks, veltrana_consent: consent(true) });
    vi.stubGlobal('location', new URL(url));
    const headers = buildIdentityHeaders();
    // Restored before the checks, so that a failing one leaves no stub behind.
    vi.unstubAllGlobals();

    // Proves that consent was in force, so the source address is missing because of the page
    // alone.
    expect(headers).toHaveProperty(IDENTITY_HEADERS.openaiClickRef);
    expect(headers).not.toHaveProperty(IDENTITY_HEADERS.openaiSourceUrl);
  });
});
