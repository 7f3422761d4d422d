/*
 * Checks a page's request, rebuilds its headers and sends it on, then cleans the answer before the
 * page sees it. The origin is judged first; after that, authentication routes go through
 * `requestAuthRoute` and the other allowed ones through `httpClient`. Answers are streamed, except
 * for JSON from authentication routes, which is read whole so that its tokens can be removed.
 * Nothing is kept between requests: cookie and identity are asked from the services each time.
 */
import { IDENTITY_HEADERS } from '@veltrana/identity';
import { DESKTOP_APP_VERSION_HEADER } from '@veltrana/shared/desktop-app';

import type { IdentitySnapshot } from '@/lib/desktop/channels';

import { abortOnCancel } from '../shared/abort-on-cancel';
import {
  backendUnreachableResponse,
  buildResponseHeaders,
  jsonError,
  redactAuthResponse,
} from '../shared/proxy-response';
import { isSameOriginRequest } from '../shared/request-origin';
import { AUTH_PREFIX, isAllowedAuthRoute, isAllowedBackendRoute, isAuthRoute } from '../shared/routes';
import type { AuthRequest } from './auth';
import type { HttpClient } from './http-client';

export type ForwarderServices = {
  appOrigin: string;
  appVersion: string;
  /**
   * Has to equal the origin of `backendUrl`, or requests outside authentication are refused with
   * 403.
   */
  backendOrigin: string;
  /**
   * The page's path, which brings its own leading slash, is appended directly, so this must not
   * end with one. It may contain a base path.
   */
  backendUrl: string;
  clearLocalSession: () => void;
  /**
   * An empty string means that no `cookie` header is sent.
   */
  getCookieHeader: () => Promise<string>;
  httpClient: HttpClient;
  refreshAuthState: () => Promise<unknown>;
  refreshIdentity: () => IdentitySnapshot;
  refreshUnknownAuthState: () => Promise<unknown>;
  /**
   * `null` stands for a request that got no answer and becomes a 502.
   */
  requestAuthRoute: (path: string, request: AuthRequest) => Promise<Response | null>;
};

/**
 * Carries the page's requests under `/api` to the backend. The page gets no credentials into its
 * hands: session, program version and anonymous identity are added here, and nowhere else.
 */
export function createForwarder(services: ForwarderServices): (request: Request) => Promise<Response> {
  const { appOrigin, backendOrigin, backendUrl } = services;

  return async function forwardToBackend(request) {
    const { pathname, search, searchParams } = new URL(request.url);
    const method = request.method.toUpperCase();

    if (!isSameOriginRequest(readOriginSignals(request), appOrigin)) {
      console.warn('[proxy] refused a request from another origin', pathname);
      return jsonError(403, 'Cross-origin request refused');
    }
    // The rest of the path follows the prefix: `/api/auth/get-session` becomes `/get-session`, and
    // the bare prefix becomes `/`.
    if (isAuthRoute(pathname)) {
      return forwardAuthRequest(
        services,
        request,
        method,
        pathname.slice(AUTH_PREFIX.length) || '/',
        searchParams,
      );
    }
    if (!isAllowedBackendRoute(pathname, method)) return jsonError(404, 'Unknown API route');

    // `/api/trpc/..\auth/sign-in/email` passes the route check, but parsed as a web address its
    // path is `/api/auth/sign-in/email`, which no longer ends with what was checked. Comparing
    // only the end leaves room for a base path in `backendUrl`.
    const target = new URL(backendUrl + pathname + search);
    // A web address reads backslashes as slashes, so an allowed path could turn into another one.
    if (target.origin !== backendOrigin || !target.pathname.endsWith(pathname)) {
      return jsonError(403, 'Refused to leave the configured backend');
    }

    // Aborted when the page cancels the answer's body; the page's own signal covers an aborted
    // request. Either one ends the backend request.
    const backendRequest = new AbortController();
    try {
      const response = await services.httpClient(target.href, {
        body: method === 'GET' || method === 'HEAD' ? null : request.body,
        headers: await buildForwardHeaders(services, request.headers),
        method,
        signal: AbortSignal.any([request.signal, backendRequest.signal]),
      });
      // A missing body stays `null`, as statuses like 204 require.
      return new Response(response.body && abortOnCancel(response.body, backendRequest), {
        headers: buildResponseHeaders(response.headers),
        status: response.status,
        statusText: response.statusText,
      });
    } catch (error) {
      // An abort by the page lands here as an error too, so it is sorted out before anything is
      // logged or blamed on the backend.
      if (request.signal.aborted) return new Response(null, { status: 499 });
      console.error('[proxy] backend request failed', pathname, error);
      return backendUnreachableResponse(error);
    }
  };
}

