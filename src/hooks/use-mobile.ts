import { useLayoutEffect, useState } from 'react';

/** The style sheet's `lg`, `md` and `sm`, in px at the usual size of letters: with larger ones, a window is a phone's sooner. */
export const BREAKPOINTS = { MOBILE: 1024, TABLET: 768, PHONE: 640 } as const;

/** Whether the viewport is narrower than the breakpoint. What a style rule can express belongs there. */
export function useIsMobile(breakpoint: number = BREAKPOINTS.MOBILE) {
  const [isMobile, setIsMobile] = useState(() => narrowerThan(breakpoint).matches);

  useLayoutEffect(() => {
    const query = narrowerThan(breakpoint);
    // Paper is narrow, too, but its sheets are already counted when the page hears of it.
    const follow = () => window.matchMedia('print').matches || setIsMobile(query.matches);
    follow();
    query.addEventListener('change', follow);
    return () => query.removeEventListener('change', follow);
  }, [breakpoint]);

  return isMobile;
}

function narrowerThan(breakpoint: number) {
  return window.matchMedia(`(width < ${breakpoint / 16}rem)`);
}
