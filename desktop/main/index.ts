import { app, type BrowserWindow, session } from 'electron';

import { areQaHooksEnabled } from '../shared/qa-hooks';
import {
  isSessionPersistenceAvailable,
  onAuthStateChanged,
  refreshAuthState,
  refreshAuthStateOnFocus,
  setupAuthMain,
} from './auth';
import { installCaptureHook } from './capture';
import { config } from './config';
import { installContentSecurityPolicy } from './csp';
import { findDeepLinkArgument, handleDeepLink, setupDeepLinks } from './deep-link';
import { registerDownloadHandler } from './downloads';
import { recordErrorReference } from './error-references';
import { refreshIdentity } from './identity';
import { registerIpcHandlers } from './ipc';
import { applyMenuReport, installApplicationMenu } from './menu';
import { sendMenuCommand, setupMenuCommands } from './menu-commands';
import { filterPermissions } from './permissions';
import { getIndexPath, registerAppProtocolHandler, registerAppScheme } from './protocol';
import { setMainSentryUser, startMainSentry } from './sentry';
import { startUpdater, watchWindowForUpdates } from './updater';
import { createMainWindow, focusWindow } from './window';

let mainWindow: BrowserWindow | null = null;
let isStartupWindowCreated = false;

if (isDebuggedRelease()) {
  app.exit(1);
} else if (app.requestSingleInstanceLock()) {
  start();
} else {
  app.quit(); // the running instance gets this one's arguments
}

app.on('window-all-closed', () => {
  if (process.platform !== 'darwin') app.quit();
});

function start() {
  const monitoring = startMainSentry(recordErrorReference);
  onAuthStateChanged(({ user }) => setMainSentryUser(user?.id ?? null));

  app.on('second-instance', (_event, argv) => {
    focusWindow(ensureWindow());
    handleDeepLinkArgument(argv);
  });

  registerAppScheme();
  setupAuthMain(getWindow);
  setupDeepLinks({ ensureWindow });
  setupMenuCommands({ ensureWindow, getWindow });

  // The page's first process, too, is to report its crashes. Without monitoring there is nothing to wait for.
  void Promise.all([app.whenReady(), monitoring]).then(onAppReady);
  app.on('activate', () => {
    const window = getWindow();
    if (window) window.show();
    else ensureWindow();
  });
}

async function onAppReady() {
  if (!isSessionPersistenceAvailable()) {
    console.warn(
      '[main] secret store unavailable: the session lives in memory for this run only and will not survive a restart',
    );
  }

  const { defaultSession } = session;
  registerAppProtocolHandler(defaultSession);
  registerDownloadHandler(defaultSession);
  installApplicationMenu(getWindow);
  registerIpcHandlers(getWindow);
  refreshIdentity(true);
  filterPermissions(defaultSession, config.backendOrigin);
  await installContentSecurityPolicy(defaultSession, getIndexPath());

  const isCaptureRun = installCaptureHook(openMainWindow());
  isStartupWindowCreated = true;
  handleDeepLinkArgument(process.argv);
  if (!isCaptureRun) startUpdater();
  await refreshAuthState();
}

function openMainWindow() {
  const window = createMainWindow(session.defaultSession);
  window.on('focus', () => void refreshAuthStateOnFocus());
  watchWindowForUpdates(window);
  // macOS: the page follows the fingers, so a swipe to the right uncovers the page before.
  window.on('swipe', (_event, direction) => {
    if (direction === 'right') sendMenuCommand({ type: 'history', direction: 'back' }, 'swipe');
    if (direction === 'left') sendMenuCommand({ type: 'history', direction: 'forward' }, 'swipe');
  });
  // The menus outlive the window on macOS; the way back does not.
  window.on('closed', () => applyMenuReport({ type: 'history', canGoBack: false, canGoForward: false }));
  mainWindow = window;
  return window;
}

function getWindow() {
  return mainWindow?.isDestroyed() ? null : mainWindow;
}

/** The window for whoever must show something; before the start has opened one, there is none to open. */
function ensureWindow() {
  return getWindow() ?? (isStartupWindowCreated ? openMainWindow() : null);
}

function handleDeepLinkArgument(argv: readonly string[]) {
  const link = findDeepLinkArgument(argv);
  if (link) handleDeepLink(link);
}

/** A debugger on a released program could read the session out of its memory. */
function isDebuggedRelease() {
  const { deploymentEnvironment } = config;
  if (areQaHooksEnabled({ deploymentEnvironment, isPackaged: app.isPackaged })) return false;
  const switches = [
    'inspect',
    'inspect-brk',
    'inspect-port',
    'inspect-wait',
    'remote-debugging-port',
    'remote-debugging-pipe',
  ];
  return switches.some((name) => app.commandLine.hasSwitch(name));
}
