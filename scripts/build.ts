import { existsSync, readdirSync, readFileSync, statSync, writeFileSync } from 'node:fs';
import { resolve } from 'node:path';

import { localAddresses } from './addresses';
import { ended, startProcess } from './processes';

const root = resolve(import.meta.dirname, '..');
const program = resolve(root, 'dist-desktop/main.js');
// Every build empties this folder: one with other settings, for a release, takes the stamp away.
const stamp = resolve(root, 'dist/.built-for.json');
const sources = [
  'src',
  'packages',
  'desktop',
  'public',
  'scripts/compiledAhead.ts',
  'scripts/linksApart.ts',
  'scripts/pageChunks.ts',
  'scripts/pageDocument.ts',
  'scripts/schaubildFingerprints.ts',
  'scripts/withoutJsonSchemas.ts',
  'index.html',
  'vite.config.ts',
  'package.json',
  'package-lock.json',
  '.env.localhost',
];

export default async function build() {
  if (!(await buildProgram())) process.exitCode = 1;
}

/** Builds page, main process and bridge for this machine, unless they are up to date. Answers whether they are now. */
export async function buildProgram() {
  const env = buildSettings();
  // Read before the build: what changes while it runs belongs to the next one.
  const wanted = JSON.stringify({ env, newestChange: newestChange() });
  if (existsSync(program) && existsSync(stamp) && readFileSync(stamp, 'utf8') === wanted) return true;

  console.log('Building …');
  const vite = startProcess(
    resolve(root, 'node_modules/.bin/vite'),
    ['build', '--mode', 'localhost', '--logLevel', 'error'],
    { cwd: root, env: { ...process.env, ...env } },
  );
  if ((await ended(vite)) !== 0) return false;
  writeFileSync(stamp, wanted);
  return true;
}

/** The addresses that page and main process are built with; they win over `.env.localhost`. */
export function buildSettings() {
  const { pageUrl, backendUrl } = localAddresses();
  return { NEXT_PUBLIC_SHARED_WEBAPP_URL: pageUrl, NEXT_PUBLIC_WEBAPP_BACKEND_DIRECT_URL: backendUrl };
}

function newestChange() {
  const files = sources
    .map((source) => resolve(root, source))
    .flatMap((path) =>
      statSync(path).isDirectory()
        ? readdirSync(path, { recursive: true, encoding: 'utf8' }).map((file) => resolve(path, file))
        : [path],
    )
    .filter((file) => !file.endsWith('.gen.ts')); // the build writes it itself
  return Math.max(...files.map((file) => statSync(file, { throwIfNoEntry: false })?.mtimeMs ?? 0));
}
