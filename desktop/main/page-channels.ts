import type { BrowserWindow, IpcMain, IpcMainEvent, IpcMainInvokeEvent } from 'electron';

import {
  DESKTOP_CHANNELS,
  type DesktopAnswers,
  type DesktopPushes,
  type DesktopSends,
  type IdentitySnapshot,
} from '@/lib/desktop/channels';
import { isAppUrl } from '@/lib/desktop/contract';

/** What the main process does on each channel. A send's payload comes from the page as it is: check it. */
export type PageHandlers = {
  asks: { [Key in keyof DesktopAnswers]?: () => DesktopAnswers[Key] | Promise<DesktopAnswers[Key]> };
  identityGetSnapshot: () => IdentitySnapshot;
  sends: { [Key in keyof DesktopSends]?: (...payload: unknown[]) => void };
};

/** Listens to the page, and to nothing that another address may have put into a frame. */
export function handlePageMessages(ipcMain: Pick<IpcMain, 'handle' | 'on'>, handlers: PageHandlers) {
  for (const [key, answer] of entries(handlers.asks)) {
    const channel = DESKTOP_CHANNELS[key];
    ipcMain.handle(channel, (event) => {
      if (!isFromPage(event)) throw new Error(`Rejected ${channel} from an untrusted frame`);
      return answer();
    });
  }
  for (const [key, receive] of entries(handlers.sends)) {
    ipcMain.on(DESKTOP_CHANNELS[key], (event, ...payload: unknown[]) => {
      if (isFromPage(event)) receive(...payload);
    });
  }
  ipcMain.on(DESKTOP_CHANNELS.identityGetSnapshot, (event) => {
    event.returnValue = isFromPage(event) ? handlers.identityGetSnapshot() : {};
  });
}

function isFromPage({ senderFrame }: IpcMainEvent | IpcMainInvokeEvent) {
  return isAppUrl(senderFrame?.url ?? '');
}

function entries<Table extends object>(table: Table) {
  return Object.entries(table) as [keyof Table, NonNullable<Table[keyof Table]>][];
}

/**
 * Without a window the push is lost; a page reads the current state when it starts. Nobody else may hear of the user,
 * wherever a redirect has led the window.
 */
export function pushToPage<Key extends keyof DesktopPushes>(
  window: BrowserWindow | null,
  key: Key,
  payload: DesktopPushes[Key],
) {
  if (window && isAppUrl(window.webContents.getURL())) {
    window.webContents.send(DESKTOP_CHANNELS[key], payload);
  }
}
