import { scrollIntoViewWithOffset } from '@veltrana/design-system/scroll';
import { useEffect, useRef } from 'react';

/** After it, what was just shown has its height. */
export const HEIGHT_DELAY_MS = 150;

/** Scrolls to the last element of a list whenever it grows. The ref is for the element around them. */
export function useScrollToNewest<Container extends Element>(count: number, isEnabled = true) {
  const container = useRef<Container>(null);
  const lastCount = useRef(count);

  useEffect(() => {
    const hasGrown = count > lastCount.current;
    lastCount.current = count;
    if (!hasGrown || !isEnabled) return;
    const timer = setTimeout(() => {
      const newest = container.current?.lastElementChild;
      if (newest) scrollIntoViewWithOffset(newest, { fallbackToWindow: false, offset: 8 });
    }, HEIGHT_DELAY_MS);
    return () => clearTimeout(timer);
  }, [count, isEnabled]);
  return container;
}
