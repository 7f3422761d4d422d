import path from 'node:path';

import { app, dialog, type DownloadItem, type Session } from 'electron';

import { createSuggestedFileNames, sanitizeFileName } from '../shared/file-name';
import { areQaHooksEnabled } from '../shared/qa-hooks';
import { config } from './config';
import { store } from './store';

const LAST_DIRECTORY_KEY = 'downloads.lastDirectory';

const suggestedFileNames = createSuggestedFileNames();

/** Offers the next download of this address under this name. */
export function rememberSuggestedFileName(url: string, fileName: unknown) {
  suggestedFileNames.remember(url, fileName);
}

/** Lets the user choose a place for every file that the page downloads, starting where the last one went. */
export function registerDownloadHandler(session: Session) {
  session.on('will-download', (_event, item) => {
    // A redirected download is still the one that the page asked for.
    const [url = item.getURL()] = item.getURLChain();
    const name = suggestedFileNames.take(url) ?? sanitizeFileName(item.getFilename());

    const folder = getUnattendedFolder();
    if (folder) item.setSavePath(path.join(folder, name));
    else offerToSave(item, name);
  });
}

/** Automated checks have nobody to answer a dialog. */
function getUnattendedFolder() {
  const { deploymentEnvironment } = config;
  return areQaHooksEnabled({ deploymentEnvironment, isPackaged: app.isPackaged })
    ? process.env.DESKTOP_DOWNLOAD_DIR
    : undefined;
}

function offerToSave(item: DownloadItem, name: string) {
  // The shell's own dialog: once this event is over, it takes no path from a dialog of ours.
  item.setSaveDialogOptions({ defaultPath: path.join(readLastDirectory(), name), title: 'Datei speichern' });
  item.once('done', (_event, state) => {
    if (state === 'completed') store.setItem(LAST_DIRECTORY_KEY, path.dirname(item.getSavePath()));
    else if (state !== 'cancelled') reportFailure(name, state);
  });
  // A broken download that could go on waits for somebody to say so, and there is nobody.
  item.on('updated', (_event, state) => {
    if (state !== 'interrupted') return;
    reportFailure(name, state);
    item.cancel();
  });
}

function readLastDirectory() {
  const directory = store.getItem(LAST_DIRECTORY_KEY);
  return typeof directory === 'string' && directory ? directory : app.getPath('downloads');
}

function reportFailure(name: string, state: string) {
  console.error(`[downloads] ${name} ended as "${state}"`);
  void dialog.showMessageBox({
    type: 'error',
    message: 'Download fehlgeschlagen',
    detail: 'Die Datei konnte nicht gespeichert werden. Bitte versuche es erneut.',
    buttons: ['OK'],
  });
}
