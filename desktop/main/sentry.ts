import { homedir } from 'node:os';

import type { ElectronMainOptions, IPCMode } from '@sentry/electron/main';
import { createMainProcessLogger } from '@veltrana/client-logger/main';
import { app, net } from 'electron';

import type { DesktopErrorReference } from '@/lib/desktop/channels';

import { MONITORING_PATH } from '../shared/routes';
import {
  buildMonitoringHeaders,
  createUpdateFailureEpisode,
  DATA_COLLECTION_OFF,
  isTunnelBreadcrumb,
  MAIN_SENTRY_REMOVED_INTEGRATIONS,
  resolveMainSentryDsn,
  scrubEventUserPaths,
} from '../shared/sentry-main';
import { config } from './config';

declare global {
  interface ImportMetaEnv {
    readonly NEXT_PUBLIC_WEBAPP_DESKTOP_SENTRY_DSN?: string;
    readonly NEXT_PUBLIC_WEBAPP_SENTRY_TEST_DSN?: string;
  }
}

type Sentry = typeof import('@sentry/electron/main');
type RunningSentry = Pick<
  Sentry,
  'addBreadcrumb' | 'captureException' | 'lastEventId' | 'logger' | 'setUser'
>;

const dsn = resolveMainSentryDsn({
  deploymentEnvironment: config.deploymentEnvironment,
  desktopDsn: import.meta.env.NEXT_PUBLIC_WEBAPP_DESKTOP_SENTRY_DSN,
  overrideDsn: import.meta.env.NEXT_PUBLIC_WEBAPP_SENTRY_TEST_DSN,
});
const tunnelUrl = config.backendUrl + MONITORING_PATH;
const updateFailures = createUpdateFailureEpisode();

let sentry: RunningSentry | undefined;
let userId: string | null = null;
let recordErrorReference: (reference: DesktopErrorReference) => void = () => {};

/** Where the main process reports its failures: to the monitoring service if configured, else to the console. */
export let mainLogger = createMainLogger(dsn ? 'tracker' : 'console');

function createMainLogger(output: 'console' | 'tracker') {
  return createMainProcessLogger({
    app,
    output,
    getEnvironment: () => ({ online: net.isOnline() }),
    sdk: {
      addBreadcrumb: (breadcrumb) => sentry?.addBreadcrumb(breadcrumb),
      captureException: (error) => sentry?.captureException(error),
      isInitialized: () => sentry !== undefined,
      logger: { info: (message, attributes) => sentry?.logger.info(message, attributes) },
    },
  });
}

/**
 * Starts the monitoring, once, right after the program holds its single-instance lock. `record` gets the
 * reference of every report that users may quote to support.
 */
export async function startMainSentry(record: typeof recordErrorReference) {
  recordErrorReference = record;
  if (!dsn) return;

  try {
    sentry = await initMainSentry(dsn);
    setMainSentryUser(userId);
    mainLogger.flush();
  } catch (error) {
    mainLogger = createMainLogger('console');
    mainLogger.reportError(error instanceof Error ? error : new Error(String(error)), {
      feature: 'desktop-sentry',
      operation: 'desktop.sentry.init',
    });
  }
}

async function initMainSentry(address: string): Promise<RunningSentry> {
  // Loaded only here, because a program that reports nothing starts faster without it. Naming what is used keeps
  // the rest of the SDK out of the bundle.
  const {
    addBreadcrumb,
    captureException,
    close,
    getDefaultIntegrations,
    init,
    lastEventId,
    logger,
    setUser,
  } = await import('@sentry/electron/main');
  const options = mainSentryOptions(address);
  const defaultIntegrations = getDefaultIntegrations(options).filter(
    ({ name }) => !MAIN_SENTRY_REMOVED_INTEGRATIONS.has(name),
  );
  try {
    init({ ...options, defaultIntegrations });
  } catch (error) {
    await close(0).catch(() => false);
    throw error;
  }
  return { addBreadcrumb, captureException, lastEventId, logger, setUser };
}

function mainSentryOptions(address: string): ElectronMainOptions {
  return {
    dsn: address,
    environment: config.deploymentEnvironment,
    release: `desktop@${app.getVersion()}`,
    tunnel: tunnelUrl,
    transportOptions: { headers: buildMonitoringHeaders(app.getVersion()) },
    dataCollection: DATA_COLLECTION_OFF,
    ipcMode: 0 as IPCMode, // none: the page reports on its own
    tracePropagationTargets: [], // the page traces its requests, and the forwarder passes that on
    beforeBreadcrumb: (breadcrumb) =>
      isTunnelBreadcrumb(breadcrumb, tunnelUrl) ? null : mainLogger.beforeBreadcrumb(breadcrumb),
    beforeSend(event, hint) {
      scrubEventUserPaths(event, homedir()); // first, so that rules and fingerprints see the same text
      hint.attachments = [];
      const kept = mainLogger.beforeSend(event, hint);
      if (kept) scrubEventUserPaths(kept, homedir()); // the fingerprint of a report is older than its event
      return kept;
    },
  };
}

/** Reports tell the signed-in user's id and nothing else about them. */
export function setMainSentryUser(id: string | null) {
  userId = id;
  sentry?.setUser(id === null ? null : { id });
}

/**
 * Reports an error of the updater, once until `endUpdateFailureEpisode`. `kind` is the sort of failure that the
 * update state shows, such as `network` or `signature`.
 */
export function reportUpdateFailure(thrown: unknown, kind: string) {
  const failure = updateFailures.take(thrown, kind);
  if (!failure) return;
  if (!failure.error) {
    mainLogger.logger.warn({ feature: 'desktop-update' }, "Desktop update failed on the user's side");
    return;
  }

  const { error, httpStatus } = failure;
  const result = mainLogger.reportError(error, {
    feature: 'desktop-update',
    httpStatus,
    operation: 'desktop.update',
  });
  const eventId = result?.sent && sentry?.lastEventId();
  if (eventId) recordErrorReference({ errorId: null, eventId });
}

/** An update was downloaded, or none is needed: the next failure is news again. */
export const endUpdateFailureEpisode = updateFailures.end;
