import type { WebStorage } from './webStorage';

const WRITE_DELAY_MS = 300;

/**
 * Writes a moment later, and all that came together as one: for long texts, which would hold up every key. Whatever
 * still waits is written when the page goes.
 */
export function bufferedWebStorage(storage: WebStorage): WebStorage {
  const waiting = new Map<string, string>();
  let timer: ReturnType<typeof setTimeout> | undefined;

  function write() {
    clearTimeout(timer);
    timer = undefined;
    waiting.forEach((value, key) => storage.setItem(key, value));
    waiting.clear();
  }
  window.addEventListener('pagehide', write);

  return {
    getItem: (key) => waiting.get(key) ?? storage.getItem(key),
    setItem(key, value) {
      waiting.set(key, value);
      timer ??= setTimeout(write, WRITE_DELAY_MS);
    },
    removeItem(key) {
      waiting.delete(key);
      if (waiting.size === 0) write(); // nothing, but the timer ends
      storage.removeItem(key);
    },
  };
}
