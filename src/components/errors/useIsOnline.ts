/*
 * Rerenders a component when the browser goes online or offline, with `navigator.onLine` as the
 * answer.
 */
import { useSyncExternalStore } from 'react';

import { listen } from '@/utils/listen';

export function useIsOnline(): boolean {
  return useSyncExternalStore(subscribe, () => navigator.onLine);
}

const subscribe = (onChange: () => void) => listen(window, ['online', 'offline'], onChange);
