/**
 * What ties a failure in a client to the backend's logs: the forms of the ids, the headers by which a
 * client introduces itself, and the link from a monitoring event into the cloud log console.
 */

/** The kind of client: `desktop-app`, `web` … */
export const CLIENT_HEADER = 'x-trpc-client';
export const CLIENT_VERSION_HEADER = 'x-veltrana-client-version';
export const REQUEST_ID_HEADER = 'x-request-id';

export const CLIENT_VERSION_PATTERN = /^[a-z\d][\w.+-]{0,63}$/i;

/** An event of the monitoring service. A trace id looks the same. */
export const EVENT_ID_PATTERN = /^[0-9a-f]{32}$/;

export const LOG_ID_PATTERNS = {
  errorId: /^[0-9a-f]{8}$/, // the start of a UUID
  reqId: /^[0-9a-f]{8}-[0-9a-f]{4}-[0-9a-f]{4}-[0-9a-f]{4}-[0-9a-f]{12}$/,
  traceId: /^[0-9a-f]{32}$/,
} as const;

type LogIdKind = keyof typeof LOG_ID_PATTERNS;
type LogId = { kind: LogIdKind; value: string };

const LOG_ID_KINDS: readonly LogIdKind[] = ['errorId', 'reqId', 'traceId'];

/** Recognises an id as people paste it, with blanks around it or in capitals. */
export function parseLogId(text: string): LogId | undefined {
  const value = text.trim().toLowerCase();
  const kind = LOG_ID_KINDS.find((candidate) => LOG_ID_PATTERNS[candidate].test(value));
  return kind && { kind, value };
}

/** The normalised id when the value is a text of this kind. */
export function logIdOf(value: unknown, kind: LogIdKind): string | undefined {
  if (typeof value !== 'string') return undefined;
  const id = parseLogId(value);
  return id?.kind === kind ? id.value : undefined;
}

const CLOUD_LOG_CONSOLE_URL = 'https://console.cloud.google.com/logs/query';
const CLOUD_LOG_PROJECTS: Record<string, string> = {
  development: 'veltrana-development',
  staging: 'veltrana-staging',
  production: 'veltrana-production',
};
const CLOUD_LOGGING_LINK_WINDOW_MS = 3_600_000;
const MAX_LINK_LENGTH = 200; // longer tag values are cut by the monitoring service, which would break the link

type CloudLogLinkInput = {
  at: number;
  environment: string;
  ids: Partial<Record<LogIdKind, string>>;
};

/** A link to the log lines around a failure, or nothing where there is nothing exact to search for. */
export function buildCloudLogLink({ at, environment, ids }: CloudLogLinkInput): string | undefined {
  const project = Object.hasOwn(CLOUD_LOG_PROJECTS, environment)
    ? CLOUD_LOG_PROJECTS[environment]
    : undefined;
  const query = logQuery(ids);
  const start = isoSeconds(at - CLOUD_LOGGING_LINK_WINDOW_MS);
  const end = isoSeconds(at + CLOUD_LOGGING_LINK_WINDOW_MS);
  if (!project || !query || !start || !end) return undefined;

  const link =
    `${CLOUD_LOG_CONSOLE_URL};query=${encodeURIComponent(query)}` +
    `;timeRange=${start}%2F${end}?project=${project}`;
  return link.length <= MAX_LINK_LENGTH ? link : undefined;
}

type LinkableEvent = {
  timestamp?: number;
  tags?: Record<string, unknown>;
  contexts?: { trace?: { trace_id?: unknown } };
};

/** Adds the tag `cloud_logging_url` to a monitoring event where its ids allow a link. */
export function tagEventWithCloudLogLink<Event extends LinkableEvent>(
  event: Event,
  { environment, useTrace }: { environment: string; useTrace: boolean },
): Event {
  const link = buildCloudLogLink({
    at: typeof event.timestamp === 'number' ? event.timestamp * 1000 : Date.now(),
    environment,
    ids: {
      errorId: textOf(event.tags?.error_id),
      reqId: textOf(event.tags?.req_id),
      traceId: useTrace ? textOf(event.contexts?.trace?.trace_id) : undefined,
    },
  });
  if (link) event.tags = { ...event.tags, cloud_logging_url: link };
  return event;
}

function logQuery(ids: CloudLogLinkInput['ids']): string | undefined {
  const reqId = logIdOf(ids.reqId, 'reqId');
  if (reqId) return `"${reqId}"`;
  const errorId = logIdOf(ids.errorId, 'errorId');
  if (errorId) return `jsonPayload.errorId="${errorId}"`;
  const traceId = logIdOf(ids.traceId, 'traceId');
  return traceId && `trace:"${traceId}"`;
}

function isoSeconds(time: number): string | undefined {
  const date = new Date(time);
  return Number.isNaN(date.getTime()) ? undefined : date.toISOString().replace(/\.\d+Z$/, 'Z');
}

function textOf(value: unknown): string | undefined {
  return typeof value === 'string' ? value : undefined;
}
