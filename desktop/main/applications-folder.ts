import { app, dialog } from 'electron';

import { store } from './store';

const MOVE_OFFER_SHOWN_KEY = 'updates.moveToApplicationsOffered';

/** Anywhere else, macOS keeps a program from replacing itself. Other systems know no such folder. */
export const isInApplicationsFolder = () => process.platform !== 'darwin' || app.isInApplicationsFolder();

/** Offers once to move the program to where it can update itself. */
export async function offerMoveToApplicationsFolder() {
  if (isInApplicationsFolder() || store.getItem(MOVE_OFFER_SHOWN_KEY) === true) return;
  store.setItem(MOVE_OFFER_SHOWN_KEY, true);

  const { response } = await dialog.showMessageBox({
    type: 'question',
    message: 'Veltrana in den Ordner „Programme“ bewegen?',
    detail:
      'Veltrana kann sich nur selbst aktualisieren, wenn die App im Ordner „Programme“ liegt. Sie wird dafür einmal neu gestartet.',
    buttons: ['In „Programme“ bewegen', 'Nicht jetzt'],
    cancelId: 1,
    defaultId: 0,
  });
  if (response !== 0) return;

  try {
    app.moveToApplicationsFolder();
  } catch (error) {
    console.error('[updater] moving to /Applications failed', (error as Error).message);
    dialog.showErrorBox(
      'Veltrana konnte nicht bewegt werden',
      'Bitte ziehe Veltrana im Finder von Hand in den Ordner „Programme“.',
    );
  }
}
