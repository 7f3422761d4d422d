import { resolve } from 'node:path';

import type { BrowserContext } from 'playwright-core';

import { hostBuild } from './realHost';
import { medianOf, ms } from './times';

const ROUNDS = 5;
const AREAS = ['learning-paths', 'library', 'flashcards', 'forum', 'lernplaner', 'personal-space', 'search'];
const PROCESSORS = [
  { name: '', slowness: 1, goals: ['under 80 ms', 'under 50 ms'] },
  { name: ', processor four times slower', slowness: 4, goals: ['under 250 ms', 'under 120 ms'] },
];
const LINE = { offline: false, latency: 50, downloadThroughput: 4_000_000, uploadThroughput: 4_000_000 };

type Measure = { name: string; time: number; goal?: string };

/**
 * How long a student waits for an area, and for their cards. VELTRANA_OTHER_BUILD names the `dist` folder of another
 * checkout: then both run in turns, and the other's figure stands behind this one's.
 */
export default async function measureAreas() {
  const other = process.env.VELTRANA_OTHER_BUILD;
  const folders = [resolve(import.meta.dirname, '../dist'), ...(other ? [resolve(other)] : [])];
  const builds = await Promise.all(
    folders.map(async (folder) => {
      const host = await hostBuild(folder);
      return { host, regular: await host.signIn(), rounds: [] as Measure[][] };
    }),
  );

  for (let round = 0; round <= ROUNDS; round++) {
    for (const { host, regular, rounds } of builds) {
      const newcomer = await host.signIn();
      rounds.push([
        {
          name: 'Rows of "Meine Karten", files cached',
          goal: 'under 300 ms',
          time: await waitForCards(regular),
        },
        { name: 'The same without files', goal: 'under 700 ms', time: await waitForCards(newcomer) },
        ...(await openAreas(regular)),
      ]);
      await newcomer.close();
    }
  }
  for (const { host } of builds) await host.stop();

  return builds[0]!.rounds[0]!.map(({ name, goal }, index) => ({
    name,
    goal,
    value: builds
      // The first round packed the files.
      .map(({ rounds }) => ms(medianOf(rounds.slice(1).map((measures) => measures[index]!.time)), 0))
      .join(' / '),
  }));
}

/** From the start of the visit to the frame that shows the first card, on a line as people have it at home. */
async function waitForCards(context: BrowserContext) {
  const page = await context.newPage();
  const network = await context.newCDPSession(page);
  await network.send('Network.enable');
  await network.send('Network.emulateNetworkConditions', LINE);
  await page.addInitScript({
    content: `void async function () {
      while (!document.querySelector('tbody tr')?.textContent) await new Promise(requestAnimationFrame);
      setTimeout(() => (window.cardsAt = performance.now()));
    }();`,
  });
  await page.goto('/flashcards/my-cards', { waitUntil: 'commit' });
  const time = await page.waitForFunction('window.cardsAt');
  const cardsAt = Number(await time.jsonValue());
  await page.close();
  return cardsAt;
}

/** Each area from the dashboard, for the first time and once more. Nothing points at a link before it is pressed. */
async function openAreas(context: BrowserContext) {
  const measures: Measure[] = [];
  for (const { name, slowness, goals } of PROCESSORS) {
    const page = await context.newPage();
    const devTools = await context.newCDPSession(page);
    // The thread's own time, whatever else the machine is busy with.
    await devTools.send('Performance.enable', { timeDomain: 'threadTicks' });
    const readWork = async () => {
      const { metrics } = await devTools.send('Performance.getMetrics');
      return metrics.find((metric) => metric.name === 'TaskDuration')!.value * 1000;
    };
    await page.goto('/dashboard');
    await page.locator('h1').first().waitFor();
    await page.waitForTimeout(2000); // people look at their dashboard first
    await devTools.send('Emulation.setCPUThrottlingRate', { rate: slowness });

    for (const [visit, goal] of goals.entries()) {
      const opening = `${visit === 0 ? 'first' : 'second'} opening${name}`;
      const workBefore = await readWork();
      for (const area of AREAS) {
        measures.push({
          name: `/${area}, ${opening}`,
          time: await page.evaluate(pressLink, `/${area}`),
          goal,
        });
        await page.waitForTimeout(200 * slowness);
        await page.evaluate(pressLink, '/dashboard');
        await page.waitForTimeout(200 * slowness);
      }
      measures.push({ name: `The main thread's work in these`, time: (await readWork()) - workBefore });
    }
    await page.close();
  }
  return measures;
}

/** In the page: from the press of a link to the paint of the next screen's title. */
async function pressLink(address: string) {
  const titles = document.getElementsByTagName('h1'); // always those of the moment
  const lastTitle = titles[0]?.textContent;
  const pressedAt = performance.now();
  document.querySelector<HTMLElement>(`[data-slot=app-rail-item][href="${address}"]`)!.click();
  while (!titles[0]?.textContent || titles[0].textContent === lastTitle) {
    await new Promise(requestAnimationFrame);
  }
  // The frame with the new screen is on its way; what follows it in the queue comes after its paint.
  await new Promise((painted) => setTimeout(painted));
  return performance.now() - pressedAt;
}
