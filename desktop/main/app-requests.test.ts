/*
 * Checks which source answers a request of the page: the bundle, the backend or a development
 * server. A small bundle in a temporary folder and a local HTTP server stand in for the real ones,
 * and the backend is a function with a status of its own. Each test sends an address through get
 * and compares status, text and, for the bundle, content type.
 */
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { createServer, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import path from 'node:path';

import { afterAll, beforeAll, describe, expect, test, vi } from 'vitest';

import { createAppRequestHandler } from './app-requests';

let folder: string;
let rendererRoot: string;

beforeAll(() => {
  folder = mkdtempSync(path.join(tmpdir(), 'bundle-'));
  rendererRoot = path.join(folder, 'dist');
  mkdirSync(path.join(rendererRoot, 'assets'), { recursive: true });
  writeFileSync(path.join(rendererRoot, 'index.html'), 'page document');
  writeFileSync(path.join(rendererRoot, 'assets/index.js'), 'script');
  // Lies next to the bundle's root and does exist, so a 404 for it can't come from a file that was
  // never written.
  writeFileSync(path.join(folder, 'secret.txt'), 'outside the bundle');
});

afterAll(() => rmSync(folder, { recursive: true }));

/**
 * Makes a new handler for each request. Without devServerUrl the bundle answers, with it the
 * development server does.
 */
async function get(url: string, devServerUrl?: string) {
  const answerAppRequest = createAppRequestHandler({
    devServerUrl,
    // No other source here answers with 203, so this status proves that the request went to the
    // backend.
    forwardToBackend: async () => new Response('backend', { status: 203 }),
    indexPath: path.join(rendererRoot, 'index.html'),
    rendererRoot,
  });
  const response = await answerAppRequest(new Request(url));
  return [response.status, await response.text(), response.headers.get('content-type')];
}

const html = 'text/html; charset=utf-8';

// The URL parser itself resolves %2e%2e, so that row asks for /secret.txt, while ..%2f reaches the
// handler as written. /%00 has no extension and would get the page document if resolveBundlePath
// didn't refuse it. /apis shows that /api matches only as a whole segment.
test.each([
  ['app://veltrana/', 200, 'page document', html],
  ['app://veltrana/flashcards/sets/abc?tab=cards', 200, 'page document', html],
  ['app://veltrana/assets', 200, 'page document', html],
  ['app://veltrana/assets/index.js', 200, 'script', 'text/javascript; charset=utf-8'],
  ['app://veltrana/assets/gone.js', 404, 'Not found', expect.any(String)],
  ['app://veltrana/%2e%2e/secret.txt', 404, 'Not found', expect.any(String)],
  ['app://veltrana/..%2fsecret.txt', 404, 'Not found', expect.any(String)],
  ['app://veltrana/%00', 404, 'Not found', expect.any(String)],
  ['app://other/', 404, 'Not found', expect.any(String)],
  ['app://other/api/trpc', 404, 'Not found', expect.any(String)],
  ['app://veltrana/api', 203, 'backend', expect.any(String)],
  ['app://veltrana/api/trpc/x', 203, 'backend', expect.any(String)],
  ['app://veltrana/apis', 200, 'page document', html],
])('%s: %i %s', async (url, ...answer) => {
  expect(await get(url)).toEqual(answer);
});

describe('with a development server', () => {
  let server: Server;
  let devServerUrl: string;

  beforeAll(async () => {
    // Echoes the address and the accept header, so the text tells what was asked last: /library is
    // unknown here, and its answer names / instead.
    server = createServer(({ url, headers }, response) => {
      const found = url === '/' || url === '/src/main.tsx?t=1';
      response.writeHead(found ? 200 : 404).end(`${url} as ${headers.accept}`);
    });
    // Port 0 lets the system choose a free port, which is known only once the server listens.
    await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
    devServerUrl = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
  });

  test.each([
    ['/src/main.tsx?t=1', 200, '/src/main.tsx?t=1 as */*'],
    ['/library', 200, '/ as */*'],
    ['/gone.js', 404, '/gone.js as */*'],
    ['/api/trpc/x', 203, 'backend'],
  ])('%s: %i %s', async (route, status, text) => {
    expect((await get(`app://veltrana${route}`, devServerUrl)).slice(0, 2)).toEqual([status, text]);
  });

  test('one that is down is a bad gateway', async () => {
    vi.spyOn(console, 'error').mockImplementation(() => {});
    // Ends the server that the rows above need, so this test has to stay behind them.
    await new Promise((resolve) => server.close(resolve));
    expect((await get('app://veltrana/', devServerUrl)).slice(0, 2)).toEqual([502, 'Dev server unreachable']);
  });
});
