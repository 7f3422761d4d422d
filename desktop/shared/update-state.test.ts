/*
 * Checks the rules for the update state as functions from one state to the next, with the time
 * passed in as a number. Updater events, snoozes and required versions are applied to a few fixed
 * states, and the result is compared with the expected one. Where nothing may change, the tests
 * ask for the very same object, because the state holder takes a new object for a change and would
 * tell its listeners. The last tables cover when to look for updates at all.
 */
import { describe, expect, test } from 'vitest';

import type { DesktopUpdateState } from '@/lib/desktop/channels';

import { MissingUpdateFileError } from './update-missing-file';
import {
  applyOfferVisibility,
  applyReportedRequiredVersion,
  applyRequiredVersion,
  classifyUpdateError,
  createInitialUpdateState,
  isPollDue,
  isUpdateOfferVisible,
  parseRequiredVersionResponse,
  readStoredSnooze,
  reduceUpdateEvent,
  shouldStartUpdateCheck,
  snoozeUpdateOffer,
  type UpdateEvent,
} from './update-state';

const DAY = 86_400_000;
const idle = createInitialUpdateState({
  currentVersion: '1.5.0',
  isEnabled: true,
  isInApplicationsFolder: true,
});
/**
 * The snooze is given here so that a later test can see it dropped for a build without updates.
 */
const disabled = createInitialUpdateState({
  currentVersion: '1.5.0',
  isEnabled: false,
  isInApplicationsFolder: true,
  snoozedUntil: DAY,
});
const downloaded: DesktopUpdateState = { ...idle, status: 'downloaded', targetVersion: '2.0.0' };
/**
 * The 40 is what the reported 39.5 percent must round to.
 */
const downloading: DesktopUpdateState = {
  ...idle,
  progressPercent: 40,
  status: 'downloading',
  targetVersion: '2.0.0',
};
/**
 * Events with quite different errors must end in this one message, so the updater's own words do
 * not reach the state.
 */
const failed: DesktopUpdateState = {
  ...idle,
  errorMessage: 'Das Update ist fehlgeschlagen. Bitte lade die aktuelle Version herunter.',
  status: 'error',
};

describe('what the updater reports', () => {
  const found = { ...idle, status: 'available', targetVersion: '2.0.0' } as const;
  const newer = { ...found, targetVersion: '2.1.0' } as const;

  // Whole states are compared, so leftovers show up too: finding nothing must clear the progress
  // and the target version, and finding a version must clear the old error message. A failed
  // download keeps its target version but loses its progress.
  test.each<[string, DesktopUpdateState, UpdateEvent, DesktopUpdateState]>([
    ['a check keeps what it found before', found, { type: 'checking' }, { ...found, status: 'checking' }],
    ['a check finds a version', failed, { type: 'available', version: '2.0.0' }, found],
    ['a check finds nothing', downloading, { type: 'not-available' }, idle],
    ['a download goes on', found, { type: 'progress', percent: 39.5 }, downloading],
    ['a download is complete', downloading, { type: 'downloaded', version: '2.0.0' }, downloaded],
    ['a download fails', downloading, { type: 'error', error: 'x' }, { ...failed, targetVersion: '2.0.0' }],
    ['a newer version is found', downloaded, { type: 'available', version: '2.1.0' }, newer],
  ])('%s', (_event, state, event, next) => {
    expect(reduceUpdateEvent(state, event)).toEqual(next);
  });

  // Values are rounded and held between 0 and 100; NaN, which would pass through plain rounding
  // and limits, must become 0.
  test.each([
    [45.6, 46],
    [150, 100],
    [-3, 0],
    [NaN, 0],
  ])('%s percent show as %s', (percent, shown) => {
    expect(reduceUpdateEvent(found, { type: 'progress', percent }).progressPercent).toBe(shown);
  });

  // A downloaded update survives later checks and failures, since it can still be installed. Only
  // a different version replaces it, as the table above shows with 2.1.0.
  test.each<[string, DesktopUpdateState, UpdateEvent[]]>([
    ['a build without updates', disabled, [{ type: 'checking' }, { type: 'downloaded', version: '2.0.0' }]],
    [
      'a downloaded update',
      downloaded,
      [
        { type: 'checking' },
        { type: 'available', version: '2.0.0' },
        { type: 'not-available' },
        { type: 'progress', percent: 5 },
        { type: 'error', error: new Error('offline') },
      ],
    ],
    ['the same failure once more', failed, [{ type: 'error', error: new Error('again') }]],
  ])('%s stays as it is', (_state, state, events) => {
    // Identity is asked for, not equality: an equal copy would pass as a change in the state
    // holder.
    for (const event of events) expect(reduceUpdateEvent(state, event)).toBe(state);
  });
});

