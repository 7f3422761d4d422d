import { type Day, daysBetween, isValidDay } from '@veltrana/shared/planner/days';
import type { GoalFields } from '@veltrana/shared/planner/planPatches';
import type { Lernziel } from '@veltrana/shared/planner/records';
import { z } from 'zod';

export type LernzielFormValues = z.input<typeof lernzielSchema>;

export const BUFFER_PRESETS = [0, 3, 7] as const;
export const MAX_BUFFER_DAYS = 60;

/** What a goal needs on any day; those who ask for more about its days build on it. */
export const lernzielSchema = z.object({
  name: z.string().trim().min(1, 'Bitte einen Namen eingeben.'),
  startFrom: z.string().refine(isValidDay, 'Bitte ein Datum wählen.'),
  targetDate: z.string().refine(isValidDay, 'Bitte ein Zieldatum wählen.'),
  bufferDays: z
    .number('Bitte eine Zahl eingeben.')
    .refine(Number.isInteger, 'Bitte ganze Tage eingeben.')
    .min(0, 'Der Puffer kann nicht negativ sein.')
    .max(MAX_BUFFER_DAYS, `Höchstens ${MAX_BUFFER_DAYS} Tage.`),
}) satisfies z.ZodType<GoalFields>;

/** For a goal that begins today or later. */
export function lernzielCreateSchema(today: Day) {
  return withDayRules(today);
}

/** For a goal that there is: its days may be over as long as they stay what they are. */
export function goalEditSchema(today: Day, goal: Pick<Lernziel, 'startFrom' | 'targetDate'>) {
  return withDayRules(today, goal);
}

function withDayRules(today: Day, stored?: Pick<Lernziel, 'startFrom' | 'targetDate'>) {
  return lernzielSchema.superRefine((goal, context) => {
    const refuse = (field: keyof typeof goal, message: string) =>
      context.addIssue({ code: 'custom', path: [field], message });

    if (goal.targetDate <= today && goal.targetDate !== stored?.targetDate)
      refuse('targetDate', 'Das Zieldatum muss nach heute liegen.');
    else if (goal.startFrom < today && goal.startFrom !== stored?.startFrom)
      refuse('startFrom', 'Du kannst frühestens heute beginnen.');
    else if (goal.startFrom >= goal.targetDate)
      refuse('startFrom', 'Der Beginn muss vor dem Zieldatum liegen.');
    else if (lernzielStudyDays(goal) < 1)
      refuse(
        'bufferDays',
        'Vor dem Puffer bleibt kein Tag zum Lernen. Verkürze den Puffer oder beginne früher.',
      );
  });
}

/** The days from the first one to the buffer. The target date itself belongs to neither. */
export function lernzielStudyDays({
  bufferDays,
  startFrom,
  targetDate,
}: Pick<LernzielFormValues, 'bufferDays' | 'startFrom' | 'targetDate'>) {
  return daysBetween(startFrom, targetDate) - Math.ceil(bufferDays);
}
