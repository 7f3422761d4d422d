/*
 * Keeps the application menu and the dock menu in step with one module-level `state`. Changes come
 * from two sides, sign-in events and the page's reports, and both pass through `updateMenuState`,
 * which rebuilds the menus if something really differs. Clicks either become commands for the page
 * or run an entry of `MAIN_ACTIONS`, and both carry the menu they came from.
 * `installApplicationMenu` belongs first, because until then no window can be found.
 */
import { isDeepStrictEqual } from 'node:util';

import { LEGAL_PATHS } from '@veltrana/shared/legal-pages';
import { app, type BrowserWindow, clipboard, dialog, Menu, shell } from 'electron';

import type { DesktopMainAction, DesktopMenuReport, DesktopMenuSource } from '@/lib/desktop/channels';

import { buildSupportMailto, formatDiagnostics } from '../shared/diagnostics';
import { type DockMenuEntry, getDockMenuEntries } from '../shared/dock-menu';
import { type MenuState, SIGNED_OUT_STATE, takeMenuReport, takeMenuUser } from '../shared/menu-state';
import { toWebUrl } from '../shared/web-url';
import { getAuthState, onAuthStateChanged } from './auth';
import { config } from './config';
import { getErrorReferences } from './error-references';
import { reportMainActionUsed, sendMenuCommand } from './menu-commands';
import { createMenuTemplates } from './menu-template';
import { checkForUpdatesFromMenu } from './update-search';
import { getUpdateState } from './updater';
import { openInBrowser } from './window';

/**
 * A packaged staging build counts as a developer build, too; only a packaged production build does
 * not.
 */
const isDeveloperBuild = config.deploymentEnvironment !== 'production' || !app.isPackaged;

/**
 * Answers null until the installation replaces it, so callers need `?.` and do nothing without a
 * window.
 */
let getWindow: () => BrowserWindow | null = () => null;
let state = SIGNED_OUT_STATE;

/** Shows the menus and keeps them true to who is signed in. */
export function installApplicationMenu(getMainWindow: typeof getWindow) {
  getWindow = getMainWindow;
  app.setAboutPanelOptions({ applicationName: app.getName(), applicationVersion: app.getVersion() });
  // Whoever is already signed in appears in the first menu, without waiting for an event.
  state = { ...SIGNED_OUT_STATE, user: getAuthState().user };
  render();
  // The listener reads `state` when the event arrives, so it builds on reports received in the
  // meantime.
  onAuthStateChanged(({ user }) => updateMenuState(takeMenuUser(state, user)));
}

export function applyMenuReport(report: DesktopMenuReport) {
  updateMenuState(takeMenuReport(state, report));
}

function updateMenuState(change: Partial<MenuState>) {
  const next = { ...state, ...change };
  // The spread creates a new object each time, so `===` would never find the two equal.
  if (isDeepStrictEqual(next, state)) return; // a new menu would close the one that somebody is reading
  state = next;
  render();
}

function render() {
  const { buildMacTemplate, buildWindowsTemplate } = createMenuTemplates(
    { appName: app.getName(), isDeveloperBuild, platform: process.platform, state },
    {
      // Asks for the window at the click, not at the build, so a menu outlives the window it was
      // built for.
      reloadWithoutCache: () => getWindow()?.webContents.reloadIgnoringCache(),
      runMainAction: (action) => runMainAction(action, 'app-menu'),
      sendMenuCommand: (command) => sendMenuCommand(command, 'app-menu'),
      showBuildInfo,
    },
  );
  // The same test as in `createMenuTemplates`, so arrangement and shortcuts fit together.
  const template = process.platform === 'darwin' ? buildMacTemplate() : buildWindowsTemplate();
  Menu.setApplicationMenu(Menu.buildFromTemplate(template));

  const dockMenu = Menu.buildFromTemplate(getDockMenuEntries(state).map(dockItem));
  // `app.dock` exists only on macOS; elsewhere the call is skipped.
  app.dock?.setMenu(dockMenu);
  // The dock shows its menu to nobody but the user; checks read it here.
  if (isDeveloperBuild) Object.assign(globalThis, { __veltranaDockMenu: dockMenu });
}

function dockItem({ command, label }: DockMenuEntry) {
  return { click: () => sendMenuCommand(command, 'dock-menu'), label };
}

/**
 * The `Record` type makes a new action without a handler fail to compile.
 */
const MAIN_ACTIONS: Record<DesktopMainAction, () => void> = {
  'check-updates': () => void checkForUpdatesFromMenu(),
  'contact-support': () => openInBrowser(buildSupportMailto(config.supportEmail, getDiagnostics())),
  'copy-diagnostics': () => void clipboard.writeText(getDiagnostics()),
  'copy-link': () => withCurrentWebUrl((url) => void clipboard.writeText(url)),
  'open-in-browser': () => withCurrentWebUrl(openInBrowser),
  'open-legal-imprint': () => openInBrowser(config.websiteUrl + LEGAL_PATHS.imprint),
  'open-legal-privacy': () => openInBrowser(config.websiteUrl + LEGAL_PATHS.privacy),
  'open-legal-terms': () => openInBrowser(config.websiteUrl + LEGAL_PATHS.terms),
};

function runMainAction(action: DesktopMainAction, source: DesktopMenuSource) {
  // Usage is reported once the handler has returned, which does not wait for asynchronous work
  // such as the update search.
  MAIN_ACTIONS[action]();
  reportMainActionUsed(action, source);
}

/** Beeps on pages that have no address for others. */
function withCurrentWebUrl(action: (url: string) => void) {
  const url = getCurrentWebUrl();
  if (url) action(url);
  else shell.beep();
}

function getCurrentWebUrl() {
  // The address is read at the click, so it belongs to the page shown at that moment.
  return toWebUrl(getWindow()?.webContents.getURL() ?? '', config.webappUrl);
}

function showBuildInfo() {
  // Not tied to a window, so it also opens when there is none. With a single button the answer
  // tells nothing and is dropped.
  void dialog.showMessageBox({
    type: 'info',
    message: 'Build-Info',
    detail: getDiagnostics(),
    buttons: ['OK'],
  });
}

function getDiagnostics() {
  // Collected anew on each call, so the support mail, the clipboard and the build info show the
  // current update status and user.
  return formatDiagnostics({
    appVersion: app.getVersion(),
    arch: process.arch,
    deploymentEnvironment: config.deploymentEnvironment,
    errorReferences: getErrorReferences(),
    osVersion: process.getSystemVersion(),
    platform: process.platform,
    shellVersion: process.versions.electron ?? '',
    updateStatus: getUpdateState().status,
    userId: state.user?.id ?? null,
  });
}
