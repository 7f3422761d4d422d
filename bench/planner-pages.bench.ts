import { addDays } from '@veltrana/shared/planner/days';
import type { Page } from 'playwright-core';

import { LENA } from '../backend/story';
import { signIn, startWebApp, type WebApp } from '../e2e/support/webApp';
import { medianWork } from './medianWork';

const PACKAGES = 10;
const TASKS_PER_PACKAGE = 500;
const CPU_SLOWDOWN = 4;

/** The week and the month of somebody who plans years ahead, on a slow processor. */
export default async function measurePlannerPages() {
  const app = await startWebApp();
  const page = await app.visit('/login');
  await signIn(page, LENA);
  await page.waitForURL('**/dashboard*');
  await planYears(page, app);

  await page.goto('/lernplaner/plan');
  await page.getByRole('button', { name: /^Aufgaben am Freitag/ }).click();
  const cpu = await page.context().newCDPSession(page);
  await cpu.send('Emulation.setCPUThrottlingRate', { rate: CPU_SLOWDOWN });
  const checkbox = page.getByRole('checkbox', { name: /^Abhaken/ }).first();
  const ticking = await medianWork(page, () => checkbox.press('Space'));

  await page.keyboard.press('Escape');
  const viewSwitch = (name: string) => page.getByRole('radio', { name });
  const openMonth = await medianWork(
    page,
    () => viewSwitch('Monat').press('Space'),
    () => viewSwitch('Woche').click(),
  );
  await viewSwitch('Monat').click();
  const paging = await medianWork(page, (round) =>
    page.getByRole('button', { name: round % 2 ? 'Vorheriger Monat' : 'Nächster Monat' }).press('Enter'),
  );
  await app.stop();

  const tasks = `${PACKAGES * TASKS_PER_PACKAGE} tasks`;
  return [
    { name: `${tasks}: one ticked off in the week`, value: ticking, goal: 'under 50 ms' },
    { name: 'The same: from the week to the month', value: openMonth, goal: 'under 100 ms' },
    { name: 'The same: to the next month', value: paging, goal: 'under 100 ms' },
  ];
}

async function planYears(page: Page, { backend }: WebApp) {
  const today = new Date().toISOString().slice(0, 10);
  const goal = { name: 'Examen', startFrom: today, targetDate: addDays(today, 400), bufferDays: 0 };
  const drafts = Array.from({ length: PACKAGES }, (_, index) => ({
    art: 'aufgaben',
    name: `Paket ${index + 1}`,
    items: Array.from({ length: TASKS_PER_PACKAGE }, (_item, task) => ({
      title: `Übungsaufgabe ${index + 1}.${task + 1}`,
      minutes: 30,
      day: addDays(today, (task % 400) - 20),
      fixed: null,
    })),
  }));
  const answer = await page.request.post(
    `${backend.addresses.backendUrl}/api/trpc/lernplaner.createLernziel`,
    {
      data: { json: { goal, drafts } },
      headers: { origin: backend.addresses.pageUrl },
    },
  );
  if (!answer.ok()) throw new Error(await answer.text());
}
