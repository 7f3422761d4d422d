import { type Day, isValidDay, minutesBetween } from '@veltrana/shared/planner/days';
import { LONGEST_TASK_MINUTES, SHORTEST_TASK_MINUTES } from '@veltrana/shared/planner/drafts';
import type { LernpaketDraft, OwnTaskItem } from '@veltrana/shared/planner/records';
import { z } from 'zod';

import { type ClockTimes, clockTimeIssues, isClockTime } from './clockTimes';
import { packageName, taskTitle } from './packageTexts';

/** When a task of one's own takes place. The fields of the other mode keep what was entered there. */
export type TimeSlot = ClockTimes & {
  mode: 'dauer' | 'uhrzeit';
  day: Day; // empty without one
  minutes: number; // NaN while the field is empty
};

export type TaskListFormValues = z.input<ReturnType<typeof taskListSchema>>;
export type SingleTaskFormValues = z.input<ReturnType<typeof singleTaskSchema>>;

export const TASK_LIST_DEFAULT_MINUTES = 30;

export function defaultTimeSlot(minutes: number): TimeSlot {
  return { mode: 'dauer', day: '', minutes, from: '', to: '' };
}

export function taskListSchema(today: Day, timeZone: string) {
  const zeit = timeSlotSchema(today, timeZone);
  return z.object({ name: packageName, items: z.array(z.object({ title: taskTitle, zeit })) });
}

export function singleTaskSchema(today: Day, timeZone: string) {
  return z.object({ title: taskTitle, zeit: timeSlotSchema(today, timeZone) });
}

export function timeSlotSchema(today: Day, timeZone: string) {
  return z
    .object({
      mode: z.enum(['dauer', 'uhrzeit']),
      day: z.string(),
      minutes: z.number().or(z.nan()),
      from: z.string(),
      to: z.string(),
    })
    .superRefine((slot, context) => {
      for (const { field, message } of timeSlotIssues(slot, today, timeZone)) {
        context.addIssue({ code: 'custom', path: [field], message });
      }
    });
}

type Issue = { field: keyof TimeSlot; message: string };

export function timeSlotIssues(slot: TimeSlot, today: Day, timeZone: string): Issue[] {
  const issues = [
    { field: 'day', message: dayIssue(slot, today) },
    ...(slot.mode === 'dauer'
      ? [{ field: 'minutes', message: minutesIssue(slot) } as const]
      : clockTimeIssues(slot, isValidDay(slot.day) ? slot.day : null, timeZone)),
  ] as const;
  return issues.flatMap(({ field, message }) => (message ? { field, message } : []));
}

function dayIssue({ day, mode }: TimeSlot, today: Day) {
  if (day === '') return mode === 'uhrzeit' ? 'Für eine Uhrzeit brauchst du ein Datum.' : undefined;
  if (!isValidDay(day)) return 'Bitte ein gültiges Datum wählen.';
  if (day < today) return 'Das Datum darf nicht in der Vergangenheit liegen.';
}

function minutesIssue({ minutes }: TimeSlot) {
  if (!(minutes >= SHORTEST_TASK_MINUTES && minutes <= LONGEST_TASK_MINUTES))
    return `Bitte ${SHORTEST_TASK_MINUTES} bis ${LONGEST_TASK_MINUTES} Minuten eingeben.`;
  if (!Number.isInteger(minutes)) return 'Bitte ganze Minuten eingeben.';
}

/** For sums, also of what is not yet complete. */
export function timeSlotMinutes({ from, minutes, mode, to }: TimeSlot): number {
  if (mode === 'dauer') return Number.isNaN(minutes) ? 0 : minutes;
  return isClockTime(from) && isClockTime(to) ? Math.max(0, minutesBetween(from, to)) : 0;
}

export function toTaskListDraft({ items, name }: TaskListFormValues): LernpaketDraft {
  return {
    art: 'aufgaben',
    name,
    items: items.map(({ title, zeit }) => ({ title, ...timeSlotToTask(zeit) })),
  };
}

export function toSingleTaskDraft({ title, zeit }: SingleTaskFormValues): LernpaketDraft {
  const { day, fixed, minutes } = timeSlotToTask(zeit);
  return {
    art: 'einzelaufgabe',
    title,
    minutes,
    day: fixed ? null : day,
    fixed: fixed && day ? { day, ...fixed } : null,
  };
}

function timeSlotToTask({ day, from, minutes, mode, to }: TimeSlot): Omit<OwnTaskItem, 'title'> {
  return mode === 'uhrzeit'
    ? { day: day || null, fixed: { from, to }, minutes: minutesBetween(from, to) }
    : { day: day || null, fixed: null, minutes };
}
