import { isDesktop } from '@/lib/desktop/bridge';
import { reportError } from '@/lib/logger';
import { fetchCurrentRelease } from '@/lib/release/fetchCurrentRelease';
import { createStaleBuildReloader } from '@/lib/release/staleBuildReloader';
import { authEntriesActions } from '@/stores/authEntries.store';

import type { AppRouter } from './router';
import { startReleaseFreshness } from './startReleaseFreshness';

/** Moves an open page on to the next build, once the server has it or no longer has this one's files. */
export function followBuilds(router: AppRouter) {
  const staleBuildReloader = createStaleBuildReloader({
    isNavigating: () => router.state.status === 'pending',
    now: Date.now,
    reload: reloadOnceServed,
    report: (error) => reportError(error, { operation: 'chunk.preload', origin: 'app' }),
    storage: findSessionStorage(),
  });

  window.addEventListener('vite:preloadError', ({ payload }) => {
    // At the browser's own words the router would reload the page itself, also right after the last time.
    payload.message = `A part of the page is missing: ${payload.message}`;
    staleBuildReloader.preloadFailed(payload);
  });
  router.subscribe('onBeforeLoad', ({ pathChanged }) => {
    if (pathChanged && !authEntriesActions.isAnythingTyped()) staleBuildReloader.navigationStarted();
  });
  startReleaseFreshness({ isDesktop, release: import.meta.env.RELEASE, staleBuildReloader });
}

/** A script is missing without a connection, too: a reload would then end at the browser's own error page. */
async function reloadOnceServed() {
  const isServed = Boolean(await fetchCurrentRelease());
  if (isServed) location.reload();
  return isServed;
}

function findSessionStorage() {
  try {
    return sessionStorage;
  } catch {
    return undefined; // blocked
  }
}
