import type { LernplanerEinstellungen } from './records';

/** On which weekdays somebody learns, and how long. Days that are switched off keep their minutes. */
export type LernzeitValue = Pick<LernplanerEinstellungen, 'learnDays' | 'minutesPerWeekday'>;

/** Of a study day that nobody has given a time yet. */
export const DEFAULT_LEARN_DAY_MINUTES = 420;

export function minutesOn({ minutesPerWeekday }: LernzeitValue, weekday: number): number {
  return minutesPerWeekday[weekday] ?? DEFAULT_LEARN_DAY_MINUTES;
}

/** What stands for all study days where they share one time: that of the first in the week. */
export function sharedMinutes(times: LernzeitValue): number {
  return minutesOn(times, times.learnDays.length > 0 ? Math.min(...times.learnDays) : 1);
}

export function hasSharedMinutes(times: LernzeitValue): boolean {
  return times.learnDays.every((weekday) => minutesOn(times, weekday) === sharedMinutes(times));
}

export function weeklyMinutes(times: LernzeitValue): number {
  return times.learnDays.reduce((sum, weekday) => sum + minutesOn(times, weekday), 0);
}

/** A day that comes back has its former minutes, a new one those of the others. */
export function withLearnDays(times: LernzeitValue, learnDays: number[]): LernzeitValue {
  const minutesPerWeekday = { ...sameMinutes(learnDays, sharedMinutes(times)), ...times.minutesPerWeekday };
  return { learnDays, minutesPerWeekday };
}

export function withMinutes<Times extends LernzeitValue>(
  times: Times,
  weekdays: readonly number[],
  minutes: number,
): Times {
  return {
    ...times,
    minutesPerWeekday: { ...times.minutesPerWeekday, ...sameMinutes(weekdays, minutes) },
  };
}

/** @example sameMinutes([1, 2], 60) // { 1: 60, 2: 60 } */
export function sameMinutes(weekdays: readonly number[], minutes: number): Record<string, number> {
  return Object.fromEntries(weekdays.map((weekday) => [weekday, minutes]));
}
