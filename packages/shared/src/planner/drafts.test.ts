/*
 * Checks how drafts become tasks: how material is cut and named, which of one's own tasks are
 * pinned, what is dropped from a draft before it is sent, and how long a task may be. The table
 * writes each piece as one line of text, so that title, minutes and estimate are compared
 * together.
 */
import { expect, test } from 'vitest';

import { draftToTasks, taskMinutesError, toWireDraft } from './drafts';
import { materialTaskCount, splitMaterial } from './material';
import type { Material } from './records';

type Split = Partial<Omit<Material, 'amount' | 'unit'>>;
const materialOf = (amount: number, unit: Material['unit'], split: Split = {}): Material => ({
  amount,
  unit,
  perTask: null,
  minutesPerTask: null,
  ...split,
});

// In the first row 101 pages at 4 minutes make 404, which needs 5 tasks of up to 90. Each gets 20
// pages and the first takes the one left over, hence 84 minutes and then 80.
test.each<[number, Material['unit'], Split, string[]]>([
  [
    101,
    'seiten',
    {},
    ['Seiten 1–21: ≈84', 'Seiten 22–41: ≈80', 'Seiten 42–61: ≈80', '…', 'Seiten 82–101: ≈80'],
  ],
  [3, 'kapitel', {}, ['Kapitel 1–2: ≈90', 'Kapitel 3: ≈45']],
  [7, 'videos', {}, ['Videos 1–4: ≈60', 'Videos 5–7: ≈45']],
  [1, 'seiten', {}, ['Seite 1: ≈5']],
  [25, 'seiten', { perTask: 10 }, ['Seiten 1–10: ≈40', 'Seiten 11–20: ≈40', 'Seiten 21–25: ≈20']],
  [
    25,
    'seiten',
    { perTask: 10, minutesPerTask: 60 },
    ['Seiten 1–10: 60', 'Seiten 11–20: 60', 'Seiten 21–25: 30'],
  ],
  [
    100,
    'seiten',
    { minutesPerTask: 30 },
    ['Seiten 1–8: 30', 'Seiten 9–16: 30', 'Seiten 17–23: 30', '…', 'Seiten 94–100: 30'],
  ],
  [2.5, 'stunden', {}, ['Skript · Einheit 1: 90', 'Skript · Einheit 2: 60']],
  [
    2,
    'stunden',
    { minutesPerTask: 45 },
    ['Skript · Einheit 1: 45', 'Skript · Einheit 2: 45', 'Skript · Einheit 3: 30'],
  ],
  [10.5, 'seiten', {}, []],
  [10, 'seiten', { minutesPerTask: 0 }, []],
  [NaN, 'karten', { perTask: 5 }, []],
])('%d %s, split by %j', (amount, unit, split, expected) => {
  const material = materialOf(amount, unit, split);
  const pieces = splitMaterial(material, ' Skript ');
  const lines = pieces.map(({ estimated, minutes, title }) => `${title}: ${estimated ? '≈' : ''}${minutes}`);
  const isLong = lines.length > 4;
  expect(isLong ? [...lines.slice(0, 3), '…', lines.at(-1)] : lines).toEqual(expected);
  // The count is calculated without splitting, so it must agree with the real pieces in every row,
  // including those that give none.
  expect(materialTaskCount(material)).toBe(pieces.length);
});

test('own tasks with a day are pinned to it, and those with a time are appointments', () => {
  // The 20 minutes hold only without fixed times; from 09:00 to 10:30 the task takes 90.
  const item = { title: 'Probeklausur', minutes: 20, day: '2026-02-02', fixed: null };
  const fixed = { from: '09:00', to: '10:30' };
  const draft = { art: 'aufgaben', name: 'AG', items: [{ ...item, fixed }, item] } as const;
  // Its own day is null, so the expected day can only come from the fixed time.
  const einzelaufgabe = {
    ...item,
    art: 'einzelaufgabe',
    day: null,
    fixed: { ...fixed, day: '2026-02-03' },
  } as const;

  // `as const` makes the items readonly, so they are copied into a plain array for the call.
  expect([
    ...draftToTasks({ ...draft, items: [...draft.items] }),
    ...draftToTasks(einzelaufgabe),
  ]).toMatchObject([
    { day: '2026-02-02', minutes: 90, pinned: false, timeWindow: fixed },
    { day: '2026-02-02', minutes: 20, pinned: true, timeWindow: null },
    { day: '2026-02-03', minutes: 90, pinned: false, timeWindow: fixed },
  ]);
});

test('what a picker keeps in its items stays on the page', () => {
  const item = {
    contentId: 'a',
    estimated: true,
    kind: 'case',
    lesson: null,
    minutes: 45,
    title: 'Rennrad',
  } as const;
  const draft = { art: 'inhalte', name: 'Fälle', items: [{ ...item, searchText: 'rennrad' }] } as const;
  expect(toWireDraft({ ...draft, items: [...draft.items] })).toEqual({ ...draft, items: [item] });
});

test('tasks end after ten hours', () => {
  expect([600, 601].map(taskMinutesError)).toEqual([null, 'Höchstens 10 Stunden.']);
});
