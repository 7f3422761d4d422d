import { stripUrl } from '@veltrana/client-logger';
import { type CaptureResult, posthog } from 'posthog-js';

import { getCurrentAppClient } from '@/lib/appClient';
import { getDesktopBridge, isDesktop } from '@/lib/desktop/bridge';
import { environment } from '@/lib/environment';
import { linkSessionReplay } from '@/lib/logger';

const INGESTION_HOST = 'https://eu.i.posthog.com';
const INTERFACE_HOST = 'https://eu.posthog.com';

export function startPosthog({ key, debug }: { key: string; debug: boolean }) {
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
    before_send: withoutQueries,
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

/** An address may hold a password-reset token, which is nobody else's business. */
export function withoutQueries(event: CaptureResult | null): CaptureResult | null {
  return (
    event && {
      ...event,
      properties: stripAddresses(event.properties),
      ...(event.$set && { $set: stripAddresses(event.$set) }),
      ...(event.$set_once && { $set_once: stripAddresses(event.$set_once) }),
    }
  );
}

function stripAddresses(properties: Record<string, unknown>) {
  return Object.fromEntries(
    Object.entries(properties).map(([name, value]) => [name, isAddress(value) ? stripUrl(value) : value]),
  );
}

function isAddress(value: unknown): value is string {
  return typeof value === 'string' && /^[a-z]+:\/\//i.test(value);
}
