import { QUERY_PARAMS } from '@/lib/appPaths';
import { decodeCookie, readCookie, writeFirstPartyCookie } from '@/lib/cookies';

import { TOUCH_MAX_AGE_SECONDS } from './touchCookies';

const TOKEN_COOKIE = 'veltrana_attribution_token';

/** The token that a link of ours carried, now or at an earlier visit. */
export function readAttributionToken(): string | undefined {
  return tokenOfPage() ?? validToken(decodeCookie(readCookie(TOKEN_COOKIE) ?? ''));
}

export function captureAttributionTokenFromUrl() {
  const token = tokenOfPage();
  // Encoded: a token is any text, and a semicolon in it would add attributes to the cookie.
  if (token) writeFirstPartyCookie(TOKEN_COOKIE, encodeURIComponent(token), TOUCH_MAX_AGE_SECONDS);
}

function tokenOfPage() {
  if (typeof location === 'undefined') return undefined;
  return validToken(new URLSearchParams(location.search).get(QUERY_PARAMS.attributionToken) ?? '');
}

function validToken(text: string) {
  const token = text.trim();
  return token.length >= 1 && token.length <= 128 ? token : undefined;
}
