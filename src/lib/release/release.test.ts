import { beforeEach, expect, test, vi } from 'vitest';

import { fetchCurrentRelease } from './fetchCurrentRelease';
import { createReleaseCheck } from './releaseCheck';
import { createReleasePoller } from './releasePoller';
import { createStaleBuildReloader } from './staleBuildReloader';

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;
let time: number;
const now = () => time;

beforeEach(() => {
  time = 1_800_000_000_000;
  sessionStorage.clear();
});

function reloader(overrides: Partial<Parameters<typeof createStaleBuildReloader>[0]> = {}) {
  const reload = vi.fn(() => Promise.resolve(true));
  return {
    reload,
    ...createStaleBuildReloader({
      isNavigating: () => false,
      now,
      reload,
      report: () => {},
      storage: sessionStorage,
      ...overrides,
    }),
  };
}

test('a missing chunk reloads at the next navigation, and no second time within a minute', () => {
  const page = reloader();
  expect(page.preloadFailed(new Error('gone'))).toBe('pending');
  expect(page.reload).not.toHaveBeenCalled();
  expect(page.navigationStarted()).toBe('reloaded');

  const pageAfterReload = reloader({ isNavigating: () => true });
  time += MINUTE - 1;
  expect(pageAfterReload.preloadFailed(new Error('still gone'))).toBe('gave-up');
  time += 1;
  expect(pageAfterReload.preloadFailed(new Error('still gone'))).toBe('reloaded');
});

test('a reload that the connection prevented is not counted', async () => {
  const page = reloader({ isNavigating: () => true, reload: () => Promise.resolve(false) });
  page.preloadFailed(new Error('offline'));
  await Promise.resolve();
  expect(page.reloadNow()).toBe('reloaded');
});

test.each([
  ['missing', undefined],
  [
    'blocked',
    {
      getItem: () => {
        throw new Error('blocked');
      },
    } as unknown as Storage,
  ],
])('%s session storage never reloads, as nothing would stop a loop', (_, storage) => {
  const page = reloader({ storage });
  expect(page.reloadNow()).toBe('gave-up');
  expect(page.reload).not.toHaveBeenCalled();
});

test.each([
  ['the same build, a dirty form', 'old', true, 'reloaded', 'kept'],
  ['the same build', 'old', false, 'reloaded', 'maintenance'],
  ['an unknown build', undefined, false, 'reloaded', 'maintenance'],
  ['a newer build, a dirty form', 'new', true, 'reloaded', 'notice'],
  ['a newer build', 'new', false, 'reloaded', 'reloaded'],
  ['a newer build, reloaded a moment ago', 'new', false, 'gave-up', 'maintenance'],
] as const)('a refusal with %s deployed', async (_, deployed, isDirty, reload, outcome) => {
  const showMaintenance = vi.fn();
  const check = createReleaseCheck({
    currentRelease: 'old',
    fetchRelease: () => Promise.resolve(deployed),
    hasUnsavedChanges: () => isDirty,
    markStale: () => {},
    now,
    reloadNow: () => reload,
    showMaintenance,
  });
  expect(await check.blocked()).toBe(outcome);
  expect(showMaintenance).toHaveBeenCalledTimes(outcome === 'maintenance' ? 1 : 0);

  // Maintenance stays; any other answer holds for half a minute.
  time += 29_999;
  expect(await check.blocked()).toBe(outcome === 'maintenance' ? 'maintenance' : undefined);
});

test.each([
  ['short absence', 2 * HOUR - 1, false, false],
  ['long absence', 2 * HOUR, false, true],
  ['long absence with unsaved changes', 2 * HOUR, true, false],
])('a stale page that comes back after a %s', async (_, absence, isDirty, reloads) => {
  let isVisible = true;
  const poller = createReleasePoller({
    currentRelease: 'old',
    fetchRelease: () => Promise.resolve('new'),
    hasUnsavedChanges: () => isDirty,
    isVisible: () => isVisible,
    now,
    onStale: () => {},
    reload: () => true,
  });
  isVisible = false;
  await poller.visibilityChanged();
  time += absence;
  isVisible = true;
  expect(await poller.visibilityChanged()).toBe(reloads);
});

test.each([
  ['{"release":"desktop@1.2.0"}', 200, 'desktop@1.2.0'],
  ['{"release":""}', 200, undefined],
  ['null', 200, undefined],
  ['<!doctype html>', 200, undefined],
  ['{"release":"desktop@1.2.0"}', 503, undefined],
])('version.json with %s and status %i', async (body, status, release) => {
  vi.stubGlobal('fetch', () => Promise.resolve(new Response(body, { status })));
  expect(await fetchCurrentRelease()).toBe(release);
  vi.unstubAllGlobals();
});
