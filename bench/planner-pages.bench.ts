/*
 * Measures two clicks in a planner with 5,000 tasks: paging to the next month, and ticking off a
 * task in the week on a processor slowed four times. planAhead first stores the plan through the
 * API, and clickToPaint then times both by watching a piece of the page's HTML for a change. The
 * slower rate stays on for the page, so paging is measured first.
 */
import { addDays } from '@veltrana/shared/planner/days';
import type { Locator, Page } from 'playwright-core';

import { LENA } from '../backend/story';
import { startWebApp, type WebApp } from '../e2e/support/webApp';
import { medianOf, ms } from './times';

const PACKAGES = 10;
const TASKS_PER_PACKAGE = 500;
const ROUNDS = 15;

/** The week and the month of somebody who has planned more than a year. */
export default async function measurePlannerPages() {
  const app = await startWebApp();
  const page = await app.openAs(LENA);
  const today = new Date().toISOString().slice(0, 10);
  await planAhead(page, app, today);

  await page.goto('/lernplaner/plan/monat');
  const paging = await clickToPaint(page.getByRole('button', { name: 'Nächster Monat' }), 'h1');

  // The tasks start today, so the Monday of the current week may lie before them and be empty. A
  // week later it has tasks on whatever day this runs.
  await page.goto(`/lernplaner/plan?ab=${addDays(today, 7)}`);
  await page.getByRole('button', { name: /^Aufgaben am Montag/ }).click();
  const cpu = await page.context().newCDPSession(page);
  await cpu.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  const ticking = await clickToPaint(
    page.getByRole('checkbox', { name: /^Abhaken:/ }).first(),
    '[role=checkbox]',
  );
  await app.stop();

  const tasks = `${PACKAGES * TASKS_PER_PACKAGE} tasks`;
  return [
    { name: `${tasks}: to the next month`, value: paging, goal: '100 ms' },
    { name: 'The same, processor four times slower: a tick in the week', value: ticking, goal: '50 ms' },
  ];
}

async function planAhead(page: Page, { backend }: WebApp, today: string) {
  const { backendUrl, pageUrl } = backend.addresses;
  const goal = { name: 'Examen', startFrom: today, targetDate: addDays(today, 400), bufferDays: 0 };
  const drafts = Array.from({ length: PACKAGES }, (_, index) => ({
    art: 'aufgaben',
    name: `Paket ${index}`,
    items: Array.from({ length: TASKS_PER_PACKAGE }, (_item, task) => {
      // Tasks 0 and 400 of a package both fall on today. So the first 100 days get two tasks from
      // each package, 20 in all, and the other 300 days get 10. The last one is on day 399, before
      // the target date.
      return { title: `Übung ${index}.${task}`, minutes: 30, day: addDays(today, task % 400), fixed: null };
    }),
  }));
  // Requests made through the page share its cookies, so the goal belongs to the person signed in.
  // They carry no origin of their own accord, hence the header.
  const answer = await page.request.post(`${backendUrl}/api/trpc/lernplaner.createLernziel`, {
    data: { json: { goal, drafts } },
    headers: { origin: pageUrl },
  });
  // Playwright does not throw on an error status. Without this check the bench would go on to
  // measure an empty plan.
  if (!answer.ok()) throw new Error(await answer.text());
}

/** The median of several clicks, each until the first element of that kind looks different. */
async function clickToPaint(control: Locator, changing: string) {
  const times: number[] = [];
  for (let round = 0; round < ROUNDS; round++) {
    // The whole wait runs inside the page, so round trips to the browser are not counted. `before`
    // has to be read ahead of the click, and a click that changes nothing in the selected element
    // would keep the loop running.
    const time = control.evaluate(async (element: HTMLElement, selector) => {
      const before = document.querySelector(selector)?.outerHTML;
      const start = performance.now();
      element.click();
      while (document.querySelector(selector)?.outerHTML === before) await new Promise(requestAnimationFrame);
      // The frame with the change is on its way; what follows it in the queue comes after its paint.
      await new Promise((painted) => setTimeout(painted));
      return performance.now() - start;
    }, changing);
    times.push(await time);
    // Gives work that the click still sets off half a second to finish, so that it does not fall
    // into the next round's time.
    await control.page().waitForTimeout(500);
  }
  return ms(medianOf(times), 0);
}
