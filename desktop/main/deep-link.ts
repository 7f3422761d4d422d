import path from 'node:path';

import type { ExternalReturnTarget } from '@veltrana/shared/desktop-return';
import { app, type BrowserWindow } from 'electron';

import { readCallbackToken } from '../shared/callback-url';
import { createPendingSlot } from '../shared/pending-slot';
import { readReturnTarget } from '../shared/return-url';
import { finishSignInFromDeepLink, getAuthState, onAuthStateChanged } from './auth';
import { config } from './config';
import { pushToPage } from './page-channels';
import { focusWindow } from './window';

const PENDING_RETURN_TTL_MS = 15 * 60_000;

const pendingReturn = createPendingSlot<ExternalReturnTarget>(PENDING_RETURN_TTL_MS);
let ensureWindow: () => BrowserWindow | null = () => null;

/** Makes the program the operating system's handler of its links. Called before the shell is ready. */
export function setupDeepLinks(windows: { ensureWindow: () => BrowserWindow | null }) {
  ({ ensureWindow } = windows);
  registerProtocolClient();
  forgetReturnOnSignOut();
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

/** The next user has not been on that way. */
function forgetReturnOnSignOut() {
  let { isSignedIn: wasSignedIn } = getAuthState();
  onAuthStateChanged(({ isSignedIn }) => {
    if (wasSignedIn && !isSignedIn) pendingReturn.clear();
    wasSignedIn = isSignedIn;
  });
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

  const target = readReturnTarget(link, config.protocol);
  if (!target) {
    console.warn('[deep-link] ignored a link that is neither a sign-in callback nor a known return');
    return;
  }
  pendingReturn.park(target); // for a page that still has to load
  const window = ensureWindow();
  focusWindow(window);
  pushToPage(window, 'externalReturnReceived', undefined);
}

/** The page to which the browser has sent the user back, for whoever asks first. */
export const consumePendingReturn = () => pendingReturn.take();
