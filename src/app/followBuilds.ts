import { isDesktop } from '@/lib/desktop/bridge';
import { reportError } from '@/lib/logger';
import { createStaleBuildReloader } from '@/lib/release/staleBuildReloader';

import type { AppRouter } from './router';
import { startReleaseFreshness } from './startReleaseFreshness';

/** Moves an open page on to the next build, once the server has it or no longer has this one's files. */
export function followBuilds(router: AppRouter) {
  const staleBuildReloader = createStaleBuildReloader({
    isNavigating: () => router.state.status === 'pending',
    now: Date.now,
    reload: () => setTimeout(() => location.reload()),
    report: (error) => reportError(error, { operation: 'chunk.preload', origin: 'app' }),
    storage: findSessionStorage(),
  });

  window.addEventListener('vite:preloadError', ({ payload }) => {
    // At the browser's own words the router would reload the page itself, also right after the last time.
    payload.message = `A part of the page is missing: ${payload.message}`;
    staleBuildReloader.preloadFailed(payload);
  });
  router.subscribe('onBeforeLoad', ({ pathChanged }) => {
    if (pathChanged) staleBuildReloader.navigationStarted();
  });
  startReleaseFreshness({ isDesktop, release: import.meta.env.RELEASE, staleBuildReloader });
}

function findSessionStorage() {
  try {
    return sessionStorage;
  } catch {
    return undefined; // blocked
  }
}
