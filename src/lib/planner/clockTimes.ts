import type { ClockTime, Day } from '@veltrana/shared/planner/days';
import { dstGapMessage } from '@veltrana/shared/planner/texts';
import { findMissingTimeWindowEnd } from '@veltrana/shared/planner/timeZones';

/** As two fields give them: empty until entered. */
export type ClockTimes = { from: ClockTime; to: ClockTime };

type ClockTimeIssue = { field: keyof ClockTimes; message: string };

/** What is wrong with an appointment's times; nothing with a time that its day has. */
export function clockTimeIssues(times: ClockTimes, day: Day | null, timeZone: string): ClockTimeIssue[] {
  const { from, to } = times;
  const issues: ClockTimeIssue[] = [];
  if (!isClockTime(from)) issues.push({ field: 'from', message: 'Beginn fehlt.' });
  if (!isClockTime(to)) issues.push({ field: 'to', message: 'Ende fehlt.' });
  if (issues.length > 0) return issues;

  if (to <= from) return [{ field: 'to', message: 'Ende muss nach Beginn liegen.' }];
  const missing = day && findMissingTimeWindowEnd(day, times, timeZone);
  return missing ? [{ field: missing, message: dstGapMessage(day) }] : [];
}

export function isClockTime(text: string) {
  return /^\d\d:\d\d$/.test(text);
}
