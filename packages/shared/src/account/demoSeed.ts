/**
 * Derives from a run's status and age whether it is going on or aborted, and sums its entries; a
 * missing run is neither and counts 0.
 */
export type DemoSeedRun = {
  status: 'running' | 'completed' | 'failed';
  createdAt: Date;
  result?: { areas?: Record<string, { count: number }>; message?: string };
};

const LONGEST_RUN_MS = 600_000;

/** A run that says so for longer has died without a word. */
export function isRunning(run: DemoSeedRun | undefined, now = Date.now()) {
  return run?.status === 'running' && now - run.createdAt.getTime() < LONGEST_RUN_MS;
}

/**
 * At exactly 600,000 ms a run is already aborted, since `isRunning` asks for less.
 */
export function isAborted(run: DemoSeedRun | undefined, now = Date.now()) {
  return run?.status === 'failed' || (run?.status === 'running' && !isRunning(run, now));
}

export function countEntries(run: DemoSeedRun | undefined) {
  return Object.values(run?.result?.areas ?? {}).reduce((sum, { count }) => sum + count, 0);
}
