import { watch } from 'node:fs';
import { resolve } from 'node:path';

import { localAddresses } from './addresses';
import { buildProgram, buildSettings } from './build';
import { ended, startProcess, stopAllOnExit, stopProcess } from './processes';
import { openProgram } from './program';

const root = resolve(import.meta.dirname, '..');

/** The same program with live reload: page by Vite, backend and main process restarted when they change. */
export default async function dev() {
  stopAllOnExit();
  const { pageUrl, pagePort, backendUrl } = localAddresses();
  const tool = (name: string) => resolve(root, 'node_modules/.bin', name);

  await buildProgram();
  // TODO
  void [watch, ended, startProcess, stopProcess, openProgram, pageUrl, pagePort, backendUrl, tool, buildSettings];
}
