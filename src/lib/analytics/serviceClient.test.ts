// @vitest-environment-options { "url": "https://app.veltrana.de/" }
import { expect, test, vi } from 'vitest';

import { writeConsent } from '@/lib/consent/writeConsent';

import { identifyUser, posthog, startServiceClient, syncAnalyticsOptIn } from './serviceClient';

// The client takes hold of it when it loads.
vi.hoisted(() => vi.stubGlobal('fetch', () => Promise.resolve(Response.json({}))));

const lena = { id: 'lena', email: 'lena@beispiel.de' };

test('whoever comes after a user is somebody else', () => {
  vi.spyOn(console, 'warn').mockReturnValue(); // the client says that it forgets the opt-in
  writeConsent({ gtm: false, posthog: true });
  startServiceClient({ key: 'phc_key', debug: false });
  syncAnalyticsOptIn();

  const visitor = posthog.get_distinct_id();
  identifyUser(null);
  expect(posthog.get_distinct_id()).toBe(visitor);

  identifyUser(lena);
  identifyUser(lena);
  expect(posthog.get_distinct_id()).toBe('lena');

  identifyUser(null);
  expect([visitor, 'lena']).not.toContain(posthog.get_distinct_id());
  expect(posthog.has_opted_in_capturing()).toBe(true);
  expect(posthog.get_property('app_platform')).toBe('web');
});
