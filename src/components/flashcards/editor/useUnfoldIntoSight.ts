import { bringIntoSight } from '@veltrana/design-system/scroll';
import { useRef } from 'react';

import { HEIGHT_DELAY_MS } from './useScrollToNewest';

/** Props for a `Collapsible`: what is unfolded comes into sight, and what is there already stays where it is. */
export function useUnfoldIntoSight() {
  const part = useRef<HTMLDivElement>(null);
  const onOpenChange = (isOpen: boolean) => {
    if (isOpen) setTimeout(() => bringIntoSight(part.current), HEIGHT_DELAY_MS);
  };
  return { ref: part, onOpenChange };
}
