import { listen } from './listen';

const SIGNS_OF_PRESENCE = [
  'focus',
  'keydown',
  'pointerdown',
  'pointermove',
  'touchmove',
  'touchstart',
  'visibilitychange',
  'wheel',
] as const;

/** Notices when nobody has touched the page for a while, until `stop`. */
export function watchPresence(awayAfterMs: number) {
  let lastSignAt = Date.now();
  const note = () => void (lastSignAt = Date.now());
  return {
    isAway: () => Date.now() - lastSignAt >= awayAfterMs,
    // Nothing on the page can keep these events to itself.
    stop: listen(window, SIGNS_OF_PRESENCE, note, { capture: true, passive: true }),
  };
}
