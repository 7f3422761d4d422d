/*
 * Runs a desktop program against its backend and follows one session through page, main process
 * and browser. The program is built once for the file, but launched anew by each test, and
 * `desktop` always holds the latest run: `getAuthState` asks that one, and `afterEach` closes it.
 * The page is a bare input field, so the tests reach the program through `veltranaDesktop` and
 * through Electron itself. What a run stores is still there in the next, so a test that signs in
 * with the shared program has to sign out again.
 */
import { once } from 'node:events';
import { createServer, request as send } from 'node:http';
import type { AddressInfo } from 'node:net';
import { join } from 'node:path';

import { afterAll, afterEach, beforeAll, expect, test, vi } from 'vitest';

import { LENA } from '../backend/story';
import type { VeltranaDesktop } from '../src/lib/desktop/channels';
import { type Desktop, launchDesktop } from './support/desktop';
import {
  buildDesktopProgram,
  type DesktopProgram,
  signInInBrowser,
  signInToDesktop,
  startDesktopProgram,
} from './support/desktopProgram';

declare const veltranaDesktop: VeltranaDesktop;

/** What page, main process and backend do together for a session; built for a backend on free ports. */
const LINKS = 'de.veltrana.webapp.dev';

let program: DesktopProgram;
let desktop: Desktop;

beforeAll(async () => {
  program = await startDesktopProgram('<input>');
});
// Some tests have ended their program by then, so closing has to work on one that is gone, too.
afterEach(() => desktop?.close());
afterAll(() => program?.stop());

const launch = async (...args: string[]) => {
  desktop = await program.launch({ args });
};

const getAuthState = () => desktop.page.evaluate(() => veltranaDesktop.auth.getState());

test('a sign-in in the browser comes back by link and outlives the program', async () => {
  await launch();
  expect(await getAuthState()).toMatchObject({ isSignedIn: false });
  await desktop.page.evaluate(() => veltranaDesktop.auth.requestSignIn());
  // Without an opened address the default makes the next check fail with a readable message
  // instead of passing on undefined.
  const [signInUrl = ''] = await desktop.openedExternally();
  expect(signInUrl).toContain(`${program.backend.addresses.pageUrl}/login?client_id=`);

  expect(await desktop.secondLaunch(await signInInBrowser(program.backend, signInUrl))).toBe(0);
  await vi.waitFor(async () => expect(await getAuthState()).toMatchObject({ user: { email: LENA } }), 30_000);

  // The page has no cookie of its own, yet the backend knows whom it answers.
  const status = await desktop.page.evaluate(
    async () => (await fetch('/api/trpc/users.getUserDetails')).status,
  );
  expect(status).toBe(200);

  // Closing first leaves nothing in memory: what the next run knows of the user, it must have
  // stored.
  await desktop.close();
  await launch();
  await vi.waitFor(async () => expect(await getAuthState()).toMatchObject({ user: { email: LENA } }), 30_000);

  await desktop.page.evaluate(() => veltranaDesktop.auth.signOut());
  expect(await getAuthState()).toMatchObject({ isSignedIn: false });
});

test('a link that starts the program answers a question of an earlier run', async () => {
  // This run has asked for no sign-in, so the token in the link finds no question that it could
  // answer.
  await launch(`${LINKS}://auth/callback#token=eyJzdGF0ZSI6IngifQ`);
  await vi.waitFor(
    async () => expect(await getAuthState()).toMatchObject({ signInError: 'flow-lost' }),
    30_000,
  );
});

