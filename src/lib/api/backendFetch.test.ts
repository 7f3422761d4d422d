/*
 * Runs the API client against a stubbed global `fetch` and checks what it sends, what it hands
 * back or throws, and which requests it aborts. A test first stubs the globals that matter on
 * loading and then imports the modules dynamically, because values such as the procedure endpoint
 * are fixed once a module is evaluated. The mock from `answerWith` keeps its calls, from which the
 * tests read addresses, headers and abort signals. The timing tests run on fake timers and put the
 * real ones back at their end.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';

const BACKEND = 'https://api.veltrana.de';

beforeEach(() => {
  // Without this, a later import would return the module as evaluated under the globals of the
  // test before.
  vi.resetModules();
  vi.unstubAllGlobals();
});

/**
 * Strings are sent as they stand and anything else as JSON, so `null` becomes the readable body
 * `null`.
 */
function answerWith(status: number, body: unknown, headers: Record<string, string> = {}) {
  const text = typeof body === 'string' ? body : JSON.stringify(body);
  // A response is made for each call, since a body can be read only once.
  const send = vi.fn<typeof fetch>(async () => new Response(text, { status, headers }));
  vi.stubGlobal('fetch', send);
  return send;
}

/**
 * `findFailure` names a network error only if both headers are there. The marker alone falls
 * through to the plain HTTP message.
 */
const netError = (code: string) => ({
  'x-veltrana-desktop-proxy': '1',
  'x-veltrana-desktop-proxy-net-error': code,
});
/**
 * Here `error` is a string, which does not count as a procedure's answer. In `notFound` it is an
 * object, which does.
 */
const unreachable = { error: 'Backend unreachable' };
const notFound = { error: { json: { message: 'not-found', code: -32004, data: { httpStatus: 404 } } } };
const refusal = { message: '', reason: 'maintenance', requiredVersion: null };

describe('failures that no procedure answered', () => {
  // The last column is the expected message, or undefined where the response itself must come
  // back. `ERR_NEW` shows that an unlisted code is reported as `other`.
  test.each<[string, Parameters<typeof answerWith>, string | undefined]>([
    ['a procedure’s own error', [404, notFound], undefined],
    ['the errors of several calls', [404, [notFound, notFound]], undefined],
    ['a gateway', [503, '<h1>Service Unavailable</h1>'], 'Backend answered with HTTP 503'],
    [
      'the forwarder, offline',
      [502, unreachable, netError('ERR_INTERNET_DISCONNECTED')],
      'Desktop app could not reach the backend (ERR_INTERNET_DISCONNECTED)',
    ],
    [
      'the forwarder, at a loss',
      [502, unreachable, netError('ERR_NEW')],
      'Desktop app could not reach the backend (other)',
    ],
    [
      'the forwarder, without a name',
      [502, unreachable, { 'x-veltrana-desktop-proxy': '1' }],
      'Backend answered with HTTP 502',
    ],
    ['maintenance', [503, refusal], 'Backend refused the request (maintenance)'],
  ])('%s', async (_case, answer, message) => {
    answerWith(...answer);
    const { backendFetch } = await import('./backendFetch');
    const call = backendFetch(`${BACKEND}/api/trpc/forum.getOverview`);

    // The body can still be read here because `findFailure` parses a clone of the response.
    if (message) await expect(call).rejects.toThrow(message);
    else expect(await (await call).json()).toEqual(answer[1]);
  });

  test('are for the caller to read on plain routes', async () => {
    // An empty body is no JSON and reads as undefined. Under the procedure endpoint that would
    // throw, but on this route the 429 is returned.
    answerWith(429, '');
    const { backendFetch } = await import('./backendFetch');
    expect((await backendFetch(`${BACKEND}/api/user/data-export`, { method: 'POST' })).status).toBe(429);
  });
});

