import { useLocation, useNavigate } from '@tanstack/react-router';
import { scrollIntoViewWithOffset } from '@veltrana/design-system/scroll';
import { type RefObject, useCallback, useEffect } from 'react';

import { readOnAt } from '@/utils/readOnAt';

const ANSWER_HIGHLIGHT_MS = 2500;
const SCROLL_OFFSET = 120;

/** The place that the address names comes into view and may stand out, until the address forgets it. */
export function useAnchoredPlace(anchor: string, ref: RefObject<HTMLElement | null>) {
  const isAnchored = useLocation({ select: ({ hash }) => hash === anchor });
  const clearAnchor = useClearAnchor();

  useEffect(() => {
    const place = ref.current;
    if (!isAnchored || !place) return;
    const stopFollowing = keepInView(place);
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

/** What comes in late moves it, or only then makes room for it; whoever scrolls or types by then has found it. */
function keepInView(place: HTMLElement) {
  const scrollThere = () => scrollIntoViewWithOffset(place, { offset: SCROLL_OFFSET });
  scrollThere();
  const observer = new ResizeObserver(scrollThere);
  observer.observe(document.body);

  const stop = new AbortController();
  stop.signal.addEventListener('abort', () => observer.disconnect());
  for (const type of ['wheel', 'touchstart', 'pointerdown', 'keydown']) {
    window.addEventListener(type, () => stop.abort(), { passive: true, signal: stop.signal });
  }
  return () => stop.abort();
}
