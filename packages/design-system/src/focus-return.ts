import { type RefObject, useEffectEvent, useLayoutEffect, useRef } from 'react';

import { runWhenBottomBarReleased } from './bottom-bar-hold';
import { isKeyboardInUse } from './touchFocus';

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
      if (!event.defaultPrevented && startsWithItsEnd(event.currentTarget as HTMLElement)) focusPanel(event);
    },
    onCloseAutoFocus(event: Event) {
      onCloseAutoFocus?.(event);
      const opener = openerRef.current;
      if (event.defaultPrevented || !(opener instanceof HTMLElement) || opener === document.body) return;
      event.preventDefault();
      opener.focus({ preventScroll: true });
    },
  };
}

/** What stands before the buttons that end a dialog is there to be read, or still loading. */
function startsWithItsEnd(panel: HTMLElement) {
  const first = [...panel.querySelectorAll<HTMLElement>('*')].find(
    (element) => element.tabIndex >= 0 && !element.hidden && !element.matches(':disabled, [type=hidden]'),
  );
  return Boolean(first?.closest('[data-slot=dialog-footer], [data-slot=sheet-footer], [data-slot$=-close]'));
}

/** As the `onOpenAutoFocus` of a layer that takes the focus itself, and none of its buttons. */
export function focusPanel(event: Event) {
  event.preventDefault();
  (event.currentTarget as HTMLElement).focus({ preventScroll: true });
}

/** For a layer that closes and gives the focus to another element than its opener. Without one, the opener gets it. */
export function returnFocus(event: Event, element: HTMLElement | null | undefined) {
  if (!element?.isConnected) return;
  event.preventDefault();
  focusIfFree(element);
}

/** Unless something else has taken the focus by then. */
export function focusIfFree(element: HTMLElement) {
  runWhenBottomBarReleased(() => {
    const isFocusFree = !document.activeElement || document.activeElement === document.body;
    if (element.isConnected && isFocusFree) element.focus({ preventScroll: true });
  });
}

/** A menu is gone by then; the button that opened it is still there. */
function findOpener() {
  const focused = document.activeElement;
  const menu = focused?.closest('[role=menu]');
  return menu ? findMenuButton(menu) : focused;
}

type MenuFocusHandlers<Outside extends Event> = Pick<AutoFocusHandlers, 'onCloseAutoFocus'> & {
  onInteractOutside?: (event: Outside) => void;
};

/** Closing a menu gives the focus back to its button, unless a click elsewhere or a new layer has taken it. */
export function useMenuButtonFocus<Outside extends Event>({
  onCloseAutoFocus,
  onInteractOutside,
}: MenuFocusHandlers<Outside>) {
  const wasLeft = useRef(false);

  return {
    onInteractOutside(event: Outside) {
      onInteractOutside?.(event);
      wasLeft.current = !event.defaultPrevented;
    },
    onCloseAutoFocus(event: Event) {
      onCloseAutoFocus?.(event);
      const keepsFocusElsewhere = event.defaultPrevented || wasLeft.current;
      wasLeft.current = false;
      if (keepsFocusElsewhere) return;
      if (document.activeElement !== document.body) return event.preventDefault();
      // Before the primitive does it, which would scroll there, and draw a ring even after a click.
      findMenuButton(event.target as Element)?.focus({
        preventScroll: true,
        focusVisible: isKeyboardInUse(),
      });
    },
  };
}

function findMenuButton(menu: Element) {
  return document.getElementById(menu.getAttribute('aria-labelledby') ?? '');
}

/**
 * A button for more may vanish with the last of them, so whoever pressed it goes on with the first new one. Returns
 * what to call with the press.
 */
export function useFocusOnNewItems(list: RefObject<HTMLElement | null>, selector: string, count: number) {
  const press = useRef<{ button: Element; lastItem: HTMLElement | undefined }>(null);
  const findItems = () => [...(list.current?.querySelectorAll<HTMLElement>(selector) ?? [])];

  const focusNewItem = useEffectEvent(() => {
    if (!press.current) return;
    const { button, lastItem } = press.current;
    press.current = null;
    // They may take their time, and the reader may be elsewhere by then.
    if (document.activeElement !== document.body && document.activeElement !== button) return;
    // A long table draws its new rows only after this.
    queueMicrotask(() => {
      const items = findItems();
      if (lastItem?.isConnected) items[items.indexOf(lastItem) + 1]?.focus({ preventScroll: true });
    });
  });
  useLayoutEffect(() => focusNewItem(), [count]);

  return (button: Element) => {
    press.current = { button, lastItem: findItems().at(-1) };
  };
}