// Times are in milliseconds. In the first story the repeat takes 500 and is heard by 6000, so it
// must have left by 5500, while the first request would have needed 20000. In the second the first
// answer arrives at 6000 and the repeat is dropped. The flags follow the order of sending.
test.each([
  ['got lost', 20_000, 500, 'again', [true, false]],
  ['is only late', 6000, 20_000, 'first', [false, true]],
])('an answer that %s is asked for twice, and the later one called off', async (...story) => {
  const [, firstMs, againMs, heard, isCalledOff] = story;
  vi.useFakeTimers();
  const send = answerWith(200, '');
  // The third argument of `setTimeout` is passed to `arrive`, so the promise resolves with that
  // response.
  const answerIn = (ms: number, text: string) => () =>
    new Promise<Response>((arrive) => setTimeout(arrive, ms, new Response(text)));
  send.mockImplementationOnce(answerIn(firstMs, 'first')).mockImplementationOnce(answerIn(againMs, 'again'));
  const { askBackend } = await import('./backendFetch');
  const answer = askBackend(`${BACKEND}/api/trpc/users.getUserDetails`);

  await vi.advanceTimersByTimeAsync(6000);
  expect(await (await answer).text()).toBe(heard);
  // Runs past the moment at which the slower answer would have come, so that the signals are read
  // once both are over.
  await vi.advanceTimersByTimeAsync(20_000);
  expect(send.mock.calls.map(([, options]) => options?.signal?.aborted)).toEqual(isCalledOff);
  vi.useRealTimers();
});

test('a question that has failed is called off where it was asked again', async () => {
  vi.useFakeTimers();
  const send = answerWith(200, '');
  // This promise ignores the abort signal too, so the rejection can come only from the client's
  // own timeout.
  send.mockImplementation(() => new Promise(() => {}));
  const { askBackend } = await import('./backendFetch');
  const answer = askBackend(`${BACKEND}/api/auth/get-session`, { patienceMs: 10_000 });

  // The expectation is attached before the clock moves. Otherwise the promise would reject with
  // nobody handling it.
  const failure = expect(answer).rejects.toThrow('timed out');
  await vi.advanceTimersByTimeAsync(10_000);
  await failure;
  expect(send.mock.calls.map(([, options]) => options?.signal?.aborted)).toEqual([true, true]);
  vi.useRealTimers();
});

test('what the document has asked ahead is called off as well when its answer is late', async () => {
  vi.useFakeTimers();
  answerWith(200, 'again');
  const callOff = vi.fn();
  // The entry is keyed by path without the origin and never settles. The text `again` can
  // therefore come only from the stubbed `fetch`, by a second request.
  window.answersAhead = new Map([['/api/auth/get-session', { answer: new Promise(() => {}), callOff }]]);
  const { askBackend } = await import('./backendFetch');
  const answer = askBackend(`${BACKEND}/api/auth/get-session`);

  await vi.advanceTimersByTimeAsync(6000);
  expect(await (await answer).text()).toBe('again');
  expect(callOff).toHaveBeenCalled();
  vi.useRealTimers();
});

test('the desktop app calls the backend under its own origin', async () => {
  vi.stubGlobal('veltranaDesktop', { platform: { appVersion: '1.0.0' } });
  const { isBackendAddress, PROCEDURE_ENDPOINT } = await import('./address');
  const { supportViewFetch } = await import('@/lib/support-view/support-view');
  expect(PROCEDURE_ENDPOINT).toBe('app://veltrana/api/trpc');
  expect(isBackendAddress(`${BACKEND}/api/trpc`)).toBe(false);

  const send = answerWith(200, null);
  // Three kinds of input: a string whose query must survive, a `Request` whose method must
  // survive, and a foreign address that must stay as it is.
  await supportViewFetch(`${BACKEND}/api/auth/get-session?a=1`);
  await supportViewFetch(new Request(`${BACKEND}/api/auth/sign-out`, { method: 'POST' }));
  await supportViewFetch('https://files.example/veltrana');
  const sent = send.mock.calls.map(([request]) =>
    request instanceof Request ? `${request.method} ${request.url}` : request,
  );
  expect(sent).toEqual([
    'app://veltrana/api/auth/get-session?a=1',
    'POST app://veltrana/api/auth/sign-out',
    'https://files.example/veltrana',
  ]);
});

