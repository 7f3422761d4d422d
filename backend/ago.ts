const HOUR_MS = 3_600_000;

export function hoursAgo(hours: number) {
  return new Date(Date.now() - hours * HOUR_MS);
}

export function daysAgo(days: number) {
  return hoursAgo(24 * days);
}

/** A time of day, in the zone of this machine. */
export function timeOnDay(ago: number, hour: number, minute = 0) {
  const today = new Date();
  return new Date(today.getFullYear(), today.getMonth(), today.getDate() - ago, hour, minute);
}
