import { useBlocker, useRouter } from '@tanstack/react-router';
import { useEffect } from 'react';

import { closeLayerInstead } from '@/utils/closeLayerInstead';

/**
 * Where a form goes on page after page at one address, the way back leads through its steps before it leaves them: on
 * phones it is a gesture, made without a thought of addresses. What lies over the step closes first. Absent, back leaves
 * as ever.
 */
export function useStepsBack(goBack: (() => void) | undefined) {
  const { history } = useRouter();
  const hasStepsBack = goBack !== undefined;

  useEffect(() => {
    // On the first page since the document was loaded, back would load another: nobody could be asked.
    if (hasStepsBack && !history.canGoBack()) history.push(history.location.href);
  }, [hasStepsBack, history]);

  useBlocker({
    disabled: !hasStepsBack,
    enableBeforeUnload: false,
    shouldBlockFn({ action }) {
      if (action !== 'BACK') return false;
      // Only once this page has its address again: until then the router puts the page back where it was scrolled.
      if (goBack && !closeLayerInstead()) window.addEventListener('popstate', goBack, { once: true });
      return true;
    },
  });
}
