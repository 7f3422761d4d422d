import type { Day } from '@veltrana/shared/planner/days';
import { msUntilNextMidnight, zonedDay } from '@veltrana/shared/planner/timeZones';

import { listenForReturn } from '@/utils/listen';

export type TodayStore = ReturnType<typeof createTodayStore>;

/** Tells its listeners when a new day begins in a zone, with one timer for all of them. */
export function createTodayStore(timeZone: string) {
  const listeners = new Set<() => void>();
  let timer: ReturnType<typeof setTimeout> | undefined;
  let stopListening: (() => void) | undefined;
  let lastSeen: Day;

  function checkDay() {
    const today = zonedDay(timeZone);
    if (today !== lastSeen) {
      lastSeen = today;
      listeners.forEach((listener) => listener());
    }
    arm();
  }

  function arm() {
    clearTimeout(timer);
    timer = setTimeout(checkDay, msUntilNextMidnight(timeZone, Date.now()));
  }

  function start() {
    lastSeen = zonedDay(timeZone);
    arm();
    stopListening = listenForReturn(checkDay); // a sleeping page's timer comes late
  }

  function stop() {
    clearTimeout(timer);
    stopListening?.();
  }

  return {
    getSnapshot: () => zonedDay(timeZone),
    subscribe: (listener: () => void) => {
      listeners.add(listener);
      if (listeners.size === 1) start();
      return () => {
        if (listeners.delete(listener) && listeners.size === 0) stop();
      };
    },
  };
}

const stores = new Map<string, TodayStore>();

export function todayStoreOf(timeZone: string): TodayStore {
  let store = stores.get(timeZone);
  if (!store) {
    store = createTodayStore(timeZone);
    stores.set(timeZone, store);
  }
  return store;
}
