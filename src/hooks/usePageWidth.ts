import { APP_SHELL_PAGE_SELECTOR, PAGE_WIDTHS } from '@veltrana/design-system/page-container';
import type { RefObject } from 'react';

import { useContainerWidth } from './use-container-width';
import { useIsMobile } from './use-mobile';

/** Whether the page around an element is at least so many px wide, for forms that style rules cannot switch. */
export function useHasPageWidth(ref: RefObject<Element | null>, width: number) {
  return useContainerWidth(ref, width, { container: APP_SHELL_PAGE_SELECTOR, initial: !useIsMobile() });
}

/** Whether lists and filters have to make do with a phone's width, or with what two sidebars leave of a page. */
export function useIsNarrowPage(ref: RefObject<Element | null>, below: number = PAGE_WIDTHS['page-md']) {
  const isMobile = useIsMobile();
  const hasRoom = useHasPageWidth(ref, below);
  return isMobile || !hasRoom;
}
