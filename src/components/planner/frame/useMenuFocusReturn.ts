import { useRef } from 'react';

import { focusLernplanerMain, isFocusLost, takeFocusReturnTarget } from './focusReturn';

/**
 * For the content of the planner's dialogs. Closing one focuses what its opener named, else the opener itself; and
 * where that has left the page, perhaps because of the dialog, the planner's main region.
 */
export function useMenuFocusReturn() {
  const named = useRef<ReturnType<typeof takeFocusReturnTarget>>(undefined);
  return {
    onOpenAutoFocus() {
      named.current = takeFocusReturnTarget();
    },
    onCloseAutoFocus(event: Event) {
      const target = named.current?.();
      named.current = undefined;
      if (target) event.preventDefault();
      if (target instanceof HTMLElement && target.isConnected) target.focus({ preventScroll: true });
      // Without a name the kit focuses the opener, right after this.
      else queueMicrotask(() => isFocusLost() && focusLernplanerMain());
    },
  };
}
