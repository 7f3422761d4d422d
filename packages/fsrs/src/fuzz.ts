/** How far an interval may stray: each part of its length adds its share. */
export const FUZZ_RANGES = [
  { from: 2.5, to: 7, factor: 0.15 },
  { from: 7, to: 20, factor: 0.1 },
  { from: 20, to: Infinity, factor: 0.05 },
] as const;

/** The shortest and the longest interval that may stand for a given one, in days. */
export function getFuzzRange(interval: number, elapsedDays: number, maximumInterval: number) {
  let delta = 1;
  for (const { from, to, factor } of FUZZ_RANGES) {
    delta += factor * Math.max(Math.min(interval, to) - from, 0);
  }

  const middle = Math.min(interval, maximumInterval);
  const upper = Math.min(Math.round(middle + delta), maximumInterval);
  let lower = Math.max(2, Math.round(middle - delta));
  // A card that may wait longer than last time shall do so.
  if (middle > elapsedDays) lower = Math.max(lower, elapsedDays + 1);
  return { lower: Math.min(lower, upper), upper };
}
