import { useRef } from 'react';

type AutoFocusHandlers = {
  onOpenAutoFocus?: (event: Event) => void;
  onCloseAutoFocus?: (event: Event) => void;
};

/** Closing a layer gives the focus back to what opened it. The primitive itself only knows its own trigger. */
export function useFocusReturn({ onOpenAutoFocus, onCloseAutoFocus }: AutoFocusHandlers) {
  const openerRef = useRef<Element>(null);

  return {
    onOpenAutoFocus(event: Event) {
      openerRef.current = findOpener();
      onOpenAutoFocus?.(event);
    },
    onCloseAutoFocus(event: Event) {
      onCloseAutoFocus?.(event);
      const opener = openerRef.current;
      if (event.defaultPrevented || !(opener instanceof HTMLElement) || opener === document.body) return;
      event.preventDefault();
      opener.focus();
    },
  };
}

/** A menu is gone by then; the button that opened it is still there. */
function findOpener() {
  const focused = document.activeElement;
  const menu = focused?.closest('[role=menu]');
  return menu ? document.getElementById(menu.getAttribute('aria-labelledby') ?? '') : focused;
}
