import { type RefObject, useEffect, useEffectEvent } from 'react';

import { listen } from '@/utils/listen';

/** What a search on the page finds, or somebody reaches by keyboard, has to be in sight: unfolds the text around it. */
export function useUnfoldOnReach(ref: RefObject<Element | null>, unfold: () => void) {
  const onReach = useEffectEvent(unfold);

  useEffect(() => {
    if (ref.current) return listen(ref.current, ['beforematch', 'focusin'], () => onReach());
  }, [ref]);
}