function readOriginSignals({ headers, referrer }: Request) {
  return {
    fetchSite: headers.get('sec-fetch-site'),
    origin: headers.get('origin'),
    referrer: headers.get('referer') ?? referrer,
  };
}

/**
 * `Headers` yields its names in lower case, so every entry must be lower case to match.
 */
const STRIPPED_REQUEST_HEADERS = new Set<string>([
  'authorization',
  'connection',
  'cookie',
  'electron-origin', // backends may take it for `origin`
  'host',
  'keep-alive',
  'origin',
  'proxy-authorization',
  'referer',
  'te',
  'trailer',
  'transfer-encoding',
  'upgrade',
  'x-skip-oauth-proxy',
  DESKTOP_APP_VERSION_HEADER, // by it the backend judges whether the program is too old
  ...Object.values(IDENTITY_HEADERS),
]);

async function buildForwardHeaders(services: ForwarderServices, pageHeaders: Headers) {
  const headers = new Headers();
  for (const [name, value] of pageHeaders) {
    if (!STRIPPED_REQUEST_HEADERS.has(name)) headers.append(name, value);
  }

  // Set after the page's headers were copied, so the program's values win.
  const cookie = await services.getCookieHeader();
  if (cookie) headers.set('cookie', cookie);
  headers.set(DESKTOP_APP_VERSION_HEADER, services.appVersion);
  for (const [name, value] of Object.entries(services.refreshIdentity())) {
    if (value) headers.set(name, value);
  }
  return headers;
}

/** The authentication client sends these: it adds the session and keeps what the backend sets. */
async function forwardAuthRequest(
  services: ForwarderServices,
  request: Request,
  method: string,
  path: string,
  searchParams: URLSearchParams,
) {
  // Checked before the body is read, so a refused route costs no parsing.
  if (!isAllowedAuthRoute(path, method)) return jsonError(404, 'Unknown auth route');

  const text = method === 'GET' ? '' : await request.text();
  const body = text ? parseJson(text) : { value: undefined };
  if (!body) return jsonError(400, 'Invalid request body');

  // A repeated name keeps its last value: `a=1&a=2` gives `{ a: '2' }`.
  const query = Object.fromEntries(searchParams);
  const response = await services.requestAuthRoute(path, { body: body.value, method, query });
  if (!response) return jsonError(502, 'Auth request failed');

  // Runs even if the backend refused, for instance with a 500, but not if there was no answer at
  // all.
  if (path === '/sign-out') services.clearLocalSession();
  else if (response.ok) {
    // Not awaited, so the page's answer does not wait for the refresh.
    void (method === 'GET' ? services.refreshUnknownAuthState() : services.refreshAuthState());
  }

  const { status, statusText } = response;
  const headers = buildResponseHeaders(response.headers);
  if (!headers.get('content-type')?.includes('application/json')) {
    return new Response(response.body, { headers, status, statusText });
  }

  // Rewritten without its tokens, the answer has another length and is no longer compressed.
  headers.delete('content-length');
  headers.delete('content-encoding');
  const answerText = await response.text();
  const answer = answerText ? parseJson(answerText) : { value: undefined };
  if (!answer) return jsonError(502, 'Invalid auth response');
  // An empty answer keeps a `null` body instead of becoming JSON text.
  const redacted = answerText ? JSON.stringify(redactAuthResponse(answer.value)) : null;
  return new Response(redacted, { headers, status, statusText });
}

/** Wrapped, since `null` is valid JSON too. */
function parseJson(text: string): { value: unknown } | null {
  try {
    return { value: JSON.parse(text) };
  } catch {
    return null;
  }
}
