/*
 * Lets the program look at headers and change them, in two separate places. For pages,
 * `onHeadersReceived` keeps a listener and has the open windows pause their answers;
 * `passOnAnswer` then asks the listener and continues or fails each one. For the main process,
 * `finishHeaders` runs a request's headers through the listener from `onBeforeSendHeaders`. Each
 * hook has a single slot, so a new registration replaces the one before.
 */
import type {
  BeforeSendResponse,
  HeadersReceivedResponse,
  OnBeforeSendHeadersListenerDetails,
  OnHeadersReceivedListenerDetails,
} from 'electron';

import type { DevTools, Protocol } from '../browser/protocol.ts';
import { getAddresses } from '../origin/schemes.ts';
import { windows } from './registry.ts';

type Listener = (
  details: OnHeadersReceivedListenerDetails,
  answer: (response: HeadersReceivedResponse) => void,
) => void;

type SendingListener = (
  details: OnBeforeSendHeadersListenerDetails,
  answer: (changed: BeforeSendResponse) => void,
) => void;

let listener: Listener | null = null;
let patterns: RegExp[] = [];
let sending: { listener: SendingListener; patterns: RegExp[] } | null = null;

/**
 * Hooks into the answers from the network. An own scheme's answers never pass through the network, so its handler
 * sets their headers itself.
 */
export const webRequest = {
  onHeadersReceived(filter: { urls: string[] } | Listener | null, next: Listener | null = null) {
    const isFiltered = typeof filter === 'object' && filter !== null;
    // Without a filter the first argument is the listener itself, or null to take the hook away.
    listener = isFiltered ? next : filter;
    patterns = (isFiltered ? filter.urls : ['<all_urls>']).map(toPattern);
    for (const window of windows) void window.webContents.watchRequests();
  },

  /** Is told of the main process's requests alone. */
  onBeforeSendHeaders(filter: { urls: string[] }, next: SendingListener | null) {
    sending = next && { listener: next, patterns: filter.urls.map(toPattern) };
  },
};

/** The headers that a request of the main process goes out with. */
export function finishHeaders(url: string, requestHeaders: Record<string, string>) {
  if (!sending?.patterns.some((pattern) => pattern.test(url))) return requestHeaders;
  let finished = requestHeaders;
  const details = { url, requestHeaders } as OnBeforeSendHeadersListenerDetails;
  // The listener has to answer before it returns; an answer that comes later no longer reaches the
  // request.
  sending.listener(details, (changed) => (finished = changed.requestHeaders as Record<string, string>));
  return finished;
}

export const isHookInstalled = () => listener !== null;

/** `scheme://host/path`, where a host without a port stands for any port. */
function toPattern(url: string) {
  const [, scheme = '*', host = '*', path = '/*'] = /^([^:]+):\/\/([^/]*)(.*)$/.exec(url) ?? [];
  const toExpression = (part: string) =>
    part.replaceAll(/[.+?^${}()|[\]\\]/g, String.raw`\$&`).replaceAll('*', '.*');
  const port = host.includes(':') ? '' : String.raw`(?::\d+)?`;
  return new RegExp(
    `^${scheme === '*' ? 'https?' : toExpression(scheme)}://${toExpression(host)}${port}${toExpression(path || '/*')}$`,
  );
}

export async function passOnAnswer(
  devTools: DevTools,
  webContentsId: number,
  {
    requestId,
    request,
    responseStatusCode,
    responseHeaders = [],
    responseErrorReason,
  }: Protocol.Fetch.requestPausedPayload,
) {
  // An address that `toApp` changes belongs to an own scheme.
  const isOwn = getAddresses().toApp(request.url) !== request.url;
  if (!listener || isOwn || responseErrorReason || !patterns.some((pattern) => pattern.test(request.url))) {
    return devTools.send('Fetch.continueResponse', { requestId });
  }
  // Headers of the same name share one list: two `set-cookie` lines become one entry with two
  // values, and are unfolded into two lines again below.
  const before: Record<string, string[]> = {};
  for (const { name, value } of responseHeaders) (before[name] ??= []).push(value);
  const details = {
    url: request.url,
    method: request.method,
    statusCode: responseStatusCode,
    responseHeaders: before,
    resourceType: 'other',
    webContentsId,
  } as OnHeadersReceivedListenerDetails;

  // `listener` can be reassigned, so TypeScript would not keep it non-null inside the callback;
  // the constant does.
  const hook = listener;
  const answer = await new Promise<HeadersReceivedResponse>((resolve) => hook(details, resolve));
  const { cancel, responseHeaders: after = before } = answer;
  if (cancel) return devTools.send('Fetch.failRequest', { requestId, errorReason: 'BlockedByClient' });
  return devTools.send('Fetch.continueResponse', {
    requestId,
    responseCode: responseStatusCode,
    responseHeaders: Object.entries(after).flatMap(([name, values]) =>
      [values].flat().map((value) => ({ name, value })),
    ),
  });
}
