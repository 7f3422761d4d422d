/*
 * Checks the form for learning material and turns it into the stored shape. Single numbers are
 * checked first; only when they are all fine is it worked out whether the resulting tasks are too
 * long or too many. The schema and the footer message both draw on `materialIssues`, so they
 * cannot disagree. Empty number fields are NaN up to the conversion, which makes them null.
 */
import { LONGEST_TASK_MINUTES, SHORTEST_TASK_MINUTES } from '@veltrana/shared/planner/drafts';
import { formatDuration, formatNumber } from '@veltrana/shared/planner/formats';
import {
  estimatedMinutesPerTask,
  hoursToMinutes,
  isHoursUnit,
  MATERIAL_UNIT_PLURAL,
  MATERIAL_UNIT_SINGULAR,
  materialSplitField,
  materialTaskCount,
  MAX_MATERIAL_AMOUNT,
  MAX_MATERIAL_HOURS,
  MAX_TASKS_PER_LERNPAKET,
  minutesPerMaterialTask,
} from '@veltrana/shared/planner/material';
import { type Material, PLANNER_UNITS } from '@veltrana/shared/planner/records';
import { z } from 'zod';

import { packageName } from './packageTexts';

/** Numbers are NaN while their field is empty. */
export type MaterialFormValues = z.input<typeof materialSchema>;

/**
 * NaN means empty. Left as it is, this form is refused for its name and amount, while the other
 * two numbers are optional.
 */
export const MATERIAL_FORM_DEFAULTS: MaterialFormValues = {
  name: '',
  unit: 'seiten',
  amount: NaN,
  perTask: NaN,
  minutesPerTask: NaN,
  note: '',
};

/**
 * `z.number()` refuses NaN, so it is admitted separately. That lets an empty field reach
 * `materialChecks`, which decides whether it may be empty and words the message.
 */
const numberOrNothing = z.number().or(z.nan());

export const materialSchema = z
  .object({
    name: packageName,
    unit: z.enum(PLANNER_UNITS),
    amount: numberOrNothing,
    perTask: numberOrNothing,
    minutesPerTask: numberOrNothing,
    note: z.string().trim(),
  })
  .superRefine(materialChecks);

/** The material as the form describes it, once all of it is fine. */
export function parseMaterialSpec(values: MaterialFormValues): Material | null {
  // A failed parse has no `data`, and the caller gets null without the reasons.
  const { data } = materialSchema.safeParse(values);
  return data ? toMaterialSpec(data) : null;
}

/**
 * Converts without checking, so the values must have passed the checks before. For hours a
 * `perTask` that was typed earlier is dropped, in line with the checks, which ignore it there too.
 */
export function toMaterialSpec({ amount, minutesPerTask, perTask, unit }: Numbers): Material {
  return {
    amount,
    unit,
    perTask: isHoursUnit({ unit }) ? null : givenOrNull(perTask),
    minutesPerTask: givenOrNull(minutesPerTask),
  };
}

/** Each number may be fine, and the tasks that they make together still not: the form says so before it is sent. */
export function materialFooterIssue(values: MaterialFormValues): string | undefined {
  // Only `splitIssues` sets the flag, and it runs once each number is fine by itself. Until then
  // this gives undefined. The name is not looked at, so a missing one does not hold the message
  // back.
  return materialIssues(values).find(({ footerIssue }) => footerIssue)?.message;
}

/** How long a task takes as long as nobody says otherwise. */
export function minutesPerTaskPlaceholder({ amount, perTask, unit }: Numbers): string {
  // Has to work on a half-filled form. An unusable amount becomes Infinity and so does not limit
  // the task, and an unusable `perTask` becomes null. Minutes that were typed are left out, as the
  // placeholder shows the estimate that holds without them.
  const minutes = minutesPerMaterialTask({
    amount: isCount(amount) ? amount : Infinity,
    unit,
    perTask: isCount(perTask) ? perTask : null,
    minutesPerTask: null,
  });
  return `etwa ${formatNumber(minutes)}`;
}

/**
 * Leaves out name and note, so the checks accept raw form values as well as parsed ones.
 */
type Numbers = Pick<MaterialFormValues, 'amount' | 'minutesPerTask' | 'perTask' | 'unit'>;
type Issue = { field: 'amount' | 'minutesPerTask' | 'perTask'; message: string; footerIssue?: true };

