/*
 * Runs requests against a real backend and a local HTTPS server whose certificate no authority has
 * signed. Both servers are shared by the tests; the switches are cleared after each one. Most
 * cases go through netFetch, while those that need events or abort() use ClientRequest directly.
 */
import { createServer as createSecureServer } from 'node:https';
import type { AddressInfo, Server } from 'node:net';

import { afterAll, afterEach, beforeAll, expect, test } from 'vitest';

import { createCertificate } from '../../scripts/certificate.ts';
import { startBackend } from '../fixture/backend.ts';
import { type Answer, ClientRequest } from './client-request.ts';
import { switches } from './command-line.ts';
import { netFetch } from './net.ts';

/**
 * The pin is kept apart; what remains are the options that the HTTPS server takes.
 */
const { pin, ...certificate } = createCertificate('test');
let backend: Awaited<ReturnType<typeof startBackend>>;
let secureServer: Server;
let secureUrl: string;

beforeAll(async () => {
  backend = await startBackend();
  secureServer = createSecureServer(certificate, (_request, response) => response.end('sealed'));
  // Port 0 lets the system choose a free port, which is read from the server's address afterwards.
  await new Promise<void>((resolve) => secureServer.listen(0, '127.0.0.1', resolve));
  secureUrl = `https://127.0.0.1:${(secureServer.address() as AddressInfo).port}/`;
});
afterAll(() => {
  backend.stop();
  secureServer.close();
});
// The switches are one map for the whole process, so a pin left in it would change the next test.
afterEach(() => switches.clear());

/** The address of a port that nobody listens on any more. */
async function findClosedPort() {
  const server = await startBackend();
  // The server has just had this port, so its address is valid, but nobody answers there.
  server.stop();
  return server.url;
}

// The addresses are given as functions because the table is built before beforeAll has set
// `backend` and `secureUrl`.
test.each([
  ['net::ERR_CONNECTION_REFUSED', findClosedPort],
  ['net::ERR_EMPTY_RESPONSE', () => `${backend.url}/backend/silent`],
  ['net::ERR_NAME_NOT_RESOLVED', () => 'http://missing.invalid/'],
  ['net::ERR_CERT_AUTHORITY_INVALID', () => secureUrl],
])('a failure is called %s, as the browser calls it', async (name, getUrl) => {
  await expect(netFetch(await getUrl())).rejects.toThrow(name);
});

test('a key that a switch names is trusted, and no other', async () => {
  // The right pin comes second, which shows that the whole list is searched.
  switches.set('ignore-certificate-errors-spki-list', `other,${pin}`);
  expect(await (await netFetch(secureUrl)).text()).toBe('sealed');
  // A list without the right pin must still refuse: the mere presence of the switch is not enough.
  switches.set('ignore-certificate-errors-spki-list', 'other');
  await expect(netFetch(secureUrl)).rejects.toThrow('net::ERR_CERT_AUTHORITY_INVALID');
});

test('an answer arrives decoded', async () => {
  expect(await (await netFetch(`${backend.url}/backend/hello`)).json()).toEqual({});
});

test('a redirect is followed, or told and given up', async () => {
  const url = `${backend.url}/backend/moved`;
  expect(await (await netFetch(url)).text()).toBe('a,b\n1,2\n');
  await expect(netFetch(url, { redirect: 'manual' })).rejects.toThrow('Redirect was cancelled');

  const told = await new Promise((resolve) => {
    const request = new ClientRequest({ url, redirect: 'manual' });
    request.on('redirect', (status: number, _method: string, target: string) => {
      resolve([status, target]);
      // Aborting inside the listener ends the request before it would fail with `Redirect was
      // cancelled`, an error that has no listener here.
      request.abort();
    });
    request.end();
  });
  expect(told).toEqual([302, `${backend.url}/backend/report`]);
});

test('a request that is given up ends at the server, too', async () => {
  const request = new ClientRequest(`${backend.url}/backend/events`);
  const answer = new Promise<Answer>((resolve) => request.on('response', resolve));
  request.end();
  // Nobody reads this body, so it is set flowing.
  (await answer).resume();
  // Shows that the stream was open, without which the zero below would prove nothing.
  expect(backend.seen.openStreams).toBe(1);
  request.abort();
  // The server notices the closed connection a little later, hence the polling.
  await expect.poll(() => backend.seen.openStreams).toBe(0);
});
