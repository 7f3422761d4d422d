/*
 * Measures the time from a click in the main navigation to the next screen, first at full speed
 * and then with the processor slowed four times. Both series run in the same page and share
 * measureRounds.
 */
import type { Page } from 'playwright-core';

import { LENA } from '../backend/story';
import { startWebApp } from '../e2e/support/webApp';
import { clickToScreen } from './clickToScreen';
import { medianOf, ms, timeAt } from './times';

const ROUNDS = 30;
const AREAS = [
  { link: 'Bibliothek', title: 'Alle Inhalte' },
  { link: 'Forum', title: 'Alle Fragen' },
];

/** How long a person waits for the next screen, once the pointer has rested on its link. */
export default async function measureNavigation() {
  const app = await startWebApp();
  const page = await app.openAs(LENA);
  await page.getByRole('navigation', { name: 'Hauptnavigation' }).waitFor();

  const times = await measureRounds(page);
  const cpu = await page.context().newCDPSession(page);
  // The slower rate holds for this page from here on, so the rounds at full speed have to be
  // finished before.
  await cpu.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  const slowTimes = await measureRounds(page);
  await app.stop();

  return [
    {
      name: 'Click to the next screen’s paint, preloaded route, median',
      value: ms(medianOf(times), 0),
      goal: 'under 50 ms',
    },
    { name: 'The same, slowest tenth', value: ms(timeAt(0.9, times), 0) },
    {
      name: 'The same on a processor four times slower, median',
      value: ms(medianOf(slowTimes), 0),
      goal: 'under 100 ms',
    },
  ];
}

async function measureRounds(page: Page) {
  const times: number[] = [];
  for (let round = 0; round < ROUNDS; round++) {
    // Switches between the two areas, so that a click leads to another screen than the round
    // before. A series ends in the forum, at round 29, and the next one starts with the library.
    const { link, title } = AREAS[round % 2]!;
    const entry = page.locator('[data-slot=app-rail-item]', { hasText: link.slice(0, 5) });
    times.push(await clickToScreen(entry, title));
  }
  return times;
}
