import { useSyncExternalStore } from 'react';

import { startOfDay } from '@/utils/startOfDay';

const MINUTE_MS = 60_000;

/**
 * Draws a component again each minute, and when somebody comes back to the page: for texts such as "vor 5 Min.", "Heute"
 * and "Morgen", which would grow old on a page that stays open.
 */
export function usePassingTime() {
  useSyncExternalStore(subscribe, readMinute);
}

/** The midnight before, in milliseconds. A page may stay open past the next one. */
export function useToday() {
  return useSyncExternalStore(subscribe, readToday);
}

const readMinute = () => Math.floor(Date.now() / MINUTE_MS);
const readToday = () => startOfDay(new Date()).getTime();

const listeners = new Set<() => void>();
let timer: ReturnType<typeof setInterval> | undefined;
const tell = () => listeners.forEach((listener) => listener());

/** One timer for all: a list may have hundreds of rows. */
function subscribe(listener: () => void) {
  if (listeners.size === 0) {
    timer = setInterval(tell, MINUTE_MS);
    window.addEventListener('focus', tell); // timers of a resting page stand still
    document.addEventListener('visibilitychange', tell);
  }
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
    if (listeners.size > 0) return;
    clearInterval(timer);
    window.removeEventListener('focus', tell);
    document.removeEventListener('visibilitychange', tell);
  };
}
