import { type ClockTime, type Day, minutesBetween } from '@veltrana/shared/planner/days';
import { dstGapMessage } from '@veltrana/shared/planner/texts';
import { findMissingTimeWindowEnd } from '@veltrana/shared/planner/timeZones';

export type ClockTimes = { from: ClockTime; to: ClockTime };

/** What is wrong with an appointment's times, and in which field; null for a time that its day has. */
export function validateTimeWindow(
  times: ClockTimes,
  day: Day | null,
  timeZone: string,
): { field: 'from' | 'to'; message: string } | null {
  const { from, to } = times;
  if (!isClockTime(from)) return { field: 'from', message: 'Beginn fehlt.' };
  if (!isClockTime(to)) return { field: 'to', message: 'Ende fehlt.' };
  if (minutesBetween(from, to) <= 0) return { field: 'to', message: 'Ende muss nach Beginn liegen.' };

  const missing = day && findMissingTimeWindowEnd(day, times, timeZone);
  return missing ? { field: missing, message: dstGapMessage(day) } : null;
}

export function isSameTime(a: ClockTimes, b: ClockTimes) {
  return a.from === b.from && a.to === b.to;
}

const isClockTime = (text: string) => /^\d\d:\d\d$/.test(text);
