/*
 * Answers a search for updates that somebody started from the menu. It waits for the check, reads
 * the resulting state once and then shows one dialog: the offer to restart if an update can be
 * offered, otherwise a description of the status. The updater itself does the searching,
 * installing and snoozing.
 */
import { dialog, type MessageBoxOptions } from 'electron';

import type { DesktopUpdateState } from '@/lib/desktop/channels';

import {
  handleMenuOfferResponse,
  isUpdateOfferVisible,
  MENU_OFFER_BUTTONS,
  MENU_OFFER_CANCEL_ID,
  MENU_OFFER_INSTALL_ID,
  shouldMenuSearchEndSnooze,
} from '../shared/update-state';
import { checkForUpdates, endUpdateSnooze, getUpdateState, installUpdate, snoozeUpdate } from './updater';

/** The menu's search for updates: whoever asks gets an answer in any case. */
export async function checkForUpdatesFromMenu() {
  // Must finish before the state is read, or the dialog would describe the time before the search.
  await checkForUpdates();
  const state = getUpdateState();
  // Returns here, so an offer is never followed by the result dialog, and the snooze is left to
  // the user's answer.
  if (isUpdateOfferVisible(state, Date.now(), 'menu')) return offerRestart(state);
  // The dialog below still uses the `state` read above, so ending the snooze doesn't change its
  // text.
  if (shouldMenuSearchEndSnooze(state)) endUpdateSnooze();
  await dialog.showMessageBox({ buttons: ['OK'], ...describeResult(state) });
}

async function offerRestart({ targetVersion }: DesktopUpdateState) {
  // Closing the box without a button, with Escape for instance, yields `cancelId`; Enter takes
  // `defaultId`. The texts work without a known version, too.
  const { response } = await dialog.showMessageBox({
    type: 'info',
    message: 'Ein Update ist bereit',
    detail: `${targetVersion ? `Version ${targetVersion}` : 'Das Update'} ist geladen und wird beim Neustart installiert.`,
    buttons: MENU_OFFER_BUTTONS,
    cancelId: MENU_OFFER_CANCEL_ID,
    defaultId: MENU_OFFER_INSTALL_ID,
    noLink: true, // plain buttons on Windows, too
  });
  // `response` is the position of the pressed button in `MENU_OFFER_BUTTONS`, so the list and the
  // two ids must change together.
  handleMenuOfferResponse(response, { install: () => void installUpdate(), snooze: snoozeUpdate });
}

function describeResult({ currentVersion, errorMessage, status }: DesktopUpdateState): MessageBoxOptions {
  // There is no `default`: with the declared return type, a new status that lacks a case here
  // fails to compile.
  switch (status) {
    case 'disabled':
      return {
        type: 'info',
        message: 'Automatische Updates sind in diesem Build deaktiviert',
        detail: `Version ${currentVersion}. Dieser Build hat keinen Update-Kanal. Neue Versionen werden von Hand installiert.`,
      };
    // Reached when the state still says `checking` after the wait, so the text points to the app
    // for the result.
    case 'checking':
      return {
        type: 'info',
        message: 'Es wird bereits nach Updates gesucht',
        detail: 'Das Ergebnis erscheint in der App, sobald die Suche beendet ist.',
      };
    case 'available':
    case 'downloading':
      return {
        type: 'info',
        message: 'Ein Update ist verfügbar',
        detail: 'Das Update wird im Hintergrund geladen. Veltrana meldet sich, sobald es bereit ist.',
      };
    // Without a message from the updater the box shows its headline alone.
    case 'error':
      return {
        type: 'warning',
        message: 'Die Suche nach Updates ist fehlgeschlagen',
        detail: errorMessage ?? '',
      };
    case 'idle':
    case 'downloaded':
      return {
        type: 'info',
        message: 'Veltrana ist aktuell',
        detail: `Version ${currentVersion} ist die neueste Version.`,
      };
  }
}
