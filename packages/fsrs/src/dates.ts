/** A point in time, as a date, an ISO 8601 text or milliseconds since 1970. */
export type TimeInput = Date | string | number;

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;

const ISO_DATE = /^(\d{4}|[+-]\d{6})-\d{2}-\d{2}/;

export function toTime(value: unknown): Date {
  const time = readTime(value);
  if (!time || Number.isNaN(time.getTime())) throw new Error(`Invalid date:[${String(value)}]`);
  return time;
}

function readTime(value: unknown) {
  if (value instanceof Date) return value;
  if (typeof value === 'number') return new Date(value);
  // Engines read far more than ISO 8601, "1" for instance as a day in 2001.
  if (typeof value === 'string' && ISO_DATE.test(value)) return new Date(value);
  return undefined;
}

/** The time so many minutes, or days of 24 hours, after a date. */
export function scheduler(date: Date, amount: number, inDays = false) {
  return new Date(date.getTime() + amount * (inDays ? DAY : MINUTE));
}

/** Whole days or minutes from `other` to `date`. */
export function diff(date: Date | undefined, other: Date | undefined, unit: 'days' | 'minutes') {
  if (!date || !other) throw new Error('Invalid date');
  const difference = date.getTime() - other.getTime();

  if (unit === 'days') return Math.floor(difference / DAY);
  return unit === 'minutes' ? Math.floor(difference / MINUTE) : 0;
}

/** Midnights (UTC) between two times: ten minutes can count as a day, and 23 hours as none. */
export function dateDiffInDays(from: Date, to: Date) {
  return Math.floor(to.getTime() / DAY) - Math.floor(from.getTime() / DAY);
}

/** Local date and time, as in 2025-03-07 09:05:00. */
export function format(date: Date) {
  const twoDigits = (part: number) => String(part).padStart(2, '0');
  const day = [date.getFullYear(), twoDigits(date.getMonth() + 1), twoDigits(date.getDate())];
  const time = [date.getHours(), date.getMinutes(), date.getSeconds()];
  return `${day.join('-')} ${time.map(twoDigits).join(':')}`;
}

const DUE_UNITS = ['second', 'min', 'hour', 'day', 'month', 'year'];
const UNIT_LENGTHS = [60, 60, 24, 31, 12];

/** The time from `other` to `date` in the largest unit that it fills. */
export function dueFormat(date: Date, other: Date, withUnit = false, units: readonly string[] = DUE_UNITS) {
  const names = units.length === DUE_UNITS.length ? units : DUE_UNITS;
  let amount = (date.getTime() - other.getTime()) / 1000;
  let level = 0;
  for (const length of UNIT_LENGTHS) {
    if (amount < length) break;
    amount /= length;
    level++;
  }
  return `${Math.trunc(amount)}${withUnit ? names[level] : ''}`;
}

/** The time until a card is due, as short as a button needs it: "10m", "5h", "13d". */
export function formatTimeUntil(due: Date, now = new Date()) {
  const wait = due.getTime() - now.getTime();
  const minutes = Math.ceil(wait / MINUTE);
  if (minutes < 60) return `${minutes}m`;
  const hours = Math.ceil(wait / HOUR);
  return hours < 24 ? `${hours}h` : `${Math.ceil(wait / DAY)}d`;
}
