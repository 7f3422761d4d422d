import { apiErrorFactsOf, classifyError } from '@veltrana/client-logger';
import { readBackendRefusal } from '@veltrana/shared/client-errors';
import type { RootOptions } from 'react-dom/client';

import { connectMonitoringSdk, monitoringDsn, pageLogger, reportError } from '@/lib/logger';
import { type ReportedEvent, reportedEvents } from '@/lib/reportedEvents';
import { whenIdle } from '@/utils/whenIdle';

type Sentry = typeof import('./sentry');

let sentry: Promise<Sentry | undefined> | undefined;
let tracedRouter: object | undefined;
let uncaughtErrors: Parameters<Sentry['captureUncaught']>[] = [];
let user: { id: string } | null = null;

/**
 * Starts the monitoring of the page, where it is configured. The SDK loads when the page has time for it, or
 * as soon as there is something to report. What happens until then waits.
 */
export function startMonitoring() {
  if (!monitoringDsn) return;
  window.addEventListener('error', keepUncaughtError);
  window.addEventListener('unhandledrejection', keepUncaughtRejection);
  reportedEvents.subscribe(() => void loadSentry());
  whenIdle(() => void loadSentry());
}

/** Has page loads and navigations traced by route. */
export function traceRouter(router: object) {
  tracedRouter = router;
}

/** Reports say whose they are, by the account's id alone. */
export function setMonitoringUser(id: string | undefined) {
  user = id ? { id } : null;
  void sentry?.then((loaded) => loaded?.setUser(user));
}

/** The SDK, or nothing while it can't be had. */
export function loadSentry() {
  sentry ??= import('./sentry').then(connect).catch(() => {
    sentry = undefined; // the next report tries again
    return undefined;
  });
  return sentry;
}

function connect(loaded: Sentry) {
  loaded.startSentry();
  loaded.setUser(user);
  if (tracedRouter) loaded.traceRoutes(tracedRouter);
  connectMonitoringSdk(loaded);
  window.removeEventListener('error', keepUncaughtError);
  window.removeEventListener('unhandledrejection', keepUncaughtRejection);
  for (const uncaught of uncaughtErrors) loaded.captureUncaught(...uncaught);
  uncaughtErrors = [];
  return loaded;
}

const MAX_UNCAUGHT_ERRORS = 30;

function keepUncaughtError({ error }: ErrorEvent) {
  if (error) keepUncaught(error, 'onerror'); // scripts of other origins keep theirs to themselves
}

function keepUncaughtRejection({ reason }: PromiseRejectionEvent) {
  keepUncaught(reason, 'onunhandledrejection');
}

function keepUncaught(...uncaught: Parameters<Sentry['captureUncaught']>) {
  if (uncaughtErrors.length < MAX_UNCAUGHT_ERRORS) uncaughtErrors.push(uncaught);
  void loadSentry();
}

/** The reference of an error's report, there as soon as the error was reported. */
export function getErrorReference(error: object): ReportedEvent | undefined {
  return reportedEvents.get(pageLogger.core.errorFor(error));
}

/** Gives an error the reference of another one, when a screen shows the first and the second was reported. */
export function setErrorReference(error: object, reference: ReportedEvent) {
  markErrorHandled(error); // its report would be the second one of the same failure
  reportedEvents.set(pageLogger.core.errorFor(error), reference);
}

/** Keeps an error that was dealt with from being reported, by the page's global handlers or anybody else. */
export function markErrorHandled(error: object) {
  pageLogger.core.markReported(error);
}

/** Whether a report of this failure would help nobody: the connection broke, or the interface explains it. */
export function isNonReportableError(error: object): boolean {
  const { code, message, name, status } = error as Partial<
    Record<'code' | 'message' | 'name' | 'status', unknown>
  >;
  return !classifyError({
    message: textOf(message),
    errorType: textOf(name),
    apiCode: textOf(code),
    httpStatus: typeof status === 'number' ? status : undefined,
    online: navigator.onLine,
    origin: 'rpc',
    ...apiErrorFactsOf(error),
  }).issue;
}

/** The backend is closed for maintenance; a page of its own says so. */
export function isMaintenanceRefusal(error: unknown): boolean {
  if (typeof error !== 'object' || error === null) return false;
  const { cause, message } = error as { cause?: unknown; message?: unknown };
  return readBackendRefusal(message) === 'maintenance' || (cause !== error && isMaintenanceRefusal(cause));
}

/** Reports what the router catches for its error screens, with the page that was wanted. */
export function createRouterErrorReporter(getMatches: () => readonly { fullPath: string }[]) {
  return (error: unknown) => {
    const route = getMatches().at(-1)?.fullPath; // a layout that fails has no path of its own
    reportError(error, { operation: 'router.catch', origin: 'router', route });
  };
}

/** What React tells about errors that no boundary caught or that it got over by itself. */
export const componentRootOptions: RootOptions = {
  onUncaughtError: (error) => reportComponentError(error, 'component.uncaught'),
  onRecoverableError: (error) => reportComponentError(error, 'component.recovered'),
};

function reportComponentError(error: unknown, operation: string) {
  reportError(error, { operation, origin: 'component' });
}

function textOf(value: unknown) {
  return typeof value === 'string' ? value : undefined;
}
