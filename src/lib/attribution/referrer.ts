/*
 * Decides whether the page before this one is foreign and worth recording. The referrer is parsed,
 * then compared with the current page and with our configured addresses, which are read once and
 * kept for the life of the module.
 */
import { environment } from '@/lib/environment';
import { parseUrl } from '@/utils/parseUrl';

/** The page that a visitor came from, without its fragment; null when it is one of our own or none at all. */
export function getExternalReferrer(referrer: string, pageOrigin: string): string | null {
  const url = parseUrl(referrer);
  if (!url || !/^https?:$/.test(url.protocol) || isFirstParty(url, pageOrigin)) return null;
  url.hash = '';
  return url.href;
}

function isFirstParty({ origin, hostname }: URL, pageOrigin: string) {
  const own = ownAddresses();
  return (
    origin === pageOrigin ||
    own.origins.has(origin) ||
    own.hosts.some((host) => hostname === host || hostname.endsWith(`.${host}`))
  );
}

let cachedAddresses: { origins: ReadonlySet<string>; hosts: readonly string[] } | undefined;

function ownAddresses() {
  // Filled at the first call. If an address can't be parsed, `new URL` throws, nothing is kept,
  // and the next call tries again.
  return (cachedAddresses ??= readOwnAddresses());
}

function readOwnAddresses() {
  const urls = [
    environment.NEXT_PUBLIC_SHARED_WEBSITE_URL,
    environment.NEXT_PUBLIC_SHARED_WEBAPP_URL,
    environment.NEXT_PUBLIC_WEBAPP_BACKEND_DIRECT_URL,
  ].map((address) => new URL(address));
  return {
    origins: new Set(urls.map(({ origin }) => origin)),
    hosts: urls.flatMap(({ hostname }) => [hostname, hostname.replace(/^www\./, '')]),
  };
}
