import { expect, test } from 'vitest';

import { defaultTimeSlot, type TimeSlot, timeSlotIssues, toSingleTaskDraft } from './taskForms';

const TODAY = '2026-03-02';
const CLOCK_CHANGE = '2026-03-29';
const clock = { mode: 'uhrzeit', day: TODAY, from: '09:00', to: '10:30' } as const;

test.each<[string, Partial<TimeSlot>, Partial<Record<keyof TimeSlot, string>>]>([
  ['a duration without a day', {}, {}],
  ['seven minutes today', { day: TODAY, minutes: 7 }, {}],
  ['too little time', { minutes: 4 }, { minutes: 'Bitte 5 bis 600 Minuten eingeben.' }],
  ['too much time', { minutes: 601 }, { minutes: 'Bitte 5 bis 600 Minuten eingeben.' }],
  ['no time', { minutes: NaN }, { minutes: 'Bitte 5 bis 600 Minuten eingeben.' }],
  ['half a minute', { minutes: 7.5 }, { minutes: 'Bitte ganze Minuten eingeben.' }],
  ['yesterday', { day: '2026-03-01' }, { day: 'Das Datum darf nicht in der Vergangenheit liegen.' }],
  ['no real day', { day: '2026-02-30' }, { day: 'Bitte ein gültiges Datum wählen.' }],
  ['an appointment, whatever its duration says', { ...clock, minutes: NaN }, {}],
  ['nearly a whole day', { ...clock, from: '00:00', to: '23:59' }, {}],
  [
    'an appointment of which nothing is known',
    { mode: 'uhrzeit' },
    { day: 'Für eine Uhrzeit brauchst du ein Datum.', from: 'Beginn fehlt.', to: 'Ende fehlt.' },
  ],
  ['an end without a start', { ...clock, from: '' }, { from: 'Beginn fehlt.' }],
  ['an end at the start', { ...clock, to: '09:00' }, { to: 'Ende muss nach Beginn liegen.' }],
  [
    'a time that the clocks skip',
    { ...clock, day: CLOCK_CHANGE, from: '02:30' },
    { from: 'Diese Uhrzeit gibt es am 29.3.2026 wegen der Zeitumstellung nicht.' },
  ],
])('checks %s', (_case, changes, expected) => {
  const issues = timeSlotIssues({ ...defaultTimeSlot(60), ...changes }, TODAY, 'Europe/Berlin');
  expect(Object.fromEntries(issues.map(({ field, message }) => [field, message]))).toEqual(expected);
});

test('an appointment lasts from its start to its end', () => {
  const zeit = { ...defaultTimeSlot(60), ...clock };
  expect(toSingleTaskDraft({ title: 'AG', zeit })).toEqual({
    art: 'einzelaufgabe',
    title: 'AG',
    minutes: 90,
    day: null,
    fixed: { day: TODAY, from: '09:00', to: '10:30' },
  });
});
