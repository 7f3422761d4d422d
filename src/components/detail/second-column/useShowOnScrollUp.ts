import { useEffect, useRef, useState } from 'react';

const ALWAYS_SHOWN_ABOVE = 80;
/** Below a head, where it only now comes into sight. */
const ALWAYS_SHOWN_BELOW_HEAD = 400;
const LEAST_MOVE = 8;

/**
 * Whether what floats over a text may show: at its beginning, and for whoever scrolls back, but never over the head of
 * the page, whose controls it would cover. In px.
 */
export function useShowOnScrollUp(headSelector = '[data-slot=detail-hero]') {
  const [isShown, setIsShown] = useState(() => !isInSight(headSelector));
  const lastY = useRef(0);

  useEffect(() => {
    function follow() {
      const y = window.scrollY;
      const headEnd = endOf(headSelector);
      const isNearTop = y < (headEnd ? headEnd + ALWAYS_SHOWN_BELOW_HEAD : ALWAYS_SHOWN_ABOVE);
      // Small moves aren't remembered, so that slow scrolling adds up.
      if (!isNearTop && Math.abs(y - lastY.current) <= LEAST_MOVE) return;
      setIsShown(y >= headEnd && (isNearTop || y < lastY.current));
      lastY.current = y;
    }

    // By now the head is there. Whoever comes back is put where they were, and hasn't scrolled yet.
    const frame = requestAnimationFrame(() => {
      lastY.current = window.scrollY;
      setIsShown(!isInSight(headSelector));
      window.addEventListener('scroll', follow, { passive: true });
    });
    return () => {
      cancelAnimationFrame(frame);
      window.removeEventListener('scroll', follow);
    };
  }, [headSelector]);

  return isShown;
}

const isInSight = (headSelector: string) => window.scrollY < endOf(headSelector);

/** How far the page has to be scrolled until the app's bars cover the last of its head. */
function endOf(headSelector: string) {
  const head = document.querySelector(headSelector);
  if (!head) return 0;
  const bars = parseFloat(getComputedStyle(document.documentElement).scrollPaddingTop) || 0;
  return head.getBoundingClientRect().bottom + window.scrollY - bars;
}
