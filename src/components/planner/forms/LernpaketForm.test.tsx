/*
 * Tests LernpaketForm across its kinds: own material, a list of tasks and a single event, and the
 * way back to the choice of kinds. A small wrapper holds the kind as a parent would, and a shared
 * mock receives what is added, so each test can check the live summary, the messages and the final
 * draft.
 */
import { fireEvent, screen, waitFor } from '@testing-library/react';
import type { LernpaketDraft } from '@veltrana/shared/planner/records';
import { planOf, TODAY } from '@veltrana/shared/planner/samplePlan.testing';
import { useState } from 'react';
import { beforeEach, expect, test, vi } from 'vitest';

import { providePlanner } from '../planner.testing';
import { LernpaketForm, type LernpaketFormProps } from './LernpaketForm';

const show = providePlanner();
const onAdd = vi.fn<(draft: LernpaketDraft) => void>();
// The mock is shared by all tests, so its calls are cleared; otherwise the exactly-once checks
// would count those of earlier tests.
beforeEach(() => onAdd.mockClear());

async function openForm(props: Partial<LernpaketFormProps>) {
  show(planOf([]), () => <Form {...props} />);
  await screen.findByRole('button', { name: 'Hinzufügen' });
}

/**
 * Keeps the kind in state because the form only reports a change through onArtChange. The given
 * kind is just the first one; the other props come last and override the defaults.
 */
function Form({ art: firstArt = null, ...props }: Partial<LernpaketFormProps>) {
  const [art, setArt] = useState(firstArt);
  return (
    <LernpaketForm
      art={art}
      place={null}
      existingContentIds={[]}
      onAdd={onAdd}
      onArtChange={setArt}
      today={TODAY}
      {...props}
    />
  );
}

const type = (label: string, value: string) =>
  fireEvent.change(screen.getByLabelText(label), { target: { value } });
const press = (name: string) => fireEvent.click(screen.getByRole('button', { name }));

// The summary follows each entry: 420 at 20 per task makes 21 tasks, and 21 tasks of 60 minutes
// make 21 h. Until the minutes are given, the total is an estimate, marked with ≈.
test('own material shows what will come of it, and is added just so', async () => {
  await openForm({ art: 'material' });
  type('Wie heißt dein Material?', ' Degenhart ');
  type('Gesamtumfang', '420');
  expect(screen.getByText('19 Aufgaben · ≈ 28 h')).toBeDefined();
  type('Umfang pro Aufgabe (optional)', '20');
  expect(screen.getByText('21 Aufgaben · ≈ 28 h')).toBeDefined();
  type('Zeit pro Aufgabe (optional)', '60');
  expect(screen.getByText('21 Aufgaben · 21 h')).toBeDefined();

  press('Hinzufügen');
  await waitFor(() => expect(onAdd).toHaveBeenCalled());
  // The name arrives without its outer spaces, the amounts as numbers, and the untouched note as
  // an empty string.
  expect(onAdd).toHaveBeenCalledExactlyOnceWith({
    art: 'material',
    name: 'Degenhart',
    note: '',
    material: { amount: 420, unit: 'seiten', perTask: 20, minutesPerTask: 60 },
  });
});

// 10000 at 5 per task makes 2000 tasks, over the limit of 1500, yet no alert shows before sending.
// Lowering the amount to 1000 makes 200 and clears it.
test('what is wrong shows once the form was sent, and goes with its reason in another field', async () => {
  await openForm({ art: 'material' });
  type('Wie heißt dein Material?', 'Karten');
  type('Gesamtumfang', '10000');
  type('Umfang pro Aufgabe (optional)', '5');
  expect(screen.queryByRole('alert')).toBeNull();

  press('Hinzufügen');
  expect((await screen.findByRole('alert')).textContent).toBe(
    'Ergibt 2.000 Aufgaben. Höchstens 1.500 sind möglich.',
  );
  type('Gesamtumfang', '1000');
  await waitFor(() => expect(screen.queryByRole('alert')).toBeNull());
  // Correcting the entry doesn't send the form by itself.
  expect(onAdd).not.toHaveBeenCalled();
});

test('a list of tasks grows, shrinks and adds up', async () => {
  await openForm({ art: 'aufgaben' });
  const removeFirst = () => screen.getByRole('button', { name: 'Aufgabe 1 entfernen' });
  // The last remaining task can't be removed.
  expect(removeFirst()).toHaveProperty('disabled', true);

  type('Name', 'AG');
  type('Aufgabe 1', 'Fall 1');
  press('Weitere Aufgabe');
  type('Aufgabe 2', 'Fall 2');
  // Index 1 is the second task. The first keeps its initial 30 minutes, so 30 + 105 = 135 minutes,
  // or 2 h 15 min.
  fireEvent.change(screen.getAllByLabelText('Dauer')[1]!, { target: { value: '105' } });
  expect(screen.getByText('2 Aufgaben · 2 h 15 min')).toBeDefined();

  press('Weitere Aufgabe');
  // The button is looked up anew for each click, so the second one lands on the task that moved
  // up. Its detail of 2 marks it as part of a double click, and Fall 2 survives.
  for (const detail of [1, 2]) fireEvent.click(removeFirst(), { detail }); // a double click removes one
  expect(screen.getByLabelText('Aufgabe 1')).toHaveProperty('value', 'Fall 2');
  press('Aufgabe 2 entfernen');
  press('Hinzufügen');
  await waitFor(() => expect(onAdd).toHaveBeenCalled());
  const items = [{ title: 'Fall 2', minutes: 105, day: null, fixed: null }];
  expect(onAdd).toHaveBeenCalledExactlyOnceWith({ art: 'aufgaben', name: 'AG', items });
});

// 09:00 to 10:30 counts as 90 minutes in the summary, but the duration field still holds 60 on
// return. The clock times don't overwrite it.
test('a single event can begin with its clock times, and keeps its duration meanwhile', async () => {
  await openForm({ art: 'einzelaufgabe', initialZeitModus: 'uhrzeit' });
  type('Von', '09:00');
  type('Bis', '10:30');
  expect(screen.getByText('1 Aufgabe · 1 h 30 min')).toBeDefined();

  press('Hinzufügen');
  expect(await screen.findByText('Für eine Uhrzeit brauchst du ein Datum.')).toBeDefined();
  fireEvent.click(screen.getByRole('radio', { name: 'Dauer' }));
  expect(screen.getByLabelText('Dauer')).toHaveProperty('value', '60');
  // The missing date matters only to clock times, so the message goes with the switch to a
  // duration.
  await waitFor(() => expect(screen.queryByText('Für eine Uhrzeit brauchst du ein Datum.')).toBeNull());
});

// Cancelling offers the kinds again instead of closing, and picking another one opens its form.
test('leaving a form leads back to the kinds, and nothing is added', async () => {
  await openForm({ art: 'material' });
  press('Abbrechen');
  fireEvent.click(await screen.findByRole('button', { name: 'Einmaliges Ereignis' }));
  expect(screen.getByText('Einmaliges Ereignis hinzufügen')).toBeDefined();
  expect(onAdd).not.toHaveBeenCalled();
});
