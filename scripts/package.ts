import { rmSync } from 'node:fs';
import { resolve } from 'node:path';

import { readSettings } from '../backend/settings';
import packaging from '../electron-builder';
import packageJson from '../package.json' with { type: 'json' };
import { packProgram } from '../shell-host/pack';
import { localAddresses } from './addresses';
import { buildSettings } from './build';
import { ended, startProcess, stopAllOnExit } from './processes';
import { buildProgramFolder } from './programFolder';

// Not among the packages: only who makes a release needs it, and it brings 280 more.
const PACKAGER = 'electron-builder@26.18.1';
const REQUIRED_SETTINGS = [
  'NEXT_PUBLIC_SHARED_WEBAPP_URL',
  'NEXT_PUBLIC_WEBAPP_BACKEND_DIRECT_URL',
  'VELTRANA_UPDATE_FEED',
];

const root = resolve(import.meta.dirname, '..');
const programFolder = resolve(root, packaging.directories.app);
const outputFolder = resolve(root, packaging.directories.output);

/** Makes the installers of macOS or Windows; on Linux, which has none, two versions to try updates with. */
export default async function packageProgram(args: readonly string[]) {
  rmSync(outputFolder, { recursive: true, force: true });
  await (process.platform === 'linux' ? packTrial() : packInstallers(args));
}

/** The environment says for which deployment, and holds the certificates; `args` go to the packager. */
async function packInstallers(args: readonly string[]) {
  const missing = REQUIRED_SETTINGS.filter((name) => !process.env[name]);
  if (missing.length > 0) {
    console.error(`The program can't be packed without ${missing.join(', ')} in the environment.`);
    process.exitCode = 1;
    return;
  }

  stopAllOnExit();
  await buildProgramFolder(programFolder, { mode: 'production' });
  const packager = startProcess('npx', ['--yes', PACKAGER, '--publish', 'never', ...args], {
    cwd: root,
    shell: process.platform === 'win32',
  });
  process.exitCode = await ended(packager);
}

async function packTrial() {
  Object.assign(process.env, buildSettings(), {
    NEXT_PUBLIC_SHARED_DEPLOYMENT_ENVIRONMENT: 'development', // a deployment with updates
    NEXT_PUBLIC_WEBAPP_COOKIE_DOMAIN: 'localhost',
  });
  await buildProgramFolder(programFolder, { mode: 'localhost' });

  const { version } = packageJson;
  const nextVersion = version.replace(/\d+$/, (patch) => String(Number(patch) + 1));
  const program = { program: programFolder, feedUrl: `${localAddresses().backendUrl}/desktop-updates/` };
  const installed = await packProgram(outputFolder, { ...program, version });
  await packProgram(readSettings(process.env).updatesFolder, { ...program, version: nextVersion });
  console.log(`
  ${installed}
  finds version ${nextVersion} while the local backend runs.
`);
}
