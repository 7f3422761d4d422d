/*
 * Pins down the German wording of durations, numbers, days, exam distances, appointments and
 * skipped tasks, using the sample records and their fixed `TODAY`.
 */
import { expect, test } from 'vitest';

import { formatDayLong, formatDuration, formatDurationShort, formatHours, formatNumber } from './formats';
import { appointmentOf, taskOf, TODAY } from './samplePlan.testing';
import { dstGapMessage, formatTimeWindow, removedTaskDescription, targetDateDistance } from './texts';

// 59.6 is rounded before it is split into hours, hence 1 h and not 60 min. The short form drops
// the last unit once hours are shown.
test.each([
  [0, '0 min', '0 min'],
  [45, '45 min', '45 min'],
  [59.6, '1 h', '1 h'],
  [61, '1 h 1 min', '1 h 1'],
  [120, '2 h', '2 h'],
])('%d minutes are %s, in short %s', (minutes, long, short) => {
  expect([formatDuration(minutes), formatDurationShort(minutes)]).toEqual([long, short]);
});

test('numbers and days are German', () => {
  expect([1, 1.5, 2].map(formatHours)).toEqual(['1 Stunde', '1,5 Stunden', '2 Stunden']);
  expect(formatNumber(1234.567)).toBe('1.234,57');
  expect(formatDayLong(TODAY)).toBe('Montag, 2. Februar 2026');
  expect(dstGapMessage('2026-03-29')).toBe(
    'Diese Uhrzeit gibt es am 29.3.2026 wegen der Zeitumstellung nicht.',
  );
});

// The first row crosses a month: from 30 January to 2 February is three days.
test.each([
  ['2026-01-30', 'vor 3 Tagen'],
  ['2026-02-01', 'vor 1 Tag'],
  ['2026-02-02', 'heute'],
  ['2026-02-03', 'morgen'],
  ['2026-02-04', 'noch 2 Tage'],
])('an exam on %s is "%s"', (targetDate, distance) => {
  expect(targetDateDistance(TODAY, { targetDate })).toBe(distance);
});

test('an appointment from elsewhere names its zone', () => {
  const appointment = appointmentOf('a', '09:00', '10:00');
  expect(formatTimeWindow(appointment, 'Europe/Berlin')).toBe('09:00–10:00 Uhr');
  // The sample appointment is in Berlin time, so a plan in London shows the zone, with the clock
  // times not converted.
  expect(formatTimeWindow(appointment, 'Europe/London')).toBe('09:00–10:00 Uhr (Europe/Berlin)');
});

test('a skipped task says where it was', () => {
  // Without a label the kind supplies the first fact; a given label, as in the next line, replaces
  // it.
  expect(removedTaskDescription(taskOf('a', { kind: 'case', day: null }))).toEqual(['Fall', 'war ungeplant']);
  expect(removedTaskDescription(taskOf('a'), 'Skript')).toEqual(['Skript', 'war geplant für Mo, 2.2.']);
});
