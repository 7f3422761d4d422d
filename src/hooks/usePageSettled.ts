import { useEffect, useState } from 'react';

import { whenIdle } from '@/utils/whenIdle';

/** False until the page has painted and has time for what nobody waits for. */
export function usePageSettled() {
  const [isSettled, setIsSettled] = useState(false);
  useEffect(() => whenIdle(() => setIsSettled(true)), []);
  return isSettled;
}
