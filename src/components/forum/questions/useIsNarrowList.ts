import { APP_SHELL_PAGE_SELECTOR, PAGE_WIDTHS } from '@veltrana/design-system/page-container';
import type { RefObject } from 'react';

import { useContainerWidth } from '@/hooks/use-container-width';
import { useIsMobile } from '@/hooks/use-mobile';

/** Whether questions stand as a plain list, and the tools above them in two rows. */
export function useIsNarrowList(ref: RefObject<Element | null>) {
  const isMobile = useIsMobile();
  const isWide = useContainerWidth(ref, PAGE_WIDTHS['page-md'], {
    container: APP_SHELL_PAGE_SELECTOR,
    initial: !isMobile,
  });
  return isMobile || !isWide;
}
