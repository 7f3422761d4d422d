/** What the program knows about its own updates, and the rules by which that changes. */

import type { DesktopUpdateState } from '@/lib/desktop/channels';

import { compareSemanticVersions, isValidSemanticVersion } from './semver';
import { MissingUpdateFileError } from './update-missing-file';

/** What the updater reports. */
export type UpdateEvent =
  | { type: 'checking' }
  | { type: 'available'; version: string }
  | { type: 'not-available' }
  | { type: 'progress'; percent: number }
  | { type: 'downloaded'; version: string }
  | { type: 'error'; error: unknown };

export type UpdateErrorKind = 'app-moved' | 'disk-full' | 'network' | 'signature' | 'unknown';

const UPDATE_SNOOZE_DURATION_MS = 7 * 24 * 60 * 60_000;

type FirstState = Pick<DesktopUpdateState, 'currentVersion' | 'isInApplicationsFolder'> & {
  isEnabled: boolean;
  snoozedUntil?: number | null;
};

export function createInitialUpdateState({
  currentVersion,
  isEnabled,
  isInApplicationsFolder,
  snoozedUntil = null,
}: FirstState): DesktopUpdateState {
  return {
    currentVersion,
    errorMessage: null,
    isInApplicationsFolder,
    isOfferVisible: false,
    isRequired: false,
    progressPercent: null,
    requiredVersion: null,
    snoozedUntil: isEnabled ? snoozedUntil : null,
    status: isEnabled ? 'idle' : 'disabled',
    targetVersion: null,
  };
}

export function reduceUpdateEvent(state: DesktopUpdateState, event: UpdateEvent): DesktopUpdateState {
  if (state.status === 'disabled') return state;
  if (state.status === 'downloaded' && !replacesDownload(state, event)) return state;

  const next = { errorMessage: null, progressPercent: null };
  switch (event.type) {
    case 'checking':
      return change(state, { ...next, status: 'checking' });
    case 'available':
      return change(state, { ...next, status: 'available', targetVersion: event.version });
    case 'not-available':
      return change(state, { ...next, status: 'idle', targetVersion: null });
    case 'progress':
      return change(state, {
        ...next,
        progressPercent: clampPercent(event.percent),
        status: 'downloading',
      });
    case 'downloaded':
      return change(state, { ...next, status: 'downloaded', targetVersion: event.version });
    case 'error':
      return change(state, { ...next, errorMessage: toUpdateErrorMessage(event.error), status: 'error' });
  }
}

/** An update that waits for the restart stays on offer, whatever a later check says, until there is a newer one. */
function replacesDownload({ targetVersion }: DesktopUpdateState, event: UpdateEvent) {
  return event.type === 'downloaded' || (event.type === 'available' && event.version !== targetVersion);
}

/** Gives the same record when nothing changes, so that nobody is told of it. */
function change(state: DesktopUpdateState, fields: Partial<DesktopUpdateState>): DesktopUpdateState {
  const names = Object.keys(fields) as (keyof DesktopUpdateState)[];
  return names.every((name) => state[name] === fields[name]) ? state : { ...state, ...fields };
}

function clampPercent(percent: number) {
  return Number.isFinite(percent) ? Math.min(100, Math.max(0, Math.round(percent))) : 0;
}

// ————— Failures —————

const ERROR_MESSAGES: Record<UpdateErrorKind, string> = {
  'app-moved': 'Updates funktionieren gerade nicht. Starte Veltrana neu, dann klappt es wieder.',
  'disk-full':
    'Das Update konnte nicht gespeichert werden. Auf diesem Computer ist zu wenig Speicherplatz frei.',
  network: 'Das Update konnte nicht geladen werden. Bitte prüfe deine Internetverbindung.',
  signature: 'Das Update konnte nicht überprüft werden. Bitte lade die aktuelle Version herunter.',
  unknown: 'Das Update ist fehlgeschlagen. Bitte lade die aktuelle Version herunter.',
};

const NETWORK_ERROR_PATTERN =
  /ERR_INTERNET_DISCONNECTED|ERR_NETWORK|ERR_NAME_NOT_RESOLVED|ERR_CONNECTION|ERR_TIMED_OUT|ERR_ADDRESS_UNREACHABLE|ENOTFOUND|ECONNRESET|ECONNREFUSED|ETIMEDOUT|EAI_AGAIN|net::/i;
const SIGNATURE_ERROR_PATTERN = /signature|code object is not signed|sha512 checksum mismatch/i;

function toUpdateErrorMessage(error: unknown) {
  return ERROR_MESSAGES[classifyUpdateError(error)];
}

