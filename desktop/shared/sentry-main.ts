/** What the main process may send to the monitoring service, and how. */

import { DESKTOP_APP_VERSION_HEADER } from '@veltrana/shared/desktop-app';
import { CLIENT_HEADER, CLIENT_VERSION_HEADER } from '@veltrana/shared/observability';

type DsnSettings = { deploymentEnvironment: string; desktopDsn?: string; overrideDsn?: string };

/** Only released programs report by themselves; the override is for trials of the monitoring. */
export function resolveMainSentryDsn({ deploymentEnvironment, desktopDsn, overrideDsn }: DsnSettings) {
  return overrideDsn || (deploymentEnvironment === 'production' && desktopDsn) || undefined;
}

export function buildMonitoringHeaders(appVersion: string): Record<string, string> {
  return {
    [CLIENT_HEADER]: 'desktop-app',
    [CLIENT_VERSION_HEADER]: appVersion,
    [DESKTOP_APP_VERSION_HEADER]: appVersion,
  };
}

/** The SDK would otherwise read along: requests, queries, answers of language models, variables. */
export const DATA_COLLECTION_OFF = {
  cookies: false,
  databaseQueryData: false,
  frameContextLines: 0,
  genAI: { inputs: false, outputs: false },
  graphQL: { document: false, variables: false },
  httpBodies: [],
  httpHeaders: { request: false, response: false },
  queues: false,
  stackFrameVariables: false,
  urlQueryParams: false,
  userInfo: false,
};

export const MAIN_SENTRY_REMOVED_INTEGRATIONS: ReadonlySet<string> = new Set([
  'Console',
  'ContextLines',
  'LocalVariables',
  'LocalVariablesAsync',
  'PreloadInjection',
  'RendererEventLoopBlock',
  'Screenshots',
]);

type RequestBreadcrumb = { category?: string; data?: Record<string, unknown> };

/** The SDK notes its own uploads too; they would fill the trail of every report. */
export function isTunnelBreadcrumb({ category, data }: RequestBreadcrumb, tunnelUrl: string): boolean {
  if (category !== 'electron.net' || typeof data?.url !== 'string' || !URL.canParse(data.url)) return false;
  return endpointOf(data.url) === endpointOf(tunnelUrl);
}

function endpointOf(address: string) {
  const { host, pathname } = new URL(address);
  return host + pathname.replace(/\/$/, '');
}

type TextEvent = { message?: string; exception?: { values?: { value?: string }[] }; fingerprint?: string[] };

/** Takes the name of the person out of file paths: their home folder and every other user's. */
export function scrubEventUserPaths(event: TextEvent, homeFolder: string) {
  if (event.message) event.message = scrubUserPaths(event.message, homeFolder);
  event.fingerprint = event.fingerprint?.map((part) => scrubUserPaths(part, homeFolder));
  for (const exception of event.exception?.values ?? []) {
    if (exception.value) exception.value = scrubUserPaths(exception.value, homeFolder);
  }
}

const USER_FOLDER = /(\/Users\/|\/home\/|[a-z]:[\\/]Users[\\/])[^\\/\s"'`]+/gi;

function scrubUserPaths(text: string, homeFolder: string) {
  const withoutHome = homeFolder.length > 1 ? text.replace(homePattern(homeFolder), '~') : text;
  return withoutHome.replace(USER_FOLDER, '$1<user>');
}

function homePattern(homeFolder: string) {
  const separator = homeFolder.includes('\\') ? String.raw`[\\/]` : '/';
  const path = homeFolder
    .replace(/[\\/]+$/, '')
    .split(new RegExp(separator))
    .map((name) => name.replace(/[$()*+.?[\]^{|}]/g, String.raw`\$&`))
    .join(separator);
  return new RegExp(`${path}(?=[\\\\/"'\`\\s]|$)`, 'gi');
}

const ERROR_CODE_PATTERN = /^[A-Z][\dA-Z_]{1,63}$/;

type UpdateFailure = { code?: string; kind: string; missingFile?: string };

/** A failed update in words that hold no path and no address, so that equal failures read alike. */
class DesktopUpdateError extends Error {
  override readonly name = 'DesktopUpdateError';
  readonly code?: string;
  readonly kind: string;
  readonly missingFile?: string;

  constructor({ code, kind, missingFile }: UpdateFailure) {
    super(`Desktop update failed (${[kind, code, missingFile].filter(Boolean).join(', ')})`);
    this.code = code;
    this.kind = kind;
    this.missingFile = missingFile;
  }
}

/** A trail entry for what the user's network or disk did, a report for the rest. */
type UpdateFailureReport =
  | { key: string; error: DesktopUpdateError; httpStatus?: number }
  | { key: string; error?: undefined };

function toUpdateFailureReport(thrown: unknown, kind: string): UpdateFailureReport {
  if (kind === 'network' || kind === 'disk-full') return { key: kind };

  const { code, missingFile, statusCode } = (thrown ?? {}) as Partial<Record<string, unknown>>;
  const error = new DesktopUpdateError({
    code: typeof code === 'string' && ERROR_CODE_PATTERN.test(code) ? code : undefined,
    kind,
    missingFile: typeof missingFile === 'string' ? missingFile : undefined,
  });
  return { key: error.message, error, httpStatus: isHttpStatus(statusCode) ? statusCode : undefined };
}

function isHttpStatus(value: unknown): value is number {
  return typeof value === 'number' && Number.isInteger(value) && value >= 100 && value <= 599;
}

/** The updater tries again and again; one failure is one report until the episode ends. */
export function createUpdateFailureEpisode() {
  let lastKey: string | undefined;
  return {
    /** Gives nothing for a failure that was reported already. */
    take(thrown: unknown, kind: string): UpdateFailureReport | undefined {
      const report = toUpdateFailureReport(thrown, kind);
      if (report.key === lastKey) return undefined;
      lastKey = report.key;
      return report;
    },
    end: () => {
      lastKey = undefined;
    },
  };
}
