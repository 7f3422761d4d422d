import { useCallback } from 'react';

import { USER_STORAGE_KEYS } from '@/lib/userData';
import { tabStorage } from '@/lib/webStorage';

/**
 * How high an element was when it was last on the page, for the place that waits for it: who comes back to where they
 * were, or loads the page again, needs one as long as it was.
 */
export function useLastHeight(id: string) {
  const key = `${USER_STORAGE_KEYS.lastHeights}:${id}`;
  const ref = useCallback(
    (element: Element | null) => {
      if (!element) return;
      const observer = new ResizeObserver((entries) =>
        tabStorage.setItem(key, String(entries.at(-1)!.contentRect.height)),
      );
      observer.observe(element);
      return () => observer.disconnect();
    },
    [key],
  );
  return { ref, lastHeight: Number(tabStorage.getItem(key)) };
}
