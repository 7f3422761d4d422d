/*
 * Runs the forwarder against a real HTTP server on the loopback address, so headers, streams and
 * aborts are observed where a backend would see them. `answer` decides what the server does and
 * `services` plays the rest of the program; both are rebuilt before each test and may be replaced
 * inside one. `send` creates a new forwarder for each request and so picks up such replacements.
 * Authentication routes do not touch the server: `requestAuthRoute` answers them.
 */
import { createServer, type IncomingMessage, type Server, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';

import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';

import { createForwarder, type ForwarderServices } from './forwarder';

/**
 * Spelled out here instead of imported, so renaming one of these headers in the program makes the
 * tests fail.
 */
const PROXY_HEADER = 'x-veltrana-desktop-proxy';
const NET_ERROR_HEADER = 'x-veltrana-desktop-proxy-net-error';

let answer: (request: IncomingMessage, response: ServerResponse) => void;
let server: Server;
let services: ForwarderServices;

beforeEach(async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  vi.spyOn(console, 'error').mockImplementation(() => {});

  answer = (_request, response) => response.end();
  // Looks up `answer` for each request, which lets a test assign another one while the server is
  // already listening.
  server = createServer((request, response) => answer(request, response));
  // Port 0 makes the system pick a free port, so the address is known only once the server
  // listens.
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
  const backendOrigin = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;

  services = {
    appOrigin: 'app://veltrana',
    appVersion: '1.4.0',
    backendOrigin,
    backendUrl: backendOrigin,
    clearLocalSession: vi.fn(),
    getCookieHeader: async () => 'session=stored',
    // Node's `fetch` demands `duplex` for a streamed body, and `manual` hands a redirect back
    // instead of following it.
    httpClient: (url, request) =>
      fetch(url, { ...request, duplex: 'half', redirect: 'manual' } as RequestInit).catch((error: Error) => {
        // Node hides the reason for a failed connection in `cause`; it is translated into the
        // `net::` form from which the forwarder's error answer takes its code.
        throw error.cause instanceof Error && 'code' in error.cause && error.cause.code === 'ECONNREFUSED'
          ? new Error('net::ERR_CONNECTION_REFUSED')
          : error;
      }),
    refreshAuthState: vi.fn(async () => {}),
    // The empty value is there to show that it does not become a header.
    refreshIdentity: () => ({ 'x-veltrana-anonymous-visitor-id': 'own-visitor', 'x-empty': '' }),
    refreshUnknownAuthState: vi.fn(async () => {}),
    requestAuthRoute: vi.fn(async () => null),
  };
});

afterEach(async () => {
  // Open connections, such as kept-alive ones, would hold up `close`. Where a test has closed the
  // server itself, the second `close` passes an error to its callback, which here merely resolves
  // the promise.
  server.closeAllConnections();
  await new Promise((resolve) => server.close(resolve));
});

/** What the page sends to its own origin. */
function send(path: string, init: RequestInit = {}) {
  const request = new Request(`app://veltrana${path}`, { ...init, duplex: 'half' } as RequestInit);
  return createForwarder(services)(request);
}

/**
 * Reads `isOwn` from the mark that tells the program's own errors from answers of the backend.
 */
async function errorOf(response: Response) {
  const { error } = (await response.json()) as { error: string };
  return { status: response.status, error, isOwn: response.headers.get(PROXY_HEADER) === '1' };
}

describe('what never reaches the backend', () => {
  // The origin is judged first, so even an authentication route answers 403 to a foreign one. The
  // 502 comes from the default `requestAuthRoute`, which gives `null`. `/api/trpcx` shows that a
  // route has to end at a slash and not just begin alike. In the last row the page's address keeps
  // the backslash as an ordinary character, but in an `http:` address the path becomes
  // `/api/auth/sign-in/email`, which is not the path that was allowed.
  test.each<[string, RequestInit, number, string]>([
    ['/api/trpc/x', { headers: { 'sec-fetch-site': 'cross-site' } }, 403, 'Cross-origin request refused'],
    ['/api/trpc/x', { headers: { origin: 'https://example.com' } }, 403, 'Cross-origin request refused'],
    ['/api/auth/get-session', { headers: { origin: 'null' } }, 403, 'Cross-origin request refused'],
    ['/api/auth', {}, 404, 'Unknown auth route'],
    ['/api/auth/sign-out', {}, 404, 'Unknown auth route'],
    ['/api/auth/sign-in/email', { method: 'POST', body: '{}' }, 404, 'Unknown auth route'],
    ['/api/auth/sign-out', { method: 'POST', body: '{broken' }, 400, 'Invalid request body'],
    ['/api/auth/get-session', {}, 502, 'Auth request failed'],
    ['/api/trpc/x', { method: 'HEAD' }, 404, 'Unknown API route'],
    ['/api/trpcx', {}, 404, 'Unknown API route'],
    ['/api/trpc/..\\auth/sign-in/email', { method: 'POST' }, 403, 'Refused to leave the configured backend'],
  ])('%s %o: %i %s', async (path, init, status, error) => {
    const reached = vi.fn();
    answer = reached;
    expect(await errorOf(await send(path, init))).toEqual({ status, error, isOwn: true });
    expect(reached).not.toHaveBeenCalled();
  });

  test('a backend that is down is named by its network error', async () => {
    // Nothing listens on the port any more, so the connection is refused before any answer exists.
    await new Promise((resolve) => server.close(resolve));
    const response = await send('/api/trpc/x');
    expect(response.headers.get(NET_ERROR_HEADER)).toBe('ERR_CONNECTION_REFUSED');
    expect(await errorOf(response)).toEqual({ status: 502, error: 'Backend unreachable', isOwn: true });
  });

  test('an unnamed failure gives no code', async () => {
    services.httpClient = async () => {
      throw new Error('something broke');
    };
    // Still a 502, but without a `net::` code in the message the header is left out altogether
    // instead of being sent empty.
    const response = await send('/api/trpc/x');
    expect(response.status).toBe(502);
    expect(response.headers.has(NET_ERROR_HEADER)).toBe(false);
  });
});

