const CALLBACK_PATH = '/auth/callback';
const TOKEN_PARAM_PREFIX = 'token=';

/** The one-time token of a link that finishes a browser sign-in, or null for any other link. */
export function readCallbackToken(link: string, protocol: string): string | null {
  const url = parseDeepLink(link, protocol);
  if (url?.path !== CALLBACK_PATH) return null;

  const parameter = url.hash
    .slice(1)
    .split('&')
    .find((piece) => piece.startsWith(TOKEN_PARAM_PREFIX));
  return parameter?.slice(TOKEN_PARAM_PREFIX.length) || null;
}

/**
 * A link on the program's own protocol. Operating systems deliver both `protocol:/auth/callback`
 * and `protocol://auth/callback`, which mean the same path.
 */
export function parseDeepLink(link: string, protocol: string) {
  const url = URL.parse(link);
  if (url?.protocol !== `${protocol}:`) return null;
  const path = url.host ? `/${url.host}${url.pathname}` : url.pathname;
  return { hash: url.hash, path, search: url.search };
}
