/*
 * Checks the messages for single numbers, the limits on the tasks that result from them, and the
 * estimated minutes shown as a placeholder. Every case starts from one valid form and changes a
 * few fields.
 */
import { expect, test } from 'vitest';

import {
  MATERIAL_FORM_DEFAULTS,
  materialFooterIssue,
  type MaterialFormValues,
  materialSchema,
  minutesPerTaskPlaceholder,
  parseMaterialSpec,
} from './materialForm';

/**
 * Name and amount are filled in, while `perTask` and `minutesPerTask` stay NaN, so the first case
 * also shows that those two may be left empty.
 */
const formOf = (changes: Partial<MaterialFormValues>) => ({
  ...MATERIAL_FORM_DEFAULTS,
  name: 'Lehrbuch',
  amount: 420,
  ...changes,
});

// For hours `perTask` is ignored, so even 0 passes. 0.005 hours are 0.3 minutes and too little. In
// the last case both fields are named, as one problem does not hide the other.
test.each<[Partial<MaterialFormValues>, Record<string, string>]>([
  [{}, {}],
  [{ minutesPerTask: 47 }, {}],
  [{ amount: NaN }, { amount: 'Bitte den Umfang eingeben.' }],
  [{ amount: 2.5 }, { amount: 'Bitte eine ganze Zahl eingeben.' }],
  [{ amount: 10_001 }, { amount: 'Höchstens 10.000 Seiten.' }],
  [{ perTask: 0 }, { perTask: 'Mindestens 1 Seite.' }],
  [{ minutesPerTask: 7.5 }, { minutesPerTask: 'Bitte ganze Minuten eingeben.' }],
  [{ minutesPerTask: 4 }, { minutesPerTask: 'Mindestens 5 Minuten.' }],
  [{ minutesPerTask: 601 }, { minutesPerTask: 'Höchstens 10 Stunden.' }],
  [{ unit: 'stunden', amount: 20, perTask: 0 }, {}],
  [{ unit: 'stunden', amount: NaN }, { amount: 'Bitte die Stunden eingeben.' }],
  [{ unit: 'stunden', amount: 0.005 }, { amount: 'Mindestens eine Minute.' }],
  [{ unit: 'stunden', amount: 1000.5 }, { amount: 'Höchstens 1.000 Stunden.' }],
  [
    { name: ' ', amount: 0 },
    { name: 'Bitte einen Namen eingeben.', amount: 'Bitte den Umfang eingeben.' },
  ],
])('checks %o', (changes, expected) => {
  const issues = materialSchema.safeParse(formOf(changes)).error?.issues ?? [];
  expect(Object.fromEntries(issues.map(({ message, path }) => [path[0], message]))).toEqual(expected);
});

// Fourteen chapters make 630 minutes, above the 600 allowed. 10,000 cards by 5, and 1,000 hours by
// 30 minutes, both give 2,000 tasks. For the cards `perTask` is blamed, for the hours
// `minutesPerTask`.
test.each<[Partial<MaterialFormValues>, field: string, message: string]>([
  [
    { unit: 'kapitel', amount: 20, perTask: 14 },
    'perTask',
    'Das wären etwa 10 h 30 min je Aufgabe. Höchstens 10 Stunden: Wähle weniger pro Aufgabe oder gib eine Zeit an.',
  ],
  [
    { unit: 'karten', amount: 10_000, perTask: 5 },
    'perTask',
    'Ergibt 2.000 Aufgaben. Höchstens 1.500 sind möglich.',
  ],
  [
    { unit: 'stunden', amount: 1000, minutesPerTask: 30 },
    'minutesPerTask',
    'Ergibt 2.000 Aufgaben. Höchstens 1.500 sind möglich.',
  ],
])('tells beforehand of tasks that nobody could plan: %o', (changes, field, message) => {
  const values = formOf(changes);
  expect(materialFooterIssue(values)).toBe(message);
  // The list must have exactly one entry, so this also shows that no second issue is raised.
  expect(materialSchema.safeParse(values).error?.issues).toMatchObject([{ message, path: [field] }]);
  expect(parseMaterialSpec(values)).toBeNull();
});

test('estimates how long a task takes from what it holds', () => {
  // Twenty pages take 80 minutes, with or without an amount. An amount of 10 limits the task to
  // ten pages and 40 minutes.
  expect(minutesPerTaskPlaceholder(formOf({ perTask: 20 }))).toBe('etwa 80');
  expect(minutesPerTaskPlaceholder(formOf({ perTask: 20, amount: NaN }))).toBe('etwa 80');
  expect(minutesPerTaskPlaceholder(formOf({ perTask: 20, amount: 10 }))).toBe('etwa 40');
  expect(minutesPerTaskPlaceholder(formOf({ perTask: 20, unit: 'stunden' }))).toBe('etwa 90');
});
