import type { Locator, Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';

import { LENA } from '../backend/story';
import { startWebApp, type WebApp } from './support/webApp';

/** Many people double-click whatever they press, and mean it once. */
let app: WebApp;
beforeAll(async () => void (app = await startWebApp()));
afterAll(() => app?.stop());

/** As slow as by hand: what the first press brings is drawn by then. */
async function doubleClick(page: Page, control: Locator) {
  await control.hover();
  for (const clickCount of [1, 2]) {
    await page.mouse.down({ clickCount });
    await page.mouse.up({ clickCount });
    await page.waitForTimeout(200);
  }
}

test('a double click takes one bookmark away and sets one, and turns two months on', async () => {
  const page = await app.openAs(LENA, { reducedMotion: 'reduce', path: '/library/favorites' });
  const marked = page.getByRole('table').locator('[aria-pressed=true]');
  await expect.poll(() => marked.count()).toBeGreaterThan(2);
  const count = await marked.count();
  await doubleClick(page, marked.first());
  await expect.poll(() => marked.count()).toBe(count - 1); // the next row has moved up

  await page.goto('/library/zivilrecht');
  await doubleClick(page, page.getByRole('table').locator('[aria-pressed=false]:enabled').first());
  await page.goto('/library/favorites');
  await expect.poll(() => marked.count()).toBe(count);

  await page.goto('/lernplaner/plan/monat?ab=2027-01-01');
  await doubleClick(page, page.getByRole('button', { name: 'Nächster Monat' }));
  await page.waitForURL('**/monat?ab=2027-03-01');
});
