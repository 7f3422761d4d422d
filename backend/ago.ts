const HOUR_MS = 3_600_000;

export function hoursAgo(hours: number) {
  return new Date(Date.now() - hours * HOUR_MS);
}

export function daysAgo(days: number) {
  return hoursAgo(24 * days);
}
