import { useEffect, useRef } from 'react';

/** For what is done with a late answer: whether the screen that asked is still there. */
export function useIsShown() {
  const isShown = useRef(false);
  useEffect(() => {
    isShown.current = true;
    return () => void (isShown.current = false);
  }, []);
  return isShown;
}
