/*
 * Measures the forms for a new goal in a browser: the picker with 3,000 contents, a list of 1,500
 * tasks, and the page of a stored package with as many. openKinds, measurePicker and
 * measureTaskList work on the same open form, so they have to run in this order. The package is
 * created through the API and opened at its own address, independent of what the form holds.
 */
import { addDays } from '@veltrana/shared/planner/days';
import { zonedDay } from '@veltrana/shared/planner/timeZones';
import type { Page } from 'playwright-core';

import { LENA } from '../backend/story';
import { signIn } from '../backend/testing';
import { startWebApp, type WebApp } from '../e2e/support/webApp';
import { fillLibrary } from './fillLibrary';
import { keystrokeToPaint } from './keystrokes';
import { medianWork } from './medianWork';
import { medianOf, ms } from './times';

const CONTENTS = 3000;
const TASKS = 1500;
const ADDED_AT_ONCE = 100; // drawn as one

/** The forms of a new goal, as full as they can get. */
export default async function measure() {
  const app = await startWebApp();
  const page = await app.openAs(LENA);
  await fillLibrary(page, CONTENTS);
  await openKinds(page);
  // The entries are awaited one after another, so the measurements do not overlap, and each finds
  // the page as the one before left it.
  const figures = [
    ...(await measurePicker(page)),
    await measureTaskList(page),
    await measurePackagePage(page, await createPackage(app.backend)),
  ];
  await app.stop();
  return figures;
}

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

/**
 * Fills in the first step and leaves the page at the choice of kinds. The target date is the 15th
 * of the next month, which lies ahead on whatever day this runs.
 */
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
  await button(page, 'Alle entfernen').waitFor(); // the list follows a moment later
  await kind('Artikel').click();
  // Even rounds pick everything of the kind shown and odd rounds remove it again, so each press
  // has work to do.
  const picking = await medianWork(page, (round) =>
    button(page, round % 2 ? 'Alle entfernen' : 'Alle aufnehmen').press('Enter'),
  );
  // The last round, number 9, removed the picks, so they are made once more for the two
  // measurements that follow.
  await button(page, 'Alle aufnehmen').click();
  const choosing = await medianWork(page, (round) => kind(round % 2 ? 'Artikel' : 'Fälle').press('Space'));
  const search = page.getByRole('searchbox', { name: 'Inhalte durchsuchen' });
  const typing = await medianWork(page, (round) => search.press(round % 2 ? 'Backspace' : '1'));

  // Leaves the picker and drops its picks, so that measureTaskList finds the choice of kinds
  // again.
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
  // The handle stands for one element, looked up once. The clicks reach the form only as long as
  // this button stays in the document from batch to batch.
  const addTask = await button(page, 'Weitere Aufgabe').elementHandle();
  // Runs with count at 1, 101 and so on up to 1401, which makes fifteen batches. The clicks of a
  // batch run in one script inside the page, without a round trip for each.
  for (let count = 1; count < TASKS; count += ADDED_AT_ONCE) {
    await addTask!.evaluate((add: HTMLElement, times) => {
      for (let time = 0; time < times; time += 1) add.click();
    }, ADDED_AT_ONCE);
  }
  // Takes task 750, in the middle of the list, and waits up to two minutes for it, since drawing
  // so many tasks can outlast the usual timeout.
  await page.getByLabel(`Aufgabe ${TASKS / 2}`, { exact: true }).focus({ timeout: 120_000 });
  const typing = await keystrokeToPaint(page);
  return { name: `List of ${TASKS} tasks: a key in one`, value: typing, goal: 'under 50 ms' };
}

/** A goal with a package as large as it can get. */
async function createPackage(backend: WebApp['backend']) {
  const { api } = await signIn(backend, LENA);
  const today = zonedDay('Europe/Berlin');
  const items = Array.from({ length: TASKS }, (_, index) => ({
    title: `Aufgabe ${index + 1}`,
    minutes: 30,
    day: null,
    fixed: null,
  }));
  const { lernzielId } = await api.lernplaner.createLernziel.mutate({
    goal: { name: 'Examen', bufferDays: 0, startFrom: today, targetDate: addDays(today, 60) },
    drafts: [{ art: 'aufgaben', name: 'Übungen', items }],
  });
  return lernzielId;
}

/** Counts the work of the page's own thread, so that a busy machine changes little. */
async function measurePackagePage(page: Page, lernzielId: string) {
  const devtools = await page.context().newCDPSession(page);
  await devtools.send('Performance.enable', { timeDomain: 'threadTicks' });
  // TaskDuration is a running total in seconds, turned into milliseconds here. Only the difference
  // between two readings means something.
  async function workDone() {
    const { metrics } = await devtools.send('Performance.getMetrics');
    return metrics.find(({ name }) => name === 'TaskDuration')!.value * 1000;
  }

  await page.goto(`/lernplaner/ziele/${lernzielId}`);
  const times: number[] = [];
  for (let round = 0; round < 5; round += 1) {
    const link = page.getByRole('link', { name: 'Übungen', exact: true });
    await link.focus();
    // What the focus sets off on the network is finished before the first reading, so that its
    // work stays out of the figure.
    await page.waitForLoadState('networkidle');
    const before = await workDone();
    await link.press('Enter');
    // The button of the first task stands for the opened list; the second reading must not come
    // before it.
    await button(page, '„Aufgabe 1“ nach unten').waitFor();
    times.push((await workDone()) - before);
    await page.goBack();
  }
  return { name: `Package of ${TASKS} tasks opened`, value: ms(medianOf(times), 0), goal: 'under 300 ms' };
}
