/*
 * Checks the length of the study time, the rules for a new goal, and the looser ones for a goal
 * that already exists. Today is an argument of both schemas, so the cases do not depend on the
 * clock.
 */
import { expect, test } from 'vitest';

import { goalEditSchema, lernzielCreateSchema, lernzielStudyDays } from './lernzielForm';

const TODAY = '2026-03-02';
const goal = { name: 'Klausur', startFrom: TODAY, targetDate: '2026-03-12', bufferDays: 3 };

test('study lasts from the first day to the buffer', () => {
  // From 2 to 12 March are ten days, less three of buffer. The target date itself is not counted.
  expect(lernzielStudyDays(goal)).toBe(7);
});

const NAME = 'Bitte einen Namen eingeben.';
const NO_TARGET = 'Bitte ein Zieldatum wählen.';
const TARGET_PAST = 'Das Zieldatum muss nach heute liegen.';
const START_PAST = 'Du kannst frühestens heute beginnen.';
const START_LATE = 'Der Beginn muss vor dem Zieldatum liegen.';
const NO_STUDY = 'Vor dem Puffer bleibt kein Tag zum Lernen. Verkürze den Puffer oder beginne früher.';
const NO_NUMBER = 'Bitte eine Zahl eingeben.';
const NOT_WHOLE = 'Bitte ganze Tage eingeben.';

// The last column holds the first message of each field. A target one day ahead leaves 1 - 3 = -2
// days with the usual buffer, but one day without it, which is enough. With both days in the past
// only the target is named, since the day rules stop at the first one broken. An empty buffer
// fails before the day rules get their turn, so the past start goes unmentioned.
test.each([
  ['a goal as it should be', {}, {}],
  ['a new form', { name: '', targetDate: '' }, { name: NAME, targetDate: NO_TARGET }],
  ['a name of spaces', { name: '  ' }, { name: NAME }],
  ['a buffer that leaves no day', { targetDate: '2026-03-03' }, { bufferDays: NO_STUDY }],
  ['one day without a buffer', { targetDate: '2026-03-03', bufferDays: 0 }, {}],
  ['a start on the target date', { startFrom: '2026-03-12' }, { startFrom: START_LATE }],
  ['a start in the past', { startFrom: '2026-03-01' }, { startFrom: START_PAST }],
  ['both days in the past', { startFrom: '2026-03-01', targetDate: TODAY }, { targetDate: TARGET_PAST }],
  ['an empty buffer', { bufferDays: NaN, startFrom: '2026-03-01' }, { bufferDays: NO_NUMBER }],
  ['a long buffer', { bufferDays: 61, targetDate: '2026-12-01' }, { bufferDays: 'Höchstens 60 Tage.' }],
  ['a buffer below none', { bufferDays: -1 }, { bufferDays: 'Der Puffer kann nicht negativ sein.' }],
  ['half a day', { bufferDays: 2.5 }, { bufferDays: NOT_WHOLE }],
  ['half a day below none', { bufferDays: -1.5 }, { bufferDays: NOT_WHOLE }],
])('says what is wrong with %s', (_case, changes, expected) => {
  const result = lernzielCreateSchema(TODAY).safeParse({ ...goal, ...changes });
  const messages = new Map<PropertyKey, string>();
  for (const { message, path } of result.error?.issues ?? []) {
    // A field can break several rules: -1.5 is neither whole nor at least 0, and the schema asks
    // for whole days first.
    if (!messages.has(path[0]!)) messages.set(path[0]!, message); // a field shows its first
  }
  expect(Object.fromEntries(messages)).toEqual(expected);
});

test.each([
  ['a new name', {}, true],
  ['a later end', { targetDate: '2026-04-01' }, true],
  ['another day in the past', { targetDate: '2026-02-27' }, false],
  ['another start in the past', { startFrom: '2026-01-06', targetDate: '2026-04-01' }, false],
])('a goal whose days are over may get %s: %o is %s', (_case, changes, isFine) => {
  // Both stored days lie before `TODAY`. They pass while unchanged, and a later end may keep the
  // old start. Changing either one to another past day is refused, even if the other day is fine.
  const past = { ...goal, startFrom: '2026-01-05', targetDate: '2026-02-28' };
  expect(goalEditSchema(TODAY, past).safeParse({ ...past, ...changes }).success).toBe(isFine);
});
