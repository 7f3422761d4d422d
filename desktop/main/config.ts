import { mkdirSync } from 'node:fs';

import { getDesktopProtocol } from '@veltrana/shared/desktop-app';
import { SUPPORT_EMAIL } from '@veltrana/shared/support';
import { app } from 'electron';

import { DESKTOP_APP_ORIGIN, DESKTOP_SIGN_IN_PATH } from '@/lib/desktop/contract';

import { readDevServerUrl } from '../shared/dev-server-url';

if (!import.meta.env.BACKEND_URL || !import.meta.env.WEBAPP_URL) {
  throw new Error(
    'Desktop build is missing NEXT_PUBLIC_WEBAPP_BACKEND_DIRECT_URL or NEXT_PUBLIC_SHARED_WEBAPP_URL. ' +
      'For this machine, build with "npm run build".',
  );
}

const backendUrl = withoutTrailingSlash(import.meta.env.BACKEND_URL);
const deploymentEnvironment = import.meta.env.DEPLOYMENT_ENVIRONMENT;
const devServerUrl = readDevServerUrl(app.isPackaged, process.env.DESKTOP_DEV_URL);
const webappUrl = withoutTrailingSlash(import.meta.env.WEBAPP_URL);

/** Everything that was decided when the program was built. */
export const config = {
  appOrigin: DESKTOP_APP_ORIGIN,
  backendOrigin: new URL(backendUrl).origin,
  backendUrl,
  deploymentEnvironment,
  devServerUrl,
  externalScriptOrigins: findScriptOrigins(import.meta.env),
  isDev: devServerUrl !== undefined,
  protocol: getDesktopProtocol(deploymentEnvironment),
  signInUrl: webappUrl + DESKTOP_SIGN_IN_PATH,
  supportEmail: SUPPORT_EMAIL,
  webappUrl,
  websiteUrl: import.meta.env.WEBSITE_URL,
};

// A build for trials stands beside the released program, with settings of its own.
if (deploymentEnvironment !== 'production') {
  // Checkouts side by side are programs of their own, each with its window and its session.
  const userData = `${app.getPath('userData')}-${deploymentEnvironment}${import.meta.env.WORKTREE_SLOT ?? ''}`;
  app.setName(app.isPackaged ? 'Veltrana Beta' : 'Veltrana Dev');
  mkdirSync(userData, { recursive: true }); // the shell takes only folders that exist
  app.setPath('userData', userData);
}

/** The survey service, then product analytics: where reports go and where its scripts lie. Only what is switched on. */
function findScriptOrigins(env: ImportMetaEnv) {
  const { isEnabled: hasAnalytics } = JSON.parse(env.NEXT_PUBLIC_WEBAPP_POSTHOG || '{}') as {
    isEnabled?: boolean;
  };
  return [
    ...(env.NEXT_PUBLIC_WEBAPP_FORMBRICKS_ENVIRONMENT_ID
      ? [new URL(env.NEXT_PUBLIC_WEBAPP_FORMBRICKS_APP_URL || 'https://app.formbricks.com').origin]
      : []),
    ...(hasAnalytics ? ['https://eu.i.posthog.com', 'https://eu-assets.i.posthog.com'] : []),
  ];
}

function withoutTrailingSlash(url: string) {
  return url.replace(/\/$/, '');
}
