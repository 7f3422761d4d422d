import { useEffect, useRef, useState } from 'react';

const ALWAYS_SHOWN_ABOVE = 80;
const LEAST_MOVE = 8;

/** Whether what floats over a text may show: at its beginning, and for whoever scrolls back. In px. */
export function useShowOnScrollUp() {
  const [isShown, setIsShown] = useState(true);
  const lastY = useRef(0);

  useEffect(() => {
    function follow() {
      const y = window.scrollY;
      const isNearTop = y < ALWAYS_SHOWN_ABOVE;
      // Small moves aren't remembered, so that slow scrolling adds up.
      if (!isNearTop && Math.abs(y - lastY.current) <= LEAST_MOVE) return;
      setIsShown(isNearTop || y < lastY.current);
      lastY.current = y;
    }

    // Whoever comes back is put where they were, and hasn't scrolled yet.
    const frame = requestAnimationFrame(() => {
      lastY.current = window.scrollY;
      window.addEventListener('scroll', follow, { passive: true });
    });
    return () => {
      cancelAnimationFrame(frame);
      window.removeEventListener('scroll', follow);
    };
  }, []);

  return isShown;
}