// The kind may come from a code or from the text, and a plain object or string will do as the
// error. A full disk goes before the network when the text names both, and 'eai_again' shows that
// case does not matter. A missing configuration counts as 'app-moved' only if the program is gone
// with it.
test.each([
  [new MissingUpdateFileError('update-config', true), 'app-moved'],
  [new MissingUpdateFileError('update-config', false), 'unknown'],
  [Object.assign(new Error('write failed'), { code: 'ENOSPC' }), 'disk-full'],
  [new Error('net::ERR_FAILED after ENOSPC'), 'disk-full'],
  [new Error('net::ERR_INTERNET_DISCONNECTED'), 'network'],
  [{ code: 'ECONNREFUSED' }, 'network'],
  ['getaddrinfo eai_again', 'network'],
  [new Error('sha512 checksum mismatch, expected a, got b'), 'signature'],
  [new Error('Code signature at URL did not pass validation'), 'signature'],
  [undefined, 'unknown'],
])('%s counts as %s', (error, kind) => {
  expect(classifyUpdateError(error)).toBe(kind);
});

describe('the offer to restart', () => {
  // The snooze ends at DAY, and that moment itself no longer belongs to it: the offer is hidden at
  // DAY - 1 and visible at DAY.
  const snoozed = { ...downloaded, snoozedUntil: DAY };

  test.each<[string, DesktopUpdateState, number, 'background' | 'menu', boolean]>([
    ['shows once the download is complete', downloaded, 0, 'background', true],
    ['waits for the download', downloading, 0, 'menu', false],
    ['waits for the end of the snooze', snoozed, DAY - 1, 'background', false],
    ['comes back after the snooze', snoozed, DAY, 'background', true],
    ['shows to whoever looks for updates', snoozed, 0, 'menu', true],
    [
      'cannot be snoozed when the update is required',
      { ...snoozed, isRequired: true },
      0,
      'background',
      true,
    ],
  ])('%s', (_rule, state, now, request, isVisible) => {
    expect(isUpdateOfferVisible(state, now, request)).toBe(isVisible);
    // The stored visibility is the one for the background, so the cases asked from the menu are
    // left out here.
    if (request === 'background') expect(applyOfferVisibility(state, now).isOfferVisible).toBe(isVisible);
  });

  test('only a complete download can be snoozed', () => {
    // Seven days are added to the present: DAY + 7 * DAY = 8 * DAY.
    expect(snoozeUpdateOffer(downloaded, DAY).snoozedUntil).toBe(8 * DAY);
    // Without a complete download the same object comes back, so the holder neither stores a
    // snooze nor tells anyone.
    expect(snoozeUpdateOffer(downloading, DAY)).toBe(downloading);
    expect(disabled.snoozedUntil).toBeNull();
  });

  // The present is DAY in all rows. A stored end may lie at most seven days ahead, so 30 * DAY is
  // cut to 8 * DAY and cannot hide the offer for longer than a fresh snooze. An end that is
  // already reached gives null, and so does Infinity, which is refused and not cut.
  test.each([
    [3 * DAY, 3 * DAY],
    [30 * DAY, 8 * DAY],
    [DAY, null],
    [Infinity, null],
    ['tomorrow', null],
    [null, null],
  ])('a stored snooze until %s ends at %s', (stored, end) => {
    expect(readStoredSnooze(stored, DAY)).toBe(end);
  });
});

