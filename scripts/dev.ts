import { type ChildProcess } from 'node:child_process';
import { readFileSync, watch } from 'node:fs';
import { resolve } from 'node:path';
import { setTimeout as wait } from 'node:timers/promises';

import { createServer } from 'vite';

import { localAddresses } from './addresses';
import { buildProgram, buildSettings } from './build';
import { ended, startProcess, stopAllOnExit, stopProcess } from './processes';
import { openProgram } from './program';
import { printWelcome } from './welcome';

const root = resolve(import.meta.dirname, '..');

/** The same program with live reload: the page at once, backend and main process by a restart. */
export default async function dev() {
  const stop = stopAllOnExit();
  const addresses = localAddresses();
  Object.assign(process.env, buildSettings());

  // The built page moves aside: its address now belongs to the dev server.
  const builtPagePort = addresses.pagePort + 500;
  const backend = startProcess(resolve(root, 'node_modules/.bin/tsx'), ['watch', 'backend/main.ts'], {
    env: { ...process.env, VELTRANA_PAGE_PORT: String(builtPagePort), VELTRANA_DEV_URL: addresses.pageUrl },
  });
  const proxied = ['/api/', '/ph/', '/version.json'];
  const page = await createServer({
    root,
    mode: 'localhost',
    server: {
      port: addresses.pagePort,
      strictPort: true,
      proxy: Object.fromEntries(proxied.map((path) => [path, `http://localhost:${builtPagePort}`])),
    },
  });
  await page.listen();
  await Promise.all([buildProgram(), answers(`${addresses.backendUrl}/api/health`)]);
  printWelcome(addresses);

  let program = await openWindow();
  if (!program) return;
  for (const folder of ['desktop', 'src/lib/desktop']) {
    watch(resolve(root, folder), { recursive: true }, () => void restart());
  }
  void ended(backend).then(stop);

  let isRestarting = false;
  async function restart() {
    if (isRestarting) return;
    isRestarting = true;
    await wait(100); // an editor saves in several steps
    if (await buildProgram()) {
      if (program) await stopProcess(program);
      program = await openWindow();
    }
    isRestarting = false;
  }

  function openWindow(): Promise<ChildProcess | null> {
    const certificatePin = readFileSync(resolve(root, 'data/certificate.pin'), 'utf8');
    return openProgram({ certificatePin }, { DESKTOP_DEV_URL: addresses.pageUrl });
  }
}

async function answers(address: string) {
  while (!(await fetch(address).catch(() => undefined))?.ok) await wait(100);
}
