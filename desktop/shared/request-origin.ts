/** What a request says about the page it comes from; each may be missing. */
export type OriginSignals = {
  fetchSite: string | null;
  origin: string | null;
  referrer: string | null;
};

/** Whether nothing about the request contradicts that it comes from the page's own origin. */
export function isSameOriginRequest(signals: OriginSignals, appOrigin: string): boolean {
  const own = normalise(appOrigin);
  const fetchSite = normalise(signals.fetchSite);
  const origin = normalise(signals.origin);
  const referrer = normalise(signals.referrer);

  return (
    (fetchSite === '' || fetchSite === 'same-origin') &&
    (origin === '' || origin === own) &&
    (referrer === '' || referrer === DEFAULT_REFERRER || originOf(referrer) === own)
  );
}

/** The referrer of a request that names none. */
const DEFAULT_REFERRER = 'about:client';

function normalise(signal: string | null) {
  return signal?.trim().toLowerCase() ?? '';
}

function originOf(url: string) {
  // Put together by hand: `URL.origin` reads "null" for schemes of our own.
  const parsed = URL.parse(url);
  return parsed && `${parsed.protocol}//${parsed.host}`;
}
