import { useLocation, useNavigate } from '@tanstack/react-router';
import { scrollIntoViewWithOffset } from '@veltrana/design-system/scroll';
import { type RefObject, useCallback, useEffect } from 'react';

import { readOnAt } from '@/utils/readOnAt';
import { scrollWhileLoading } from '@/utils/scrollWhileLoading';

const ANSWER_HIGHLIGHT_MS = 2500;
const SCROLL_OFFSET = 120;

/** The place that the address names comes into view and may stand out, until the address forgets it. */
export function useAnchoredPlace(anchor: string, ref: RefObject<HTMLElement | null>) {
  const isAnchored = useLocation({ select: ({ hash }) => hash === anchor });
  const clearAnchor = useClearAnchor();

  useEffect(() => {
    const place = ref.current;
    if (!isAnchored || !place) return;
    const stopFollowing = scrollWhileLoading(() =>
      scrollIntoViewWithOffset(place, { offset: SCROLL_OFFSET }),
    );
    readOnAt(place);
    const timer = setTimeout(clearAnchor, ANSWER_HIGHLIGHT_MS);
    return () => {
      stopFollowing();
      clearTimeout(timer);
    };
  }, [clearAnchor, isAnchored, ref]);

  return isAnchored;
}

/** Takes the place out of the address; the page stays where it is. */
export function useClearAnchor() {
  const navigate = useNavigate();
  return useCallback(
    () => void navigate({ to: '.', search: true, hash: '', replace: true, resetScroll: false }),
    [navigate],
  );
}
