import { useEffect, useState } from 'react';

import { useLastDefined } from '@/hooks/useLastDefined';

const LEAVING_MS = 3000;

/** What was deleted here stays in sight while its page is being left. Deleted on another device, it is gone. */
export function useUntilLeft<Value>(value: Value | undefined) {
  const last = useLastDefined(value);
  const [isOver, setIsOver] = useState(false);
  const isDeleted = value === undefined;
  useEffect(() => {
    if (!isDeleted) return undefined;
    const timer = setTimeout(() => setIsOver(true), LEAVING_MS);
    return () => {
      clearTimeout(timer);
      setIsOver(false);
    };
  }, [isDeleted]);
  return isDeleted && isOver ? undefined : last;
}
