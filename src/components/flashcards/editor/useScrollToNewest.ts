import { scrollIntoViewWithOffset } from '@veltrana/design-system/scroll';
import { useEffect, useRef } from 'react';

const SCROLL_DELAY_MS = 150; // by then it has its height

export function scrollToPart(part: Element | null | undefined) {
  return setTimeout(
    () => part?.isConnected && scrollIntoViewWithOffset(part, { fallbackToWindow: false, offset: 8 }),
    SCROLL_DELAY_MS,
  );
}

/** Scrolls to the last element of a list whenever it grows. The ref is for the element around them. */
export function useScrollToNewest<Container extends Element>(count: number, isEnabled = true) {
  const container = useRef<Container>(null);
  const lastCount = useRef(count);

  useEffect(() => {
    const hasGrown = count > lastCount.current;
    lastCount.current = count;
    if (!hasGrown || !isEnabled) return;
    const timer = scrollToPart(container.current?.lastElementChild);
    return () => clearTimeout(timer);
  }, [count, isEnabled]);
  return container;
}
