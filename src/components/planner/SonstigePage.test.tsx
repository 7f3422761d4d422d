/*
 * Tests the to-do page against a stubbed backend, with most of the attention on timing: answers
 * that fail, get lost or come late, and clicks that come in pairs. Each test renders a plan, waits
 * for the entry field as the sign that the page is there, and then swaps the stub to decide how
 * the next calls end. What is expected is read from the rows, and in places from the recorded
 * calls or the store of unsent to-dos.
 */
import { act, fireEvent, screen, waitFor, within } from '@testing-library/react';
import { planOf, toDoOf } from '@veltrana/shared/planner/samplePlan.testing';
import { expect, test, vi } from 'vitest';

import { queryClient } from '@/lib/api';
import { stubBackend } from '@/lib/api/stubBackend.testing';
import { unsentToDos } from '@/stores/unsentToDos.store';

import { providePlanner } from './planner.testing';
import { SonstigePage } from './SonstigePage';

const show = providePlanner();
const newToDo = () => screen.findByRole<HTMLInputElement>('textbox', { name: 'Neues To-do' });

test('every to-do that could not be saved comes back below the field, for another try', async () => {
  show(planOf([]), SonstigePage);
  const field = await newToDo();
  const add = (title: string) => {
    fireEvent.change(field, { target: { value: title } });
    fireEvent.keyDown(field, { key: 'Enter' });
  };
  vi.spyOn(console, 'error').mockReturnValue(); // where reports go without monitoring
  // Adding fails while loading still works and returns an empty plan, so neither title can show up
  // as a stored task.
  stubBackend({ 'lernplaner.addTask': new Error('Voll'), 'lernplaner.getAll': planOf([]) });
  // The first title is entered with spaces around it; its discard button further down is expected
  // to name it without them.
  add('  Drucken ');
  add('Kopieren');
  // The user is already typing the next entry when the failures arrive. Returning a failed title
  // to the field would overwrite "Bin".
  fireEvent.change(field, { target: { value: 'Bin' } });
  await waitFor(() => expect(screen.getAllByRole('button', { name: 'Erneut versuchen' })).toHaveLength(2));
  expect(field.value).toBe('Bin');

  const saved = planOf([toDoOf('neu', { title: 'Kopieren' })]);
  // From here on adding succeeds and the reloaded plan contains "Kopieren", so the retried row has
  // to give way to the stored one. The count at the end makes sure that both do not stand side by
  // side.
  stubBackend({ 'lernplaner.addTask': { aufgabeId: 'neu' }, 'lernplaner.getAll': saved });
  fireEvent.click(screen.getAllByRole('button', { name: 'Erneut versuchen' })[0]!); // the newest
  await screen.findByRole('checkbox', { name: 'Abhaken: Kopieren' });
  fireEvent.click(screen.getByRole('button', { name: '„Drucken“ verwerfen' }));
  await waitFor(() => expect(screen.queryByRole('button', { name: 'Erneut versuchen' })).toBeNull());
  expect(screen.getAllByText('Kopieren')).toHaveLength(1);
});

// The page recognises a stored to-do in two ways, and each case needs one of them: by the id it
// was sent with, or, if the backend gave it another, by one more task of the same title.
test.each([
  ['its own', '1-2-3-4-5'],
  ["the backend's", 'neu'],
])(
  'a to-do that is stored stands there once, although its answer got lost, under %s id',
  async (_whose, id) => {
    show(planOf([]), SonstigePage);
    const field = await newToDo();
    vi.spyOn(console, 'error').mockReturnValue(); // where reports go without monitoring
    // Fixes the id made in the browser, so that the first case can put a task with that very id
    // into the plan.
    vi.spyOn(crypto, 'randomUUID').mockReturnValue('1-2-3-4-5');
    // The call fails although the plan already holds the to-do, which is how a lost answer looks
    // from here.
    stubBackend({
      'lernplaner.addTask': new Error('Abgebrochen'),
      'lernplaner.getAll': planOf([toDoOf(id, { title: 'Drucken' })]),
    });
    fireEvent.change(field, { target: { value: 'Drucken' } });
    fireEvent.keyDown(field, { key: 'Enter' });
    await screen.findByRole('checkbox', { name: 'Abhaken: Drucken' });
    expect(screen.getAllByText('Drucken')).toHaveLength(1);
    expect(unsentToDos.read()).toEqual([]);
  },
);

// Two ways in which a browser marks a key press as part of text composition; either alone must
// keep Enter from sending. A field that still holds its text shows that nothing was sent.
test.each([{ isComposing: true }, { keyCode: 229 }])(
  'the Enter that only confirms a letter adds no to-do: %o',
  async (composition) => {
    show(planOf([]), SonstigePage);
    const field = await newToDo();
    fireEvent.change(field, { target: { value: 'Café' } });
    fireEvent.keyDown(field, { key: 'Enter', ...composition });
    expect(field.value).toBe('Café');
  },
);