test('a page whose process has crashed is loaded again, and can be closed', async () => {
  await launch();
  await desktop.app.evaluate(({ BrowserWindow }) => {
    const { webContents } = BrowserWindow.getAllWindows()[0]!;
    // The listener has to be there before the crash. Its promise is parked on the global object of
    // the main process, because returning it would make `evaluate` wait for a load that nothing
    // has caused yet.
    const reloaded = new Promise((resolve) => webContents.once('did-finish-load', () => resolve(true)));
    Object.assign(globalThis, { reloaded });
  });
  const devTools = await desktop.page.context().newCDPSession(desktop.page);
  devTools.send('Page.crash').catch(() => {}); // nobody is left to answer
  expect(await desktop.app.evaluate('reloaded')).toBe(true);

  // Listening starts before the quit, or the exit could pass unheard. The quit itself may get no
  // answer, as the connection ends with the program.
  const ended = once(desktop.app.process(), 'exit');
  desktop.app.evaluate(({ app }) => app.quit()).catch(() => {});
  await ended;
});

test('unsaved changes keep the window open until somebody gives them up', async () => {
  await launch();
  await desktop.page.evaluate(() => addEventListener('beforeunload', (event) => event.preventDefault()));
  await desktop.page.fill('input', 'mein Gutachten');

  /** Asks the window to close; tells how many are left. */
  const closeWindow = () =>
    desktop.app.evaluate(({ BrowserWindow }) => {
      const [window] = BrowserWindow.getAllWindows();
      // There are two ways to settle. A closed window gives 0. An objection of the page gives 1,
      // unless a listener of the program overrules it with `preventDefault`, which in Electron
      // lets the window close after all. The timer looks at that once the listeners have run.
      const settled = new Promise((resolve) => {
        window?.once('closed', () => resolve(0));
        window?.webContents.once('will-prevent-unload', (event) =>
          setTimeout(() => event.defaultPrevented || resolve(1)),
        );
      });
      window?.close();
      return settled;
    });

  // The answer is laid down before the window is asked, since the question comes up while it
  // closes.
  await desktop.answerDialogs('Weiter bearbeiten');
  expect(await closeWindow()).toBe(1);
  expect(await desktop.page.inputValue('input')).toBe('mein Gutachten');
  expect(await desktop.askedDialogs()).toMatchObject([{ message: 'Ohne Speichern verlassen?' }]);

  await desktop.answerDialogs('Verlassen');
  const ended = once(desktop.app.process(), 'exit');
  await closeWindow().catch(() => {}); // the program ends with its last window
  await ended;
});

test('signs in where only the proxy that the system prescribes leads outside', async () => {
  const { addresses } = program.backend;
  const asked: string[] = [];
  // A client sends its proxy the whole address, so `request.url` parses without a base. Path and
  // query go on to the real backend, and the host header is replaced to match it.
  const proxy = createServer((request, response) => {
    const { pathname, search } = new URL(request.url!);
    asked.push(pathname);
    const { method } = request;
    const headers = { ...request.headers, host: new URL(addresses.backendUrl).host };
    request.pipe(
      send(addresses.backendUrl + pathname + search, { headers, method }, (answer) => {
        response.writeHead(answer.statusCode!, answer.headers);
        answer.pipe(response);
      }),
    );
  });
  await once(proxy.listen(0, '127.0.0.1'), 'listening');
  const folder = join(program.folder, 'behind-proxy');
  // No name under `.invalid` can be resolved, so this program reaches its backend through the
  // proxy or not at all. It needs a folder of its own because the address is built in.
  await buildDesktopProgram(
    folder,
    { addresses: { ...addresses, backendUrl: 'http://backend.invalid' } },
    '<input>',
  );

  try {
    const { port } = proxy.address() as AddressInfo;
    desktop = await launchDesktop({ program: folder, args: [`--proxy-server=127.0.0.1:${port}`] });
    await signInToDesktop(desktop, program.backend);
    await vi.waitFor(
      async () => expect(await getAuthState()).toMatchObject({ user: { email: LENA } }),
      30_000,
    );
    // Other requests may come in between; these two paths prove that both the token and the
    // session took the proxy.
    expect(asked).toEqual(expect.arrayContaining(['/api/auth/electron/token', '/api/auth/get-session']));
    await desktop.page.evaluate(() => veltranaDesktop.auth.signOut());
    expect(asked.at(-1)).toContain('/api/auth/');
  } finally {
    proxy.close();
  }
});
