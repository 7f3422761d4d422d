import type { ClockTime, Day } from './days';

export const DEFAULT_TIME_ZONE = 'Europe/Berlin';

const HOUR_MS = 3_600_000;
const DAY_MS = 24 * HOUR_MS;

let timeZones: Set<string> | undefined;
const formatters = new Map<string, Intl.DateTimeFormat>();

/** Every zone that the runtime knows, sorted. */
export function listTimeZones(): string[] {
  return [...knownTimeZones()];
}

export function isValidTimeZone(timeZone: string): boolean {
  if (knownTimeZones().has(timeZone)) return true;
  try {
    // Other names of a zone are fine too.
    return knownTimeZones().has(new Intl.DateTimeFormat('en', { timeZone }).resolvedOptions().timeZone);
  } catch {
    return false;
  }
}

export function browserTimeZone(): string {
  const { timeZone } = new Intl.DateTimeFormat().resolvedOptions();
  return timeZone && isValidTimeZone(timeZone) ? timeZone : DEFAULT_TIME_ZONE;
}

/** What the clocks of a zone show at an instant. */
export function zonedParts(timeZone: string, epochMs: number) {
  const parts: Partial<Record<Intl.DateTimeFormatPartTypes, string>> = {};
  for (const { type, value } of formatterOf(timeZone).formatToParts(epochMs)) parts[type] = value;
  return {
    day: `${parts.year!.padStart(4, '0')}-${parts.month}-${parts.day}`,
    hour: Number(parts.hour),
    minute: Number(parts.minute),
    second: Number(parts.second),
  };
}

export function zonedDay(timeZone: string, epochMs: number = Date.now()): Day {
  return zonedParts(timeZone, epochMs).day;
}

/**
 * When the clocks of a zone show a time on a day: the first of two instants where a clock goes back, and NaN where
 * it skips the time.
 */
export function zonedTimeToEpoch(day: Day, time: ClockTime, timeZone: string): number {
  return /^\d\d:\d\d$/.test(time) ? findInstant(day, time, timeZone) : NaN;
}

/** Which end of a time window a clock change skips on that day, if any. */
export function findMissingTimeWindowEnd(
  day: Day,
  { from, to }: { from: ClockTime; to: ClockTime },
  timeZone: string,
): 'from' | 'to' | null {
  if (Number.isNaN(findInstant(day, from, timeZone))) return 'from';
  return Number.isNaN(findInstant(day, to, timeZone)) ? 'to' : null;
}

/** Also right on days of 23 or 25 hours, and where the clocks skip midnight itself. */
export function msUntilNextMidnight(timeZone: string, now: number): number {
  const today = zonedDay(timeZone, now);
  const delay = DAY_MS - sinceMidnight(timeZone, now);
  const overshoot = sinceMidnight(timeZone, now + delay);
  if (overshoot === 0) return delay;
  if (zonedDay(timeZone, now + delay) === today) return delay + DAY_MS - overshoot;
  const earlier = delay - overshoot;
  return zonedDay(timeZone, now + earlier) === today ? delay : earlier;
}

function sinceMidnight(timeZone: string, epochMs: number) {
  const { hour, minute, second } = zonedParts(timeZone, epochMs);
  return ((hour * 60 + minute) * 60 + second) * 1000 + (((epochMs % 1000) + 1000) % 1000);
}

/** Screens ask for the same appointments every second, and a form of 1500 rows checks them all at each key. */
const instants = new Map<string, number>();
const REMEMBERED_INSTANTS = 10_000;

function findInstant(day: Day, time: ClockTime, timeZone: string) {
  const key = `${day} ${time} ${timeZone}`;
  let instant = instants.get(key);
  if (instant === undefined) {
    if (instants.size >= REMEMBERED_INSTANTS) instants.clear();
    instant = computeInstant(day, time, timeZone);
    instants.set(key, instant);
  }
  return instant;
}

function computeInstant(day: Day, time: ClockTime, timeZone: string) {
  const [hour = NaN, minute = NaN] = time.split(':').map(Number);
  const reading = Date.parse(day) + (hour * 60 + minute) * 60_000; // as if the clocks showed UTC
  if (Number.isNaN(reading)) return NaN;

  // The offset from UTC before a clock change and after it: one of them holds at that time.
  const candidates = [reading - 14 * HOUR_MS, reading + 14 * HOUR_MS]
    .map((probe) => reading - (readAsUtc(timeZone, probe) - probe))
    .filter((candidate) => {
      const shown = zonedParts(timeZone, candidate);
      return shown.day === day && shown.hour === hour && shown.minute === minute;
    });
  return candidates.length > 0 ? Math.min(...candidates) : NaN;
}

function readAsUtc(timeZone: string, epochMs: number) {
  const { day, hour, minute, second } = zonedParts(timeZone, epochMs);
  return Date.parse(day) + ((hour * 60 + minute) * 60 + second) * 1000;
}

function knownTimeZones() {
  return (timeZones ??= new Set([...Intl.supportedValuesOf('timeZone'), 'UTC'].sort()));
}

function formatterOf(timeZone: string) {
  let formatter = formatters.get(timeZone);
  if (!formatter) {
    formatter = new Intl.DateTimeFormat('en-US', {
      timeZone,
      calendar: 'gregory',
      numberingSystem: 'latn',
      hourCycle: 'h23',
      year: 'numeric',
      month: '2-digit',
      day: '2-digit',
      hour: '2-digit',
      minute: '2-digit',
      second: '2-digit',
    });
    formatters.set(timeZone, formatter);
  }
  return formatter;
}
