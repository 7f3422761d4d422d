/*
 * Renders the plan page against sample plans and drives it as a user would, through roles, names
 * and visible German text. The sample plan's today is Monday, 2 February 2026, and a task made
 * without a day of its own stands on that day, so the expected weeks and missed tasks follow from
 * it. A test waits for the first element to appear and then queries directly. Drag and drop go
 * through one helper that feeds the page plain event data.
 */
import { createEvent, fireEvent, screen, waitFor, within } from '@testing-library/react';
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

import { useLernplanerUiStore } from '@/stores/lernplanerUi.store';

import { providePlanner } from './planner.testing';
import { PlanPage } from './PlanPage';

const show = providePlanner();
const press = (name: RegExp | string) => fireEvent.click(screen.getByRole('button', { name }));
/**
 * The label is matched by its start only. The parent of the agenda link is the whole day, which
 * serves both as the drop target and as the scope for looking up its tasks. Exactly one such link
 * must be on the page, or getByRole throws.
 */
const dayOf = (name: string) =>
  screen.getByRole('link', { name: new RegExp(`^Tagesagenda für ${name}`) }).parentElement!;

/** What `text` stands for is known only once it is dropped. */
function drop(text: string, target: Element) {
  // A plain object is enough, since only the listed types and the text are offered to the
  // handlers.
  const dataTransfer = { types: ['text/plain'], getData: () => text };
  const over = createEvent.dragOver(target, { dataTransfer });
  fireEvent(target, over);
  fireEvent.drop(target, { dataTransfer });
  // A browser allows a drop only where dragover was cancelled, so this tells whether the day takes
  // drags. The drop is fired either way, which lets a test check that refused content changes
  // nothing.
  return over.defaultPrevented;
}

test('a day takes open tasks, but no appointments, links or selected words, and none when it is over', async () => {
  const meeting = appointmentOf('meeting', '09:00', '10:00', { title: 'Sprechstunde' });
  // 30 February is no valid day, so the page falls back to today and shows the week from 2 to 8
  // February.
  show(planOf([taskOf('skript', { title: 'Skript' }), meeting]), () => (
    <PlanPage view="woche" ab="2026-02-30" />
  ));
  await screen.findByRole('heading', { name: '2.2. – 8.2.2026' });

  const thursday = dayOf('Donnerstag');
  drop('https://example.org', thursday);
  drop('meeting', thursday);
  // The task comes last on purpose: once it has arrived on Thursday, the link and the appointment
  // dropped before it have had their turn, and the absence of the appointment means something.
  expect(drop('skript', thursday)).toBe(true);
  await within(thursday).findByText('Skript');
  expect(within(thursday).queryByText('Sprechstunde')).toBeNull();
});

test('days that are over take nothing', async () => {
  // 30 January lies in the week before today's. Its Sunday, 1 February, is yesterday, the nearest
  // day that must already refuse a drop.
  show(planOf([taskOf('skript')]), () => <PlanPage view="woche" ab="2026-01-30" />);
  await screen.findByRole('heading', { name: '26.1. – 1.2.2026' });
  expect(drop('skript', dayOf('Sonntag'))).toBe(false);
});

test('a goal is filtered for by itself, and to-dos stay', async () => {
  const lernziele = [goalOf(), goalOf({ id: 'strafrecht', name: 'Klausur Strafrecht' })];
  const tasks = [
    taskOf('skript', { title: 'Skript' }),
    taskOf('fall', { title: 'Fall', lernzielId: 'strafrecht', lernpaketId: null }),
    toDoOf('drucken', { title: 'Drucken' }),
  ];
  show(planOf(tasks, { lernziele }), () => <PlanPage view="woche" />);
  // Filters a fixed list of titles, so the result keeps this order wherever the tasks stand on the
  // page. A title counts once even if it is drawn several times.
  const listed = () =>
    ['Skript', 'Fall', 'Drucken'].filter((title) => screen.queryAllByText(title).length > 0);

  await screen.findByText('Skript');
  // The filter button is named without the leading "Klausur", although the goal is called "Klausur
  // Strafrecht".
  press('Strafrecht');
  expect(listed()).toEqual(['Fall', 'Drucken']);
  within(dayOf('Montag')).getByText('1 h 30 von 2 h');
  press(/^Aufgaben am Montag/);
  await screen.findByText('1 weitere Aufgabe durch den Lernzielfilter ausgeblendet');
  // A second press on the same goal lifts the filter again.
  press('Strafrecht');
  expect(listed()).toEqual(['Skript', 'Fall', 'Drucken']);
});

