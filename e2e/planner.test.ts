import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';

import { JONAS, LENA } from '../backend/story';
import { findAccessibilityFaults } from './support/accessibility';
import { hasFocus } from './support/browser';
import { startWebApp, type WebApp } from './support/webApp';

/** How a student plans her weeks: with the mouse, by keyboard, on the phone, and on a train without a connection. */
let app: WebApp;
let page: Page;
beforeAll(async () => {
  app = await startWebApp();
  page = await app.openAs(LENA, { reducedMotion: 'reduce' });
  await page.setViewportSize({ width: 1440, height: 1400 }); // week and tray
});
afterAll(() => app?.stop());

const weekday = (name: string) =>
  page.locator('[data-slot=card]', { has: page.getByRole('link', { name: `Tagesagenda für ${name}` }) });
const chip = (title: string) => page.locator('[data-slot=plan-task-chip]', { hasText: title });

/** It lies ahead as a whole, whatever day it is. */
async function openNextWeek(trayGroup: RegExp) {
  await page.goto('/lernplaner/plan');
  await page.getByRole('button', { name: 'Nächste Woche' }).click();
  await page.waitForURL('**/plan?ab=*');
  await page.locator('[data-task-list]').getByRole('button', { name: trayGroup }).click();
}

test('a task is dragged to Thursday, ticked off there, and counts today', async () => {
  await openNextWeek(/^To-dos/);
  await chip('Zulassung').dragTo(weekday('Donnerstag'));
  await weekday('Donnerstag').getByText('Zulassung').waitFor();
  await page.reload();
  await weekday('Donnerstag').getByText('Zulassung').waitFor();

  await weekday('Donnerstag')
    .getByRole('button', { name: /^Aufgaben am Donnerstag/ })
    .click();
  await page.getByRole('checkbox', { name: /^Abhaken: Zulassung/ }).click();
  await weekday('Donnerstag').getByText('Zulassung').waitFor({ state: 'detached' });
  await page.goto('/lernplaner/plan/tag/heute');
  await page.getByRole('checkbox', { name: /^Abhaken zurücknehmen: Zulassung/ }).waitFor();
});

test('the keyboard moves a task from day to day, and keeps hold of it', async () => {
  await openNextWeek(/^To-dos/);
  await chip('Kommentar').dragTo(weekday('Montag'));
  const nextDay = page.getByRole('button', { name: /^Kommentar .* um einen Tag verschieben/ });
  await nextDay.focus();
  for (const day of ['Dienstag', 'Mittwoch', 'Donnerstag', 'Freitag', 'Samstag', 'Sonntag']) {
    await page.keyboard.down('Enter');
    await weekday(day).getByText('Kommentar').waitFor();
    await expect.poll(() => hasFocus(nextDay)).toBe(true);
    await page.keyboard.down('Enter'); // held, it presses no further
    await page.keyboard.up('Enter');
  }
  await weekday('Sonntag').getByText('Kommentar').waitFor();

  await page.keyboard.press('Enter'); // out of this week
  await expect.poll(() => hasFocus(weekday('Sonntag').getByRole('link'))).toBe(true);
});

test('whoever skips a task by keyboard goes on at the next one', async () => {
  await page.goto('/lernplaner/ziele');
  await page
    .getByRole('main')
    .getByRole('link', { name: /^Schwerpunkt/ })
    .click();
  const skipped = page.getByRole('button', {
    name: 'Weitere Aktionen für „Gesellschaftsformen im Überblick“',
  });
  await skipped.press('Enter');
  await page.getByRole('menuitem', { name: /^Überspringen/ }).press('Enter');
  await page.getByRole('alertdialog').getByRole('button', { name: 'Überspringen' }).press('Enter');
  const next = page.getByRole('checkbox', { name: 'Abhaken: Handelsregister' });
  await expect.poll(() => hasFocus(next)).toBe(true);
});

test('of own material, only the student knows how long it took', async () => {
  await page.goto('/lernplaner/plan/tag/heute');
  await page.getByRole('checkbox', { name: 'Abhaken: Seiten 26–30' }).press('Space');
  await page.getByText('Erledigt · Wie lange hast du gebraucht?').waitFor();
});

test('without a connection a task goes back where it was, and the student hears of it', async () => {
  await openNextWeek(/^Schwerpunkt/);
  await page.context().setOffline(true);
  await chip('Handelsregister').dragTo(weekday('Montag'));
  await page.getByText('Prüfe deine Internetverbindung').waitFor();
  await page.context().setOffline(false);
  expect(await weekday('Montag').getByText('Handelsregister').count()).toBe(0);
  await chip('Handelsregister').waitFor();
});

test('what is ticked off today counts in the overview, in the week and for its goal', async () => {
  const figure = (text: RegExp) => page.getByRole('main').getByText(text).first().textContent();
  const readFigures = async () => {
    await page.goto('/lernplaner/plan');
    const week = await figure(/^\d+ von \d+ diese Woche/);
    await page.goto('/lernplaner/ziele');
    await page
      .getByRole('main')
      .getByRole('link', { name: /^Klausur/ })
      .click();
    const goal = await figure(/^\d+ von \d+ Inhalten/);
    await page.goto('/lernplaner');
    const overview = await page
      .locator('[data-slot=card]', { hasText: 'Diese Woche' })
      .getByText(/^\d+ von \d+ erledigt$/)
      .textContent();
    return [overview, week, goal].map((text) => parseInt(text ?? '', 10));
  };

  const before = await readFigures();
  expect(before[0]).toBe(before[1]);
  await page.getByRole('button', { name: 'Abhaken', exact: true }).click();
  await page.getByRole('checkbox', { name: 'Abhaken zurücknehmen: Der undichte Wintergarten' }).waitFor();
  expect(await readFigures()).toEqual(before.map((count) => count + 1));
});

test('whoever is new says when to learn, and has a plan with study time', async () => {
  const visitor = await app.openAs(JONAS);
  await visitor.goto('/lernplaner');
  await visitor.getByRole('button', { name: "Los geht's" }).click();
  await visitor.getByText('Pro Woche: 35 h').waitFor();
  await visitor.goBack();
  await visitor.getByRole('button', { name: "Los geht's" }).click();
  await visitor.getByText('Pro Woche: 35 h').waitFor();
  await visitor.getByRole('button', { name: 'Erstes Lernziel anlegen' }).click();
  await visitor.waitForURL('**/lernplaner/anlegen');
  await visitor.goto('/lernplaner/plan');
  await visitor
    .locator('[data-slot=card]', { has: visitor.getByRole('link', { name: 'Tagesagenda für Montag' }) })
    .getByText('0 min von 7 h')
    .waitFor();
});

const PAGES = ['', '/plan', '/plan/monat', '/plan/tag/heute', '/sonstige', '/ziele'];

test.each([360, 2560])('the planner can be read by everybody at %i px', async (width) => {
  await page.setViewportSize({ width, height: 900 });
  const expectReadable = async () => {
    await page.getByRole('heading', { level: 1 }).waitFor();
    expect(await page.evaluate(() => document.documentElement.scrollWidth)).toBe(width);
    expect(await findAccessibilityFaults(page)).toEqual([]);
  };
  for (const path of PAGES) {
    await page.goto(`/lernplaner${path}`);
    await expectReadable();
  }
  for (const name of [/^Klausur/, 'Probeklausuren']) {
    await page.getByRole('main').getByRole('link', { name }).click();
    await page.waitForURL(name === 'Probeklausuren' ? '**/pakete/*' : '**/ziele/*');
    await expectReadable();
  }
});
