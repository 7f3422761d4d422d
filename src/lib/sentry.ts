/**
 * The monitoring service's SDK, set up to send nothing but what the page logger has judged and cleaned.
 * It is large: `monitoring.ts` loads this module when the page has time, and nothing else imports it.
 */

import {
  captureException,
  captureFeedback,
  type ErrorEvent,
  getClient,
  init,
  tanstackRouterBrowserTracingIntegration,
  withScope,
  withStaticSpan,
} from '@sentry/react';
import { tagEventWithCloudLogLink } from '@veltrana/shared/observability';

import { isDesktop } from '@/lib/desktop/bridge';
import { environment } from '@/lib/environment';
import { monitoringDsn, pageLogger } from '@/lib/logger';
import { BACKEND_CALL_BASE, supportViewBackendUrl } from '@/lib/support-view/support-view';

export { addBreadcrumb, captureException, logger, setUser } from '@sentry/react';

const deployment = environment.NEXT_PUBLIC_SHARED_DEPLOYMENT_ENVIRONMENT;

export function startSentry() {
  const { beforeBreadcrumb, beforeSend, beforeSendSpan, beforeSendTransaction } = pageLogger;
  init({
    dsn: monitoringDsn,
    // Relative on the desktop, where the page's own origin forwards to the backend.
    tunnel: isDesktop ? '/api/monitoring' : supportViewBackendUrl('/api/monitoring'),
    environment: deployment,
    release: import.meta.env.RELEASE,
    initialScope: { tags: { desktop_app: isDesktop } },
    // The logger decides which repeats are worth sending; users may already read the code of one that the SDK drops.
    integrations: (defaults) => [...defaults.filter(({ name }) => name !== 'Dedupe'), foreignCodeIntegration],

    beforeBreadcrumb,
    beforeSend(event, hint) {
      const kept = beforeSend(event, hint);
      return kept && tagEventWithCloudLogLink(kept, { environment: deployment, useTrace: true });
    },

    // Spans travel inside their transaction, so that both pass our hooks.
    traceLifecycle: 'static',
    beforeSendSpan: withStaticSpan(beforeSendSpan),
    beforeSendTransaction,
    tracesSampleRate: environment.NEXT_PUBLIC_WEBAPP_SENTRY_TRACES_SAMPLE_RATE,
    tracePropagationTargets: [`${BACKEND_CALL_BASE}/api/`],
    propagateTraceparent: true,

    dataCollection: {
      cookies: false,
      httpBodies: [],
      httpHeaders: { request: { allow: ['user-agent'] }, response: false },
      urlQueryParams: false,
      userInfo: false,
    },
    enhanceFetchErrorMessages: false, // our rules and texts know the browser's own words
  });
}

export function traceRoutes(router: object) {
  getClient()?.addIntegration(tanstackRouterBrowserTracingIntegration(router));
}

/** Passes on an error that nobody caught before the SDK listened. */
export function captureUncaught(error: unknown, type: 'onerror' | 'onunhandledrejection') {
  captureException(error, { mechanism: { type: `auto.browser.global_handlers.${type}`, handled: false } });
}

type Feedback = {
  eventId?: string;
  message: string;
  source: string;
  tags: Record<string, string>;
  url: string;
};

/** Answers once the service has taken it, or nobody has. */
export function sendFeedback({ eventId, message, source, tags, url }: Feedback): Promise<boolean> {
  const id = withScope((scope) => {
    // None of the hooks above sees feedback, to which the SDK adds the page's whole address.
    scope.addEventProcessor((event) =>
      event.type === 'feedback'
        ? { ...event, request: { ...event.request, url }, tags: { ...event.tags, ...tags } }
        : event,
    );
    return captureFeedback({ associatedEventId: eventId, message, source, url });
  });

  return new Promise((resolve) => {
    const stop = getClient()?.on('afterSendEvent', (event, { statusCode = 0 }) => {
      if (event.event_id !== id) return;
      stop?.();
      resolve(statusCode >= 200 && statusCode < 300);
    });
  });
}

// In a build all our scripts lie in one folder. A development server spreads them over its whole origin.
const ownScripts = new URL(import.meta.env.DEV ? '/' : '.', import.meta.url).href;

/** The SDK wraps other people's callbacks too, so that this file, into which it is bundled, tells nothing. */
function isOwnScript(file: string) {
  return file.startsWith(ownScripts) && file !== import.meta.url;
}

/** Marks errors that come only from other people's code: extensions, or scripts put into the page. */
const foreignCodeIntegration = {
  name: 'ForeignCode',
  processEvent<Event extends Pick<ErrorEvent, 'exception' | 'tags'>>(event: Event): Event {
    const frames = event.exception?.values?.flatMap(({ stacktrace }) => stacktrace?.frames ?? []) ?? [];
    const files = frames.flatMap(({ filename, lineno }) => (filename && lineno ? filename : []));
    const isForeign = files.length > 0 && !files.some(isOwnScript);
    return isForeign ? { ...event, tags: { ...event.tags, third_party_code: true } } : event;
  },
};