test('credentials and identity come from the program, everything else from the page', async () => {
  let seen: IncomingMessage | undefined;
  answer = (request, response) => {
    seen = request;
    response.end();
  };

  // The page claims a value for nearly everything that the program supplies itself. Only
  // `traceparent` is its own to send.
  await send('/api/trpc/users.getUserDetails?batch=1&input=%7B%7D', {
    headers: {
      authorization: 'Bearer page',
      cookie: 'session=page',
      origin: 'app://veltrana',
      referer: 'app://veltrana/library',
      traceparent: '00-1-2-01',
      'x-desktop-app-version': '99.0.0',
      'x-veltrana-anonymous-session-id': 'page-session',
      'x-veltrana-anonymous-visitor-id': 'page-visitor',
    },
  });

  // The query arrives still encoded: `%7B%7D` has not been turned into `{}` on the way.
  expect(seen?.url).toBe('/api/trpc/users.getUserDetails?batch=1&input=%7B%7D');
  expect(seen?.headers).toMatchObject({
    cookie: 'session=stored',
    traceparent: '00-1-2-01',
    'x-desktop-app-version': '1.4.0',
    'x-veltrana-anonymous-visitor-id': 'own-visitor',
  });
  // The page's anonymous session id is dropped although the program has no value of its own to put
  // in its place, so stripping does not depend on a replacement.
  for (const name of ['authorization', 'origin', 'referer', 'x-empty', 'x-veltrana-anonymous-session-id']) {
    expect(seen?.headers).not.toHaveProperty(name);
  }
});

test('the page sees the answer, but no cookies and no marks of the program', async () => {
  // The backend sends the program's own marks here. Passed on, they would make its answer look
  // like an error of the program.
  answer = (_request, response) => {
    response.writeHead(418, 'Teapot', {
      'content-type': 'text/plain',
      'set-cookie': 'session=new',
      [PROXY_HEADER]: '1',
      [NET_ERROR_HEADER]: 'ERR_FAILED',
      'x-req-id': 'r1',
    });
    response.end('kurz und rund');
  };

  const response = await send('/api/trpc/x');

  expect([response.status, response.statusText, await response.text()]).toEqual([
    418,
    'Teapot',
    'kurz und rund',
  ]);
  const { headers } = response;
  // The backend did not send `nosniff`; the forwarder adds it.
  expect([headers.get('x-req-id'), headers.get('x-content-type-options')]).toEqual(['r1', 'nosniff']);
  expect(['set-cookie', PROXY_HEADER, NET_ERROR_HEADER].filter((name) => headers.has(name))).toEqual([]);
});

test('a redirect goes back to the page, not to where it points', async () => {
  // The 302 is passed on with its `location`, so the backend's redirect makes the program request
  // nothing further.
  answer = (_request, response) => response.writeHead(302, { location: 'https://example.com/' }).end();
  const response = await send('/api/uploadthing');
  expect([response.status, response.headers.get('location')]).toEqual([302, 'https://example.com/']);
});

test('bodies stream through in both directions', async () => {
  // Echoes the upload as it arrives, so each part that comes back has crossed the forwarder twice.
  answer = (request, response) => void request.pipe(response);
  const upload = new TransformStream<Uint8Array, Uint8Array>();
  const writer = upload.writable.getWriter();

  // Not awaited yet, since the server has nothing to echo before the first part is written.
  const sending = send('/api/uploadthing', { method: 'PUT', body: upload.readable });
  // A write into this stream settles only when somebody reads the other end, so awaiting it here
  // could block the test.
  void writer.write(new TextEncoder().encode('erster Teil'));
  const reader = (await sending).body!.getReader();
  // The first part is back while the upload is still open. A forwarder that collected whole bodies
  // would hang here, because the upload is closed only further down.
  expect(new TextDecoder().decode((await reader.read()).value)).toBe('erster Teil');

  void writer.write(new TextEncoder().encode('zweiter'));
  void writer.close();
  expect(new TextDecoder().decode((await reader.read()).value)).toBe('zweiter');
  expect((await reader.read()).done).toBe(true);
});

