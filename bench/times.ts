/** The time that a share of all others stays below. */
export function timeAt(share: number, times: readonly number[]) {
  const sorted = times.toSorted((a, b) => a - b);
  return sorted[Math.min(Math.floor(sorted.length * share), sorted.length - 1)]!;
}

export function medianOf(times: readonly number[]) {
  return timeAt(0.5, times);
}

/** As figures show it. */
export function ms(time: number, digits = 1) {
  return `${time.toFixed(digits)} ms`;
}

/** How long something takes that runs again and again. */
export function medianMs(run: () => unknown) {
  const times = Array.from({ length: 50 }, () => {
    const start = performance.now();
    run();
    return performance.now() - start;
  });
  return ms(medianOf(times));
}
