import { once } from 'node:events';

import { afterAll, afterEach, beforeAll, expect, test, vi } from 'vitest';

import { LENA } from '../backend/story';
import type { VeltranaDesktop } from '../src/lib/desktop/channels';
import type { Desktop } from './support/desktop';
import { type DesktopProgram, signInInBrowser, startDesktopProgram } from './support/desktopProgram';

declare const veltranaDesktop: VeltranaDesktop;

/** What page, main process and backend do together for a session; built for a backend on free ports. */
const LINKS = 'de.veltrana.webapp.dev';

let program: DesktopProgram;
let desktop: Desktop;

beforeAll(async () => {
  program = await startDesktopProgram('<input>');
});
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
  const [signInUrl = ''] = await desktop.openedExternally();
  expect(signInUrl).toContain(`${program.backend.addresses.pageUrl}/login?client_id=`);

  expect(await desktop.secondLaunch(await signInInBrowser(program.backend, signInUrl))).toBe(0);
  await vi.waitFor(async () => expect(await getAuthState()).toMatchObject({ user: { email: LENA } }), 30_000);

  // The page has no cookie of its own, yet the backend knows whom it answers.
  const status = await desktop.page.evaluate(
    async () => (await fetch('/api/trpc/users.getUserDetails')).status,
  );
  expect(status).toBe(200);

  await desktop.close();
  await launch();
  await vi.waitFor(async () => expect(await getAuthState()).toMatchObject({ user: { email: LENA } }), 30_000);

  await desktop.page.evaluate(() => veltranaDesktop.auth.signOut());
  expect(await getAuthState()).toMatchObject({ isSignedIn: false });
});

test('a link that starts the program answers a question of an earlier run', async () => {
  await launch(`${LINKS}://auth/callback#token=eyJzdGF0ZSI6IngifQ`);
  await vi.waitFor(
    async () => expect(await getAuthState()).toMatchObject({ signInError: 'flow-lost' }),
    30_000,
  );
});

test('unsaved changes keep the window open until somebody gives them up', async () => {
  await launch();
  await desktop.page.evaluate(() => addEventListener('beforeunload', (event) => event.preventDefault()));
  await desktop.page.fill('input', 'mein Gutachten');

  /** Asks the window to close; tells how many are left. */
  const closeWindow = () =>
    desktop.app.evaluate(({ BrowserWindow }) => {
      const [window] = BrowserWindow.getAllWindows();
      const settled = new Promise((resolve) => {
        window?.once('closed', () => resolve(0));
        window?.webContents.once('will-prevent-unload', (event) =>
          setTimeout(() => event.defaultPrevented || resolve(1)),
        );
      });
      window?.close();
      return settled;
    });

  await desktop.answerDialogs('Weiter bearbeiten');
  expect(await closeWindow()).toBe(1);
  expect(await desktop.page.inputValue('input')).toBe('mein Gutachten');
  expect(await desktop.askedDialogs()).toMatchObject([{ message: 'Änderungen verwerfen?' }]);

  await desktop.answerDialogs('Verwerfen');
  const ended = once(desktop.app.process(), 'exit');
  await closeWindow().catch(() => {}); // the program ends with its last window
  await ended;
});
