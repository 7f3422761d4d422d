/*
 * Runs the page for a new goal with an empty plan and checks how its day fields react, once to a
 * later target date and once to the turn of the day.
 */
import { fireEvent, screen, waitFor } from '@testing-library/react';
import { planOf } from '@veltrana/shared/planner/samplePlan.testing';
import { expect, test, vi } from 'vitest';

import { LernzielCreatePage } from '../LernzielCreatePage';
import { providePlanner } from '../planner.testing';

const show = providePlanner();

/**
 * The calendar's buttons are awaited, as they are looked for only after the click on the field.
 * The patterns begin with a comma and a space so that "3. Februar" can't also match the 13th or
 * 23rd.
 */
async function chooseTargetDate(day: RegExp) {
  fireEvent.click(screen.getByLabelText('Zieldatum'));
  fireEvent.click(await screen.findByRole('button', { name: day }));
}

test('a buffer that leaves no day to learn is fine again once the target date is later', async () => {
  show(planOf([]), LernzielCreatePage);
  fireEvent.change(await screen.findByLabelText('Name deines Lernziels'), { target: { value: 'Klausur' } });
  await chooseTargetDate(/, 3\. Februar/);
  fireEvent.click(screen.getByRole('button', { name: 'Weiter' }));
  expect((await screen.findByRole('alert')).textContent).toMatch(/^Vor dem Puffer bleibt kein Tag/);

  await chooseTargetDate(/, 20\. Februar/);
  // Nobody presses "Weiter" again here: the new date alone has to clear the error, although it
  // belongs to the buffer.
  await waitFor(() => expect(screen.queryByRole('alert')).toBeNull());
});

test('a goal that is begun before midnight starts on the new day', async () => {
  show(planOf([]), LernzielCreatePage);
  const name = await screen.findByLabelText('Name deines Lernziels');
  fireEvent.change(name, { target: { value: 'Klausur' } });
  // A function, so that each try of waitFor reads the page anew.
  const readStart = () => screen.getByLabelText('Lernbeginn').textContent;
  expect(readStart()).toContain('02.02.2026');

  vi.setSystemTime(new Date('2026-02-03T00:00+01:00'));
  // The clock has to be moved before the focus event, which gives the page its occasion to notice
  // the new day.
  fireEvent.focus(window);
  await waitFor(() => expect(readStart()).toContain('03.02.2026'));
  // What was typed has to survive the change of day.
  expect(name).toHaveProperty('value', 'Klausur');
});
