/*
 * Checks that a request counts as same-origin unless one of its three signals contradicts it.
 */
import { expect, test } from 'vitest';

import { isSameOriginRequest, type OriginSignals } from './request-origin';

// A missing signal passes, but the text `null` is a value and fails. Referrers are compared by
// their whole origin, so neither a similar host nor the app's address inside a query is enough.
test.each<[string, Partial<OriginSignals>, boolean]>([
  ['no signal at all', {}, true],
  [
    'all three agree',
    { fetchSite: 'same-origin', origin: 'app://veltrana', referrer: 'app://veltrana/x' },
    true,
  ],
  ['case and blanks do not matter', { origin: ' APP://Veltrana ', referrer: 'app://VELTRANA/x' }, true],
  ['the default referrer', { referrer: 'about:client' }, true],
  ['a cross-site request', { fetchSite: 'cross-site' }, false],
  ['a navigation typed by nobody', { fetchSite: 'none' }, false],
  ['another origin', { origin: 'https://veltrana.de' }, false],
  ['an opaque origin', { origin: 'null' }, false],
  ['a referrer elsewhere', { referrer: 'https://example.com/?app://veltrana' }, false],
  ['a referrer on a host that begins alike', { referrer: 'app://veltrana.example/' }, false],
  ['a referrer that is no address', { referrer: 'veltrana' }, false],
  ['one wrong signal among right ones', { fetchSite: 'same-origin', origin: 'app://other' }, false],
])('%s: %o', (_case, signals, isSameOrigin) => {
  // Signals that a row leaves out become null, so each row names only what it tests.
  expect(
    isSameOriginRequest({ fetchSite: null, origin: null, referrer: null, ...signals }, 'app://veltrana'),
  ).toBe(isSameOrigin);
});
