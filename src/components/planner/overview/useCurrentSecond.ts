import { useSyncExternalStore } from 'react';

const SECOND_MS = 1000;

/** The time in whole seconds. It goes on for as long as somebody looks at it. */
export function useCurrentSecond(): number {
  return useSyncExternalStore(subscribe, readSecond);
}

const readSecond = () => Math.floor(Date.now() / SECOND_MS) * SECOND_MS;

function subscribe(onChange: () => void) {
  const timer = setInterval(onChange, SECOND_MS);
  window.addEventListener('focus', onChange); // timers of a resting page stand still
  document.addEventListener('visibilitychange', onChange);
  return () => {
    clearInterval(timer);
    window.removeEventListener('focus', onChange);
    document.removeEventListener('visibilitychange', onChange);
  };
}
