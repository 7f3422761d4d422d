import { useCallback } from 'react';

const heights = new Map<string, number>();

/**
 * How high an element was when it was last on the page, for the place that waits for it: who comes back to where they
 * were needs a page as long as it was.
 */
export function useLastHeight(key: string) {
  const ref = useCallback(
    (element: Element | null) => {
      if (!element) return;
      const observer = new ResizeObserver((entries) => heights.set(key, entries.at(-1)!.contentRect.height));
      observer.observe(element);
      return () => observer.disconnect();
    },
    [key],
  );
  return { ref, lastHeight: heights.get(key) };
}
