import type { Properties } from 'posthog-js';

import { onConsentChanged } from '@/lib/consent/consentEvents';
import { hasConsentFor } from '@/lib/consent/consentRecord';
import { isDesktop } from '@/lib/desktop/bridge';
import { environment } from '@/lib/environment';
import { whenIdle } from '@/utils/whenIdle';

import type { AnalyticsUser } from './serviceClient';

type ServiceClient = typeof import('./serviceClient');

const settings = environment.NEXT_PUBLIC_WEBAPP_POSTHOG;
let client: Promise<ServiceClient> | undefined;
const waiting = new Set<() => void>();
let user: AnalyticsUser | null = null;
let start: () => void;
const isUserKnown = new Promise<void>((resolve) => (start = resolve));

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
  withAnalyticsClient(({ syncAnalyticsOptIn }) => syncAnalyticsOptIn());
  withAnalyticsClient(followUser);
}

/** It is large, and nothing on the screen needs it: it loads when the page has time. */
function loadClient() {
  if (client || !settings.isEnabled) return;
  const { debug, key } = settings;
  client = new Promise<void>(whenIdle)
    .then(() => import('./serviceClient'))
    .then(async (loaded) => {
      await isUserKnown; // until then it would go on as whoever was here last
      loaded.startServiceClient({ debug, key });
      return loaded;
    });
  client.catch(() => {}); // a page without analytics is a whole page
  waiting.forEach((callback) => callback());
  waiting.clear();
}

/** Calls back at once, or as soon as the visitor agrees. Gives back how to stop waiting for that. */
export function whenAnalyticsRuns(callback: () => void) {
  if (client) callback();
  else waiting.add(callback);
  return () => void waiting.delete(callback);
}

/** Calls the service's client as soon as it has loaded. Where it may not run, nothing happens. */
function withAnalyticsClient(use: (client: ServiceClient) => void) {
  void client?.then(use, () => {});
}

/** Sends an event to the analytics service, beside those that go to the platform. */
export function captureAnalyticsEvent(name: string, properties?: Properties) {
  withAnalyticsClient(({ posthog }) => void posthog.capture(name, properties));
}

/** Remembered, for visitors who agree later. The service hears nothing before it is known whether it may know them. */
export function identifyAnalyticsUser(namedUser: AnalyticsUser | null, isKnown: boolean) {
  user = namedUser;
  if (isKnown) start();
  withAnalyticsClient(followUser);
}

const followUser = ({ identifyUser }: ServiceClient) => identifyUser(user);
