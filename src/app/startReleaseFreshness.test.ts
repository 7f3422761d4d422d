/*
 * Plays two long absences against one started watcher, with the server naming another release than
 * the page runs. During the first a registration is half typed and the page may only be marked
 * stale; after the second nothing is typed and it has to reload.
 */
import { afterEach, expect, test, vi } from 'vitest';

import { authEntriesActions } from '@/stores/authEntries.store';

import { startReleaseFreshness } from './startReleaseFreshness';

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

test('a stale page that somebody comes back to after hours starts anew, unless they were typing to get in', async () => {
  // Only `Date` is faked: `vi.waitFor` and the `setTimeout` below need real timers to go on.
  vi.useFakeTimers({ toFake: ['Date'] });
  vi.stubGlobal('fetch', () => Promise.resolve(Response.json({ release: 'new' })));
  const visibility = vi.spyOn(document, 'visibilityState', 'get');
  const reloadNow = vi.fn(() => 'reloaded' as const);
  const staleBuildReloader = {
    markStale: vi.fn(),
    navigationStarted: vi.fn(),
    preloadFailed: vi.fn(),
    reloadNow,
  };
  startReleaseFreshness({ isDesktop: false, release: 'old', staleBuildReloader });

  // The clock moves after each event, so the page becomes visible three hours after it was hidden.
  function leaveForHours() {
    for (const state of ['hidden', 'visible'] as const) {
      visibility.mockReturnValue(state);
      document.dispatchEvent(new Event('visibilitychange'));
      vi.setSystemTime(Date.now() + 3 * 3_600_000);
    }
  }
  authEntriesActions.rememberRegistration({ email: 'umweg@beispiel.de', handle: '', password: '' });
  leaveForHours();
  await vi.waitFor(() => expect(staleBuildReloader.markStale).toHaveBeenCalled());
  // Gives a reload that might follow the mark time to happen, as otherwise its absence would prove
  // little.
  await new Promise((resolve) => setTimeout(resolve));
  expect(reloadNow).not.toHaveBeenCalled();

  authEntriesActions.forget();
  leaveForHours();
  await vi.waitFor(() => expect(reloadNow).toHaveBeenCalledOnce());
});
