/*
 * Checks a task row against a sample plan: which menu entries a task offers in each state, and
 * what happens after a move, a failed tick and a request to skip. The rows read their task from
 * the plan through a hook, so the tests see changes to the data as a user would. The menu tests
 * share one helper that renders a single task and opens its menu.
 */
import { fireEvent, screen, waitFor } from '@testing-library/react';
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

import { readLernplanerData, useAufgabe } from '@/lib/planner/queries';
import { useLernplanerUiStore } from '@/stores/lernplanerUi.store';

import { providePlanner } from '../planner.testing';
import { TaskRow } from './TaskRow';

const show = providePlanner();

/**
 * Returns the texts of the entries in the order shown. The fields replace parts of the plan, such
 * as its goals or packages.
 */
async function openMenu(task: Aufgabe, fields: Partial<LernplanerData> = {}) {
  show(planOf([task], fields), function Row() {
    return <TaskRow task={useAufgabe(task.id)!} today={TODAY} showDay />;
  });
  fireEvent.keyDown(await screen.findByRole('button', { name: /^Weitere Aktionen/ }), { key: 'Enter' });
  await screen.findByRole('menu');
  return screen.getAllByRole('menuitem').map(({ textContent }) => textContent);
}

const skippedPackage = { lernpakete: [packageOf({ deselected: true })] };
/**
 * The target date has passed, so no goal counts as active and a to-do loses the entry for moving
 * it into one.
 */
const pastGoal = { lernziele: [goalOf({ targetDate: '2026-01-31' })] };
const undated = { day: null };

// Each case holds a name, the task, changes to the plan and the entries expected, in order.
test.each<[string, Aufgabe, Partial<LernplanerData>, string]>([
  ['open', taskOf('a'), {}, '+1 Tag, Verschieben …, Abhaken, Überspringen …, Löschen'],
  ['done', taskOf('a', { status: 'erledigt' }), {}, 'Abhaken zurücknehmen, Überspringen …, Löschen'],
  [
    'skipped',
    taskOf('a', { deselected: true }),
    {},
    '+1 Tag, Verschieben …, Abhaken, Wieder aufnehmen, Löschen',
  ],
  ['of a skipped package', taskOf('a'), skippedPackage, '+1 Tag, Verschieben …, Abhaken, Löschen'],
  ['without a day', taskOf('a', undated), {}, 'Tag wählen …, Abhaken, Überspringen …, Löschen'],
  ['a to-do', toDoOf('a', undated), {}, 'Tag wählen …, Abhaken, In Lernziel verschieben …, Löschen'],
  ['a to-do, and no goal', toDoOf('a', undated), pastGoal, 'Tag wählen …, Abhaken, Löschen'],
  [
    'an appointment without a day',
    appointmentOf('a', '09:00', '10:00', undated),
    {},
    'Termin setzen …, Abhaken, Überspringen …, Löschen',
  ],
  [
    'content of the library',
    taskOf('a', { kind: 'case' }),
    {},
    '+1 Tag, Verschieben …, Abhaken, Überspringen …, Aus Lernziel entfernen …',
  ],
])('what can be done with a task that is %s', async (_case, task, fields, entries) => {
  // "Details öffnen" comes first in each menu, so the table leaves it out.
  expect((await openMenu(task, fields)).join(', ')).toBe(`Details öffnen, ${entries}`);
});

test('a task that was moved on says so at once', async () => {
  await openMenu(taskOf('a', { estimated: true, minutes: 90 }));
  fireEvent.click(screen.getByRole('menuitem', { name: '+1 Tag' }));
  // The line is put together from several pieces, so the matcher compares the text content of a
  // whole element. The 90 minutes read "1 h 30 min", and the new day is the Tuesday after the
  // move.
  await screen.findByText(
    (_text, element) => element?.textContent === 'Aufgabe · ≈ 1 h 30 min geschätzt · Di 3.2.',
  );
});

test('a task that could not be ticked off is open again', async () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  // Fails each request the way fetch does when the network is down.
  vi.stubGlobal('fetch', () => Promise.reject(new TypeError('Failed to fetch')));
  show(planOf([taskOf('a')]), function Row() {
    return <TaskRow task={useAufgabe('a')!} today={TODAY} />;
  });
  const checkbox = await screen.findByRole('checkbox', { name: 'Abhaken: a' });
  fireEvent.click(checkbox);
  // Checked right after the click, without waiting: the box answers from its own state before the
  // plan is written. Only then does the failure turn it back.
  expect(checkbox.getAttribute('aria-checked')).toBe('true');
  await waitFor(() => expect(checkbox.getAttribute('aria-checked')).toBe('false'));
  expect(readLernplanerData().aufgaben[0]?.status).toBe('offen');
});

test('nothing is skipped without a question', async () => {
  await openMenu(taskOf('a'));
  fireEvent.click(screen.getByRole('menuitem', { name: 'Überspringen …' }));
  // The press has only opened the dialog, with the id of the task it asks about.
  expect(useLernplanerUiStore.getState().dialog).toEqual({
    name: 'aufgabeUeberspringen',
    payload: { aufgabeId: 'a' },
  });
});