describe('a refused build', () => {
  // Plays one refusal through `backendFetch` and returns the document events it caused, in order,
  // with the version last reported to the desktop bridge, or undefined if none was.
  async function meet(reason: string, { onDesktop = false, isTyping = false } = {}) {
    const reportRequired = vi.fn<(version: string) => void>();
    if (onDesktop) {
      vi.stubGlobal('veltranaDesktop', { platform: { appVersion: '1.0.0' }, updates: { reportRequired } });
    }
    const heard: string[] = [];
    const listening = new AbortController();
    for (const event of ['backend-refused-request', 'maintenance-mode']) {
      // The controller itself serves as the listener options, since its `signal` property is what
      // `addEventListener` looks for. One abort then removes both listeners.
      document.addEventListener(event, () => heard.push(event), listening);
    }
    // Imported from the same module registry as `backendFetch` below, so both see the same guard.
    if (isTyping) (await import('@/lib/unsavedChanges')).holdUnsavedChangesGuard();
    answerWith(503, { reason, requiredVersion: '2.0.0' });
    const { backendFetch } = await import('./backendFetch');
    // A refusal always rejects, and here only its side effects count.
    await backendFetch(`${BACKEND}/api/auth/get-session`).catch(() => {});
    listening.abort();
    return { heard, required: reportRequired.mock.lastCall?.[0] };
  }

  test('lets the web app compare releases', async () => {
    expect(await meet('maintenance')).toEqual({ heard: ['backend-refused-request'], required: undefined });
  });

  test('tells the desktop app which version it needs', async () => {
    expect((await meet('desktop-update-required', { onDesktop: true })).required).toBe('2.0.0');
  });

  test('closes the desktop app for maintenance, but not over typed text', async () => {
    expect((await meet('maintenance', { onDesktop: true })).heard).toContain('maintenance-mode');
    // `beforeEach` does not run between two calls within one test, so the second call needs its
    // own fresh modules.
    vi.resetModules();
    const { heard } = await meet('maintenance', { onDesktop: true, isTyping: true });
    expect(heard).toEqual(['backend-refused-request']);
  });
});

describe('headers', () => {
  // The caller's `x-trpc-client` of `desktop` gives way to `web`, while its content type stays
  // because the page sets none.
  test('introduce the page, and win over those of a caller', async () => {
    const send = answerWith(200, {});
    const { supportViewActions } = await import('@/lib/support-view/supportView.store');
    supportViewActions.activate('gewährt');
    const { backendFetch } = await import('./backendFetch');
    await backendFetch(BACKEND, { headers: { 'x-trpc-client': 'desktop', 'content-type': 'text/plain' } });
    supportViewActions.clear();

    const options = send.mock.lastCall?.[1];
    expect(options?.credentials).toBe('include');
    expect(Object.fromEntries(new Headers(options?.headers))).toMatchObject({
      'content-type': 'text/plain',
      'x-request-id': expect.stringMatching(/^[\da-f-]{36}$/),
      'x-trpc-client': 'web',
      'x-veltrana-support-view': 'gewährt',
    });
  });

  // Sharing the first characters is not enough: after the host only a path, a query or the end may
  // follow. Another domain ending or a port makes it a different origin.
  test.each([
    [`${BACKEND}/api/uploadthing`, true],
    [`${BACKEND}?a=1`, true],
    [BACKEND, true],
    [`${BACKEND}.other.example/api`, false],
    [`${BACKEND}:8443/api`, false],
    ['https://files.example/veltrana', false],
  ])('an upload to %s carries them: %s', async (address, isOurs) => {
    const send = answerWith(200, {});
    const { uploadFetch } = await import('./uploads');
    const options = { method: 'POST' };
    await uploadFetch(address, options);

    // For foreign addresses the very same options object must arrive, with no credentials or
    // headers added.
    if (isOurs) expect(send.mock.lastCall?.[1]).toMatchObject({ method: 'POST', credentials: 'include' });
    else expect(send.mock.lastCall?.[1]).toBe(options);
  });
});