test('an open to-do of yesterday is missed; a done one shows when it was done', async () => {
  // The day of completion differs from the planned day, 1 February, so the row can only show "Fr
  // 30.1." if it reads doneOn.
  const done = { status: 'erledigt', doneOn: '2026-01-30' } as const;
  show(
    planOf([toDoOf('Drucken', { day: '2026-02-01' }), toDoOf('Kopieren', { day: '2026-02-01', ...done })]),
    SonstigePage,
  );
  const rowOf = (name: string) =>
    screen.getByRole('button', { name }).closest<HTMLElement>('[role=listitem]')!;
  await newToDo();
  within(rowOf('Drucken')).getByText('Verpasst');
  // Done to-dos are folded away, so their row can be found only after this press.
  fireEvent.click(screen.getByRole('button', { name: '1 erledigt' }));
  within(rowOf('Kopieren')).getByText('Fr 30.1.');
  expect(within(rowOf('Kopieren')).queryByText('Verpasst')).toBeNull();
});

test('a double click ticks off one to-do, and not the one that moves up', async () => {
  show(planOf([toDoOf('Drucken', { order: 1 }), toDoOf('Kopieren', { order: 0 })]), SonstigePage);
  // The detail is the click's count within a series: 2 marks the second half of a double click.
  const press = (title: string, detail: number) =>
    fireEvent.click(screen.getByRole('checkbox', { name: `Abhaken: ${title}` }), { detail });
  await newToDo();
  press('Drucken', 1);
  await screen.findByRole('button', { name: '1 erledigt' });
  // Once the first to-do is ticked, the second click hits the other one and must be ignored. If it
  // did tick it, the single click that follows would undo that, and "2 erledigt" would not appear.
  press('Kopieren', 2);
  press('Kopieren', 1); // which would take a tick back
  await screen.findByRole('button', { name: '2 erledigt' });
});

// What is typed, the error shown and the minutes saved. 605 exceeds ten hours, which are 600
// minutes; 7.5 is rounded to 8; an empty field is no error, but writes nothing as the task's
// duration has not changed.
test.each([
  ['605', 'Höchstens 10 Stunden.', undefined],
  ['7.5', undefined, 8],
  ['', undefined, undefined],
])('a duration of "%s"', async (typed, error, saved) => {
  show(planOf([toDoOf('Drucken')]), SonstigePage);
  const called = stubBackend({ 'lernplaner.getAll': planOf([toDoOf('Drucken')]) });
  await newToDo();
  fireEvent.click(screen.getByRole('button', { name: 'Dauer für „Drucken“' }));
  const minutes = screen.getByRole('spinbutton', { name: 'Dauer in Minuten' });
  fireEvent.change(minutes, { target: { value: typed } });
  if (error) screen.getByText(error);
  fireEvent.submit(minutes);

  // The field must stay open exactly when there is an error, so the two conditions are compared
  // with each other.
  await waitFor(() => expect(screen.queryByRole('spinbutton') !== null).toBe(error !== undefined));
  const writes = called.mock.calls.filter(([path]) => path === 'lernplaner.setTaskMinutes');
  expect(writes.map(([, input]) => input)).toEqual(saved ? [{ minutes: saved, taskId: 'Drucken' }] : []);
});

test('a duration saved late leaves the one alone that is being typed since', async () => {
  const plan = planOf([toDoOf('Drucken')]);
  show(plan, SonstigePage);
  await newToDo();
  const type = (typed: string) => {
    fireEvent.click(screen.getByRole('button', { name: 'Dauer für „Drucken“' }));
    const minutes = screen.getByRole<HTMLInputElement>('spinbutton', { name: 'Dauer in Minuten' });
    fireEvent.change(minutes, { target: { value: typed } });
    return minutes;
  };
  let answer = () => {};
  // The executor runs at once, so answer is the real resolver before the stub is used. Until it is
  // called, the write stays pending.
  const isAnswered = new Promise<void>((resolve) => (answer = resolve));
  stubBackend({ 'lernplaner.setTaskMinutes': isAnswered, 'lernplaner.getAll': plan });
  fireEvent.submit(type('45'));
  // Leaves the first field while its save is still under way; the next line opens the field anew
  // and types 90.
  fireEvent.keyDown(document.activeElement!, { key: 'Escape' });
  const minutes = type('90');

  answer();
  await waitFor(() => expect(queryClient.isMutating()).toBe(0));
  // Lets the callbacks that follow the finished write run, so that a late close or reset would
  // show before the check.
  await act(() => Promise.resolve());
  // Gives false if the field was removed, and its text otherwise, so one comparison covers both
  // closing and overwriting.
  expect(minutes.isConnected && minutes.value).toBe('90');
});
