/*
 * Wires the page's events to two judges of its release: a poller, driven by visibility changes and
 * a timer, and a check, driven by refusals of the backend. Both get the same release, clock and
 * stale handler, so a finding of either reaches the store and the reloader alike. Call it once per
 * page: nothing here removes the listeners or the interval, and a second call would add another
 * set.
 */
import { BACKEND_REFUSAL_EVENT, MAINTENANCE_MODE_EVENT } from '@/lib/api/refusals';
import { fetchCurrentRelease } from '@/lib/release/fetchCurrentRelease';
import { createReleaseCheck } from '@/lib/release/releaseCheck';
import { createReleasePoller } from '@/lib/release/releasePoller';
import type { StaleBuildReloader } from '@/lib/release/staleBuildReloader';
import { hasUnsavedChanges } from '@/lib/unsavedChanges';
import { authEntriesActions } from '@/stores/authEntries.store';
import { useReleaseFreshnessStore } from '@/stores/releaseFreshness.store';

const POLL_INTERVAL_MS = 600_000;

/** Keeps a page in a browser or in the phone app from running stale. The desktop program updates itself. */
export function startReleaseFreshness({
  isDesktop,
  release,
  staleBuildReloader,
}: {
  isDesktop: boolean;
  release: string;
  staleBuildReloader: StaleBuildReloader;
}) {
  if (isDesktop || !release) return;

  const { markStale, tick } = useReleaseFreshnessStore.getState();
  const shared = {
    currentRelease: release,
    fetchRelease: fetchCurrentRelease,
    hasUnsavedChanges,
    now: Date.now,
  };
  const onStale = (time: number) => {
    markStale(time);
    staleBuildReloader.markStale();
  };
  const poller = createReleasePoller({
    ...shared,
    // Has to follow the spread, as it replaces the shared test: for the poller, entries typed to
    // get in count as unsaved, too.
    hasUnsavedChanges: () => hasUnsavedChanges() || authEntriesActions.isAnythingTyped(),
    isVisible: () => document.visibilityState === 'visible',
    onStale,
    // The poller gets a boolean: any result other than `'reloaded'` tells it that the page stays.
    reload: () => staleBuildReloader.reloadNow() === 'reloaded',
  });
  const check = createReleaseCheck({
    ...shared,
    markStale: onStale,
    reloadNow: staleBuildReloader.reloadNow,
    showMaintenance: () => document.dispatchEvent(new Event(MAINTENANCE_MODE_EVENT)),
  });

  document.addEventListener(BACKEND_REFUSAL_EVENT, () => void check.blocked());
  document.addEventListener('visibilitychange', () => {
    tick(Date.now());
    void poller.visibilityChanged();
  });
  // Every ten minutes the store gets the time first, then the poller has its turn.
  setInterval(() => {
    tick(Date.now());
    void poller.tick();
  }, POLL_INTERVAL_MS);
}
