import { mkdirSync, writeFileSync } from 'node:fs';
import { join, resolve } from 'node:path';

import { createBuilder } from 'vite';

import packageJson from '../package.json' with { type: 'json' };

type Options = {
  /** Names the file with the build's settings: `localhost` for `.env.localhost`. The environment wins over it. */
  mode: string;
  /** Without the page, a folder `dist` with another one has to join. */
  withPage?: boolean;
};

/** Builds the program as it ships: all that it needs to run, in a folder of its own. */
export async function buildProgramFolder(folder: string, { mode, withPage = true }: Options) {
  const into = (name: string) => ({ build: { outDir: join(folder, name), sourcemap: false } });
  const builder = await createBuilder({
    environments: { bridge: into('dist-desktop'), client: into('dist'), main: into('dist-desktop') },
    logLevel: 'error',
    mode,
    root: resolve(import.meta.dirname, '..'),
  });
  const { bridge, client, main } = builder.environments;
  const parts = withPage ? [bridge, main, client] : [bridge, main];
  await Promise.all(parts.map((part) => builder.build(part!)));

  const { description, main: start, name, type, version } = packageJson;
  mkdirSync(folder, { recursive: true });
  writeFileSync(
    join(folder, 'package.json'),
    JSON.stringify({ name, version, description, author: 'Veltrana', type, main: start }),
  );
}
