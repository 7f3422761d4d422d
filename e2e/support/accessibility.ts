import { createRequire } from 'node:module';

import type AxeCore from 'axe-core';
import type { Page } from 'playwright-core';

/** What keeps people from using the page's main part, one line for each element. */
export async function findAccessibilityFaults(page: Page) {
  await page.addScriptTag({ path: createRequire(import.meta.url).resolve('axe-core/axe.min.js') });
  return page.evaluate(async () => {
    const { axe } = window as unknown as { axe: typeof AxeCore };
    const { violations } = await axe.run('main', { runOnly: ['wcag2a', 'wcag2aa', 'wcag21aa'] });
    return violations.flatMap(({ id, nodes }) => nodes.map(({ html }) => `${id}: ${html}`));
  });
}
