// @ts-check
/** Builds the shell's stand-in into `dist-shell-host`, which then looks like the folder of Electron's own binary. */
import {
  existsSync,
  mkdirSync,
  readdirSync,
  readFileSync,
  renameSync,
  statSync,
  writeFileSync,
} from 'node:fs';
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';

const here = import.meta.dirname;
const target = join(here, '..', 'dist-shell-host');
const executable = 'electron';

/** Gives the folder of the executable; does nothing when no source has changed since the last time. */
export async function buildShellHost() {
  if (isFresh()) return target;
  const bundles = await Promise.all([
    bundle('launch.ts', 'cjs'),
    bundle('dialog-window.ts', 'cjs'),
    bundle('page/main-world.ts', 'iife'),
    bundle('page/bridge-world.ts', 'iife'),
  ]);

  mkdirSync(target, { recursive: true });
  write('package.json', '{ "type": "commonjs" }\n');
  for (const { fileName, code } of bundles) write(fileName, code);
  write(executable, "#!/usr/bin/env node\nrequire('./launch.js');\n", 0o755);
  return target;
}

/** @param {string} source @param {'cjs' | 'iife'} format */
async function bundle(source, format) {
  const { build } = await import('vite');
  const electron = JSON.parse(readFileSync(join(here, '../node_modules/electron/package.json'), 'utf8'));
  const result = await build({
    configFile: false,
    envDir: false,
    publicDir: false,
    logLevel: 'warn',
    root: here,
    define: { ELECTRON_VERSION: JSON.stringify(`${electron.version}+shell-host`) },
    build: {
      write: false,
      ssr: format === 'cjs',
      target: format === 'cjs' ? 'node20' : 'chrome120',
      minify: false,
      rolldownOptions: {
        input: join(here, source),
        output: { format, entryFileNames: '[name].js', codeSplitting: false },
      },
    },
  });
  const { output } = /** @type {import('vite').Rolldown.RolldownOutput} */ ([result].flat()[0]);
  return output[0];
}

/** In one step: several test files may build at once, and the old file may be running. */
function write(/** @type {string} */ name, /** @type {string} */ text, mode = 0o644) {
  const path = join(target, name);
  const draft = `${path}.${process.pid}`;
  writeFileSync(draft, text, { mode });
  renameSync(draft, path);
}

function isFresh() {
  const built = join(target, executable);
  if (!existsSync(built)) return false;
  const builtAt = statSync(built).mtimeMs;
  const sources = readdirSync(here, { recursive: true, encoding: 'utf8' });
  return [...sources, '../scripts/chromium.ts', '../scripts/certificate.ts'].every(
    (file) => statSync(join(here, file)).mtimeMs < builtAt,
  );
}

if (import.meta.url === pathToFileURL(process.argv[1] ?? '').href) await buildShellHost();
