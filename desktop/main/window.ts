import path from 'node:path';

import {
  app,
  BrowserWindow,
  dialog,
  type Event,
  screen,
  type Session,
  shell,
  type WebContentsWillNavigateEventParams,
} from 'electron';

import { DESKTOP_APP_ORIGIN, drawsOwnTitleBar } from '@/lib/desktop/contract';

import { isAppNavigation, isExternalUrl, toOpenableUrl } from '../shared/external-url';
import { toWindowState, type WindowState } from '../shared/window-state';
import { config } from './config';
import { reloadCrashedPage } from './crashed-page';
import { store } from './store';

const WINDOW_STATE_KEY = 'window.state';

let persistCurrentWindowState: (() => void) | null = null;

/** A new main window, already loading the page. */
export function createMainWindow(session: Session): BrowserWindow {
  const { isMaximized, ...bounds } = readWindowState();
  const ownTitleBar = drawsOwnTitleBar(process.platform);
  const window = new BrowserWindow({
    ...bounds,
    backgroundColor: '#f5f5f5',
    minHeight: 600,
    // Any narrower, the page's narrow layout would put its top bar under the window buttons.
    minWidth: ownTitleBar ? 1024 : 960,
    show: false,
    title: 'Veltrana',
    ...(ownTitleBar && { titleBarStyle: 'hidden', trafficLightPosition: { x: 16, y: 16 } }),
    webPreferences: {
      contextIsolation: true,
      nodeIntegration: false,
      preload: path.join(app.getAppPath(), 'dist-desktop/bridge.cjs'),
      sandbox: true,
      session,
      webSecurity: true,
    },
  });

  if (isMaximized) window.maximize();
  window.once('ready-to-show', () => window.show());
  keepWindowState(window);
  keepPageInWindow(window);
  reloadCrashedPage(window.webContents);
  logPage(window);

  // A failed load is reported by the event above.
  window.loadURL(`${DESKTOP_APP_ORIGIN}/`).catch(() => {});
  if (config.isDev) window.webContents.openDevTools({ mode: 'detach' });
  return window;
}

function readWindowState() {
  const workAreas = screen.getAllDisplays().map((display) => display.workArea);
  return toWindowState(store.getItem(WINDOW_STATE_KEY), workAreas);
}

function keepWindowState(window: BrowserWindow) {
  const persist = () => {
    if (window.isDestroyed()) return;
    const { height, width, x, y } = window.getNormalBounds();
    const state: WindowState = { height, isMaximized: window.isMaximized(), width, x, y };
    store.setItem(WINDOW_STATE_KEY, state);
  };
  persistCurrentWindowState = persist;
  window.on('close', persist);
  window.on('resized', persist);
  window.on('moved', persist);
}

/** Saves the newest window's bounds at once. */
export function saveWindowState() {
  persistCurrentWindowState?.();
}

/** Links that lead away open outside; the window shows nothing but the app. */
function keepPageInWindow(window: BrowserWindow) {
  const { webContents } = window;

  webContents.setWindowOpenHandler(({ url }) => {
    if (isExternalUrl(url)) openInBrowser(url);
    return { action: 'deny' };
  });
  const keepOnPage = (event: Event<WebContentsWillNavigateEventParams>) => {
    if (isAppNavigation(event.url, webContents.getURL())) return;
    event.preventDefault();
    if (isExternalUrl(event.url)) openInBrowser(event.url);
  };
  webContents.on('will-navigate', keepOnPage);
  webContents.on('will-redirect', keepOnPage);

  // The shell would refuse to close, reload or quit without a word while the page has unsaved changes.
  webContents.on('will-prevent-unload', (event) => {
    const answer = dialog.showMessageBoxSync(window, {
      type: 'question',
      message: 'Ohne Speichern verlassen?',
      detail: 'Deine Änderungen sind noch nicht gespeichert.',
      buttons: ['Verlassen', 'Weiter bearbeiten'],
      cancelId: 1,
      defaultId: 1,
      noLink: true, // plain buttons on Windows, too
    });
    if (answer === 0) event.preventDefault(); // prevents the page from staying
  });
}

/** Closes the window as its user would, and goes on once it is gone; unsaved changes may keep it open. */
export function closeWindowFor(next: () => void) {
  const [window] = BrowserWindow.getAllWindows();
  if (!window) return next();
  window.off('closed', next).once('closed', next); // once, however often somebody asks
  window.webContents.once('will-prevent-unload', (event) => {
    if (!event.defaultPrevented) window.off('closed', next);
  });
  window.close();
}

function logPage({ webContents }: BrowserWindow) {
  webContents.on('did-fail-load', (_event, code, description, url) => {
    console.error('[main] page failed to load', code, description, url);
  });
  if (app.isPackaged) return;
  webContents.on('console-message', ({ level, lineNumber, message, sourceId }) => {
    console.log(`[renderer:${level}] ${message} (${sourceId}:${lineNumber})`);
  });
}

/** Opens web and mail addresses, and nothing else, with the operating system. */
export function openInBrowser(url: string) {
  const openable = toOpenableUrl(url);
  if (openable) shell.openExternal(openable).catch(() => {});
}

export function focusWindow(window: BrowserWindow | null) {
  if (window?.isMinimized()) window.restore();
  window?.focus();
}
