import { isRecord } from '@veltrana/utils/isRecord';

import {
  DESKTOP_PROXY_ERROR_HEADER,
  DESKTOP_PROXY_NET_ERROR_HEADER,
  type DesktopNetErrorCode,
  isDesktopNetErrorCode,
} from '@/lib/desktop/contract';

/** An answer that the forwarder gives itself; the header tells the page that it isn't the backend's. */
export function jsonError(status: number, message: string, headers: Record<string, string> = {}): Response {
  return Response.json(
    { error: message },
    { status, headers: { [DESKTOP_PROXY_ERROR_HEADER]: '1', ...headers } },
  );
}

export function backendUnreachableResponse(error: unknown): Response {
  const code = desktopNetErrorCode(error);
  return jsonError(502, 'Backend unreachable', code ? { [DESKTOP_PROXY_NET_ERROR_HEADER]: code } : {});
}

/** The network error that an error or its cause names, such as `net::ERR_CONNECTION_REFUSED`. */
export function desktopNetErrorCode(error: unknown): DesktopNetErrorCode | undefined {
  const cause = error instanceof Error ? error.cause : undefined;
  const name = findNetError(error) ?? findNetError(cause);
  if (name === undefined) return undefined;
  return isDesktopNetErrorCode(name) ? name : 'other';
}

function findNetError(error: unknown) {
  const message = error instanceof Error ? error.message : error;
  return typeof message === 'string' ? /net::(ERR_[A-Z\d_]+)/.exec(message)?.[1] : undefined;
}

const STRIPPED_RESPONSE_HEADERS = new Set([
  'set-cookie',
  'connection',
  'keep-alive',
  'transfer-encoding',
  // Only the forwarder may speak as the forwarder.
  DESKTOP_PROXY_ERROR_HEADER,
  DESKTOP_PROXY_NET_ERROR_HEADER,
]);

/** What the page may see of the backend's headers. */
export function buildResponseHeaders(backendHeaders: Headers): Headers {
  const headers = new Headers();
  for (const [name, value] of backendHeaders) {
    if (!STRIPPED_RESPONSE_HEADERS.has(name)) headers.append(name, value);
  }
  headers.set('x-content-type-options', 'nosniff');
  return headers;
}

/** Takes the session's tokens out of an authentication answer. */
export function redactAuthResponse(answer: unknown): unknown {
  if (!isRecord(answer)) return answer;
  const { token: _token, ...redacted } = answer;
  if (isRecord(redacted.session)) {
    const { token: _sessionToken, ...session } = redacted.session;
    redacted.session = session;
  }
  return redacted;
}
