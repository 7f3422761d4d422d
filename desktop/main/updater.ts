/*
 * Keeps one update state for the desktop program and drives it from two sides: events of the
 * update source and the version that the backend demands. Both read the state from the holder,
 * pass it through a pure-looking transition and write the result back, so the holder is the single
 * place where the current state lives. A check runs only when that state allows it, and its events
 * come back through one function that also logs and reports failures. Installing needs a finished
 * download and a window that agrees to close.
 */
import { accessSync } from 'node:fs';
import path from 'node:path';

import { app, type BrowserWindow } from 'electron';

import type { DesktopUpdateState } from '@/lib/desktop/channels';

import { isValidSemanticVersion } from '../shared/semver';
import {
  describeMissingUpdateFile,
  findMissingUpdateConfig,
  type UpdateFileLocations,
} from '../shared/update-missing-file';
import {
  applyReportedRequiredVersion,
  applyRequiredVersion,
  classifyUpdateError,
  createInitialUpdateState,
  isPollDue,
  readStoredSnooze,
  reduceUpdateEvent,
  shouldStartUpdateCheck,
  type UpdateEvent,
} from '../shared/update-state';
import { createUpdateStateHolder } from '../shared/update-state-holder';
import { isInApplicationsFolder, offerMoveToApplicationsFolder } from './applications-folder';
import { config } from './config';
import { httpClient } from './http-client';
import { fetchRequiredVersion } from './required-version';
import { endUpdateFailureEpisode, reportUpdateFailure } from './sentry';
import { store } from './store';
import { openUpdateSource, type UpdateSource } from './update-source';
import { closeWindowFor, saveWindowState } from './window';

const UPDATE_CHANNEL_ENVIRONMENTS = ['development', 'production'];
const SNOOZED_UNTIL_KEY = 'updates.snoozedUntil';

const UPDATE_CHECK_INTERVAL_MS = 6 * 60 * 60_000;
const REQUIRED_VERSION_POLL_INTERVAL_MS = 15 * 60_000;
const REQUIRED_VERSION_FOCUS_THROTTLE_MS = 60_000;

/**
 * Unpackaged programs and other deployment environments get no update activity: starting, watching
 * the window and reported demands all return early on this flag.
 */
const isEnabled = app.isPackaged && UPDATE_CHANNEL_ENVIRONMENTS.includes(config.deploymentEnvironment);

/**
 * The clock and timers are handed in, and the last argument writes the snooze to the store. A
 * disabled program counts as being in the applications folder, so the real location is not looked
 * up.
 */
const holder = createUpdateStateHolder(
  { now: Date.now, startTimer: setTimeout, stopTimer: clearTimeout },
  createInitialUpdateState({
    currentVersion: app.getVersion(),
    isEnabled,
    isInApplicationsFolder: !isEnabled || isInApplicationsFolder(),
    snoozedUntil: readStoredSnooze(store.getItem(SNOOZED_UNTIL_KEY), Date.now()),
  }),
  (snoozedUntil) => {
    // Null means no snooze, so the key is removed instead of storing an empty value.
    if (snoozedUntil === null) store.removeItem(SNOOZED_UNTIL_KEY);
    else store.setItem(SNOOZED_UNTIL_KEY, snoozedUntil);
  },
);

/**
 * Stays undefined until a check gets past its preconditions. The promise itself is kept, which
 * lets overlapping checks share one source.
 */
let source: Promise<UpdateSource> | undefined;
/**
 * Time at which the last poll started, whether or not it succeeded; null before the first one.
 */
let lastPollAt: number | null = null;

export const getUpdateState = holder.getState;
export const onUpdateStateChanged = holder.subscribe;
export const snoozeUpdate = holder.snooze;
export const endUpdateSnooze = holder.endSnooze;

/** Looks for updates and for the required version, now and for as long as the program runs. */
export function startUpdater() {
  if (!isEnabled) return;
  // None of these calls is awaited, so an unanswered offer to move the program does not hold up
  // the poll or the check.
  void offerMoveToApplicationsFolder();
  void pollRequiredVersion();
  void checkForUpdates();
  // The first interval fires only after six hours, hence the direct calls above. Polling every 15
  // minutes gives 24 polls for each scheduled check.
  setInterval(() => void checkForUpdates(), UPDATE_CHECK_INTERVAL_MS);
  setInterval(() => void pollRequiredVersion(), REQUIRED_VERSION_POLL_INTERVAL_MS);
}

/** Who comes back to the program after hours finds what has changed. */
export function watchWindowForUpdates(window: BrowserWindow) {
  if (!isEnabled) return;
  window.on('focus', () => {
    holder.refreshOfferVisibility();
    // Switching windows often would otherwise send a request on every focus; timer polls count
    // towards this throttle too, since they set the same time.
    if (isPollDue(lastPollAt, Date.now(), REQUIRED_VERSION_FOCUS_THROTTLE_MS)) void pollRequiredVersion();
  });
}

