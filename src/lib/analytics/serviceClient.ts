import { stripUrl } from '@veltrana/client-logger';
import { type CaptureResult, posthog } from 'posthog-js';

import { hasConsentFor } from '@/lib/consent/consentRecord';
import { getCurrentAppClient } from '@/lib/currentAppClient';
import { getDesktopBridge, isDesktop } from '@/lib/desktop/bridge';
import { linkSessionReplay } from '@/lib/logger';

import { ANALYTICS_PROXY_URL } from './proxyUrl';
import { stripAddresses } from './stripAddresses';

const INGESTION_HOST = 'https://eu.i.posthog.com';
const INTERFACE_HOST = 'https://eu.posthog.com';

export { posthog };

export function startServiceClient({ key, debug }: { key: string; debug: boolean }) {
  posthog.init(key, {
    api_host: isDesktop ? INGESTION_HOST : ANALYTICS_PROXY_URL,
    ui_host: INTERFACE_HOST,
    persistence: 'localStorage',
    capture_exceptions: false,
    debug,
    // A browser waits for the visitor's consent.
    opt_out_capturing_by_default: !isDesktop,
    opt_out_persistence_by_default: !isDesktop,
    before_send: cleanEvent,
    session_recording: {
      maskCapturedNetworkRequestFn: ({ name, ...request }) => ({ ...request, name: name && stripUrl(name) }),
    },
    // The page has no flags, and asking for them tells whole addresses, past the hooks above.
    advanced_disable_feature_flags: true,
  });

  registerPlatform();
  linkSessionReplay(() => ({
    posthog_session_id: posthog.get_session_id(),
    posthog_replay_url: posthog.get_session_replay_url(),
  }));
}

/** Sent along with every event. */
function registerPlatform() {
  const platform = getDesktopBridge()?.platform;
  posthog.register({
    app_platform: getCurrentAppClient(),
    ...(platform && {
      app_version: platform.appVersion,
      desktop_os: platform.platform,
      shell_version: platform.shellVersion,
    }),
  });
}

/** Has the client follow what a visitor of the web app allows. */
export function syncAnalyticsOptIn() {
  const isGranted = hasConsentFor('posthog');
  if (isGranted === posthog.has_opted_in_capturing()) return;
  if (isGranted) posthog.opt_in_capturing();
  else posthog.opt_out_capturing();
}

export type AnalyticsUser = { id: string; email: string };

export function identifyUser(user: AnalyticsUser | null) {
  const lastUserId: unknown = posthog.get_property('$user_id');
  if (lastUserId && lastUserId !== user?.id) forgetUser();
  if (user) posthog.identify(user.id, { email: user.email });
}

/** Students share computers: whoever comes next is somebody else until they sign in. */
function forgetUser() {
  posthog.reset();
  // It forgets these as well.
  registerPlatform();
  if (!isDesktop) syncAnalyticsOptIn();
}

function cleanEvent(event: CaptureResult | null): CaptureResult | null {
  // Another tab may have withdrawn the consent, or this one, which sends a farewell as it reloads.
  if (!isDesktop && !hasConsentFor('posthog')) return null;
  // A recording is large, and its addresses were cleaned on the way into it.
  if (!event || event.event === '$snapshot') return event;
  return stripAddresses(event) as CaptureResult;
}
