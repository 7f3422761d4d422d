import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

import { LENA, SAMPLE_PASSWORD } from '../../backend/story';
import { openBrowser, startTestBackend } from '../../backend/testing';
import { buildProgramFolder } from '../../scripts/programFolder';
import type { VeltranaDesktop } from '../../src/lib/desktop/channels';
import { type Desktop, launchDesktop } from './desktop';

declare const veltranaDesktop: VeltranaDesktop;

type Backend = Parameters<typeof openBrowser>[0];
type Addresses = Pick<Backend['addresses'], 'backendUrl' | 'pageUrl'>;

export type DesktopProgram = Awaited<ReturnType<typeof startDesktopProgram>>;

/** The program with a backend of its own, which shows the same page to browsers. */
export async function startDesktopProgram(page?: string) {
  const folder = mkdtempSync(join(tmpdir(), 'veltrana-program-'));
  const backend = await startTestBackend({ withSamples: true, pageFolder: join(folder, 'dist') });
  await buildDesktopProgram(folder, backend, page);

  return {
    backend,
    folder,

    /** Each launch finds what the one before has left in the user's folder. */
    launch({ args = [], ...options }: Parameters<typeof launchDesktop>[0] = {}) {
      const trust = `--ignore-certificate-errors-spki-list=${backend.certificatePin}`; // pictures and files go by https
      const userFolder = join(folder, 'user');
      return launchDesktop({ program: folder, userFolder, args: [trust, ...args], ...options });
    },

    async stop() {
      await backend.stop();
      rmSync(folder, { force: true, recursive: true });
    },
  };
}

/** The program as it ships, for one backend. A small page of the test's own can take the place of the real one. */
export async function buildDesktopProgram(
  folder: string,
  { addresses }: { addresses: Addresses },
  page?: string,
) {
  process.env.NEXT_PUBLIC_SHARED_WEBAPP_URL = addresses.pageUrl;
  process.env.NEXT_PUBLIC_WEBAPP_BACKEND_DIRECT_URL = addresses.backendUrl;
  await buildProgramFolder(folder, { mode: 'localhost', withPage: page === undefined });
  if (page === undefined) return;
  mkdirSync(join(folder, 'dist'));
  writeFileSync(join(folder, 'dist/index.html'), `<!doctype html><title>Veltrana</title>${page}`);
}

/** Lena signs in to the program by way of the browser; the program hears of it a moment later. */
export async function signInToDesktop(desktop: Desktop, backend: Backend) {
  await desktop.page.evaluate(() => veltranaDesktop.auth.requestSignIn());
  const signInUrl = (await desktop.openedExternally()).at(-1)!;
  await desktop.secondLaunch(await signInInBrowser(backend, signInUrl));
}

/** What the web app does when Lena signs in on the page that the program has opened; gives the link back. */
export async function signInInBrowser(backend: Backend, signInUrl: string) {
  const browser = openBrowser(backend);
  await browser.auth('/sign-in/email', { email: LENA, password: SAMPLE_PASSWORD });
  const { search, searchParams } = new URL(signInUrl);
  const transfer = await browser.auth(`/electron/transfer-user${search}`, {});
  const token = { identifier: transfer?.electron_authorization_code, state: searchParams.get('state') };
  return `de.veltrana.webapp.dev:/auth/callback#token=${Buffer.from(JSON.stringify(token)).toString('base64url')}`;
}
