import type { Page } from 'playwright-core';

import { medianOf, ms } from './times';

const ROUNDS = 10;

/** From the key to the end of the frame that answers it: the page's own work, without the wait for a screen. */
export async function medianWork(
  page: Page,
  act: (round: number) => Promise<unknown>,
  undo?: () => Promise<unknown>,
) {
  const times: number[] = [];
  for (let round = 0; round < ROUNDS; round++) {
    const time = page.evaluate(async () => {
      await new Promise((pressed) =>
        document.addEventListener('keydown', pressed, { capture: true, once: true }),
      );
      const start = performance.now();
      await new Promise((answered) => setTimeout(answered));
      document.body.getBoundingClientRect(); // lays the page out, which the frame would do
      return performance.now() - start;
    });
    await act(round);
    times.push(await time);
    await undo?.();
    await page.waitForTimeout(100);
  }
  return ms(medianOf(times));
}
