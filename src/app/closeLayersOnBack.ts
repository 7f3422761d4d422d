import { isMobileApp } from '@/lib/currentAppClient';
import { closeLayerInstead } from '@/utils/closeLayerInstead';

import type { AppRouter } from './router';

/** The phone app's gesture for the way back closes the sheet, dialog or menu that lies over a page before it leaves it. */
export function closeLayersOnBack({ history }: AppRouter) {
  if (!isMobileApp()) return;
  history.block({
    enableBeforeUnload: false,
    blockerFn({ action, currentLocation, nextLocation }) {
      // Layers with an entry of their own in the history go with it, at the same address.
      const isLeavingPage = action === 'BACK' && currentLocation.pathname !== nextLocation.pathname;
      return isLeavingPage && closeLayerInstead();
    },
  });
}