describe('the required version', () => {
  // The running version is 1.5.0, so 2.0.0 makes the update required.
  const required = { ...idle, isRequired: true, requiredVersion: '2.0.0' };

  test.each<[string, DesktopUpdateState, string | null, Partial<DesktopUpdateState>]>([
    ['a newer one makes the update required', idle, '2.0.0', { isRequired: true, requiredVersion: '2.0.0' }],
    ['the running one is noted', idle, '1.5.0', { requiredVersion: '1.5.0' }],
    ['a lower one lifts the demand', required, '1.4.0', { isRequired: false, requiredVersion: '1.4.0' }],
    ['none lifts the demand', required, null, { isRequired: false, requiredVersion: null }],
  ])('of the backend: %s', (_rule, state, version, changes) => {
    // The other fields are spread in from the old state, which proves that they stay untouched.
    expect(applyRequiredVersion(state, version)).toEqual({ ...state, ...changes });
  });

  // An unreadable version does not lift a demand that stands; only null or a readable version that
  // is low enough does.
  test.each<[string, DesktopUpdateState, string | null]>([
    ['nothing was required before', idle, null],
    ['it is the same as before', required, '2.0.0'],
    ['it is no version', required, 'latest'],
    ['the build has no updates', disabled, '2.0.0'],
  ])('of the backend changes nothing when %s', (_case, state, version) => {
    expect(applyRequiredVersion(state, version)).toBe(state);
  });

  test('of the page can only add a demand', () => {
    expect(applyReportedRequiredVersion(idle, '2.0.0')).toEqual(required);
    // The same 1.4.0 that lifts the demand when the backend sends it has no effect when the page
    // reports it.
    for (const version of ['1.5.0', '1.4.0', 'latest']) {
      expect(applyReportedRequiredVersion(required, version)).toBe(required);
    }
  });

  // Two kinds of nothing are kept apart: an object with null inside is a valid answer that no
  // version is required, while a bare null means that the answer could not be read. A missing
  // field is unreadable too and must not pass for the first.
  test.each([
    [{ requiredVersion: ' 2.0.0 ' }, { requiredVersion: '2.0.0' }],
    [{ requiredVersion: null }, { requiredVersion: null }],
    [{ requiredVersion: 'latest' }, null],
    [{ requiredVersion: 2 }, null],
    [{}, null],
    [['2.0.0'], null],
    ['2.0.0', null],
    [null, null],
  ])('is read from %j as %j', (body, expected) => {
    expect(parseRequiredVersionResponse(body)).toEqual(expected);
  });
});

// A waiting update normally stops further checks. It does not when it is itself below the required
// version: with 2.0.0 downloaded and 2.1.0 required, restarting would not meet the demand, so a
// newer one must be looked for.
test.each<[string, Partial<DesktopUpdateState>, boolean]>([
  ['nothing goes on', {}, true],
  ['the last check failed', { status: 'error' }, true],
  ['the build has no updates', { status: 'disabled' }, false],
  ['one is running', { status: 'checking' }, false],
  ['a download is running', { status: 'downloading' }, false],
  ['an update waits', { status: 'downloaded', targetVersion: '2.0.0' }, false],
  [
    'an update waits that is still too old',
    { requiredVersion: '2.1.0', status: 'downloaded', targetVersion: '2.0.0' },
    true,
  ],
  [
    'an update waits that will do',
    { requiredVersion: '2.1.0', status: 'downloaded', targetVersion: '2.1.0' },
    false,
  ],
])('a check when %s: %3$s', (_case, fields, expected) => {
  expect(shouldStartUpdateCheck({ ...idle, ...fields })).toBe(expected);
});

// The interval is 60,000 ms and its end counts as due: after a poll at 1000 the next is due at
// 61,000, not at 60,999. Without an earlier poll it is due at once.
test.each([
  [null, 0, true],
  [1000, 60_999, false],
  [1000, 61_000, true],
])('a poll after the one at %s, at %s: %s', (lastPollAt, now, isDue) => {
  expect(isPollDue(lastPollAt, now, 60_000)).toBe(isDue);
});
