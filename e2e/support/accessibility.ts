import { createRequire } from 'node:module';

import type AxeCore from 'axe-core';
import type { Page } from 'playwright-core';

/** What keeps people from using the page's main part, one line for each element. */
export async function findAccessibilityFaults(page: Page) {
  await provideAxe(page);
  return page.evaluate(async () => {
    const { axe } = window as unknown as { axe: typeof AxeCore };
    const { violations } = await axe.run('main', { runOnly: ['wcag2a', 'wcag2aa', 'wcag21aa'] });
    return violations.flatMap(({ id, nodes }) => nodes.map(({ html }) => `${id}: ${html}`));
  });
}

/** Brings the scanner in once nothing fades any more: what is half there has too little contrast. */
export async function provideAxe(page: Page) {
  await page.addScriptTag({ path: createRequire(import.meta.url).resolve('axe-core/axe.min.js') });
  await page.evaluate(async () => {
    const isPassing = ({ effect }: Animation) => Number(effect?.getComputedTiming().endTime) < 5000;
    await Promise.allSettled(
      document
        .getAnimations()
        .filter(isPassing)
        .map(({ finished }) => finished),
    );
  });
}