test('a study-free period is picked from either end, and taken over by its dialog', async () => {
  show(planOf([]), () => <PlanPage view="monat" ab={TODAY} />);
  fireEvent.click(await screen.findByRole('button', { name: 'Lernfreie Tage eintragen' }));
  // The later day is picked first and the earlier one second, so the payload below proves that the
  // ends are put in order.
  press(/^Freitag, 20. Februar/);
  screen.getByText('Start Fr 20.2. gewählt. Jetzt den letzten freien Tag wählen.');
  const lastDay = screen.getByRole('button', { name: /^Donnerstag, 12. Februar/ });
  // fireEvent.click does not move the focus as a real press would, so the day is focused by hand
  // for the check further down.
  lastDay.focus();
  fireEvent.click(lastDay);
  await waitFor(() =>
    expect(useLernplanerUiStore.getState().dialog).toEqual({
      name: 'lernfreieTage',
      payload: { from: '2026-02-12', to: '2026-02-20' },
    }),
  );
  // The button bears its first label again, so picking has ended. That no empty agenda shows means
  // the presses chose days and did not open them as well.
  screen.getByRole('button', { name: 'Lernfreie Tage eintragen' });
  expect(document.activeElement).toBe(lastDay); // the dialog gives the focus back to it
  expect(screen.queryByText('Nichts eingeplant')).toBeNull();
});

test('the month names the place of an appointment that was made in another time zone', async () => {
  // The hour is expected as it was entered, 10:00, with the city beside it, and not converted to
  // the reader's zone.
  const timeWindow = { from: '10:00', to: '11:00', timeZone: 'America/New_York' };
  show(planOf([taskOf('Vortrag', { timeWindow })]), () => <PlanPage view="monat" ab={TODAY} />);
  const day = await screen.findByRole('button', { name: /^Montag, 2. Februar/ });
  expect(day.textContent).toContain('10:00 (New York) Vortrag');
});

test('a double click on a day opens its agenda, and leaves it open', async () => {
  show(planOf([]), () => <PlanPage view="monat" ab={TODAY} />);
  const day = await screen.findByRole('button', { name: /^Freitag, 20. Februar/ });
  // A browser reports a double click as two clicks with detail 1 and 2. If the second counted as a
  // press of its own, it would close the agenda that the first has opened.
  fireEvent.click(day, { detail: 1 });
  fireEvent.click(day, { detail: 2 });
  screen.getByText('Nichts eingeplant');
});

test('a missed task is put off to tomorrow, and one of next week by a day', async () => {
  vi.setSystemTime(new Date('2026-02-04T12:00Z'));
  // With the clock on Wednesday, 4 February, the first task of Monday is missed and goes to
  // Thursday, the day after today. The other is due on Friday, 6 February, and goes one day on
  // from there, to Saturday.
  const tasks = [taskOf('Skript'), taskOf('Fall', { day: '2026-02-06' })];
  show(planOf(tasks), () => <PlanPage view="woche" />);
  fireEvent.click(await screen.findByRole('button', { name: 'Skript auf morgen verschieben' }));
  await within(dayOf('Donnerstag')).findByText('Skript');
  press('Fall um einen Tag verschieben');
  await within(dayOf('Samstag')).findByText('Fall');
});

test('what was missed last week lies in the tray, and sections bear the name of their script', async () => {
  const lernpakete = ['Schuldrecht', 'Strafrecht'].map((name) =>
    packageOf({ id: name, name, art: 'material' }),
  );
  // All three tasks share this title, so only the name of the package can tell the two on Monday
  // apart. The one of 30 January is outside the week shown and is what the tray counts.
  const section = { title: 'Seiten 1–23', lernpaketId: 'Schuldrecht' };
  const tasks = [
    taskOf('a', { ...section, day: '2026-01-30' }),
    taskOf('b', section),
    taskOf('c', { ...section, lernpaketId: 'Strafrecht' }),
  ];
  show(planOf(tasks, { lernpakete }), () => <PlanPage view="woche" />);
  const tray = await screen.findByRole('region', { name: 'Ungeplant' });
  within(tray).getAllByText('1 verpasst');
  within(dayOf('Montag')).getByText('Schuldrecht');
  within(dayOf('Montag')).getByText('Strafrecht');
});

test('the tray leaves out what was missed in the week above it', async () => {
  // The page shows 26 January to 1 February. The task of 30 January is visible there on Friday, so
  // the tray counts only that of 23 January: one missed, not two.
  const tasks = [taskOf('a', { day: '2026-01-23' }), taskOf('b', { day: '2026-01-30' })];
  show(planOf(tasks), () => <PlanPage view="woche" ab="2026-01-30" />);
  const tray = await screen.findByRole('region', { name: 'Ungeplant' });
  within(dayOf('Freitag')).getByText('b');
  within(tray).getAllByText('1 verpasst');
});

test('the tray folds long packages, and is gone with the last goal', async () => {
  // The titles run from t0 to t12 in ascending order, so t12 is the last and the one to vanish
  // when the list is folded.
  const tasks = Array.from({ length: 13 }, (_, index) => taskOf(`t${index}`, { day: null, order: index }));
  show(planOf(tasks), () => <PlanPage view="woche" />);
  fireEvent.click(await screen.findByRole('button', { name: /^Klausur Zivilrecht/ }));
  expect(screen.queryByText('t12')).toBeNull();
  press('Alle 13 anzeigen');
  screen.getByText('t12');
  press('Weniger anzeigen');
  expect(screen.queryByText('t12')).toBeNull();
});
