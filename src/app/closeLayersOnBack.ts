import { isMobileApp } from '@/lib/currentAppClient';

import type { AppRouter } from './router';

const OPEN_LAYER = ':is([role=dialog], [role=alertdialog], [role=menu], [role=listbox])[data-state=open]';

/** The phone app's gesture for the way back closes the sheet, dialog or menu that lies over a page before it leaves it. */
export function closeLayersOnBack({ history }: AppRouter) {
  if (!isMobileApp()) return;
  history.block({
    enableBeforeUnload: false,
    blockerFn({ action, currentLocation, nextLocation }) {
      // Layers with an entry of their own in the history go with it, at the same address.
      const isLeavingPage = action === 'BACK' && currentLocation.pathname !== nextLocation.pathname;
      if (!isLeavingPage || !document.querySelector(OPEN_LAYER)) return false;
      // The browser is a page back already. Some layers change the address as they close: that must be this page's.
      window.addEventListener('popstate', closeTopLayer, { once: true });
      return true;
    },
  });
}

function closeTopLayer() {
  document.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape', bubbles: true }));
}
