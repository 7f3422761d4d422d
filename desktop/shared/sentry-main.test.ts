/*
 * Pins down what may leave the main process for the monitoring service. The first tables cover the
 * choice of the address, the filter for the SDK's own uploads and the removal of user names from
 * event texts. The last group runs thrown errors through an update failure episode, which turns
 * them into reports and holds back repeats. Each of its cases makes a new episode, because an
 * episode remembers the last failure it told.
 */
import { describe, expect, test } from 'vitest';

import {
  createUpdateFailureEpisode,
  isTunnelBreadcrumb,
  resolveMainSentryDsn,
  scrubEventUserPaths,
} from './sentry-main';

test.each([
  ['a released program reports', { deploymentEnvironment: 'production', desktopDsn: 'a' }, 'a'],
  ['one for trials does not', { deploymentEnvironment: 'staging', desktopDsn: 'a' }, undefined],
  ['unless it is told to', { deploymentEnvironment: 'staging', desktopDsn: 'a', overrideDsn: 'b' }, 'b'],
  ['nothing without an address', { deploymentEnvironment: 'production', desktopDsn: '' }, undefined],
])('%s', (_rule, settings, dsn) => {
  expect(resolveMainSentryDsn(settings)).toBe(dsn);
});

test.each([
  ['its own upload', 'electron.net', 'https://api.example/api/monitoring/', true],
  ['another request', 'electron.net', 'https://api.example/api/trpc', false],
  ['the tunnel of another host', 'electron.net', 'https://other.example/api/monitoring', false],
  ['another trail entry', 'console', 'https://api.example/api/monitoring', false],
  ['no address', 'electron.net', 'about', false],
])('the trail and %s', (_case, category, url, isOwn) => {
  // The first case differs from the tunnel only by a closing slash, which the comparison drops.
  // 'about' cannot be parsed as a URL and must give false instead of throwing.
  expect(isTunnelBreadcrumb({ category, data: { url } }, 'https://api.example/api/monitoring')).toBe(isOwn);
});

// The home folder becomes '~' only where its name ends, so '/Users/lena' does not match inside
// '/Users/lenalotte', which the general rule then turns into '/Users/<user>'. A home of '/' is
// skipped, since without its slash the pattern would be empty and match between characters.
test.each([
  ['/Users/lena', "open '/Users/lena/Library/x' and /users/LENA", "open '~/Library/x' and ~"],
  ['/Users/lena/', '/Users/lenalotte/x and /home/max/y', '/Users/<user>/x and /home/<user>/y'],
  ['C:\\Users\\Lena H.', 'C:\\Users\\Lena H.\\AppData, c:/users/lena h./x', '~\\AppData, ~/x'],
  ['C:\\Users\\lena', 'D:\\Users\\max\\x "C:\\Users\\lena"', 'D:\\Users\\<user>\\x "~"'],
  ['/', '/etc/hosts', '/etc/hosts'],
])('nobody is named in a path: %s', (home, text, scrubbed) => {
  // The event is changed in place, and the empty entry stands for an exception without a text.
  const event = { message: text, exception: { values: [{ value: text }, {}] }, fingerprint: [text] };
  scrubEventUserPaths(event, home);
  expect(event).toEqual({
    message: scrubbed,
    exception: { values: [{ value: scrubbed }, {}] },
    fingerprint: [scrubbed],
  });
});

describe('a failing updater', () => {
  // The message holds a path on purpose: the exact comparison below shows that none of it gets
  // into the report.
  const failure = (facts: object) => Object.assign(new Error('/Users/lena/x failed'), facts);

  // A code may have 2 to 64 characters, so 65 are one too many. A refused code is left out, and
  // the failure is still reported.
  test.each([
    [
      'its kind, code and missing file',
      { code: 'ENOENT', missingFile: 'update-config' },
      'app-moved, ENOENT, update-config',
    ],
    ['no code that may be a sentence', { code: 'not a code' }, 'app-moved'],
    ['no endless code', { code: 'E'.repeat(65) }, 'app-moved'],
  ])('is reported by %s', (_rule, facts, told) => {
    const report = createUpdateFailureEpisode().take(failure(facts), 'app-moved');
    expect(report?.error?.message).toBe(`Desktop update failed (${told})`);
  });

  test.each([
    [503, 503],
    [99, undefined],
    [600, undefined],
    [404.5, undefined],
    ['404', undefined],
  ])('with status %j tells %j', (statusCode, httpStatus) => {
    expect(createUpdateFailureEpisode().take(failure({ statusCode }), 'unknown')).toMatchObject({
      httpStatus,
    });
  });

  test('is news once, until it fails differently or an update came through', () => {
    const episode = createUpdateFailureEpisode();
    // Only the latest key is remembered. The last 'signature' is therefore news again, although
    // the first one was told, because 'unknown' and 'network' came between.
    const kinds = ['signature', 'signature', 'unknown', 'network', 'network', 'signature'];
    expect(kinds.map((kind) => episode.take(failure({}), kind)?.key)).toEqual([
      'Desktop update failed (signature)',
      undefined,
      'Desktop update failed (unknown)',
      'network',
      undefined,
      'Desktop update failed (signature)',
    ]);
    episode.end();
    expect(episode.take(failure({}), 'signature')).toBeDefined();
  });
});
