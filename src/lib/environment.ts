import { localPorts } from '@veltrana/shared/localPorts';

import { type DeploymentEnvironment, readEnvironment } from './readEnvironment';

/** The page's settings, fixed when the bundle is built. */
export const environment = readEnvironment(import.meta.env);

export const isProduction = isDeploymentEnvironment('production');
export const isLocalhost = isDeploymentEnvironment('localhost');

export function isDeploymentEnvironment(...names: DeploymentEnvironment[]) {
  return names.includes(environment.NEXT_PUBLIC_SHARED_DEPLOYMENT_ENVIRONMENT);
}

if (isLocalhost) warnAboutForeignPorts();

/** A page that talks to the neighbouring checkout looks fine and shows the wrong code's answers. */
function warnAboutForeignPorts() {
  const expected = localPorts(import.meta.env.WORKTREE_SLOT);
  const configured = [
    ['web app', environment.NEXT_PUBLIC_SHARED_WEBAPP_URL, expected.webapp],
    ['backend', environment.NEXT_PUBLIC_WEBAPP_BACKEND_DIRECT_URL, expected.backend],
  ] as const;
  for (const [name, address, port] of configured) {
    const url = new URL(address);
    if (url.hostname === 'localhost' && url.port !== String(port)) {
      console.warn(`[environment] The ${name} is configured at ${address}; this checkout has port ${port}.`);
    }
  }
}
