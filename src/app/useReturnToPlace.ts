import { useElementScrollRestoration } from '@tanstack/react-router';
import { useEffect, useState } from 'react';

import { scrollWhileLoading } from '@/utils/scrollWhileLoading';

const PATIENCE_MS = 10_000;

/** After a reload a page is as long as before only once its lists are there, and the router tries its place just once. */
export function useReturnToPlace() {
  const [place] = useState(useElementScrollRestoration({ getElement: () => window }));

  useEffect(() => {
    const { hash, pathname } = window.location;
    if (!place || hash) return;
    const stop = scrollWhileLoading((stopScrolling) => {
      const isHere = window.location.pathname === pathname;
      if (isHere) window.scrollTo({ top: place.scrollY, behavior: 'instant' });
      if (!isHere || window.scrollY > place.scrollY - 1) stopScrolling();
    });
    const timer = setTimeout(stop, PATIENCE_MS);
    return () => {
      stop();
      clearTimeout(timer);
    };
  }, [place]);
}
