import { subscribe } from 'node:diagnostics_channel';
import { once } from 'node:events';
import { mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { createServer, type IncomingHttpHeaders, type IncomingMessage } from 'node:http';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

import { afterAll, beforeAll, expect, test, vi } from 'vitest';

import { LENA } from '../backend/story';
import { startTestBackend } from '../backend/testing';
import type { VeltranaDesktop } from '../src/lib/desktop/channels';
import { type Desktop, launchDesktop } from './support/desktop';
import { buildDesktopProgram, signInToDesktop } from './support/desktopProgram';

declare const veltranaDesktop: VeltranaDesktop;

/** The border between page, main process and backend, on good days and on bad ones. */
const LINKS = 'de.veltrana.webapp.dev';
const PROCEDURE = '/api/trpc/users.getUserDetails';
const PROXY_HEADER = 'x-veltrana-desktop-proxy';

const folder = mkdtempSync(join(tmpdir(), 'veltrana-program-'));
const dataFolder = join(folder, 'data');
const userFolder = join(folder, 'user');
let backend: Awaited<ReturnType<typeof startTestBackend>>;
let desktop: Desktop;

beforeAll(async () => {
  backend = await startTestBackend({ withSamples: true, dataFolder });
  await buildDesktopProgram(folder, backend, '<input>');
  await launch();
  await signInToDesktop(desktop, backend);
  await expectUser(LENA);
});

afterAll(async () => {
  await desktop?.close();
  await backend?.stop();
  rmSync(folder, { force: true, recursive: true });
});

const launch = async () => {
  desktop = await launchDesktop({ program: folder, userFolder });
};

const readState = () => desktop.page.evaluate(() => veltranaDesktop.auth.getState());
const expectUser = (email: string | undefined) =>
  vi.waitFor(async () => expect((await readState()).user?.email).toBe(email), 30_000);

/** What a script of the page gets for a request. */
const send = (
  path: string,
  init: { method?: string; headers?: Record<string, string>; body?: string } = {},
) =>
  desktop.page.evaluate(
    async ([url, options]) => {
      const response = await fetch(url, options);
      return {
        status: response.status,
        headers: Object.fromEntries(response.headers),
        text: await response.text(),
      };
    },
    [path, init] as const,
  );

test('the page learns who is signed in, and nothing by which the backend knows it', async () => {
  const received: IncomingHttpHeaders[] = [];
  subscribe('http.server.request.start', (message) => {
    const { request } = message as { request: IncomingMessage };
    if (request.url === PROCEDURE) received.push(request.headers);
  });

  const session = await send('/api/auth/get-session');
  expect(JSON.parse(session.text)).toMatchObject({ user: { email: LENA } });
  const forged = {
    authorization: 'Bearer page',
    'x-desktop-app-version': '99.0.0',
    'x-veltrana-anonymous-visitor-id': 'page',
    'x-veltrana-ga-session-id': 'page',
  };
  const details = await send(PROCEDURE, { headers: { ...forged, traceparent: '00-1-2-01' } });
  expect(details).toMatchObject({ status: 200, text: expect.stringContaining(LENA) as string });

  const [headers] = received;
  expect(headers).toMatchObject({ traceparent: '00-1-2-01', 'x-desktop-app-version': '1.0.0' });
  expect(JSON.stringify(headers)).not.toContain('page"');
  const identity = await desktop.page.evaluate(() => veltranaDesktop.identity.getHeaders());
  expect(headers).toMatchObject(identity);

  const token = /session_token=([^;.]+)/.exec(headers?.cookie ?? '')?.[1];
  expect(token).toBeTruthy();
  const seenByPage = await desktop.page.evaluate(() =>
    JSON.stringify([document.cookie, Object.entries(localStorage)]),
  );
  expect(JSON.stringify([session, details, seenByPage])).not.toContain(token);
});

test.each([
  ['/api/auth/sign-in/email', { method: 'POST', body: '{}' }, 404, 'Unknown auth route'],
  ['/api/auth/sign-out', { method: 'GET' }, 404, 'Unknown auth route'],
  ['/api/auth/change-password', { method: 'POST', body: 'password=1' }, 400, 'Invalid request body'],
  ['/api/trpc/../reports', {}, 404, 'Unknown API route'],
  [PROCEDURE, { method: 'DELETE' }, 404, 'Unknown API route'],
])('%s %o: %i %s', async (path, init, status, error) => {
  const answer = await send(path, init);
  expect([answer.status, answer.headers[PROXY_HEADER], answer.text]).toEqual([
    status,
    '1',
    JSON.stringify({ error }),
  ]);
});

test('a page from elsewhere gets nothing, even with the bridge in its hands', async () => {
  const elsewhere = desktop.app.waitForEvent('window');
  await desktop.app.evaluate(({ app, BrowserWindow }, url) => {
    const preload = `${app.getAppPath()}/dist-desktop/bridge.cjs`;
    void new BrowserWindow({ webPreferences: { preload } }).loadURL(url);
  }, `${backend.addresses.backendUrl}/reports`);
  const page = await elsewhere;
  await page.waitForURL('**/reports');

  expect(await page.evaluate(() => veltranaDesktop.identity.getHeaders())).toEqual({});
  await expect(page.evaluate(() => veltranaDesktop.auth.getState())).rejects.toThrow(
    'Rejected veltrana:auth:get-state from an untrusted frame',
  );
  await page.evaluate(() => veltranaDesktop.openExternal('https://example.com/'));
  await expect(page.evaluate((path) => fetch(`app://veltrana${path}`), PROCEDURE)).rejects.toThrow();

  expect(await desktop.openedExternally()).not.toContain('https://example.com/');
  expect(desktop.getOutput()).toContain(`[proxy] refused a request from another origin ${PROCEDURE}`);
  await page.close();
});

test('the page stays in the window, and asks in vain for more than it needs', async () => {
  await desktop.page.evaluate(() => location.assign('https://example.com/away'));
  await expect.poll(() => desktop.openedExternally()).toContain('https://example.com/away');
  expect(await desktop.page.evaluate(() => Notification.requestPermission())).toBe('denied');
  await expectUser(LENA);
});

test('a backend that is slow, gone or new costs nobody their session', async () => {
  backend.switches.delayMs = 60_000;
  const given = desktop.page.evaluate((path) => fetch(path, { signal: AbortSignal.timeout(100) }), PROCEDURE);
  await expect(given).rejects.toThrow(/timed out/i);

  const { backendUrl, builtPageUrl } = backend.addresses;
  await backend.stop();
  expect(await send(PROCEDURE)).toMatchObject({
    status: 502,
    headers: { [PROXY_HEADER]: '1', 'x-veltrana-desktop-proxy-net-error': 'ERR_CONNECTION_REFUSED' },
    text: '{"error":"Backend unreachable"}',
  });
  await expect(send('/api/auth/get-session')).rejects.toThrow('Failed to fetch');
  await expect(send('/api/auth/sign-out', { method: 'POST' })).rejects.toThrow('Failed to fetch');
  await expectUser(LENA);

  const [backendPort, pagePort] = [backendUrl, builtPageUrl].map((url) => Number(new URL(url).port));
  const hoster = createServer((_request, response) => {
    response.setHeader('content-type', 'text/html').end('<h1>Wir sind gleich zurück</h1>');
  });
  await once(hoster.listen(backendPort, 'localhost'), 'listening');
  await send('/api/auth/change-password', { method: 'POST' }); // after which the program looks who is signed in
  await expect.poll(() => desktop.getOutput()).toContain('[auth] failed to refresh session');
  await expectUser(LENA);
  hoster.closeAllConnections();
  await new Promise((resolve) => hoster.close(resolve));

  backend = await startTestBackend({ withSamples: true, dataFolder, backendPort, pagePort });
  expect((await send(PROCEDURE)).text).toContain(LENA);
});

test('links that mean harm come to nothing', async () => {
  const links = [
    `${LINKS}:/auth/callback#token=${'A'.repeat(100_000)}`,
    `${LINKS}:/auth/callback#token=%%%geheim`,
    `${LINKS}:/return/profile%2f..%2fadmin?tab=geheim`,
    `${LINKS}:/return/profile\n[auth] geheim`,
    `${LINKS}:javascript:alert('geheim')`,
    'https://example.com/return/profile#geheim',
  ];
  for (const link of links) expect(await desktop.secondLaunch(link)).toBe(0);

  await desktop.secondLaunch(`${LINKS}:/return/profile?tab=%zz`);
  await expect
    .poll(() => desktop.page.evaluate(() => veltranaDesktop.externalReturn.consumePending()))
    .toEqual({ path: '/profile', search: '?tab=%25zz' });
  await expectUser(LENA);
  expect(desktop.getOutput()).not.toContain('geheim');
});

test('damaged settings cost what was damaged, and not the start', async () => {
  const settings = join(userFolder, `veltrana-localhost${process.env.WORKTREE_SLOT ?? ''}/settings.json`);
  const restartWith = async (content: string) => {
    await desktop.close();
    writeFileSync(settings, content);
    await launch();
  };

  await desktop.close();
  const stored = JSON.parse(readFileSync(settings, 'utf8')) as object;
  const damaged = {
    'identity.visitorId': 7,
    'updates.snoozedUntil': 'bald',
    'window.state': { width: 'breit' },
  };
  await restartWith(JSON.stringify({ ...stored, ...damaged }));
  await expectUser(LENA);

  await restartWith('\0\u0001{{{ kein JSON');
  expect((await send(PROCEDURE)).status).toBe(401);
  expect(Object.keys(await desktop.page.evaluate(() => veltranaDesktop.identity.getHeaders()))).toHaveLength(
    2,
  );
  await expectUser(undefined);
});
