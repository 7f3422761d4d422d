import { focusIfFree } from '@veltrana/design-system/focus-return';
import { isKeyboardInUse } from '@veltrana/design-system/touchFocus';
import { useEffect, useRef } from 'react';

import { isRendered } from '@/utils/isRendered';

const CONTROLS = 'a[href], button:not(:disabled)';

/**
 * For a page on which much of what somebody presses goes with what it did: a bookmark, an offer, a hint. The focus then
 * goes on to what follows in its place: to one of the `heirs`, as long as there are any. The `ref` of the frame around.
 */
export function useFocusKeeper(heirs = CONTROLS) {
  const ref = useRef<HTMLDivElement>(null);

  useEffect(() => {
    const frame = ref.current;
    if (!frame) return;
    let focused: Element | undefined;
    let heir: HTMLElement | undefined;

    const observer = new MutationObserver((records) => {
      const removal = records.find(({ removedNodes }) =>
        [...removedNodes].some((node) => focused && node.contains(focused)),
      );
      if (removal && !focused?.isConnected)
        heir = findHeir(frame, removal, heirs) ?? findHeir(frame, removal, CONTROLS);
      // A dialog that asked first may still have it, and goes later. Those who point at things don't miss it.
      if (heir && isKeyboardInUse()) focusIfFree(heir);
    });
    observer.observe(frame, { childList: true, subtree: true });
    observer.observe(document.body, { childList: true });

    const remember = ({ target }: FocusEvent) => {
      focused = (target as Element).matches(CONTROLS) ? (target as Element) : undefined;
      heir = undefined;
    };
    frame.addEventListener('focusin', remember);
    return () => {
      observer.disconnect();
      frame.removeEventListener('focusin', remember);
    };
  }, [heirs]);

  return ref;
}

function findHeir(frame: Element, { previousSibling, target }: MutationRecord, heirs: string) {
  const controls = [...frame.querySelectorAll<HTMLElement>(heirs)].filter(isRendered);
  const before = previousSibling?.isConnected ? previousSibling : undefined;
  const next = controls.find((control) =>
    before
      ? before.compareDocumentPosition(control) === Node.DOCUMENT_POSITION_FOLLOWING
      : target.compareDocumentPosition(control) & Node.DOCUMENT_POSITION_FOLLOWING,
  );
  return next ?? controls.at(-1);
}
