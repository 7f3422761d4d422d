/*
 * Tests the task sheet from the outside, by opening a task in the UI store and rendering the host
 * with a sample plan. The cases cover which buttons a task gets, how late or refused answers of
 * the backend are dealt with, and when time errors show up. Two tables at the end check the pure
 * helpers for time windows and duration choices without rendering anything.
 */
import { act, fireEvent, screen, waitFor, within } from '@testing-library/react';
import { TRPCError } from '@trpc/server';
import type { Aufgabe, LernplanerData } from '@veltrana/shared/planner/records';
import {
  appointmentOf,
  goalOf,
  packageOf,
  planOf,
  taskOf,
  TODAY,
  toDoOf,
} from '@veltrana/shared/planner/samplePlan.testing';
import { expect, test, vi } from 'vitest';

import { queryClient } from '@/lib/api';
import { stubBackend } from '@/lib/api/stubBackend.testing';
import { getLernplanerUiActions } from '@/stores/lernplanerUi.store';

import { providePlanner } from '../planner.testing';
import { durationChoices } from './durationChoices';
import { TaskSheetHost } from './TaskSheetHost';
import { validateTimeWindow } from './validateTimeWindow';

const show = providePlanner();

/**
 * The task is set as open before the host renders, so the sheet is there from the start. It is
 * found by its title, which names the dialog.
 */
async function openSheet(task: Aufgabe, fields: Partial<LernplanerData> = {}) {
  getLernplanerUiActions().openTask(task.id);
  show(planOf([task], fields), TaskSheetHost);
  return screen.findByRole('dialog', { name: task.title });
}

/**
 * Each of these changes one thing in the sample plan or task, so that a row of the table differs
 * from its neighbours by a single cause.
 */
const skippedPackage = { lernpakete: [packageOf({ deselected: true })] };
/**
 * The target date has passed by the sample's today, which leaves the plan without an active goal
 * to move a to-do to.
 */
const pastGoal = { lernziele: [goalOf({ targetDate: '2026-01-31' })] };
const material = { lernpakete: [packageOf({ art: 'material' })] };
/**
 * Done today and not earlier, because the question about the real duration is asked on the day of
 * completion only.
 */
const done = { status: 'erledigt', doneOn: TODAY } as const;
const undated = { day: null };
const folded = 'Notiz, Verlauf';

// Each row holds the name of the case, the task, changes to the plan, and the labels of all
// buttons in the order of the document. A button that is added, dropped or moved in the sheet
// therefore needs a change here.
test.each<[string, Aufgabe, Partial<LernplanerData>, string]>([
  [
    'open',
    taskOf('a'),
    {},
    `+1 Tag, Verschieben …, Tag entfernen, ${folded}, Überspringen …, Löschen, Abhaken`,
  ],
  ['without a day', taskOf('a', undated), {}, `Tag wählen …, ${folded}, Überspringen …, Löschen, Abhaken`],
  ['done', taskOf('a', done), {}, `${folded}, Überspringen …, Löschen, Abhaken zurücknehmen`],
  [
    'done, and of own material',
    taskOf('a', done),
    material,
    `Dauer übernehmen, Passt so, ${folded}, Überspringen …, Löschen, Abhaken zurücknehmen`,
  ],
  [
    'skipped',
    taskOf('a', { ...undated, deselected: true }),
    {},
    `Tag wählen …, ${folded}, Wieder aufnehmen, Löschen, Abhaken`,
  ],
  ['of a skipped package', taskOf('a', undated), skippedPackage, `Tag wählen …, ${folded}, Löschen, Abhaken`],
  [
    'a to-do',
    toDoOf('a', undated),
    {},
    `Tag wählen …, ${folded}, In Lernziel verschieben …, Löschen, Abhaken`,
  ],
  ['a to-do, and no goal', toDoOf('a', undated), pastGoal, `Tag wählen …, ${folded}, Löschen, Abhaken`],
  [
    'an appointment without a day',
    appointmentOf('a', '09:00', '10:00', undated),
    {},
    `Termin setzen …, Termin kopieren auf …, ${folded}, Überspringen …, Löschen, Abhaken`,
  ],
  [
    'content of the library',
    taskOf('a', { ...undated, kind: 'case', contentId: 'fall' }),
    {},
    `Tag wählen …, ${folded}, Überspringen …, Aus Lernziel entfernen …, Abhaken, Inhalt öffnen`,
  ],
])('what can be done with a task that is %s', async (_case, task, fields, buttons) => {
  const sheet = await openSheet(task, fields);
  // The folding rows are buttons too, and their text includes `meta`. "Notiznoch keine" is cut to
  // "Notiz" and "Verlaufnoch keine Änderungen" to "Verlauf", which is what `folded` expects.
  const labels = within(sheet)
    .getAllByRole('button')
    .map(({ textContent }) => textContent.replace(/noch keine.*/, ''))
    .filter(Boolean); // "Schließen" is an icon
  expect(labels.join(', ')).toBe(buttons);
});

