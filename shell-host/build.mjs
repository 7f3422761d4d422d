// @ts-check
/** Builds the shell's stand-in into `dist-shell-host`, which then looks like the folder of Electron's own binary. */
import { chmodSync, existsSync, mkdirSync, readdirSync, readFileSync, statSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { pathToFileURL } from 'node:url';

const here = import.meta.dirname;
const target = join(here, '..', 'dist-shell-host');
const executable = join(target, 'electron');

/** Gives the folder of the executable; does nothing when no source has changed since the last time. */
export async function buildShellHost() {
  if (isFresh()) return target;
  const { build } = await import('vite');
  const { version } = JSON.parse(readFileSync(join(here, '../node_modules/electron/package.json'), 'utf8'));

  /** @param {string} name @param {string} source @param {'cjs' | 'iife'} format */
  const bundle = (name, source, format) =>
    build({
      configFile: false,
      envDir: false,
      publicDir: false,
      logLevel: 'warn',
      root: here,
      define: { ELECTRON_VERSION: JSON.stringify(`${version}+shell-host`) },
      build: {
        ssr: format === 'cjs',
        target: format === 'cjs' ? 'node20' : 'chrome120',
        minify: false,
        outDir: target,
        emptyOutDir: false,
        rolldownOptions: {
          input: { [name]: join(here, source) },
          output: { format, entryFileNames: `[name].js`, codeSplitting: false },
        },
      },
    });

  mkdirSync(target, { recursive: true });
  await Promise.all([
    bundle('shell', 'launch.ts', 'cjs'),
    bundle('main-world', 'page/main-world.ts', 'iife'),
    bundle('bridge-world', 'page/bridge-world.ts', 'iife'),
  ]);
  writeFileSync(join(target, 'package.json'), '{ "type": "commonjs" }\n');
  writeFileSync(executable, "#!/usr/bin/env node\nrequire('./shell.js');\n");
  chmodSync(executable, 0o755);
  return target;
}

function isFresh() {
  if (!existsSync(executable)) return false;
  const builtAt = statSync(executable).mtimeMs;
  const sources = readdirSync(here, { recursive: true, encoding: 'utf8' });
  return [...sources, '../scripts/chromium.ts'].every((file) => statSync(join(here, file)).mtimeMs < builtAt);
}

if (import.meta.url === pathToFileURL(process.argv[1] ?? '').href) await buildShellHost();
