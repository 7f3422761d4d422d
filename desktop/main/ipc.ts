import { type BrowserWindow, ipcMain } from 'electron';

import { toDownloadableUrl } from '../shared/external-url';
import { getAuthState, onAuthStateChanged, requestSignIn, signOut } from './auth';
import { getIdentityHeaders, onIdentityChanged } from './identity';
import { handlePageMessages, pushToPage } from './page-channels';
import { openInBrowser } from './window';

/** Binds the page's channels to the modules that own them. */
export function registerIpcHandlers(getWindow: () => BrowserWindow | null) {
  handlePageMessages(ipcMain, {
    asks: {
      authGetState: getAuthState,
      authRequestSignIn: requestSignIn,
      authSignOut: signOut,
    },
    identityGetSnapshot: getIdentityHeaders,
    sends: {
      downloadFile(url) {
        const downloadable = toDownloadableUrl(String(url));
        if (downloadable) getWindow()?.webContents.downloadURL(downloadable);
      },
      openExternal: (url) => openInBrowser(String(url)),
    },
  });

  onAuthStateChanged((state) => pushToPage(getWindow(), 'authStateChanged', state));
  onIdentityChanged((snapshot) => pushToPage(getWindow(), 'identitySnapshotChanged', snapshot));
}
