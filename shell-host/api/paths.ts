/*
 * Finds the folders that go by a name. A path set by the program comes before the standard one,
 * which is worked out anew at each call.
 */
import { homedir, tmpdir } from 'node:os';
import { join } from 'node:path';

import { program } from '../program.ts';

const chosen = new Map<string, string>();

const standard: Record<string, () => string> = {
  home: homedir,
  temp: tmpdir,
  exe: () => process.execPath,
  module: () => process.execPath,
  assets: () => process.resourcesPath,
  appData: () =>
    process.platform === 'darwin'
      ? join(homedir(), 'Library', 'Application Support')
      : (process.env.XDG_CONFIG_HOME ?? join(homedir(), '.config')),
  // Asks `getPath` again, so a chosen folder carries over: with `appData` set to `/x`, `userData`
  // lies in `/x` and `logs` below that.
  userData: () => join(getPath('appData'), program.name),
  sessionData: () => getPath('userData'),
  logs: () => join(getPath('userData'), 'logs'),
  crashDumps: () => join(getPath('userData'), 'Crashpad'),
  ...Object.fromEntries(
    ['Desktop', 'Documents', 'Downloads', 'Music', 'Pictures', 'Videos'].map((folder) => [
      folder.toLowerCase(),
      () => join(homedir(), folder),
    ]),
  ),
};

export function getPath(name: string): string {
  const path = chosen.get(name) ?? standard[name]?.();
  if (path === undefined) throw new Error(`Failed to get '${name}' path`);
  return path;
}

export function setPath(name: string, path: string) {
  // Only names with a standard path can be set; a misspelt one fails here.
  if (!(name in standard)) throw new Error(`Failed to set '${name}' path`);
  chosen.set(name, path);
}
