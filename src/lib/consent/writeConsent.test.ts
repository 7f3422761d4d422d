// @vitest-environment-options { "url": "https://lernen.app.veltrana.de/" }
import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { readTouchCookie, writeTouchCookie } from '@/lib/attribution/touchCookies';
import { readAllCookies, writeFirstPartyCookie } from '@/lib/cookies';

import { onConsentChanged } from './consentEvents';
import { CONSENT_ALL_DENIED, CONSENT_ALL_GRANTED, readConsentRecord } from './consentRecord';
import { writeConsent } from './writeConsent';

const reload = vi.fn();
const onChange = vi.fn();
let stopListening: () => void;

/** Here, unlike in a browser, a cookie that ends now is still there now. */
function cookieNames() {
  vi.advanceTimersByTime(1);
  return Object.keys(readAllCookies()).toSorted();
}

beforeEach(() => {
  vi.spyOn(location, 'reload').mockImplementation(reload);
  vi.useFakeTimers({ toFake: ['Date'] });
  stopListening = onConsentChanged(onChange);
  writeConsent(CONSENT_ALL_GRANTED, 5);
  for (const name of ['_ga', '_ga_ABC', '_gat', '_tt_x', 'ph_key_posthog'])
    writeFirstPartyCookie(name, '1', 60);
  for (const storage of [localStorage, sessionStorage]) {
    storage.setItem('ph_key_posthog', '{}');
    storage.setItem('__ph_opt_in_out_key', '1');
    storage.setItem('formbricks-js', '{}');
    storage.setItem('veltrana-color-scheme', 'dark');
  }
});

afterEach(() => {
  stopListening();
  vi.clearAllMocks();
  localStorage.clear();
  sessionStorage.clear();
  for (const name of Object.keys(readAllCookies())) writeFirstPartyCookie(name, '', -1);
});

test('a decision is kept and announced', () => {
  expect(readConsentRecord()).toEqual({ selection: CONSENT_ALL_GRANTED, decidedAt: 5 });
  expect(onChange).toHaveBeenCalledOnce();
  expect(reload).not.toHaveBeenCalled();
});

test('a withdrawn vendor loses its traces, and only its own', () => {
  writeConsent({ gtm: true, posthog: false });
  expect(cookieNames()).toEqual(['_ga', '_ga_ABC', '_gat', '_tt_x', 'veltrana_consent']);
  expect(Object.keys(localStorage)).toEqual(['veltrana:consent-account', 'veltrana-color-scheme']);
  expect(Object.keys(sessionStorage)).toEqual(['veltrana-color-scheme']);
  expect(reload).toHaveBeenCalledOnce();
  expect(onChange).toHaveBeenCalledOnce(); // by the grant before
});

test('what a script writes while the page ends goes too', () => {
  writeConsent(CONSENT_ALL_DENIED);
  localStorage.setItem('ph_key_posthog', '{}');
  window.dispatchEvent(new Event('pagehide'));
  expect(Object.keys(localStorage)).toEqual(['veltrana:consent-account', 'veltrana-color-scheme']);
});

test('advertising is told, and its marks leave the remembered visits', () => {
  window.oaiq = vi.fn(() => {
    throw new Error('not ours');
  });
  writeTouchCookie('utmFirst', { fbclid: '1', fbc: 'fb.1' }, 60);
  writeConsent({ gtm: false, posthog: true });
  expect(window.oaiq).toHaveBeenCalledWith('consent', false);
  expect(readTouchCookie('utmFirst')).toEqual({ fbclid: '1' });
  expect(cookieNames()).toEqual(['_gat', 'ph_key_posthog', 'veltrana_consent', 'veltrana_utm_params_first']);
});

test('a cookie is cleared for every domain that it may have been set for', () => {
  const set = vi.spyOn(document, 'cookie', 'set');
  writeConsent({ gtm: false, posthog: true });
  const cleared = set.mock.calls.flat().filter((text) => text.startsWith('_ga='));
  expect(cleared).toEqual([
    '_ga=; max-age=0; path=/',
    '_ga=; max-age=0; path=/; domain=.lernen.app.veltrana.de',
    '_ga=; max-age=0; path=/; domain=.app.veltrana.de',
    '_ga=; max-age=0; path=/; domain=.veltrana.de',
  ]);
});