describe('when the page loses interest', () => {
  test('cancelling the answer ends the backend request', async () => {
    // The server writes one event and never ends its answer, so the request closes because the
    // page cancels and not because the answer is complete.
    const closed = new Promise((resolve) => {
      answer = (request, response) => {
        request.on('close', resolve);
        response.write('event: ping\n\n');
      };
    });

    const reader = (await send('/api/trpc/sse.onEvent')).body!.getReader();
    await reader.read();
    await reader.cancel();
    await closed;
  });

  test('aborting before an answer ends the backend request and gives an empty 499', async () => {
    const page = new AbortController();
    const closed = new Promise((resolve) => {
      answer = (request) => {
        request.on('close', resolve);
        // Aborting from within the server's handler makes sure that the request has arrived and
        // that no answer has begun.
        page.abort();
      };
    });

    const response = await send('/api/trpc/slow', { signal: page.signal });
    await closed;
    // Not even the program's mark is set: an abort by the page is not reported as a failure of the
    // backend.
    expect([response.status, [...response.headers], response.body]).toEqual([499, [], null]);
  });
});

describe('authentication routes', () => {
  // Returns a function that builds a new answer for each call, since the body of a `Response` can
  // be read only once.
  const json = (body: unknown, init?: ResponseInit) => async () => Response.json(body, init);

  test('pass on path, method, query and body, and nothing else', async () => {
    const requestAuthRoute = vi.fn(json({ ok: true }));
    services.requestAuthRoute = requestAuthRoute;

    await send('/api/auth/change-password?a=1&a=2', {
      method: 'POST',
      body: '{"newPassword":"geheim"}',
      headers: { authorization: 'x' },
    });

    // Of the repeated `a=1&a=2` the last value remains, and the page's `authorization` header is
    // not among the arguments.
    expect(requestAuthRoute.mock.calls).toEqual([
      ['/change-password', { body: { newPassword: 'geheim' }, method: 'POST', query: { a: '2' } }],
    ]);
  });

  test('lose their tokens on the way to the page', async () => {
    // Tokens sit both at the top and inside `session`, and both have to go. The length and
    // encoding headers describe the body before it was rewritten and would mislead the page if
    // they stayed.
    const answerBody = { token: 't', session: { id: 's', token: 't' }, user: { id: 'u' } };
    const headers = { 'content-encoding': 'gzip', 'content-length': '999', 'set-cookie': 'session=new' };
    services.requestAuthRoute = json(answerBody, { headers, status: 203 });

    const response = await send('/api/auth/get-session');

    expect(await response.json()).toEqual({ session: { id: 's' }, user: { id: 'u' } });
    expect(response.status).toBe(203);
    expect(Object.keys(headers).filter((name) => response.headers.has(name))).toEqual([]);
  });

  test('may answer with nothing, with text, or with what is no JSON', async () => {
    const headers = { 'content-type': 'application/json; charset=utf-8' };

    // An empty body is not valid JSON, yet it counts as "no content" and not as an error, even
    // under a JSON content type.
    services.requestAuthRoute = async () => new Response('', { headers });
    expect((await send('/api/auth/get-session')).body).toBeNull();

    // A `Response` made from a string is labelled as plain text, so it passes through without
    // being parsed.
    services.requestAuthRoute = async () => new Response('token');
    expect(await (await send('/api/auth/get-session')).text()).toBe('token');

    // Labelled as JSON but cut short: the page gets an error instead of the broken text.
    services.requestAuthRoute = async () => new Response('{"token":', { headers });
    expect(await errorOf(await send('/api/auth/get-session'))).toMatchObject({
      status: 502,
      error: 'Invalid auth response',
    });
  });

  // A sign-out clears the local session whatever the backend says. Any other change refreshes the
  // state only if it succeeded, and a successful read merely catches up where the state is still
  // unknown.
  test.each([
    ['a sign-out', 'sign-out', 'POST', 200, { cleared: 1, refreshed: 0, caughtUp: 0 }],
    ['a refused sign-out', 'sign-out', 'POST', 500, { cleared: 1, refreshed: 0, caughtUp: 0 }],
    ['a changed account', 'change-password', 'POST', 200, { cleared: 0, refreshed: 1, caughtUp: 0 }],
    ['a refused change', 'change-password', 'POST', 400, { cleared: 0, refreshed: 0, caughtUp: 0 }],
    ['a session read', 'get-session', 'GET', 200, { cleared: 0, refreshed: 0, caughtUp: 1 }],
    ['a refused session read', 'get-session', 'GET', 503, { cleared: 0, refreshed: 0, caughtUp: 0 }],
  ])('%s', async (_case, path, method, status, { cleared, refreshed, caughtUp }) => {
    services.requestAuthRoute = json({}, { status });
    await send(`/api/auth/${path}`, { method });
    // The forwarder does not wait for these calls, but it starts them before it answers, so they
    // can be counted at once.
    expect(services.clearLocalSession).toHaveBeenCalledTimes(cleared);
    expect(services.refreshAuthState).toHaveBeenCalledTimes(refreshed);
    expect(services.refreshUnknownAuthState).toHaveBeenCalledTimes(caughtUp);
  });
});
