import { mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

import { createBuilder } from 'vite';

import { openBrowser } from '../../backend/testing';

/** The samples' student. */
export const SAMPLE_EMAIL = 'lena.hoffmann@beispiel.de';

type Backend = Parameters<typeof openBrowser>[0];

/** The program as it ships, for one backend. A small page of the test's own can take the place of the real one. */
export async function buildDesktopProgram(folder: string, { addresses }: Backend, page?: string) {
  process.env.NEXT_PUBLIC_SHARED_WEBAPP_URL = addresses.pageUrl;
  process.env.NEXT_PUBLIC_WEBAPP_BACKEND_DIRECT_URL = addresses.backendUrl;
  const into = (name: string) => ({ build: { outDir: join(folder, name), sourcemap: false } });
  const builder = await createBuilder({
    environments: { bridge: into('dist-desktop'), client: into('dist'), main: into('dist-desktop') },
    logLevel: 'error',
    mode: 'localhost',
  });
  const { bridge, client, main } = builder.environments;
  const parts = page === undefined ? [bridge!, main!, client!] : [bridge!, main!];
  await Promise.all(parts.map((part) => builder.build(part)));

  const program = { main: 'dist-desktop/main.js', name: 'veltrana', type: 'module', version: '1.0.0' };
  writeFileSync(join(folder, 'package.json'), JSON.stringify(program));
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
