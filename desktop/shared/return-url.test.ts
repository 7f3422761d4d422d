/*
 * Checks which deep links from the browser lead to a page of the app, and what is left of their
 * query.
 */
import { buildReturnDeepLink } from '@veltrana/shared/desktop-return';
import { expect, test } from 'vitest';

import { readReturnTarget } from './return-url';

// Only `tab` survives, repeated values included; `next` and the fragment are dropped. The query is
// encoded anew, so `%20` comes back as `+`.
test.each([
  ['de.veltrana.webapp:/return/profile?tab=badges&next=/x', '/profile', '?tab=badges'],
  ['de.veltrana.webapp://return/dashboard?next=https://example.com#tab=1', '/dashboard', ''],
  ['de.veltrana.webapp:/return/onboarding?tab=a%26b%20c&tab=2', '/onboarding', '?tab=a%26b+c&tab=2'],
])('%s leads back to %s%s', (link, path, search) => {
  expect(readReturnTarget(link, 'de.veltrana.webapp')).toEqual({ path, search });
});

// Builder and reader must agree on the format, so this goes through both.
test('the link that the browser opens leads to the page it was made for', () => {
  const target = { path: '/profile', search: '?tab=a%26b&tab=2' };
  expect(readReturnTarget(buildReturnDeepLink('de.veltrana.webapp', target), 'de.veltrana.webapp')).toEqual(
    target,
  );
});

// The prefix must end in a slash, which rules out `/returned/profile`, and the protocol must match
// in full.
test.each([
  'de.veltrana.webapp:/return',
  'de.veltrana.webapp:/return/',
  'de.veltrana.webapp:/return/profile/',
  'de.veltrana.webapp:/return/profile/privacy',
  'de.veltrana.webapp:/return//example.com/profile',
  'de.veltrana.webapp:/return/library',
  'de.veltrana.webapp:/returned/profile',
  'de.veltrana.webapp:/profile',
  'de.veltrana.webapp.dev:/return/profile',
  'https://return/profile',
  'kein Link',
])('%s leads nowhere', (link) => {
  expect(readReturnTarget(link, 'de.veltrana.webapp')).toBeNull();
});
