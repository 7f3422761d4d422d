/*
 * Gives menu roles their label, keys and action. `MenuItem` looks a role up in small letters,
 * takes label and keys as defaults that the item's own options override, and prefers the role's
 * `run` to the item's `click`. Actions on a window do nothing when there is none.
 */
import type { MenuItemConstructorOptions } from 'electron';

import { app } from './app.ts';
import type { BrowserWindow } from './browser-window.ts';

export type MenuRole = {
  label: string;
  accelerator?: string;
  run?: (window: BrowserWindow | undefined) => void;
  /**
   * Used when the item's options bring no submenu of their own.
   */
  submenu?: MenuItemConstructorOptions[];
  /** The page answers the keys of this role by itself. */
  isEditing?: boolean;
};

/**
 * Added to the zoom level, not to a factor: three steps in from 0 give 1.5, and one step out then
 * gives 1.
 */
const ZOOM_STEP = 0.5;

/**
 * Builds a role whose `run` serves clicks on the entry, while the flag tells the page that the
 * keys are already taken care of. An empty accelerator, as for `delete`, leaves the entry without
 * keys.
 */
const editing = (label: string, accelerator: string, command: string): MenuRole => ({
  label,
  accelerator,
  isEditing: true,
  run: (window) => window?.webContents.edit(command),
});

/** What the shell does for an entry that names a role instead of an action; by the role in small letters. */
export const roles: Partial<Record<string, MenuRole>> = {
  about: { label: 'About', run: () => app.showAboutPanel() },
  quit: { label: 'Quit', accelerator: 'CommandOrControl+Q', run: () => app.quit() },
  close: { label: 'Close Window', accelerator: 'CommandOrControl+W', run: (window) => window?.close() },
  minimize: { label: 'Minimize', accelerator: 'CommandOrControl+M', run: (window) => window?.minimize() },
  zoom: { label: 'Zoom', run: (window) => window?.maximize() },
  togglefullscreen: {
    label: 'Toggle Full Screen',
    accelerator: 'F11',
    // The state is read at the moment of the click, so the same entry enters and leaves full
    // screen.
    run: (window) => window?.setFullScreen(!window.isFullScreen()),
  },
  reload: { label: 'Reload', accelerator: 'CmdOrCtrl+R', run: (window) => window?.webContents.reload() },
  forcereload: {
    label: 'Force Reload',
    accelerator: 'Shift+CmdOrCtrl+R',
    run: (window) => window?.webContents.reloadIgnoringCache(),
  },
  toggledevtools: {
    label: 'Toggle Developer Tools',
    accelerator: 'Ctrl+Shift+I',
    run: (window) => window?.webContents.toggleDevTools(),
  },
  resetzoom: {
    label: 'Actual Size',
    accelerator: 'CommandOrControl+0',
    // Sets the level outright, so it undoes any number of zoom steps at once.
    run: (window) => window?.webContents.setZoomLevel(0),
  },
  zoomin: {
    label: 'Zoom In',
    accelerator: 'CommandOrControl+Plus',
    run: (window) => zoomBy(window, ZOOM_STEP),
  },
  zoomout: {
    label: 'Zoom Out',
    accelerator: 'CommandOrControl+-',
    run: (window) => zoomBy(window, -ZOOM_STEP),
  },
  undo: editing('Undo', 'CommandOrControl+Z', 'undo'),
  redo: editing('Redo', 'CommandOrControl+Y', 'redo'),
  cut: editing('Cut', 'CommandOrControl+X', 'cut'),
  copy: editing('Copy', 'CommandOrControl+C', 'copy'),
  paste: editing('Paste', 'CommandOrControl+V', 'paste'),
  delete: editing('Delete', '', 'delete'),
  selectall: editing('Select All', 'CommandOrControl+A', 'selectAll'),
};

/**
 * Starts from the window's present level, so steps add up with a level that was set by other
 * means. No limit is applied here.
 */
function zoomBy(window: BrowserWindow | undefined, step: number) {
  if (window) window.webContents.setZoomLevel(window.webContents.getZoomLevel() + step);
}
