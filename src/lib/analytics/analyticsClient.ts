import type { PostHog } from 'posthog-js';

import { environment } from '@/lib/environment';
import { whenIdle } from '@/utils/whenIdle';

let client: Promise<PostHog> | undefined;

/**
 * Starts the client of the analytics service, where one is configured. It is large, and nothing on the screen
 * needs it: it loads when the page has time.
 */
export function startAnalyticsClient() {
  const settings = environment.NEXT_PUBLIC_WEBAPP_POSTHOG;
  if (!settings.isEnabled) return;
  client = new Promise<void>(whenIdle)
    .then(() => import('./posthog'))
    .then(({ startPosthog }) => startPosthog(settings));
  client.catch(() => {}); // a page without analytics is a whole page
}

/** Calls the service's client, as soon as there is one; where it was not started, nothing happens. */
export function withAnalyticsClient(use: (client: PostHog) => void) {
  void client?.then(use, () => {});
}
