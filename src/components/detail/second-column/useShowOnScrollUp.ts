import { useEffect, useRef, useState } from 'react';

const ALWAYS_SHOWN_ABOVE = 80;
const LEAST_MOVE = 8;

/** Whether what floats over a text may show: at its beginning, and for whoever scrolls back. In px. */
export function useShowOnScrollUp() {
  const [isShown, setIsShown] = useState(true);
  const lastY = useRef(0);

  useEffect(() => {
    lastY.current = window.scrollY;

    function follow() {
      const y = window.scrollY;
      const isNearTop = y < ALWAYS_SHOWN_ABOVE;
      // Small moves aren't remembered, so that slow scrolling adds up.
      if (!isNearTop && Math.abs(y - lastY.current) <= LEAST_MOVE) return;
      setIsShown(isNearTop || y < lastY.current);
      lastY.current = y;
    }
    window.addEventListener('scroll', follow, { passive: true });
    return () => window.removeEventListener('scroll', follow);
  }, []);

  return isShown;
}
