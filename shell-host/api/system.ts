import { EventEmitter } from 'node:events';

import { app } from './app.ts';
import { windows } from './registry.ts';

/** Parts of Electron that libraries ask for when they load, and that have little to say here. */

type Theme = 'system' | 'light' | 'dark';
let themeSource: Theme = 'system';

export const nativeTheme = Object.defineProperties(new EventEmitter(), {
  themeSource: {
    get: () => themeSource,
    set(next: Theme) {
      themeSource = next;
      for (const { webContents } of windows) webContents.setColorScheme(next === 'system' ? '' : next);
      nativeTheme.emit('updated');
    },
  },
});

export const powerMonitor = new EventEmitter();
export const crashReporter = { start() {} };

/** Electron's own updater serves packaged programs on macOS and Windows. */
export const autoUpdater = Object.assign(new EventEmitter(), {
  setFeedURL() {},
  checkForUpdates() {
    autoUpdater.emit('error', new Error('No updates in this shell'));
  },
  quitAndInstall: () => app.quit(),
});

export const utilityProcess = {
  fork() {
    throw new Error('This shell has no utility processes');
  },
};
