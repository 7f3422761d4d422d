/*
 * Connects the page and the main process in both directions. Questions from the page go straight
 * to the functions that answer them, while the handlers written out here narrow a loose value
 * first and drop what does not fit. Changes of sign-in, identity and updates travel the other way.
 * Registration adds listeners, so it belongs in the start of the program and not in the opening of
 * a window.
 */
import { type BrowserWindow, ipcMain } from 'electron';

import { readErrorReference } from '../shared/error-references';
import { toDownloadableUrl } from '../shared/external-url';
import { readMenuReport } from '../shared/menu-report';
import { getAuthState, onAuthStateChanged, requestSignIn, signOut } from './auth';
import { consumePendingReturn } from './deep-link';
import { rememberSuggestedFileName } from './downloads';
import { recordErrorReference } from './error-references';
import { getIdentityHeaders, onIdentityChanged } from './identity';
import { applyMenuReport } from './menu';
import { consumePendingMenuCommand } from './menu-commands';
import { handlePageMessages, pushToPage } from './page-channels';
import {
  checkForUpdates,
  getUpdateState,
  installUpdate,
  onUpdateStateChanged,
  reportRequiredVersion,
  snoozeUpdate,
} from './updater';
import { openInBrowser } from './window';

/** Binds the page's channels to the modules that own them. */
export function registerIpcHandlers(getWindow: () => BrowserWindow | null) {
  handlePageMessages(ipcMain, {
    asks: {
      authGetState: getAuthState,
      authRequestSignIn: requestSignIn,
      authSignOut: signOut,
      externalReturnConsume: consumePendingReturn,
      menuCommandConsume: consumePendingMenuCommand,
      updatesCheck: checkForUpdates,
      updatesGetState: getUpdateState,
      updatesInstall: installUpdate,
      updatesSnooze: snoozeUpdate,
    },
    identityGetSnapshot: getIdentityHeaders,
    sends: {
      downloadFile(url, fileName) {
        const downloadable = typeof url === 'string' ? toDownloadableUrl(url) : null;
        if (!downloadable) return;
        // The name is filed under the converted URL, the same one that the download starts with,
        // and before it starts.
        if (fileName) rememberSuggestedFileName(downloadable, fileName);
        getWindow()?.webContents.downloadURL(downloadable);
      },
      errorsReportReference(value) {
        const reference = readErrorReference(value);
        if (reference) recordErrorReference(reference);
      },
      menuReport(value) {
        // A report that cannot be read leaves the menus as they are.
        const report = readMenuReport(value);
        if (report) applyMenuReport(report);
      },
      openExternal(url) {
        if (typeof url === 'string') openInBrowser(url);
      },
      updatesReportRequired: reportRequiredVersion,
    },
  });

  // The window is looked up at each change, because it can be closed and opened again after
  // registration; `getWindow` may then give null.
  onAuthStateChanged((state) => pushToPage(getWindow(), 'authStateChanged', state));
  onIdentityChanged((snapshot) => pushToPage(getWindow(), 'identitySnapshotChanged', snapshot));
  onUpdateStateChanged((state) => pushToPage(getWindow(), 'updatesStateChanged', state));
}
