/** How long something takes, after it has run a few times. */
export function medianMs(run: () => unknown) {
  const times = Array.from({ length: 50 }, () => {
    const start = performance.now();
    run();
    return performance.now() - start;
  });
  return times.sort((a, b) => a - b)[25]!.toFixed(1);
}
