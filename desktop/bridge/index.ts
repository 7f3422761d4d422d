import { contextBridge, ipcRenderer } from 'electron';

import {
  DESKTOP_CHANNELS,
  type DesktopAnswers,
  type DesktopPushes,
  type DesktopSends,
  type IdentitySnapshot,
  type VeltranaDesktop,
} from '@/lib/desktop/channels';

/**
 * The page's only way to the main process. It passes everything on as it is:
 * the main process checks who is asking and what they sent.
 */
const veltranaDesktop: VeltranaDesktop = {
  auth: {
    getState: () => ask('authGetState'),
    onStateChanged: (listener) => listen('authStateChanged', listener),
    requestSignIn: () => ask('authRequestSignIn'),
    signOut: () => ask('authSignOut'),
  },
  downloadFile: (url, fileName) => send('downloadFile', url, fileName),
  errors: { reportReference: (reference) => send('errorsReportReference', reference) },
  externalReturn: {
    consumePending: () => ask('externalReturnConsume'),
    onReturn: (listener) => listen('externalReturnReceived', () => listener()),
  },
  identity: { getHeaders: () => identitySnapshot },
  menu: {
    consumePendingCommand: () => ask('menuCommandConsume'),
    onEvent: (listener) => listen('menuEvent', listener),
    report: (report) => send('menuReport', report),
  },
  openExternal: (url) => send('openExternal', url),
  platform: {
    appVersion: import.meta.env.APP_VERSION,
    shellVersion: process.versions.electron ?? '',
    isDesktop: true,
    platform: process.platform,
  },
  updates: {
    check: () => ask('updatesCheck'),
    getState: () => ask('updatesGetState'),
    install: () => ask('updatesInstall'),
    onStateChanged: (listener) => listen('updatesStateChanged', listener),
    reportRequired: (version) => send('updatesReportRequired', version),
    snooze: () => ask('updatesSnooze'),
  },
};

let identitySnapshot = readIdentitySnapshot();
listen('identitySnapshotChanged', (snapshot) => {
  identitySnapshot = snapshot ?? {};
});

contextBridge.exposeInMainWorld('veltranaDesktop', veltranaDesktop);

/** Synchronous, so that the page's first request can already name its visitor. */
function readIdentitySnapshot(): IdentitySnapshot {
  try {
    return ipcRenderer.sendSync(DESKTOP_CHANNELS.identityGetSnapshot) ?? {};
  } catch {
    return {}; // the next push fills it
  }
}

function ask<Key extends keyof DesktopAnswers>(key: Key): Promise<DesktopAnswers[Key]> {
  return ipcRenderer.invoke(DESKTOP_CHANNELS[key]);
}

function send<Key extends keyof DesktopSends>(key: Key, ...payload: DesktopSends[Key]) {
  ipcRenderer.send(DESKTOP_CHANNELS[key], ...payload);
}

/** Every call registers anew, so a remover ends its own registration and no other. */
function listen<Key extends keyof DesktopPushes>(key: Key, listener: (payload: DesktopPushes[Key]) => void) {
  const channel = DESKTOP_CHANNELS[key];
  const onPush = (_event: unknown, payload: DesktopPushes[Key]) => listener(payload);
  ipcRenderer.on(channel, onPush);
  return () => {
    ipcRenderer.removeListener(channel, onPush);
  };
}
