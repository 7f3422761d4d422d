/*
 * Checks how `fetchForAuth` copes with refused certificates, failed connections and silence, with
 * the global `fetch` replaced by a mock server. The proxy lookup answers `DIRECT` throughout, so
 * the requests take the route through Node's `fetch`. The tests share the `tls` module object and
 * the clock, which are reset after each one.
 */
import tls from 'node:tls';

import { afterEach, expect, test, vi } from 'vitest';

import { fetchForAuth } from './auth-fetch';

vi.mock('electron', () => ({
  session: { defaultSession: { resolveProxy: () => Promise.resolve('DIRECT') } },
}));

/**
 * `isCertificateRefused` reads only `cause.code`, so the code decides between a second attempt and
 * a rethrow.
 */
const refused = (code: string) => Object.assign(new TypeError('fetch failed'), { cause: { code } });

/** A server whose certificate only the system's store vouches for. */
function reachThroughScanner() {
  let trusted: string[] = [];
  // Written onto the shared module object, because `trustSystemCertificates` looks both functions
  // up there on each call.
  Object.assign(tls, {
    getCACertificates: (store: string) => [`a certificate of the ${store} store`],
    setDefaultCACertificates: (certificates: string[]) => (trusted = certificates),
  });
  return vi.fn(async () => {
    if (!trusted.includes('a certificate of the system store')) throw refused('SELF_SIGNED_CERT_IN_CHAIN');
    expect(trusted).toContain('a certificate of the default store');
    return new Response('hallo');
  });
}

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
  // Without these functions `trustSystemCertificates` returns false, so the certificate case of
  // the next test is not retried.
  Object.assign(tls, { getCACertificates: undefined, setDefaultCACertificates: undefined });
});

test('a certificate that the system trusts is good enough', async () => {
  const server = reachThroughScanner();
  vi.stubGlobal('fetch', server);
  expect(await (await fetchForAuth('https://api.example.com/', { method: 'POST' })).text()).toBe('hallo');
  expect(server).toHaveBeenLastCalledWith(
    'https://api.example.com/',
    expect.objectContaining({ method: 'POST' }),
  );

  await fetchForAuth('https://api.example.com/');
  // One refused attempt and its repetition, then a single attempt, because the certificates stay
  // trusted: 2 + 1 = 3.
  expect(server).toHaveBeenCalledTimes(3);
});

test.each(['ECONNREFUSED', 'SELF_SIGNED_CERT_IN_CHAIN'])(
  '%s fails where nothing more can be done',
  async (code) => {
    const server = vi.fn(() => Promise.reject(refused(code)));
    vi.stubGlobal('fetch', server);
    await expect(fetchForAuth('https://api.example.com/')).rejects.toThrow('fetch failed');
    expect(server).toHaveBeenCalledOnce();
  },
);

test('nobody waits for minutes for a server that has fallen silent, and a question is asked again soon', async () => {
  vi.useFakeTimers();
  const server = vi.fn<typeof fetch>(() => new Promise(() => {}));
  vi.stubGlobal('fetch', server);
  const failure = expect(fetchForAuth('https://api.example.com/token', { method: 'POST' })).rejects.toThrow(
    'timed out',
  );
  await vi.advanceTimersByTimeAsync(30_000);
  await failure;
  expect(server).toHaveBeenCalledOnce();

  server.mockImplementationOnce(() => new Promise(() => {})).mockResolvedValue(new Response('Lena'));
  const answer = fetchForAuth('https://api.example.com/get-session', { method: 'GET' });
  await vi.advanceTimersByTimeAsync(6000);
  expect(await (await answer).text()).toBe('Lena');
  // The first call belongs to the POST above. Of the two GET attempts, the silent one was aborted
  // and the answered one was not.
  const isCalledOff = server.mock.calls.slice(1).map(([, options]) => options?.signal?.aborted);
  expect(isCalledOff).toEqual([true, false]);
});
