/*
 * Changes the settings inside a plan: study times, exceptions for single days and free ranges.
 * Each function works out the full new value of its field and leaves the merging to
 * `withSettings`. The plan passed in stays as it was, and the result has a new settings object, by
 * which `changePlan` sees that there is something to store.
 */
import type { Day } from '@veltrana/shared/planner/days';
import type { FreeRange, LernplanerData, LernplanerEinstellungen } from '@veltrana/shared/planner/records';
import {
  DEFAULT_LEARN_DAY_MINUTES,
  sameMinutes,
  type LernzeitValue,
} from '@veltrana/shared/planner/studyTimes';

export function updateSettings(
  plan: LernplanerData,
  { learnDays, minutesPerWeekday, timeZone }: LernzeitValue & { timeZone: string },
) {
  // What the page shows for a study day without minutes of its own.
  const usual = sameMinutes(learnDays, DEFAULT_LEARN_DAY_MINUTES);
  // Given minutes win over the usual ones: study days 1 and 3 with 60 minutes for day 3 give day 1
  // the default and day 3 its 60.
  return withSettings(plan, {
    configured: true,
    timeZone,
    learnDays,
    minutesPerWeekday: { ...usual, ...minutesPerWeekday },
  });
}

/** Null gives the day back to its weekday. */
export function setDayOverride(plan: LernplanerData, { day, minutes }: { day: Day; minutes: number | null }) {
  const { [day]: _replaced, ...others } = plan.einstellungen.dayOverrides;
  return withSettings(plan, { dayOverrides: minutes === null ? others : { ...others, [day]: minutes } });
}

export function addFreeRange(plan: LernplanerData, range: FreeRange) {
  return withSettings(plan, { freeRanges: [...plan.einstellungen.freeRanges, range] });
}

/**
 * An unknown id removes nothing.
 */
export function removeFreeRange(plan: LernplanerData, rangeId: string) {
  const { freeRanges } = plan.einstellungen;
  return withSettings(plan, { freeRanges: freeRanges.filter(({ id }) => id !== rangeId) });
}

function withSettings(plan: LernplanerData, fields: Partial<LernplanerEinstellungen>): LernplanerData {
  return { ...plan, einstellungen: { ...plan.einstellungen, ...fields } };
}
