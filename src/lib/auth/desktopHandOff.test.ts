/*
 * Checks that hand-off tokens are encoded and decoded to a fixed text, and that a token in the
 * cookie is found only under its own state.
 */
import { afterEach, expect, test } from 'vitest';

import {
  buildDesktopCallbackLink,
  decodeDesktopHandOffToken,
  encodeDesktopHandOffToken,
  forgetDesktopHandOff,
  readDesktopHandOffCookie,
} from './desktopHandOff';

// The cookie would otherwise outlive its test.
afterEach(forgetDesktopHandOff);

// As the backend writes it: `{"identifier":"code?>","state":"Zustand ü"}`.
const token = 'eyJpZGVudGlmaWVyIjoiY29kZT8-Iiwic3RhdGUiOiJadXN0YW5kIMO8In0';

test('a token is the text that backend and app agree on', () => {
  // The sample covers what plain base64 gets wrong here: "?>" yields a "+" that becomes "-", "ü"
  // takes two bytes, and the padding is dropped.
  expect(encodeDesktopHandOffToken('code?>', 'Zustand ü')).toBe(token);
  expect(decodeDesktopHandOffToken(token)).toEqual({ identifier: 'code?>', state: 'Zustand ü' });
  expect(buildDesktopCallbackLink('de.veltrana.webapp', token)).toBe(
    `de.veltrana.webapp:/auth/callback#token=${token}`,
  );
});

test.each(['', '%', '***', btoa('null'), btoa('[]'), btoa('{"identifier":1,"state":"s"}')])(
  '%j is no token',
  (text) => {
    expect(decodeDesktopHandOffToken(text)).toBeNull();
  },
);

test('a token that waits in the cookie is for its own request only, and once', () => {
  // Written with padding and percent-encoded, which reading has to cope with; hence toContain
  // below.
  document.cookie = `better-auth.electron=${encodeURIComponent(`${token}=`)}; path=/`;
  expect(readDesktopHandOffCookie('another state')).toBeNull();
  expect(readDesktopHandOffCookie('Zustand ü')).toContain(token);
  forgetDesktopHandOff();
  expect(readDesktopHandOffCookie('Zustand ü')).toBeNull();
});
