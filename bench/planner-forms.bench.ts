import type { Page } from 'playwright-core';

import { LENA } from '../backend/story';
import { signIn, startWebApp } from '../e2e/support/webApp';
import { fillLibrary } from './fillLibrary';
import { keystrokeToPaint } from './keystrokes';
import { medianWork } from './medianWork';

const CONTENTS = 3000;
const TASKS = 1500;
const ADDED_AT_ONCE = 100; // drawn as one

/** The forms of a new goal, as full as they can get. */
export default async function measure() {
  const app = await startWebApp();
  const page = await app.visit('/login');
  await signIn(page, LENA);
  await page.waitForURL('**/dashboard*');
  await fillLibrary(page, CONTENTS);
  await openKinds(page);
  const figures = [...(await measurePicker(page)), await measureTaskList(page)];
  await app.stop();
  return figures;
}

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

async function openKinds(page: Page) {
  await page.goto('/lernplaner/anlegen');
  await page.getByLabel('Name deines Lernziels').fill('Examen');
  await page.getByLabel('Zieldatum').click();
  await page.getByRole('button', { name: /nächste/i }).click();
  await page.getByRole('gridcell').getByText('15', { exact: true }).click();
  await button(page, 'Weiter').click();
}

async function measurePicker(page: Page) {
  await button(page, 'Einzelne Lerninhalte').click();
  const kind = (name: string) => page.getByRole('radio', { name, exact: true });
  await button(page, 'Alle aufnehmen').click();
  await kind('Artikel').click();
  const picking = await medianWork(page, (round) =>
    button(page, round % 2 ? 'Alle entfernen' : 'Alle aufnehmen').press('Enter'),
  );
  await button(page, 'Alle aufnehmen').click();
  const choosing = await medianWork(page, (round) => kind(round % 2 ? 'Artikel' : 'Fälle').press('Space'));
  const search = page.getByRole('searchbox', { name: 'Inhalte durchsuchen' });
  const typing = await medianWork(page, (round) => search.press(round % 2 ? 'Backspace' : '1'));

  await button(page, 'Schließen').click();
  await button(page, 'Verwerfen').click();
  const all = `Picker with all of ${CONTENTS} contents picked`;
  return [
    { name: `${all}: a key in its search`, value: typing, goal: 'under 30 ms' },
    { name: 'The same: another kind chosen', value: choosing, goal: 'under 30 ms' },
    { name: 'The same: two thirds picked at once', value: picking, goal: 'under 30 ms' },
  ];
}

async function measureTaskList(page: Page) {
  await button(page, 'Aufgaben zusammenstellen').click();
  const addTask = await button(page, 'Weitere Aufgabe').elementHandle();
  for (let count = 1; count < TASKS; count += ADDED_AT_ONCE) {
    await addTask!.evaluate((add: HTMLElement, times) => {
      for (let time = 0; time < times; time += 1) add.click();
    }, ADDED_AT_ONCE);
  }
  await page.getByLabel(`Aufgabe ${TASKS / 2}`, { exact: true }).focus({ timeout: 120_000 });
  const typing = `${await keystrokeToPaint(page)} ms`;
  return { name: `List of ${TASKS} tasks: a key in one`, value: typing, goal: 'under 50 ms' };
}
