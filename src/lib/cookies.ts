import { environment, isLocalhost } from './environment';

/** The page's own cookies. Values go in and come out as they are: callers encode. Nothing here throws. */
export function readCookie(name: string): string | undefined {
  return readAllCookies()[name];
}

/** By name; of two cookies with one name, which can happen across domains, the first wins. */
export function readAllCookies(): Record<string, string> {
  const cookies: Record<string, string> = {};
  for (const item of documentCookies()) {
    const equals = item.indexOf('=');
    if (equals >= 0) cookies[item.slice(0, equals)] ??= item.slice(equals + 1);
  }
  return cookies;
}

/** For values that were URI-encoded; one that was not stays as it is. */
export function decodeCookie(value: string) {
  try {
    return decodeURIComponent(value);
  } catch {
    return value;
  }
}

export function writeFirstPartyCookie(name: string, value: string, maxAgeSeconds: number) {
  writeCookie(name, value, new Date(Date.now() + maxAgeSeconds * 1000), maxAgeSeconds);
}

export function clearFirstPartyCookie(name: string) {
  writeCookie(name, '', new Date(0), 0);
}

/** What Meta's tags left behind about a click. */
export type MetaCookies = { fbc?: string; fbp?: string };

export function readMetaCookies(): MetaCookies | undefined {
  const { _fbc: fbc, _fbp: fbp } = readAllCookies();
  return fbc || fbp ? { ...(fbc && { fbc }), ...(fbp && { fbp }) } : undefined;
}

function writeCookie(name: string, value: string, expires: Date, maxAgeSeconds: number) {
  const domain = environment.NEXT_PUBLIC_WEBAPP_COOKIE_DOMAIN;
  const isSecure = !isLocalhost && !environment.NEXT_PUBLIC_WEBAPP_DISABLE_SECURE_COOKIES;
  const attributes = [
    `${name}=${value}`,
    `expires=${expires.toUTCString()}`,
    `max-age=${maxAgeSeconds}`,
    'path=/',
    domain && `domain=${domain}`,
    'samesite=Lax',
    isSecure && 'secure',
  ];
  try {
    document.cookie = attributes.filter(Boolean).join('; ');
  } catch {
    // No document, or one that refuses cookies.
  }
}

function documentCookies() {
  try {
    return document.cookie.split('; ');
  } catch {
    return [];
  }
}