// ————— Finding and installing —————

export async function checkForUpdates() {
  // Startup, the interval and a new requirement can all ask for a check, so the state decides here
  // whether one may begin.
  if (!shouldStartUpdateCheck(getUpdateState())) return;
  // Looked up before the source is opened: a missing file becomes an error event without loading
  // the updater library.
  const missing = findMissingUpdateConfig(getUpdateFileLocations(), accessSync, isAppBundlePresent);
  if (missing) return takeUpdateEvent({ type: 'error', error: missing });

  try {
    // Assigned before the await, so a second call meanwhile reuses the promise and the event
    // listeners are registered once. Otherwise each event would be handled twice.
    source ??= openUpdateSource(takeUpdateEvent);
    await (await source).check();
  } catch (error) {
    // Reached when opening the source fails. A rejected check is swallowed by the source, because
    // the library reports it through its error event.
    takeUpdateEvent({ type: 'error', error });
  }
}

function takeUpdateEvent(event: UpdateEvent) {
  if (event.type !== 'error') {
    holder.setState(reduceUpdateEvent(getUpdateState(), event));
    // Only these two outcomes end a failure episode; after "available" or "progress" the download
    // can still fail.
    if (event.type === 'not-available' || event.type === 'downloaded') endUpdateFailureEpisode();
    return;
  }

  console.error('[updater]', event.error instanceof Error ? event.error.message : event.error);
  const error = describeUpdateError(event.error);
  // The status must be read again after this step, since the reducer may keep a status other than
  // "error", and then nothing is reported.
  holder.setState(reduceUpdateEvent(getUpdateState(), { type: 'error', error }));
  // A failed search for something newer than the downloaded update concerns nobody.
  if (getUpdateState().status === 'error') reportUpdateFailure(error, classifyUpdateError(error));
}

function describeUpdateError(error: unknown) {
  // Falls back to the original error when no missing file explains it.
  return describeMissingUpdateFile(error, getUpdateFileLocations(), isAppBundlePresent) ?? error;
}

function getUpdateFileLocations(): UpdateFileLocations {
  const home = app.getPath('home');
  return {
    updateCacheBase:
      process.platform === 'win32'
        ? process.env.LOCALAPPDATA || path.join(home, 'AppData', 'Local')
        : path.join(home, 'Library', 'Caches'),
    updateConfig: path.join(process.resourcesPath, 'app-update.yml'),
    userData: app.getPath('userData'),
  };
}

/**
 * Only ENOENT counts as absent. Another failure, such as denied permission, still means that
 * something is there.
 */
function isAppBundlePresent() {
  try {
    accessSync(app.getPath('exe'));
    return true;
  } catch (error) {
    return (error as NodeJS.ErrnoException).code !== 'ENOENT';
  }
}

/** Restarts into a downloaded update. Unsaved changes come first: an installer that runs already asks nobody. */
export async function installUpdate() {
  // The source is checked as well as the status, because quitting and installing goes through it.
  if (getUpdateState().status !== 'downloaded' || !source) return;
  const { quitAndInstall } = await source;
  saveWindowState();
  // Installation waits for the window's closed event. If the user stays with unsaved changes, that
  // listener is removed and the program keeps running.
  closeWindowFor(quitAndInstall);
}

// ————— The version that the backend demands —————

async function pollRequiredVersion() {
  // Set before the request, so a focus during a slow or failed poll is throttled as well.
  lastPollAt = Date.now();
  holder.refreshOfferVisibility();
  try {
    const answer = await fetchRequiredVersion(config.backendUrl, httpClient);
    // Without an answer the earlier requirement stays in force, as it does after a failure.
    if (answer) setRequirement(applyRequiredVersion(getUpdateState(), answer.requiredVersion));
  } catch (error) {
    console.warn('[updater] required-version poll failed', (error as Error).message);
  }
}

/** Takes a demand that the page has met in an answer of the backend. */
export function reportRequiredVersion(version: unknown) {
  if (!isEnabled || !isValidSemanticVersion(version)) return;
  setRequirement(applyReportedRequiredVersion(getUpdateState(), version.trim()));
}

/**
 * Only the change from not required to required starts a check, which spares the user a wait of up
 * to six hours. Repeating the same demand starts none.
 */
function setRequirement(next: DesktopUpdateState) {
  const wasRequired = getUpdateState().isRequired;
  holder.setState(next);
  if (!wasRequired && getUpdateState().isRequired) void checkForUpdates();
}
