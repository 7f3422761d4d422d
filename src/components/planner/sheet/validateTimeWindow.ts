import type { Day } from '@veltrana/shared/planner/days';

import { type ClockTimes, clockTimeIssues } from '@/lib/planner/clockTimes';

/** The first thing wrong with an appointment's times, and in which field. */
export function validateTimeWindow(times: ClockTimes, day: Day | null, timeZone: string) {
  return clockTimeIssues(times, day, timeZone)[0] ?? null;
}

export function isSameTime(a: ClockTimes, b: ClockTimes) {
  return a.from === b.from && a.to === b.to;
}
