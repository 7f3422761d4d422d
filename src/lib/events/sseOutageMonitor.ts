export const SSE_OUTAGE_TICK_MS = 15_000;

/** After a longer gap between ticks the computer slept: nobody knows how the stream did meanwhile. */
const MAX_TICK_GAP_MS = 2 * SSE_OUTAGE_TICK_MS;

export type PageEnvironment = { online: boolean; visible: boolean };

type Options = {
  /** Whether the backend answers at all, which tells a dead stream from a dead backend. */
  checkReachable: () => Promise<boolean>;
  /** How long before the threshold the first check runs; a second one has to confirm it. */
  confirmMs: number;
  thresholdMs: number;
  environment: () => PageEnvironment;
  now: () => number;
  reportOutage: (downMs: number, reachable: boolean) => void;
};

/**
 * Notices a stream that stays down while the user could use it. Time counts only while the page is online and
 * visible, and somebody has to call `tick` all the time.
 */
export function createSseOutageMonitor(options: Options) {
  const { checkReachable, confirmMs, thresholdMs, environment, now, reportOutage } = options;
  const firstCheckMs = Math.max(0, thresholdMs - confirmMs);
  let isStopped = false;
  let isDown = false;
  let isReported = false;
  let downMs = 0;
  let lastTickAt = 0;
  let nextCheckMs = firstCheckMs;
  let isConfirming = false;
  let isChecking = false;
  /** Tells an answer that is still wanted from one that came too late. */
  let generation = 0;

  function reset() {
    isConfirming = false;
    nextCheckMs = firstCheckMs;
    forgetCheck();
  }

  function forgetCheck() {
    isChecking = false;
    generation += 1;
  }

  function isWatched() {
    const { online, visible } = environment();
    return online && visible;
  }

  function tick() {
    if (isStopped || !isDown) return;
    const elapsedMs = Math.max(0, now() - lastTickAt); // the wall clock may be set back
    lastTickAt = now();
    const isWatchedNow = isWatched();
    if (isWatchedNow) downMs += Math.min(elapsedMs, MAX_TICK_GAP_MS);
    if (!isWatchedNow || elapsedMs > MAX_TICK_GAP_MS) reset();
    if (isWatchedNow && !isReported && !isChecking && downMs >= nextCheckMs) void check();
  }

  async function check() {
    isChecking = true;
    const ownGeneration = generation;
    const isReachable = await checkReachable().catch(() => false);
    if (ownGeneration !== generation) return;

    isChecking = false;
    const sinceTickMs = now() - lastTickAt;
    if (!isWatched() || sinceTickMs > MAX_TICK_GAP_MS) return reset();
    if (!isReachable) {
      reportOutage(downMs, false);
      downMs = 0;
      return reset();
    }
    if (!isConfirming) {
      isConfirming = true;
      nextCheckMs = Math.max(thresholdMs, downMs + sinceTickMs + confirmMs);
      return;
    }
    isReported = true;
    reportOutage(downMs, true);
  }

  return {
    tick,
    isDown: () => isDown,

    connected() {
      isDown = false;
      isReported = false;
      downMs = 0;
      reset();
    },

    disconnected() {
      if (isDown) return tick();
      isDown = true;
      lastTickAt = now();
      reset();
    },

    stop() {
      isStopped = true;
      forgetCheck();
    },
  };
}
