import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';

import { LENA } from '../backend/story';
import { signIn } from '../backend/testing';
import { findAccessibilityFaults } from './support/accessibility';
import { startWebApp, type WebApp } from './support/webApp';

/** How a student plans months of work in one go, and changes her mind on the way. */
let app: WebApp;
let page: Page;
beforeAll(async () => {
  app = await startWebApp();
  page = await app.openAs(LENA, { reducedMotion: 'reduce' });
});
afterAll(() => app?.stop());

const button = (name: string) => page.getByRole('button', { name, exact: true });
const draft = (name: string) => page.getByRole('listitem').filter({ hasText: name });

async function beginAnew() {
  await page.goto('/lernplaner/anlegen');
  await page.getByRole('link', { name: 'Abbrechen' }).click();
  await page.getByRole('main').getByRole('link', { name: 'Lernziel anlegen' }).click();
}

/** Its day lies in the month after next, whatever day it is. */
async function describeGoal(name: string) {
  await beginAnew();
  await page.getByLabel('Name deines Lernziels').fill(name);
  await page.getByLabel('Zieldatum').click();
  for (let month = 0; month < 2; month += 1) await page.getByRole('button', { name: /nächste/i }).click();
  await page.getByRole('gridcell').getByText('15', { exact: true }).click();
  await button('Weiter').click();
}

async function addMaterial(name: string) {
  await button('Lernstoff aufteilen').click();
  await page.getByLabel('Wie heißt dein Material?').fill(name);
  await page.getByLabel('Gesamtumfang').fill('420');
  await page.getByLabel('Umfang pro Aufgabe (optional)').fill('20');
  await page.locator('footer').getByText('21 Aufgaben · ≈ 28 h').waitFor();
  await page.keyboard.press('Enter');
}

/** Saves the goal, and finds it as it is kept. */
async function save(name: string) {
  await button('Lernziel speichern').click();
  await page.waitForURL(/\/lernplaner\/ziele\/[^/]+$/);
  const { api } = await signIn(app.backend, LENA);
  const { aufgaben, lernpakete, lernziele } = await api.lernplaner.getAll.query();
  const goal = lernziele.find((candidate) => candidate.name === name)!;
  const ofGoal = ({ lernzielId }: { lernzielId: string | null }) => lernzielId === goal.id;
  return { goal, packages: lernpakete.filter(ofGoal), tasks: aufgaben.filter(ofGoal) };
}

test('a goal with packages of many kinds becomes just what its preview promised', async () => {
  await describeGoal('Examen im Zivilrecht');
  await addMaterial('Medicus');

  await button('Aufgaben zusammenstellen').click();
  await page.getByLabel('Name', { exact: true }).fill('Nacharbeit');
  await page.getByLabel('Aufgabe 1', { exact: true }).fill('Fall 1 lösen');
  await button('Weitere Aufgabe').click();
  await page.keyboard.type('Fall 2 lösen'); // the new task has the focus
  await page.keyboard.press('Enter');

  await page.locator(':focus', { hasText: 'Lernpfad' }).waitFor(); // ready for the next choice

  await button('Einmaliges Ereignis').click();
  await page.getByLabel('Was möchtest du erledigen?').fill('Probeklausur');
  await page.keyboard.press('Enter');

  await button('Einzelne Lerninhalte').click();
  await page.getByRole('checkbox', { name: 'Trierer Weinversteigerung' }).press('Space');
  expect(await findAccessibilityFaults(page)).toEqual([]);
  await button('Lerninhalt anlegen').click();
  await draft('Einzelne Lerninhalte · 1 Fall').waitFor();

  await button('Lernpfad').click();
  await button('BGB AT').click();
  await page.getByText('1 Inhalt ist schon im Lernziel').waitFor();
  expect(await findAccessibilityFaults(page)).toEqual([]);
  await button('Lerninhalt anlegen').click();
  await draft('Lernpfad BGB AT').waitFor();

  await button('Weiter').click();
  const [, count, hours] = /^(\d+) Aufgaben · ≈ (\d+) h/.exec(
    (await page.getByRole('heading', { name: 'Inhalte' }).locator('+ p').textContent()) ?? '',
  )!;
  const { packages, tasks } = await save('Examen im Zivilrecht');
  expect(packages.map(({ art }) => art).sort()).toEqual(['aufgaben', 'inhalte', 'lernpfad', 'material']);
  expect(tasks).toHaveLength(Number(count));
  expect(Math.floor(tasks.reduce((sum, { minutes }) => sum + minutes, 0) / 60)).toBe(Number(hours));
});

