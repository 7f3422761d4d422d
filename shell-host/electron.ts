import { app } from './api/app.ts';
import { BrowserWindow } from './api/browser-window.ts';
import { clipboard } from './api/clipboard.ts';
import { dialog } from './api/dialog.ts';
import { ipcMain } from './api/ipc-main.ts';
import { Menu, MenuItem } from './api/menu.ts';
import { net } from './api/net.ts';
import { protocol } from './api/protocol.ts';
import { findContents, findWindow, windows } from './api/registry.ts';
import { safeStorage } from './api/safe-storage.ts';
import { screen } from './api/screen.ts';
import { session } from './api/session.ts';
import { shell } from './api/shell.ts';
import { autoUpdater, crashReporter, nativeTheme, powerMonitor, utilityProcess } from './api/system.ts';

const webContents = {
  getAllWebContents: () => [...windows].map((window) => window.webContents),
  getFocusedWebContents: () => findWindow((window) => window.isFocused())?.webContents ?? null,
  fromId: findContents,
};

/** What the program gets for `import 'electron'`: the part of Electron's main-process interface that it uses. */
export const electron = {
  app,
  autoUpdater,
  BrowserWindow,
  clipboard,
  crashReporter,
  dialog,
  ipcMain,
  Menu,
  MenuItem,
  nativeTheme,
  net,
  powerMonitor,
  protocol,
  safeStorage,
  screen,
  session,
  shell,
  utilityProcess,
  webContents,
};
