import type { Page } from 'playwright-core';

import { LENA } from '../backend/authentication/samplePeople';
import { signIn, startWebApp } from '../e2e/support/webApp';

const ROUNDS = 30;

/** How long a person waits for the next screen, once the pointer has rested on its link. */
export default async function measureNavigation() {
  const app = await startWebApp();
  const page = await app.visit('/dashboard');
  await signIn(page, LENA);
  await page.getByRole('navigation', { name: 'Hauptnavigation' }).waitFor();

  const times: number[] = [];
  for (let round = 0; round < ROUNDS; round++) {
    times.push(await openArea(page, round % 2 ? 'Forum' : 'Bibliothek'));
  }
  await app.stop();

  times.sort((a, b) => a - b);
  const at = (share: number) => `${times[Math.floor(times.length * share)]!.toFixed(0)} ms`;
  return [
    {
      name: 'Click to the next screen’s paint, preloaded route, median',
      value: at(0.5),
      goal: 'under 50 ms',
    },
    { name: 'The same, slowest tenth', value: at(0.9) },
  ];
}

async function openArea(page: Page, title: string) {
  const link = page.locator('[data-slot=app-rail-item]', { hasText: title.slice(0, 5) });
  await link.hover();
  await page.waitForLoadState('networkidle');

  const time = page.evaluate(async (expected) => {
    const { timeStamp } = await new Promise<Event>((clicked) =>
      document.addEventListener('click', clicked, { capture: true, once: true }),
    );
    while (document.querySelector('h1')?.textContent !== expected) await new Promise(requestAnimationFrame);
    // The frame with the new screen is on its way; what follows it in the queue comes after its paint.
    await new Promise((painted) => setTimeout(painted));
    return performance.now() - timeStamp;
  }, title);
  await link.click();
  return time;
}
