import { join, resolve } from 'node:path';

import { SECURE_PORT_OFFSET } from '@veltrana/shared/localPorts';

import { localAddresses } from '../scripts/addresses';

/** How one backend is run. Port 0 takes a free one. */
export type Settings = {
  pagePort: number;
  backendPort: number;
  /** Pictures and downloads for the desktop program, which loads them over https only. */
  securePort: number;
  /** Where people open the page, when something else than this backend serves it: a dev server, for one. */
  devUrl: string | undefined;
  dataFolder: string;
  /** The built page. */
  pageFolder: string;
  /** Installers and feed files for a desktop build under development. */
  updatesFolder: string;
};

export type Addresses = {
  pageUrl: string;
  /** The built page, as this backend serves it. */
  builtPageUrl: string;
  backendUrl: string;
  secureUrl: string;
  /** Pages that may call the backend with the user's cookies. */
  trustedOrigins: readonly string[];
};

const root = resolve(import.meta.dirname, '..');

export function readSettings(env: NodeJS.ProcessEnv): Settings {
  const { pagePort, backendPort } = localAddresses(env.WORKTREE_SLOT);
  const devUrl = env.VELTRANA_DEV_URL || undefined;
  const dataFolder = resolve(root, env.VELTRANA_DATA || 'data');
  return {
    pagePort: devUrl ? pagePort + 500 : pagePort, // a dev server has taken the page's own address
    backendPort,
    securePort: backendPort + SECURE_PORT_OFFSET,
    devUrl,
    dataFolder,
    pageFolder: resolve(root, 'dist'),
    updatesFolder: join(dataFolder, 'updates'),
  };
}