function materialChecks(values: Numbers, context: z.RefinementCtx) {
  for (const { field, message } of materialIssues(values)) {
    context.addIssue({ code: 'custom', path: [field], message });
  }
}

/**
 * Collects one issue at most for each field, so several fields can be marked at once. The split is
 * computed only when nothing was found, because its arithmetic needs numbers that are valid or
 * absent.
 */
function materialIssues(values: Numbers): Issue[] {
  const issues = [
    { field: 'minutesPerTask', message: minutesIssue(values) },
    { field: 'amount', message: isHoursUnit(values) ? hoursIssue(values) : amountIssue(values) },
    { field: 'perTask', message: isHoursUnit(values) ? undefined : perTaskIssue(values) },
  ] as const;
  const found = issues.flatMap(({ field, message }) => (message ? { field, message } : []));
  return found.length > 0 ? found : splitIssues(toMaterialSpec(values));
}

function minutesIssue({ minutesPerTask }: Numbers) {
  // Empty is allowed and means that the time gets estimated. In these helpers undefined stands for
  // no issue.
  if (Number.isNaN(minutesPerTask)) return undefined;
  if (!Number.isInteger(minutesPerTask)) return 'Bitte ganze Minuten eingeben.';
  if (minutesPerTask < SHORTEST_TASK_MINUTES) return `Mindestens ${SHORTEST_TASK_MINUTES} Minuten.`;
  if (minutesPerTask > LONGEST_TASK_MINUTES) return 'Höchstens 10 Stunden.';
}

function hoursIssue({ amount }: Numbers) {
  // Written as a negation to catch NaN too, which fails every comparison; `amount <= 0` would let
  // an empty field through.
  if (!(amount > 0)) return 'Bitte die Stunden eingeben.';
  if (hoursToMinutes(amount) < 1) return 'Mindestens eine Minute.';
  if (amount > MAX_MATERIAL_HOURS) return `Höchstens ${formatNumber(MAX_MATERIAL_HOURS)} Stunden.`;
}

function amountIssue({ amount, unit }: Numbers) {
  // NaN is not greater than 0 either, so an empty field, zero and negative numbers share one
  // message.
  return amount > 0 ? countIssue(amount, unit) : 'Bitte den Umfang eingeben.';
}

function perTaskIssue({ perTask, unit }: Numbers) {
  if (Number.isNaN(perTask)) return undefined;
  // Zero and less get the minimum, while 0.5 passes this test and is refused by `countIssue` for
  // not being whole.
  return perTask > 0 ? countIssue(perTask, unit) : `Mindestens 1 ${MATERIAL_UNIT_SINGULAR[unit]}.`;
}

/**
 * Checks wholeness and the upper limit only; both callers have made sure that the count is above
 * 0.
 */
function countIssue(count: number, unit: Material['unit']) {
  if (!Number.isInteger(count)) return 'Bitte eine ganze Zahl eingeben.';
  if (count > MAX_MATERIAL_AMOUNT)
    return `Höchstens ${formatNumber(MAX_MATERIAL_AMOUNT)} ${MATERIAL_UNIT_PLURAL[unit]}.`;
}

function splitIssues(material: Material): Issue[] {
  const minutes = estimatedMinutesPerTask(material);
  // A null estimate skips this check. Returning here means that the length of a task is settled
  // before their number, and that there is never more than one footer issue.
  if (minutes !== null && minutes > LONGEST_TASK_MINUTES) {
    const message = `Das wären etwa ${formatDuration(minutes)} je Aufgabe. Höchstens 10 Stunden: Wähle weniger pro Aufgabe oder gib eine Zeit an.`;
    return [{ field: 'perTask', message, footerIssue: true }];
  }
  const count = materialTaskCount(material);
  if (count > MAX_TASKS_PER_LERNPAKET) {
    const message = `Ergibt ${formatNumber(count)} Aufgaben. Höchstens ${formatNumber(MAX_TASKS_PER_LERNPAKET)} sind möglich.`;
    // Which field is to blame depends on the material: 10,000 cards at 5 per task point to
    // `perTask`, 1,000 hours at 30 minutes to `minutesPerTask`.
    return [{ field: materialSplitField(material), message, footerIssue: true }];
  }
  return [];
}

/**
 * `Number.isInteger` is false for NaN and Infinity, so empty fields need no check of their own.
 */
function isCount(value: number) {
  return Number.isInteger(value) && value > 0;
}

function givenOrNull(value: number) {
  return Number.isNaN(value) ? null : value;
}
