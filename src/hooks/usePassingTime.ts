import { useSyncExternalStore } from 'react';

import { listenForReturn } from '@/utils/listen';
import { startOfDay } from '@/utils/startOfDay';

const MINUTE_MS = 60_000;

/**
 * Draws a component again each minute, and when somebody comes back to the page: for texts such as "vor 5 Min.", "Heute"
 * and "Morgen", which would grow old on a page that stays open.
 */
export function usePassingTime() {
  useSyncExternalStore(everyMinute, readMinute);
}

/** The midnight before, in milliseconds. A page may stay open past the next one. */
export function useToday() {
  return useSyncExternalStore(everyMinute, readToday);
}

const readMinute = () => Math.floor(Date.now() / MINUTE_MS);
const readToday = () => startOfDay(new Date()).getTime();

const everyMinute = createClock(MINUTE_MS);

/** For `useSyncExternalStore`. One timer for all: a list may have hundreds of rows. */
export function createClock(periodMs: number) {
  const listeners = new Set<() => void>();
  const tell = () => listeners.forEach((listener) => listener());
  let timer: ReturnType<typeof setInterval> | undefined;
  let stopListening: (() => void) | undefined;

  return function subscribe(listener: () => void) {
    if (listeners.size === 0) {
      timer = setInterval(tell, periodMs);
      stopListening = listenForReturn(tell); // timers of a resting page stand still
    }
    listeners.add(listener);
    return () => {
      listeners.delete(listener);
      if (listeners.size > 0) return;
      clearInterval(timer);
      stopListening?.();
    };
  };
}
