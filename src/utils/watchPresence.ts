const SIGNS_OF_PRESENCE = [
  'focus',
  'keydown',
  'pointerdown',
  'pointermove',
  'touchmove',
  'touchstart',
  'visibilitychange',
  'wheel',
];

/** Notices when nobody has touched the page for a while, until `stop`. */
export function watchPresence(awayAfterMs: number) {
  let lastSignAt = Date.now();
  const note = () => void (lastSignAt = Date.now());
  // Nothing on the page can keep these events to itself.
  const options = { capture: true, passive: true };
  for (const sign of SIGNS_OF_PRESENCE) window.addEventListener(sign, note, options);

  return {
    isAway: () => Date.now() - lastSignAt >= awayAfterMs,
    stop() {
      for (const sign of SIGNS_OF_PRESENCE) window.removeEventListener(sign, note, options);
    },
  };
}
