import type { SearchQueryLogEntry } from '@veltrana/shared/search/filters';

type SettledQueryLog = {
  /** What there is to log by now. Once it is unavailable, nothing will come. */
  read: () => SearchQueryLogEntry | 'pending' | 'unavailable';
  /** Hears of everything that may change the answer. */
  subscribe: (check: () => void) => () => void;
  log: (entry: SearchQueryLogEntry) => void;
  delay?: number;
  timeout?: number;
};

/** Logs a search that somebody has stopped typing, with what it found. Returns how to take it back. */
export function logSearchQueryWhenSettled({
  read,
  subscribe,
  log,
  delay = 1_000,
  timeout = 30_000,
}: SettledQueryLog) {
  let isDue = false;
  const delayTimer = setTimeout(() => {
    isDue = true;
    check();
  }, delay);
  const timeoutTimer = setTimeout(end, timeout);
  const unsubscribe = subscribe(check);

  function check() {
    if (!isDue) return;
    const entry = read();
    if (entry === 'pending') return;
    end();
    if (entry !== 'unavailable') log(entry);
  }

  function end() {
    isDue = false;
    clearTimeout(delayTimer);
    clearTimeout(timeoutTimer);
    unsubscribe();
  }
  return end;
}
