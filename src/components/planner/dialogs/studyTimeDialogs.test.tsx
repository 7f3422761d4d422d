/*
 * Tests the dialogs for a day's study time and for free days through LernplanerDialogHost, opened
 * by the store as a planner page would do. Most cases check either what is sent to a backend that
 * never answers or what the form allows and shows; the last ones let the backend refuse and check
 * that the dialog stays.
 */
import { fireEvent, screen, waitFor } from '@testing-library/react';
import { TRPCError } from '@trpc/server';
import type { LernplanerEinstellungen } from '@veltrana/shared/planner/records';
import { planOf, taskOf, TODAY } from '@veltrana/shared/planner/samplePlan.testing';
import { expect, test, vi } from 'vitest';

import { stubBackend } from '@/lib/api/stubBackend.testing';
import { getLernplanerUiActions } from '@/stores/lernplanerUi.store';

import { providePlanner } from '../planner.testing';
import { LernplanerDialogHost } from './LernplanerDialogHost';

const show = providePlanner();
const { openDialog } = getLernplanerUiActions();

/** What is sent to the backend, which never answers. */
function watchRequests() {
  const sent: unknown[] = [];
  vi.stubGlobal('fetch', (_url: string, { body }: RequestInit) => {
    // Only requests with a string body are recorded, so calls without one don't get in the way of
    // the assertions.
    if (typeof body === 'string') sent.push(JSON.parse(body));
    return new Promise(() => {});
  });
  return sent;
}

/**
 * One task on 4 February, with the given settings laid over the sample ones. The free days test
 * relies on that date.
 */
function planWith(settings: Partial<LernplanerEinstellungen>) {
  const plan = planOf([taskOf('Wintergarten', { day: '2026-02-04' })]);
  return { ...plan, einstellungen: { ...plan.einstellungen, ...settings } };
}

const press = (name: string | RegExp) => fireEvent.click(screen.getByRole('button', { name }));

// Each row has the override the day starts with, the option chosen and the minutes expected.
// Choosing 2 h, the time of the weekday, sends null, which removes the override rather than
// storing 120; choosing 0 sends a real zero.
test.each([
  ['more than its weekday', 60, '3 h', 180],
  ['the time of its weekday, and follows it again', 60, '2 h', null],
  ['none', 60, '0', 0],
])('a day gets %s', async (_case, override, choice, minutes) => {
  const sent = watchRequests();
  openDialog('tagLernzeit', { day: TODAY });
  show(planWith({ dayOverrides: { [TODAY]: override } }), LernplanerDialogHost);
  const current = await screen.findByRole('radio', { name: '1 h' });
  expect(current.getAttribute('aria-checked')).toBe('true');

  fireEvent.click(screen.getByRole('radio', { name: choice }));
  press('Lernzeit speichern');
  // Compares JSON text, so the order of the keys counts: day before minutes.
  await waitFor(() => expect(JSON.stringify(sent)).toContain(JSON.stringify({ day: TODAY, minutes })));
});

// The limit is a whole day: 24 × 60 = 1440 passes, 1441 does not. Fractions and an empty field
// block saving as well.
test.each([
  ['1440', true],
  ['1441', false],
  ['7.5', false],
  ['', false],
])('a day of "%s" minutes can be saved: %s', async (typed, isValid) => {
  openDialog('tagLernzeit', { day: TODAY });
  show(planWith({ dayOverrides: { [TODAY]: 90 } }), LernplanerDialogHost);
  // The override of 90 appears in the field for an own value without a click.
  const input = await screen.findByRole<HTMLInputElement>('spinbutton', { name: 'Eigener Wert' });
  expect(input.value).toBe('90');
  fireEvent.change(input, { target: { value: typed } });
  const save = screen.getByRole<HTMLButtonElement>('button', { name: 'Lernzeit speichern' });
  expect(save.disabled).toBe(!isValid);
});

test('free days begin anew where they would run across others, and name the tasks on them', async () => {
  const sent = watchRequests();
  const entered = { id: 'ski', from: '2026-02-10', to: '2026-02-12', reason: 'Ski' };
  openDialog('lernfreieTage', { from: '2026-02-03', to: '2026-02-04' });
  show(planWith({ freeRanges: [entered] }), LernplanerDialogHost);
  await screen.findByText('Di 3.2. – Mi 4.2.');
  screen.getByText('1 Aufgabe liegt in diesem Zeitraum');
  screen.getByText('Wintergarten · Mi 4.2.');

  // A range from 3 to 16 February would cross the free days entered for 10 to 12 February, so 16
  // February becomes a new start. The click on 17 February then extends it, as nothing lies
  // between.
  press(/16\. Februar/);
  screen.getByText('Mo 16.2. – Mo 16.2.');
  press(/17\. Februar/);
  screen.getByText('Mo 16.2. – Di 17.2.');

  fireEvent.change(screen.getByLabelText('Grund (optional)'), { target: { value: ' krank ' } });
  press('Lernfreie Tage speichern');
  // The reason arrives trimmed, and the keys stand in the order in which they are sent, as this is
  // compared as text too.
  const range = { from: '2026-02-16', reason: 'krank', to: '2026-02-17' };
  await waitFor(() => expect(JSON.stringify(sent)).toContain(JSON.stringify(range)));
});

test.each([
  ['tagLernzeit', { day: TODAY }, 'Lernzeit speichern'],
  ['lernfreieTage', { from: TODAY }, 'Lernfreie Tage speichern'],
] as const)('the dialog "%s" stays open when it was refused', async (name, payload, save) => {
  vi.spyOn(console, 'warn').mockReturnValue(); // where expected refusals go
  const refusal = new TRPCError({ code: 'FORBIDDEN' });
  const plan = planWith({});
  const called = stubBackend({
    'lernplaner.addFreeRange': refusal,
    'lernplaner.getAll': plan,
    'lernplaner.setDayOverride': refusal,
  });
  openDialog(name, payload);
  show(plan, LernplanerDialogHost);
  const button = await screen.findByRole('button', { name: save });
  fireEvent.click(button);
  // The plan being fetched last shows that the refusal has been dealt with, and the missing
  // aria-busy that the button is no longer waiting. Without both waits the dialog would be found
  // open merely because the request was still running.
  await waitFor(() => expect(called).toHaveBeenLastCalledWith('lernplaner.getAll', undefined));
  await waitFor(() => expect(button.getAttribute('aria-busy')).toBeNull());
  expect(screen.queryByRole('dialog')).not.toBeNull();
});
