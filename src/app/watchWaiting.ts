import type { AnyRouter } from '@tanstack/react-router';

import { offerReload } from '@/lib/errorHandling/offerReload';

/** Leaves nobody alone with a page that doesn't come. */
export function watchWaiting(router: Pick<AnyRouter, 'subscribe'>) {
  let stop = () => {};
  router.subscribe('onBeforeLoad', ({ pathChanged }) => {
    stop();
    if (pathChanged) stop = offerReload();
  });
  router.subscribe('onResolved', () => stop());
}
