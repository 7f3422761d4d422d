import { isValidDay, minutesBetween } from '@veltrana/shared/planner/days';
import { LONGEST_TASK_MINUTES, SHORTEST_TASK_MINUTES } from '@veltrana/shared/planner/drafts';
import {
  isHoursUnit,
  MAX_MATERIAL_AMOUNT,
  MAX_MATERIAL_HOURS,
  MAX_TASKS_PER_LERNPAKET,
  materialTaskCount,
} from '@veltrana/shared/planner/material';
import type { GoalFields } from '@veltrana/shared/planner/planPatches';
import { type LernpaketDraft, PLANNER_CONTENT_KINDS, PLANNER_UNITS } from '@veltrana/shared/planner/records';
import { isValidTimeZone } from '@veltrana/shared/planner/timeZones';
import { z } from 'zod';

const id = z.string().min(1);
const day = z.string().refine(isValidDay);
const clockTime = z.string().regex(/^([01]\d|2[0-3]):[0-5]\d$/);
const dayMinutes = z.number().int().min(0).max(1440);
const name = z.string().trim().min(1).max(200);
const title = z.string().trim().min(1).max(500);

const clock = { from: clockTime, to: clockTime };
const endsAfterStart = ({ from, to }: { from: string; to: string }) => minutesBetween(from, to) > 0;
const startsFirst = ({ from, to }: { from: string; to: string }) => from <= to;

export const byTask = z.object({ taskId: id });
export const byPackage = z.object({ lernpaketId: id });
export const byGoal = z.object({ lernzielId: id });

/** A goal's name has no upper limit in its form. */
const goal = z
  .object({
    name: z.string().trim().min(1),
    startFrom: day,
    targetDate: day,
    bufferDays: z.number().int().min(0).max(60),
  })
  .refine(({ startFrom, targetDate }) => startFrom < targetDate) satisfies z.ZodType<GoalFields>;

const contentItem = z.object({
  contentId: id,
  kind: z.enum(PLANNER_CONTENT_KINDS),
  title: z.string(),
  minutes: z.number().min(0).max(LONGEST_TASK_MINUTES),
  estimated: z.boolean(),
  lesson: z.object({ index: z.number().int().min(0), title: z.string() }).nullable(),
});
const contentItems = z.array(contentItem).min(1).max(MAX_TASKS_PER_LERNPAKET);

const material = z
  .object({
    amount: z.number().positive().max(MAX_MATERIAL_AMOUNT),
    unit: z.enum(PLANNER_UNITS),
    perTask: z.number().int().positive().max(MAX_MATERIAL_AMOUNT).nullable(),
    minutesPerTask: z.number().positive().max(LONGEST_TASK_MINUTES).nullable(),
  })
  .refine((input) => !isHoursUnit(input) || input.amount <= MAX_MATERIAL_HOURS)
  .refine((input) => materialTaskCount(input) > 0 && materialTaskCount(input) <= MAX_TASKS_PER_LERNPAKET);

// The minutes of an appointment are those between its clock times, whatever it says itself.
const hasFittingMinutes = ({ fixed, minutes }: { fixed: object | null; minutes: number }) =>
  fixed !== null || (minutes >= SHORTEST_TASK_MINUTES && minutes <= LONGEST_TASK_MINUTES);

const ownTask = z
  .object({
    title,
    minutes: z.number(),
    day: day.nullable(),
    fixed: z.object(clock).refine(endsAfterStart).nullable(),
  })
  .refine(hasFittingMinutes);

const drafts = {
  lernpfad: z.object({
    art: z.literal('lernpfad'),
    name: z.string().trim().min(1),
    lernpfad: z.object({ learningPathId: id, title: z.string() }),
    items: contentItems,
  }),
  inhalte: z.object({ art: z.literal('inhalte'), name: z.string().trim().min(1), items: contentItems }),
  material: z.object({ art: z.literal('material'), name, note: z.string(), material }),
  aufgaben: z.object({
    art: z.literal('aufgaben'),
    name,
    items: z.array(ownTask).min(1).max(MAX_TASKS_PER_LERNPAKET),
  }),
  einzelaufgabe: z
    .object({
      art: z.literal('einzelaufgabe'),
      title,
      minutes: z.number(),
      day: day.nullable(),
      fixed: z
        .object({ ...clock, day })
        .refine(endsAfterStart)
        .nullable(),
    })
    .refine(hasFittingMinutes),
} satisfies { [Art in LernpaketDraft['art']]: z.ZodType<Extract<LernpaketDraft, { art: Art }>> };
const draft: z.ZodType<LernpaketDraft, LernpaketDraft> = z.union(Object.values(drafts));

export const createLernziel = z.object({ goal, drafts: z.array(draft) });
export const updateGoal = byGoal.extend({ patch: goal });
export const addLernpaket = byGoal.extend({ draft });
export const markLessonDone = byPackage.extend({ lessonIndex: z.number().int().min(0) });

export const addTask = z.object({ title, minutes: z.number().min(0).max(LONGEST_TASK_MINUTES) });
export const setTaskDone = byTask.extend({ done: z.boolean() });
export const setTaskDay = byTask.extend({ day });
export const shiftTaskDays = byTask.extend({ days: z.number().int().min(-3660).max(3660) });
export const setTaskTimeWindow = byTask.extend(clock).refine(endsAfterStart);
export const moveTaskOrder = byTask.extend({ direction: z.union([z.literal(-1), z.literal(1)]) });
export const moveTaskToGoal = byTask.extend({ lernzielId: id });
export const copyTaskToDays = byTask.extend({ days: z.array(day).min(1).max(366) });
export const setTaskMinutes = byTask.extend({ minutes: z.number().min(0).max(1440) });
export const adjustSiblingMinutes = setTaskMinutes.extend({ applyToSiblings: z.boolean() });
export const setTaskNote = byTask.extend({ note: z.string() });

export const updateSettings = z.object({
  timeZone: z.string().refine(isValidTimeZone),
  learnDays: z.array(z.number().int().min(1).max(7)),
  minutesPerWeekday: z.record(z.string().regex(/^[1-7]$/), dayMinutes),
});
export const setDayOverride = z.object({ day, minutes: dayMinutes.nullable() });
export const addFreeRange = z.object({ from: day, to: day, reason: z.string() }).refine(startsFirst);
export const removeFreeRange = z.object({ id });
