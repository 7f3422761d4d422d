import { useBlocker } from '@tanstack/react-router';

import { closeLayerInstead } from '@/utils/closeLayerInstead';

/** For what lies over all planner pages: the way back closes it, and doesn't change the page below. */
export function useCloseOnBack(isOpen: boolean) {
  useBlocker({
    disabled: !isOpen,
    enableBeforeUnload: false,
    shouldBlockFn: ({ action }) => action === 'BACK' && closeLayerInstead(),
  });
}
