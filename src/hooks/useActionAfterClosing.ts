import { useRef } from 'react';

/**
 * For a layer that leads to another one: that one opens when this one is gone, and both give the focus back to the same
 * place.
 *
 * @example
 * const { actAfterClosing, onCloseAutoFocus } = useActionAfterClosing();
 * <DialogContent onCloseAutoFocus={onCloseAutoFocus}>
 */
export function useActionAfterClosing() {
  const action = useRef<() => void>(undefined);

  return {
    /** Called together with what closes the layer. */
    actAfterClosing: (next: () => void) => void (action.current = next),
    onCloseAutoFocus: () => {
      const next = action.current;
      action.current = undefined;
      if (next) queueMicrotask(next); // by then the focus is back
    },
  };
}
