import type { UpdateEvent } from '../shared/update-state';

/** What installs updates on this system, and downloads them from the feed that was packed with the program. */
export type UpdateSource = {
  /** Reports what it finds as events; ends when the check does, before the download. */
  check: () => Promise<void>;
  /** Ends the program and starts the new version. */
  quitAndInstall: () => void;
};

export async function openUpdateSource(onEvent: (event: UpdateEvent) => void): Promise<UpdateSource> {
  // Only here, after the window has opened: a program without updates never needs it.
  const { autoUpdater } = await import('electron-updater');
  autoUpdater.autoDownload = true;
  autoUpdater.autoInstallOnAppQuit = true;
  autoUpdater.logger = console;

  autoUpdater.on('checking-for-update', () => onEvent({ type: 'checking' }));
  autoUpdater.on('update-available', ({ version }) => onEvent({ type: 'available', version }));
  autoUpdater.on('update-not-available', () => onEvent({ type: 'not-available' }));
  autoUpdater.on('download-progress', ({ percent }) => onEvent({ type: 'progress', percent }));
  autoUpdater.on('update-downloaded', ({ version }) => onEvent({ type: 'downloaded', version }));
  autoUpdater.on('error', (error) => onEvent({ type: 'error', error }));

  return {
    async check() {
      // Failures are events as well, that of the check as that of the download, which goes on after it.
      const result = await autoUpdater.checkForUpdates().catch(() => null);
      result?.downloadPromise?.catch(() => {});
    },
    quitAndInstall: () => autoUpdater.quitAndInstall(true, true),
  };
}
