import { type RefObject, useEffect, useEffectEvent } from 'react';

/** What a search on the page finds, or somebody reaches by keyboard, has to be in sight: unfolds the text around it. */
export function useUnfoldOnReach(ref: RefObject<Element | null>, unfold: () => void) {
  const onReach = useEffectEvent(unfold);

  useEffect(() => {
    const element = ref.current;
    if (!element) return;
    const reach = () => onReach();
    element.addEventListener('beforematch', reach);
    element.addEventListener('focusin', reach);
    return () => {
      element.removeEventListener('beforematch', reach);
      element.removeEventListener('focusin', reach);
    };
  }, [ref]);
}
