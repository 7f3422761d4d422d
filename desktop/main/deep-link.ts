import path from 'node:path';

import { app, type BrowserWindow } from 'electron';

import { readCallbackToken } from '../shared/callback-url';
import { finishSignInFromDeepLink } from './auth';
import { config } from './config';
import { focusWindow } from './window';

let ensureWindow: () => BrowserWindow | null = () => null;

/** Makes the program the operating system's handler of its links. Called before the shell is ready. */
export function setupDeepLinks(windows: { ensureWindow: () => BrowserWindow | null }) {
  ({ ensureWindow } = windows);
  registerProtocolClient();
  // macOS delivers links as events, other systems as arguments of a launch.
  app.on('open-url', (event, link) => {
    event.preventDefault();
    handleDeepLink(link);
  });
}

function registerProtocolClient() {
  if (!process.defaultApp) {
    app.setAsDefaultProtocolClient(config.protocol);
    return;
  }
  // Unpackaged, the system has to start the shell's runner with this program as its argument.
  const script = process.argv[1];
  if (script) app.setAsDefaultProtocolClient(config.protocol, process.execPath, [path.resolve(script)]);
}

export function findDeepLinkArgument(argv: readonly string[]): string | undefined {
  return argv.find((argument) => argument.startsWith(`${config.protocol}:`));
}

export function handleDeepLink(link: string) {
  const token = readCallbackToken(link, config.protocol);
  if (token) {
    focusWindow(ensureWindow());
    void finishSignInFromDeepLink(token);
    return;
  }
  console.warn('[deep-link] ignored a link that is neither a sign-in callback nor a known return');
}
