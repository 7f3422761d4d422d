import { apiErrorFactsOf, type ErrorReportFields } from '@veltrana/client-logger';
import { createBrowserLogger } from '@veltrana/client-logger/browser';

import { isDesktop } from '@/lib/desktop/bridge';
import { environment, isLocalhost } from '@/lib/environment';
import { reportedEvents } from '@/lib/reportedEvents';

/** Where reports belong. Without it they stay in the console and nothing leaves the machine. */
export const monitoringDsn =
  environment.NEXT_PUBLIC_WEBAPP_SENTRY_TEST_DSN ??
  (isDesktop ? environment.NEXT_PUBLIC_WEBAPP_DESKTOP_SENTRY_DSN : environment.NEXT_PUBLIC_WEBAPP_SENTRY_DSN);

type MonitoringSdk = Pick<typeof import('@sentry/react'), 'addBreadcrumb' | 'captureException' | 'logger'>;
type Breadcrumb = Parameters<MonitoringSdk['addBreadcrumb']>[0];
type ReplayTags = { posthog_session_id?: string; posthog_replay_url?: string };

let sdk: MonitoringSdk | undefined;
let earlyBreadcrumbs: Breadcrumb[] = [];
let readReplayTags: () => ReplayTags = () => ({});

/** The page's one logger. Reports wait in its queue until the monitoring SDK has loaded. */
export const pageLogger = createBrowserLogger({
  output: monitoringDsn ? 'tracker' : 'console',
  sdk: {
    addBreadcrumb,
    captureException(error) {
      if (isLocalhost) console.error(error); // a developer looks here first
      sdk?.captureException(error, { event_id: reportedEvents.assign(error).eventId });
    },
    isInitialized: () => sdk !== undefined,
    logger: { info: (message, attributes) => sdk?.logger.info(message, attributes) },
  },
  window,
  getExtraTags: () => readReplayTags(),
});

/** Diagnostic lines. They leave the page only as the trail of the next report. */
export const { logger } = pageLogger;

/** Reports a failure. For a failed API call, what the backend said about it needs no repeating. */
export function reportError(thrown: unknown, fields: ErrorReportFields = {}) {
  const facts = apiErrorFactsOf(thrown);
  const result = pageLogger.reportError(thrown, { ...facts, ...fields });
  if (result?.sent) reportedEvents.assign(pageLogger.core.errorFor(thrown), facts?.errorId);
  return result;
}

/** Hands over to the SDK what has waited for it. */
export function connectMonitoringSdk(loaded: MonitoringSdk) {
  sdk = loaded;
  for (const breadcrumb of earlyBreadcrumbs) loaded.addBreadcrumb(breadcrumb);
  earlyBreadcrumbs = [];
  pageLogger.flush();
}

/** Lets reports name the recording of the visit, once the analytics client keeps one. */
export function linkSessionReplay(read: () => ReplayTags) {
  readReplayTags = read;
}

const MAX_EARLY_BREADCRUMBS = 50;

function addBreadcrumb(breadcrumb: Breadcrumb) {
  if (sdk) return sdk.addBreadcrumb(breadcrumb);
  earlyBreadcrumbs.push({ ...breadcrumb, timestamp: Date.now() / 1000 });
  earlyBreadcrumbs = earlyBreadcrumbs.slice(-MAX_EARLY_BREADCRUMBS);
}
