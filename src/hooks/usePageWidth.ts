import { APP_SHELL_PAGE_SELECTOR, PAGE_WIDTHS } from '@veltrana/design-system/page-container';
import { type RefObject, useEffect } from 'react';

import { useContainerWidth } from './use-container-width';
import { useIsMobile } from './use-mobile';

/** By width. The next page is most likely as wide as the last: then nothing has to be rendered anew once it is measured. */
const hadRoom = new Map<number, boolean>();

/** Whether the page around an element is at least so many px wide, for forms that style rules cannot switch. */
export function useHasPageWidth(ref: RefObject<Element | null>, width: number) {
  const isMobile = useIsMobile();
  const container = APP_SHELL_PAGE_SELECTOR;
  const hasRoom = useContainerWidth(ref, width, { container, initial: hadRoom.get(width) ?? !isMobile });

  useEffect(() => {
    if (ref.current?.closest(container)) hadRoom.set(width, hasRoom);
  }, [ref, container, width, hasRoom]);

  return hasRoom;
}

/** Whether lists and filters have to make do with a phone's width, or with what two sidebars leave of a page. */
export function useIsNarrowPage(ref: RefObject<Element | null>, below: number = PAGE_WIDTHS['page-md']) {
  const isMobile = useIsMobile();
  const hasRoom = useHasPageWidth(ref, below);
  return isMobile || !hasRoom;
}
