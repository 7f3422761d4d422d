import type { Day } from '@veltrana/shared/planner/days';
import type { FreeRange, LernplanerData, LernplanerEinstellungen } from '@veltrana/shared/planner/records';

const USUAL_MINUTES = 420; // what the page shows for a study day without minutes of its own

type StudyTimes = Pick<LernplanerEinstellungen, 'learnDays' | 'minutesPerWeekday' | 'timeZone'>;

export function updateSettings(plan: LernplanerData, { learnDays, minutesPerWeekday, timeZone }: StudyTimes) {
  const usual = Object.fromEntries(learnDays.map((weekday) => [weekday, USUAL_MINUTES]));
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

export function removeFreeRange(plan: LernplanerData, rangeId: string) {
  const { freeRanges } = plan.einstellungen;
  return withSettings(plan, { freeRanges: freeRanges.filter(({ id }) => id !== rangeId) });
}

function withSettings(plan: LernplanerData, fields: Partial<LernplanerEinstellungen>): LernplanerData {
  return { ...plan, einstellungen: { ...plan.einstellungen, ...fields } };
}
