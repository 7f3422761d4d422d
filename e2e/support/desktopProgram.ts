import { mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

import { openBrowser } from '../../backend/testing';
import { buildProgramFolder } from '../../scripts/programFolder';

/** The samples' student. */
export const SAMPLE_EMAIL = 'lena.hoffmann@beispiel.de';

type Backend = Parameters<typeof openBrowser>[0];
type Addresses = Pick<Backend['addresses'], 'backendUrl' | 'pageUrl'>;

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

/** What the web app does when somebody signs in on the page that the program has opened; gives the link back. */
export async function signInInBrowser(backend: Backend, signInUrl: string) {
  const browser = openBrowser(backend);
  await browser.auth('/sign-in/email', { email: SAMPLE_EMAIL, password: 'lernen-mit-plan' });
  const { search, searchParams } = new URL(signInUrl);
  const transfer = await browser.auth(`/electron/transfer-user${search}`, {});
  const token = { identifier: transfer?.electron_authorization_code, state: searchParams.get('state') };
  return `de.veltrana.webapp.dev:/auth/callback#token=${Buffer.from(JSON.stringify(token)).toString('base64url')}`;
}
