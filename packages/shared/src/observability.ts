/**
 * What ties a failure in a client to the backend's logs: the forms of the ids, and the headers by which a client
 * introduces itself.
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

export type LogIdKind = keyof typeof LOG_ID_PATTERNS;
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