test('a copy that is made late leaves the days alone that were chosen since', async () => {
  const appointment = appointmentOf('a', '09:00', '10:00');
  await openSheet(appointment);
  let answer = () => {};
  // Stays pending until `answer` is called. The executor runs at once, so `answer` is already the
  // real one when the next line is reached.
  const copied = new Promise((resolve) => (answer = () => resolve(null)));
  // Stubbed after the sheet is open, so that the answers apply to the copying below.
  stubBackend({ 'lernplaner.copyTaskToDays': copied, 'lernplaner.getAll': planOf([appointment]) });
  const fold = screen.getByRole('button', { name: 'Termin kopieren auf …' });
  const choose = (day: RegExp) => fireEvent.click(screen.getByRole('button', { name: day }));

  // Opens the section, sends a copy to the 12th, folds it and opens it again while that copy is
  // still running. The 13th and 14th then belong to a new opening.
  fireEvent.click(fold);
  choose(/12. Februar/);
  fireEvent.click(screen.getByRole('button', { name: 'Auf 1 Tag kopieren' }));
  fireEvent.click(fold);
  fireEvent.click(fold);
  choose(/13. Februar/);
  choose(/14. Februar/);
  // Only now does the first copy succeed. If its success reached the new opening, it would fold
  // the section or drop the two days.
  answer();
  await act(() => vi.waitFor(() => expect(queryClient.isMutating()).toBe(0)));
  // Serves as the assertion: `getByRole` throws if the button is gone or counts other days than
  // two.
  screen.getByRole('button', { name: 'Auf 2 Tage kopieren' });
});

test('a duration that was refused is still asked for', async () => {
  vi.spyOn(console, 'warn').mockReturnValue(); // where expected refusals go
  const task = taskOf('a', done);
  await openSheet(task, material);
  stubBackend({
    'lernplaner.adjustSiblingMinutes': new TRPCError({ code: 'FORBIDDEN' }),
    'lernplaner.getAll': planOf([task], material),
  });
  const answer = screen.getByRole('button', { name: 'Dauer übernehmen' });
  fireEvent.click(answer);
  // Waiting for the busy state to end means nothing unless it was seen to begin.
  expect(answer.getAttribute('aria-busy')).toBe('true');
  await waitFor(() => expect(answer.getAttribute('aria-busy')).toBeNull());
  // The same element must still be in the document, so the question was neither answered nor
  // mounted anew by the refusal.
  expect(answer.isConnected).toBe(true);
});

test('times are not called wrong before their field was left', async () => {
  await openSheet(appointmentOf('a', '09:00', '10:00'));
  const end = screen.getByLabelText('Ende');
  // 08:00 lies before the beginning at 09:00, but the field has not been left yet, so no message
  // may show.
  fireEvent.change(end, { target: { value: '08:00' } });
  expect(screen.queryByText('Ende muss nach Beginn liegen.')).toBeNull();
  fireEvent.blur(end);
  await screen.findByText('Ende muss nach Beginn liegen.');
  // The message goes with the correction itself, without another blur, because the fault is worked
  // out from the typed times on each render.
  fireEvent.change(end, { target: { value: '11:00' } });
  expect(screen.queryByText('Ende muss nach Beginn liegen.')).toBeNull();
});

/**
 * On this day clocks in Berlin jump from 02:00 to 03:00, so times such as 02:30 do not occur.
 */
const skipped = 'Diese Uhrzeit gibt es am 29.3.2026 wegen der Zeitumstellung nicht.';
// The first fault wins: with both times empty the beginning is reported, and so it is when both
// fall into the skipped hour. The end is named only if the beginning is fine. Without a day there
// is nothing to check against the clock change, and a time that occurs twice in October is
// accepted.
test.each([
  ['09:00', '10:00', '2026-03-29', null],
  ['', '', null, { field: 'from', message: 'Beginn fehlt.' }],
  ['09:00', '', null, { field: 'to', message: 'Ende fehlt.' }],
  ['09:00', '09:00', null, { field: 'to', message: 'Ende muss nach Beginn liegen.' }],
  ['02:30', '02:45', '2026-03-29', { field: 'from', message: skipped }],
  ['01:30', '02:45', '2026-03-29', { field: 'to', message: skipped }],
  ['02:30', '02:45', null, null],
  ['02:30', '02:45', '2026-10-25', null], // twice that night
])('from "%s" to "%s" on %s', (from, to, day, fault) => {
  expect(validateTimeWindow({ from, to }, day, 'Europe/Berlin')).toEqual(fault);
});

// At the edges choices stay within 5 and 600 and none comes twice. For 5 planned minutes, "−15
// min" gives 5 instead of −10, and "−5 min" and "geplant" are dropped as they would give 5 again.
// For 600 both longer choices go.
test.each([
  [45, '−15 min 30, −5 min 40, geplant 45, +5 min 50, +15 min 60'],
  [5, '−15 min 5, +5 min 10, +15 min 20'],
  [600, '−15 min 585, −5 min 595, geplant 600'],
])('answers around %i planned minutes', (planned, choices) => {
  const texts = durationChoices(planned).map(({ label, minutes }) => `${label} ${minutes}`);
  expect(texts.join(', ')).toBe(choices);
});
