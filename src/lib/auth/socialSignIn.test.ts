import { expect, test } from 'vitest';

import { buildSocialSignInUrls } from './socialSignIn';

const webappUrl = 'https://app.veltrana.de/somewhere';
const attributionSearch = { utm_source: 'mail', gclid: 'g' };

test.each([
  [
    'the link that led here',
    { redirectedFrom: '/forum?a=1' },
    '?utm_source=mail&gclid=g&redirected-from=%2Fforum%3Fa%3D1',
  ],
  ['its token in place of the link', { freshestToken: 'tok' }, '?at=tok'],
  ['no other site', { freshestToken: 'tok', redirectedFrom: '//evil.example' }, '?at=tok'],
])('the way back from a provider carries %s', (_what, way, query) => {
  const { callbackURL } = buildSocialSignInUrls({ attributionSearch, webappUrl, ...way });
  expect(callbackURL).toBe(`https://app.veltrana.de/auth-callback${query}`);
});

test.each([
  [undefined, undefined],
  ['/login?state=s', 'https://app.veltrana.de/login?state=s'],
  ['//evil.example', undefined],
])('after a failure with the error path %s it is %s', (errorPath, expected) => {
  expect(buildSocialSignInUrls({ attributionSearch, errorPath, webappUrl }).errorCallbackURL).toBe(expected);
});
