// @vitest-environment-options { "url": "https://app.veltrana.de/" }
import { expect, test, vi } from 'vitest';

vi.hoisted(() => {
  vi.stubEnv('NEXT_PUBLIC_WEBAPP_POSTHOG', '{"isEnabled":true,"key":"phc_key","debug":false}');
  vi.useFakeTimers(); // the service's own client waits for an idle page, which never comes
});

import { writeConsent } from '@/lib/consent/writeConsent';

import { startAnalyticsClient, whenAnalyticsRuns } from './analyticsClient';

test('what a page tells is told once the visitor agrees, unless it has gone', () => {
  const [shown, gone] = [vi.fn(), vi.fn()];
  startAnalyticsClient();
  whenAnalyticsRuns(shown);
  whenAnalyticsRuns(gone)();
  expect(shown).not.toHaveBeenCalled();

  writeConsent({ gtm: false, posthog: true });
  expect(shown).toHaveBeenCalledOnce();
  expect(gone).not.toHaveBeenCalled();
});
