import { useBlocker } from '@tanstack/react-router';

/**
 * Where a form goes on page after page at one address, the way back leads through its steps before it leaves them: on
 * phones it is a gesture, made without a thought of addresses. Absent, back leaves as ever.
 */
export function useStepsBack(goBack: (() => void) | undefined) {
  useBlocker({
    disabled: !goBack,
    enableBeforeUnload: false,
    shouldBlockFn({ action }) {
      if (action !== 'BACK') return false;
      goBack?.();
      return true;
    },
  });
}