test('a change of mind, and a lost connection, cost nothing else', async () => {
  await describeGoal('Zwischenprüfung');
  await addMaterial('Falsches Buch');
  await addMaterial('Richtiges Buch');
  await button('Falsches Buch entfernen').click();
  await button('Weiter').click();

  await button('Ändern').first().click();
  expect(await page.getByLabel('Name deines Lernziels').inputValue()).toBe('Zwischenprüfung');
  await page.getByRole('radio', { name: 'Eigener Wert' }).click();
  await page.getByLabel('Puffer in Tagen').fill('5');
  await page.keyboard.press('Enter');
  await draft('Richtiges Buch').waitFor();
  await button('Weiter').click();
  await page.getByText('Puffer 5 Tage').waitFor();

  await page.context().setOffline(true);
  await button('Lernziel speichern').click();
  await page.getByText('Da ist leider etwas schief gelaufen').waitFor();
  await page.context().setOffline(false);
  const { goal, packages } = await save('Zwischenprüfung');
  expect(goal.bufferDays).toBe(5);
  expect(packages.map(({ name }) => name)).toEqual(['Richtiges Buch']);
});

test('the way back closes what lies over a step first, and takes nothing along unasked', async () => {
  const goBack = () => page.evaluate(() => history.back());
  await describeGoal('Klausur');
  await button('Einzelne Lerninhalte').click();
  await page.getByRole('checkbox', { name: 'Trierer Weinversteigerung' }).press('Space');
  await goBack();
  await button('Weiter auswählen').click();
  await button('Lerninhalt anlegen').click();

  await button('Aufgaben zusammenstellen').click();
  const name = page.getByLabel('Name', { exact: true });
  await name.fill('AG');
  await goBack();
  await button('Weiter bearbeiten').click();
  expect(await name.inputValue()).toBe('AG');
  await goBack();
  await button('Verwerfen').click();

  await draft('Einzelne Lerninhalte · 1 Fall').waitFor();
  await goBack();
  expect(await page.getByLabel('Name deines Lernziels').inputValue()).toBe('Klausur');
});

test('a goal in the making waits for its author, and leads to what was withdrawn meanwhile', async () => {
  const { api } = await signIn(app.backend, LENA);
  const sets = await api.flashcards.sets.getAll.query();
  const set = sets.find(({ deletedAt }) => deletedAt === null)!;
  await describeGoal('Schwerpunkt');
  await button('Einzelne Lerninhalte').click();
  await page.getByRole('checkbox', { name: 'Trierer Weinversteigerung' }).press('Space');
  await page.getByRole('radio', { name: 'Karteikarten' }).click();
  await page.getByRole('checkbox', { name: set.name }).press('Space');
  await button('Lerninhalt anlegen').click();
  await draft('Einzelne Lerninhalte').waitFor();

  await page.getByRole('link', { name: 'To-dos' }).click();
  await page.getByRole('heading', { name: 'Was steht sonst noch an?' }).waitFor();
  await page.goBack();
  await draft('Einzelne Lerninhalte').waitFor();
  await page.reload();
  await draft('Einzelne Lerninhalte').waitFor();

  await api.flashcards.sets.delete.mutate({ allSelected: false, ids: [set.id] });
  await button('Weiter').click();
  await button('Lernziel speichern').click();
  await page.getByText(`„${set.name}“ gibt es nicht mehr.`).waitFor();
  await button('Herausnehmen').click();
  await button('Weiter').click();
  const { tasks } = await save('Schwerpunkt');
  expect(tasks.map(({ title }) => title)).toEqual(['Trierer Weinversteigerung']);

  await page.goto('/lernplaner/anlegen');
  expect(await page.getByLabel('Name deines Lernziels').inputValue()).toBe('');
});

test.each([360, 2560])('every step can be read by everybody at %i px', async (width) => {
  await page.setViewportSize({ width, height: 1200 });
  await beginAnew();
  await page.getByText('Zeitpuffer').waitFor();
  expect(await findAccessibilityFaults(page)).toEqual([]);
  await page.setViewportSize({ width: 1280, height: 800 });
  await describeGoal('Klausur');
  await page.setViewportSize({ width, height: 1200 });
  const kinds = page.getByRole('region', { name: 'Eigene Lerninhalte' }).getByRole('button');
  await kinds.first().waitFor();
  for (const kind of await kinds.allTextContents()) {
    await button(kind).click();
    await button('Hinzufügen').click(); // with what it says of empty fields
    await page.getByRole('alert').first().waitFor();
    expect(await findAccessibilityFaults(page)).toEqual([]);
    await button('Abbrechen').click();
  }
});
