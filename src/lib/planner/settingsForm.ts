import { dayCapacity, tasksByDay } from '@veltrana/shared/planner/dayPlan';
import { isoWeekday } from '@veltrana/shared/planner/days';
import type { LernplanerEinstellungen } from '@veltrana/shared/planner/records';
import type { LernzeitValue } from '@veltrana/shared/planner/studyTimes';
import { isShiftableTask, type LernplanerView } from '@veltrana/shared/planner/view';

export type SettingsForm = LernzeitValue & Pick<LernplanerEinstellungen, 'timeZone'>;

export function settingsFormValues(settings: LernplanerEinstellungen): SettingsForm {
  const { learnDays, minutesPerWeekday, timeZone } = settings;
  return { learnDays, minutesPerWeekday, timeZone };
}

/** The order of the days says nothing, nor do the minutes of a day without study. */
export function sameSettingsForm(a: SettingsForm, b: SettingsForm) {
  return a.timeZone === b.timeZone && sameLearnTimes(a, b);
}

function sameLearnTimes(a: LernzeitValue, b: LernzeitValue) {
  const days = new Set(a.learnDays);
  const minutesOf = (times: LernzeitValue, day: number) => times.minutesPerWeekday[day] ?? 0;
  return (
    days.size === new Set(b.learnDays).size &&
    b.learnDays.every((day) => days.has(day) && minutesOf(a, day) === minutesOf(b, day))
  );
}

/** Days from today on that lose their study time with their weekday, though something is still to be done on them. */
export function countAffectedDays(view: LernplanerView, form: SettingsForm, formerDays: readonly number[]) {
  const removed = formerDays.filter((weekday) => !form.learnDays.includes(weekday));
  const settings = { ...view.einstellungen, ...form };
  const isAffected = (day: string) =>
    day >= view.today && removed.includes(isoWeekday(day)) && dayCapacity(settings, day) === 0;
  return [...tasksByDay(view)].filter(
    ([day, tasks]) => isAffected(day) && tasks.some((task) => isShiftableTask(task)),
  ).length;
}
