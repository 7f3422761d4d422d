import {
  IDENTITY_HEADERS,
  IDENTITY_SESSION_COOKIE,
  IDENTITY_SESSION_COOKIE_MAX_AGE_SECONDS,
  IDENTITY_SESSION_LAST_SEEN_COOKIE,
  IDENTITY_VISITOR_COOKIE,
  IDENTITY_VISITOR_COOKIE_MAX_AGE_SECONDS,
  resolveOrMintAnonymousIds,
} from '@veltrana/identity';

import { hasConsentFor } from './consent/consentRecord';
import { readAllCookies, readCookie, writeFirstPartyCookie } from './cookies';
import { environment } from './environment';

/**
 * The anonymous identity of a browser, kept in cookies. In the desktop app the main process owns it: there the
 * page refreshes nothing, and headers it would send are replaced on the way.
 */
export async function refreshIdentityCookies(now = Date.now()): Promise<void> {
  const { ids, mintedVisitor } = resolveOrMintAnonymousIds(
    {
      anonymousVisitorId: readCookie(IDENTITY_VISITOR_COOKIE),
      anonymousSessionId: readCookie(IDENTITY_SESSION_COOKIE),
      sessionLastSeenRaw: readCookie(IDENTITY_SESSION_LAST_SEEN_COOKIE),
    },
    now,
  );

  if (mintedVisitor) {
    writeFirstPartyCookie(
      IDENTITY_VISITOR_COOKIE,
      ids.anonymousVisitorId,
      IDENTITY_VISITOR_COOKIE_MAX_AGE_SECONDS,
    );
    // Another tab minted at the same moment, or an older cookie hides ours: the session is not ours to start.
    const visible = readCookie(IDENTITY_VISITOR_COOKIE);
    if (visible && visible !== ids.anonymousVisitorId) return;
  }

  const maxAge = IDENTITY_SESSION_COOKIE_MAX_AGE_SECONDS;
  writeFirstPartyCookie(IDENTITY_SESSION_COOKIE, ids.anonymousSessionId, maxAge);
  writeFirstPartyCookie(IDENTITY_SESSION_LAST_SEEN_COOKIE, String(now), maxAge);
}

const REFRESH_INTERVAL_MS = 60_000;
let lastRefreshAt = 0;

/** Keeps the session alive while requests go out, without writing cookies for each of them. */
export function refreshIdentityCookiesThrottled(now = Date.now()) {
  if (now - lastRefreshAt < REFRESH_INTERVAL_MS) return;
  lastRefreshAt = now;
  void refreshIdentityCookies(now);
}

/** Who the visitor is, as far as the browser's cookies tell and the visitor lets us say. */
export function buildIdentityHeaders(): Record<string, string> {
  const cookies = readAllCookies();
  const analytics = readAnalyticsIds(cookies, {
    gaMeasurementId: environment.NEXT_PUBLIC_SHARED_GA4_MEASUREMENT_ID,
  });
  const mayIdentifyClicks = hasConsentFor('gtm');

  const values: Record<keyof typeof IDENTITY_HEADERS, string | undefined> = {
    anonymousSessionId: cookies[IDENTITY_SESSION_COOKIE],
    anonymousVisitorId: cookies[IDENTITY_VISITOR_COOKIE],
    gaSessionId: analytics.gaSessionId,
    gaUserPseudoId: analytics.gaUserPseudoId,
    openaiBrowserRef: mayIdentifyClicks ? cookies.__obref : undefined,
    openaiClickRef: mayIdentifyClicks ? cookies.__oppref : undefined,
    openaiSourceUrl: mayIdentifyClicks ? publicSourceUrl() : undefined,
  };
  return Object.fromEntries(
    Object.entries(values).flatMap(([key, value]) =>
      value ? [[IDENTITY_HEADERS[key as keyof typeof IDENTITY_HEADERS], value]] : [],
    ),
  );
}

const PRODUCTION_HOSTS = ['veltrana.de', 'www.veltrana.de', 'app.veltrana.de'];

function publicSourceUrl() {
  if (typeof location === 'undefined') return undefined;
  const { protocol, hostname, origin, pathname } = location;
  return protocol === 'https:' && PRODUCTION_HOSTS.includes(hostname) ? origin + pathname : undefined;
}

export type AnalyticsIds = {
  gaClientIdRaw?: string;
  gaUserPseudoId?: string;
  gaSessionId?: string;
};

/** Takes the ids of Google Analytics out of its cookies; malformed ones give none. */
export function readAnalyticsIds(
  cookies: Record<string, string>,
  { gaMeasurementId }: { gaMeasurementId?: string },
): AnalyticsIds {
  return {
    gaClientIdRaw: cookies._ga,
    gaUserPseudoId: pseudoUserId(cookies._ga),
    gaSessionId: sessionId(sessionCookie(cookies, gaMeasurementId)),
  };
}

/** `GA1.1.987.654` → `987.654` */
function pseudoUserId(cookie = '') {
  const [version = '', , first, second] = cookie.split('.');
  return version.startsWith('GA') && second !== undefined ? `${first}.${second}` : undefined;
}

function sessionCookie(cookies: Record<string, string>, measurementId: string | undefined) {
  const candidates = Object.entries(cookies).filter(([name, value]) => value && /^_ga_/i.test(name));
  const own = measurementId && `_ga_${measurementId.replace(/^G-/i, '')}`.toLowerCase();
  const match =
    candidates.find(([name]) => name.toLowerCase() === own) ??
    candidates.find(([name]) => name.startsWith('_ga_'));
  return match?.[1];
}

/** `GS1.1.555.3.1` and `GS2.1.s555$o3$g1` → `555` */
function sessionId(cookie = '') {
  const [version, , details] = cookie.split('.');
  if (version === 'GS1') return details || undefined;
  if (version !== 'GS2') return undefined;
  return (
    details
      ?.split('$')
      .find((piece) => piece.startsWith('s'))
      ?.slice(1) || undefined
  );
}
