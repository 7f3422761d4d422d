import type { PostHog, Properties } from 'posthog-js';

import { onConsentChanged } from '@/lib/consent/consentEvents';
import { hasConsentFor } from '@/lib/consent/consentRecord';
import { isDesktop } from '@/lib/desktop/bridge';
import { environment } from '@/lib/environment';
import { whenIdle } from '@/utils/whenIdle';

const settings = environment.NEXT_PUBLIC_WEBAPP_POSTHOG;
let client: Promise<PostHog> | undefined;

/**
 * Starts the client of the analytics service, where one is configured. In a browser it is not even loaded before
 * the visitor agrees, because it calls its service at once.
 */
export function startAnalyticsClient() {
  if (!settings.isEnabled) return;
  if (isDesktop) return loadClient();
  followConsent();
  onConsentChanged(followConsent);
}

function followConsent() {
  if (hasConsentFor('posthog')) loadClient();
  withAnalyticsClient(syncAnalyticsOptIn);
  withAnalyticsClient(identify);
}

/** It is large, and nothing on the screen needs it: it loads when the page has time. */
function loadClient() {
  if (client || !settings.isEnabled) return;
  const { debug, key } = settings;
  client = new Promise<void>(whenIdle)
    // Blockers go by file names, and a blocked file looks like one of an old build: this one has a neutral name.
    .then(() => import('./serviceClient'))
    .then(({ startServiceClient }) => startServiceClient({ debug, key }));
  client.catch(() => {}); // a page without analytics is a whole page
}

/** Calls the service's client as soon as it has loaded. Where it may not run, nothing happens. */
function withAnalyticsClient(use: (client: PostHog) => void) {
  void client?.then(use, () => {});
}

/** Sends an event to the analytics service, beside those that go to the platform. @public */
export function captureAnalyticsEvent(name: string, properties?: Properties) {
  withAnalyticsClient((loaded) => void loaded.capture(name, properties));
}

type AnalyticsUser = { id: string; email: string };
let user: AnalyticsUser | undefined;

/** Remembered, for visitors who agree later. */
export function identifyAnalyticsUser(signedInUser: AnalyticsUser | undefined) {
  user = signedInUser;
  withAnalyticsClient(identify);
}

function identify(loaded: PostHog) {
  if (user) loaded.identify(user.id, { email: user.email });
}

type OptInClient = Pick<PostHog, 'has_opted_in_capturing' | 'opt_in_capturing' | 'opt_out_capturing'>;

function syncAnalyticsOptIn(loaded: OptInClient) {
  const isGranted = hasConsentFor('posthog');
  if (isGranted === loaded.has_opted_in_capturing()) return;
  if (isGranted) loaded.opt_in_capturing();
  else loaded.opt_out_capturing();
}
