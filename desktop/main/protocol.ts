import path from 'node:path';

import { app, protocol, type Session } from 'electron';

import { DESKTOP_APP_SCHEME } from '@/lib/desktop/contract';

import { createAppRequestHandler } from './app-requests';
import { config } from './config';
import { withContentSecurityPolicy } from './csp';
import { forwardToBackend } from './proxy';

/** Makes the app's scheme behave like a web origin. Only the last such call counts, before the shell is ready. */
export function registerAppScheme() {
  protocol.registerSchemesAsPrivileged([
    {
      scheme: DESKTOP_APP_SCHEME,
      privileges: {
        codeCache: true, // the page's scripts are compiled once, not at every start
        corsEnabled: true,
        secure: true,
        standard: true,
        stream: true,
        supportFetchAPI: true,
      },
    },
  ]);
}

export function registerAppProtocolHandler(session: Session) {
  const answerAppRequest = createAppRequestHandler({
    devServerUrl: config.devServerUrl,
    forwardToBackend,
    indexPath: getIndexPath(),
    rendererRoot: getRendererRoot(),
  });
  session.protocol.handle(DESKTOP_APP_SCHEME, async (request) =>
    withContentSecurityPolicy(await answerAppRequest(request)),
  );
}

function getRendererRoot() {
  return path.join(app.getAppPath(), 'dist');
}

export function getIndexPath() {
  return path.join(getRendererRoot(), 'index.html');
}
