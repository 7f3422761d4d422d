// @ts-check
import { spawnSync } from 'node:child_process';
import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';

import { buildShellHost } from '../shell-host/build.mjs';

/**
 * @typedef {object} Shell
 * @property {boolean} needsChromium whether it is the stand-in, which has no browser of its own
 * @property {string} command the executable, which takes the program's folder as its first argument
 * @property {string[]} args switches that come after it
 * @property {Record<string, string>} env to add to the environment; `npx electron` and Playwright then use it, too
 */

const electron = join(import.meta.dirname, '../node_modules/electron');
const DOWNLOADS = 'https://github.com/electron/electron/releases/download/';
const REACH_LIMIT_MS = 3000;
const DOWNLOAD_LIMIT_MS = 5 * 60_000;

/**
 * What runs the desktop program on this machine: Electron's own binary where it is installed and can show a window,
 * else the stand-in. With `mayDownload` a missing binary is fetched first, unless its server does not answer.
 *
 * @param {{ mayDownload?: boolean }} options
 * @returns {Promise<Shell>}
 */
export async function findShell({ mayDownload = false } = {}) {
  const chosen = process.env.ELECTRON_OVERRIDE_DIST_PATH;
  if (chosen) return { needsChromium: false, command: join(chosen, 'electron'), args: [], env: {} };

  if (hasDisplay()) {
    if (mayDownload && !findBinary() && (await isServerReachable())) download();
    const command = findBinary();
    // Electron refuses to run as root inside its sandbox.
    const args = process.platform === 'linux' && process.getuid?.() === 0 ? ['--no-sandbox'] : [];
    if (command && canRun(command)) return { needsChromium: false, command, args, env: {} };
  }
  const folder = await buildShellHost();
  return {
    needsChromium: true,
    command: join(folder, 'electron'),
    args: [],
    env: { ELECTRON_OVERRIDE_DIST_PATH: folder },
  };
}

export function hasDisplay() {
  return process.platform !== 'linux' || Boolean(process.env.DISPLAY || process.env.WAYLAND_DISPLAY);
}

function findBinary() {
  const pathFile = join(electron, 'path.txt');
  if (!existsSync(pathFile)) return undefined;
  const binary = join(electron, 'dist', readFileSync(pathFile, 'utf8'));
  return existsSync(binary) ? binary : undefined;
}

/** A bare machine may lack libraries that the binary needs. @param {string} binary */
function canRun(binary) {
  const env = { ...process.env, ELECTRON_RUN_AS_NODE: '1' };
  return spawnSync(binary, ['--version'], { env, stdio: 'ignore', timeout: 20_000 }).status === 0;
}

async function isServerReachable() {
  const server = process.env.ELECTRON_MIRROR ?? process.env.npm_config_electron_mirror ?? DOWNLOADS;
  const signal = AbortSignal.timeout(REACH_LIMIT_MS);
  return fetch(server, { method: 'HEAD', signal }).then(
    () => true,
    () => false,
  );
}

function download() {
  console.log('Downloading Electron …');
  spawnSync(process.execPath, [join(electron, 'install.js')], {
    stdio: 'inherit',
    timeout: DOWNLOAD_LIMIT_MS,
  });
}
