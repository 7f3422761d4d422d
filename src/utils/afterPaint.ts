const LONGEST_WAIT_MS = 100;

/** Runs what takes its time once the browser has shown what just changed. A hidden page, which shows nothing, goes on. */
export function afterPaint(callback: () => void) {
  let isWaiting = true;
  const run = () => {
    if (isWaiting) callback();
    isWaiting = false;
  };
  requestAnimationFrame(() => setTimeout(run));
  setTimeout(run, LONGEST_WAIT_MS);
}
