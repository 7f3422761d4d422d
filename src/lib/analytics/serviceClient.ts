import { stripUrl } from '@veltrana/client-logger';
import { type CaptureResult, posthog } from 'posthog-js';

import { getCurrentAppClient } from '@/lib/appClient';
import { hasConsentFor } from '@/lib/consent/consentRecord';
import { getDesktopBridge, isDesktop } from '@/lib/desktop/bridge';
import { environment } from '@/lib/environment';
import { linkSessionReplay } from '@/lib/logger';

import { stripAddresses } from './stripAddresses';

const INGESTION_HOST = 'https://eu.i.posthog.com';
const INTERFACE_HOST = 'https://eu.posthog.com';

export function startServiceClient({ key, debug }: { key: string; debug: boolean }) {
  posthog.init(key, {
    // Browsers with blockers let the web app's own path through.
    api_host: isDesktop ? INGESTION_HOST : `${environment.NEXT_PUBLIC_SHARED_WEBAPP_URL}/ph`,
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

  const platform = getDesktopBridge()?.platform;
  posthog.register({
    app_platform: getCurrentAppClient(),
    ...(platform && {
      app_version: platform.appVersion,
      desktop_os: platform.platform,
      shell_version: platform.shellVersion,
    }),
  });
  linkSessionReplay(() => ({
    posthog_session_id: posthog.get_session_id(),
    posthog_replay_url: posthog.get_session_replay_url(),
  }));
  return posthog;
}

function cleanEvent(event: CaptureResult | null): CaptureResult | null {
  // Another tab may have withdrawn the consent, or this one, which sends a farewell as it reloads.
  if (!isDesktop && !hasConsentFor('posthog')) return null;
  // A recording is large, and its addresses were cleaned on the way into it.
  if (!event || event.event === '$snapshot') return event;
  return stripAddresses(event) as CaptureResult;
}
