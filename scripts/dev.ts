import type { ChildProcess } from 'node:child_process';
import { readFileSync } from 'node:fs';
import { join, resolve } from 'node:path';
import { setTimeout as wait } from 'node:timers/promises';

import { createBuilder, createServer, type Rolldown } from 'vite';

import { readSettings } from '../backend/settings';
import { localAddresses } from './addresses';
import { buildSettings } from './build';
import { refuseTakenPorts } from './ports';
import { startProcess, stopAllOnExit, stopProcess } from './processes';
import { openProgram } from './program';
import { hasDisplay } from './shell.mjs';
import { printWelcome } from './welcome';

const root = resolve(import.meta.dirname, '..');

/** The same program with live reload: the page at once, backend and main process by a restart. */
export default async function dev() {
  stopAllOnExit();
  const { pagePort, pageUrl, backendUrl } = localAddresses();
  Object.assign(process.env, buildSettings(), { VELTRANA_DEV_URL: pageUrl });
  const backend = readSettings(process.env);
  await refuseTakenPorts(pagePort, backend.pagePort, backend.backendPort, backend.securePort);

  startProcess(resolve(root, 'node_modules/.bin/tsx'), ['watch', '--clear-screen=false', 'backend/main.ts']);
  await Promise.all([servePage(pagePort, backend.pagePort), answers(`${backendUrl}/api/health`)]);
  printWelcome({ pageUrl, backendUrl });

  let program: ChildProcess | null = null;
  const openWindow = async () => {
    if (program) await stopProcess(program);
    const certificatePin = readFileSync(join(backend.dataFolder, 'certificate.pin'), 'utf8');
    program = await openProgram({ certificatePin }, { DESKTOP_DEV_URL: pageUrl });
  };
  if (hasDisplay()) await watchProgram(openWindow);
  else await openWindow(); // which says what is missing
}

async function servePage(port: number, builtPagePort: number) {
  const proxied = ['/api/', '/ph/', '/version.json'];
  const server = await createServer({
    root,
    mode: 'localhost',
    clearScreen: false,
    server: {
      port,
      strictPort: true,
      // In the program's window the page has another address than the server that tells it to reload.
      hmr: { protocol: 'ws', host: 'localhost', clientPort: port },
      proxy: Object.fromEntries(proxied.map((path) => [path, `http://localhost:${builtPagePort}`])),
    },
  });
  await server.listen();
}

/** Builds main process and bridge, again whenever one of their files changes, and calls back after each time. */
async function watchProgram(onBuilt: () => Promise<void>) {
  const builder = await createBuilder({
    root,
    mode: 'localhost',
    logLevel: 'error',
    environments: { bridge: { build: { watch: {} } }, main: { build: { watch: {} } } },
  });
  const { bridge, main } = builder.environments;
  const watchers = await Promise.all([bridge, main].map((part) => builder.build(part!)));

  let isExpected = false;
  let last = Promise.resolve();
  for (const watcher of watchers as Rolldown.RolldownWatcher[]) {
    watcher.on('event', ({ code }) => {
      if (code !== 'END' || isExpected) return;
      isExpected = true;
      last = last.then(async () => {
        await wait(300); // the other part may follow
        isExpected = false;
        await onBuilt();
      });
    });
  }
}

async function answers(address: string) {
  while (!(await fetch(address).catch(() => undefined))?.ok) await wait(100);
}
