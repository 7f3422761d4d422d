import { useSyncExternalStore } from 'react';

import { createClock } from '@/hooks/usePassingTime';

const SECOND_MS = 1000;

/** The time in whole seconds. It goes on for as long as somebody looks at it. */
export function useCurrentSecond(): number {
  return useSyncExternalStore(everySecond, readSecond);
}

const everySecond = createClock(SECOND_MS);
const readSecond = () => Math.floor(Date.now() / SECOND_MS) * SECOND_MS;