export function classifyUpdateError(error: unknown): UpdateErrorKind {
  if (error instanceof MissingUpdateFileError && error.isAppMoved) return 'app-moved';
  const code = typeof error === 'object' && error !== null && 'code' in error ? String(error.code) : '';
  const text = `${code} ${error instanceof Error ? error.message : String(error)}`;
  if (/ENOSPC/i.test(text)) return 'disk-full';
  if (NETWORK_ERROR_PATTERN.test(text)) return 'network';
  if (SIGNATURE_ERROR_PATTERN.test(text)) return 'signature';
  return 'unknown';
}

// ————— The offer to restart into a downloaded update —————

/** Whoever searches in the menu gets the offer at once; otherwise it waits until the snooze is over. */
export function isUpdateOfferVisible(
  { isRequired, snoozedUntil, status }: DesktopUpdateState,
  now: number,
  request: 'background' | 'menu',
): boolean {
  if (status !== 'downloaded') return false;
  return isRequired || request === 'menu' || snoozedUntil === null || now >= snoozedUntil;
}

export function applyOfferVisibility(state: DesktopUpdateState, now: number): DesktopUpdateState {
  return change(state, { isOfferVisible: isUpdateOfferVisible(state, now, 'background') });
}

export function snoozeUpdateOffer(state: DesktopUpdateState, now: number): DesktopUpdateState {
  if (state.status !== 'downloaded') return state;
  return change(state, { snoozedUntil: now + UPDATE_SNOOZE_DURATION_MS });
}

export function endUpdateSnooze(state: DesktopUpdateState): DesktopUpdateState {
  return change(state, { snoozedUntil: null });
}

/** Who has just searched in the menu wants to hear of the update once it is there. */
export function shouldMenuSearchEndSnooze({ status }: DesktopUpdateState): boolean {
  return status === 'available' || status === 'downloading';
}

export const MENU_OFFER_BUTTONS = ['Jetzt neu starten', 'Später'];
export const MENU_OFFER_INSTALL_ID = 0;
export const MENU_OFFER_CANCEL_ID = 1;

export function handleMenuOfferResponse(
  response: number,
  { install, snooze }: { install: () => void; snooze: () => void },
) {
  if (response === MENU_OFFER_INSTALL_ID) install();
  else snooze();
}

/** The stored end of the snooze, as long as one may last; a clock that was set back must not stretch it. */
export function readStoredSnooze(stored: unknown, now: number): number | null {
  if (typeof stored !== 'number' || !Number.isFinite(stored) || stored <= now) return null;
  return Math.min(stored, now + UPDATE_SNOOZE_DURATION_MS);
}

// ————— The version that the backend demands —————

/** Takes the backend's word; null lifts the demand. */
export function applyRequiredVersion(
  state: DesktopUpdateState,
  requiredVersion: string | null,
): DesktopUpdateState {
  if (state.status === 'disabled') return state;
  if (requiredVersion === null) return change(state, { isRequired: false, requiredVersion });
  const order = compareSemanticVersions(state.currentVersion, requiredVersion);
  return order === null ? state : change(state, { isRequired: order < 0, requiredVersion });
}

/** Takes the page's word, which can make an update required but never lift a demand. */
export function applyReportedRequiredVersion(
  state: DesktopUpdateState,
  requiredVersion: string,
): DesktopUpdateState {
  const isBelow = compareSemanticVersions(state.currentVersion, requiredVersion) === -1;
  return isBelow ? applyRequiredVersion(state, requiredVersion) : state;
}

/** The backend's answer; null when it can't be used. */
export function parseRequiredVersionResponse(body: unknown): { requiredVersion: string | null } | null {
  if (typeof body !== 'object' || body === null || !('requiredVersion' in body)) return null;
  const { requiredVersion } = body;
  if (requiredVersion === null) return { requiredVersion };
  return isValidSemanticVersion(requiredVersion) ? { requiredVersion: requiredVersion.trim() } : null;
}

/** A downloaded update ends the search, unless the program would still be too old with it. */
export function shouldStartUpdateCheck({ requiredVersion, status, targetVersion }: DesktopUpdateState) {
  if (status !== 'downloaded') return !['checking', 'disabled', 'downloading'].includes(status);
  if (requiredVersion === null || targetVersion === null) return false;
  return compareSemanticVersions(targetVersion, requiredVersion) === -1;
}

export function isPollDue(lastPollAt: number | null, now: number, leastInterval: number): boolean {
  return lastPollAt === null || now - lastPollAt >= leastInterval;
}
