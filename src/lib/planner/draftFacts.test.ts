/*
 * Pins the short facts given for a draft and the line that sums up several drafts. The samples are
 * varied by spreading, so each case shows only what differs.
 */
import type { LernpaketDraft } from '@veltrana/shared/planner/records';
import { expect, test } from 'vitest';

import { draftFacts, draftsSummary } from './draftFacts';

const clock = { from: '09:00', to: '10:00' };
const event: LernpaketDraft = {
  art: 'einzelaufgabe',
  title: 'AG',
  minutes: 60,
  day: null,
  fixed: { ...clock, day: '2025-02-03' },
};
const task = { title: 'Fall', minutes: 30, day: null, fixed: null };
const content = { title: 'Fall', minutes: 45, contentId: 'a', kind: 'case', estimated: true } as const;
const lesson = { index: 0, title: 'Einstieg' };

// Of the three tasks in `aufgaben`, the first has no date and is not counted, and the last has
// both a day and an appointment and counts only as an appointment. The two contents of the
// learning path share lesson 0 and make one lesson.
test.each<[LernpaketDraft, string[]]>([
  [event, ['Mo 3.2., 09:00–10:00 Uhr']],
  [{ ...event, fixed: null, day: '2025-02-03' }, ['Mo 3.2.']],
  [{ ...event, fixed: null }, []],
  [
    {
      art: 'aufgaben',
      name: 'AG',
      items: [task, { ...task, day: '2025-02-03' }, { ...task, day: '2025-02-03', fixed: clock }],
    },
    ['1 mit Datum', '1 fester Termin'],
  ],
  [{ art: 'inhalte', name: 'Fälle', items: [{ ...content, lesson: null }] }, ['1 Fall']],
  [
    {
      art: 'lernpfad',
      name: 'Lernpfad',
      lernpfad: { learningPathId: 'p', title: 'Kauf' },
      items: [content, content].map((item) => ({ ...item, lesson })),
    },
    ['1 Lektion'],
  ],
])('tells what matters of %o', (draft, facts) => {
  expect(draftFacts(draft)).toEqual(facts);
});

test('a sum is an estimate when one of its parts is', () => {
  expect(draftsSummary([event])).toBe('1 Aufgabe · 1 h');
  const contents: LernpaketDraft = { art: 'inhalte', name: 'Fälle', items: [{ ...content, lesson: null }] };
  // 60 exact and 45 estimated minutes make 105; the one estimate is enough to mark the whole sum.
  expect(draftsSummary([event, contents])).toBe('2 Aufgaben · ≈ 1 h 45 min');
});
