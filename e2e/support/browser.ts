import { type BrowserContextOptions, chromium, type Locator } from 'playwright-core';

import { findChromium } from '../../scripts/chromium.ts';

/** Opens the page as a visitor of the web app sees it, in a browser of its own. */
export async function openInBrowser(url: string, options: BrowserContextOptions = {}) {
  const browser = await chromium.launch({ executablePath: findChromium() ?? undefined });
  const context = await browser.newContext({ locale: 'de-DE', ...options });
  const page = await context.newPage();
  await page.goto(url);
  return { page, close: () => browser.close() };
}

/** Where an element stands in the window. */
export async function boxOf(target: Locator) {
  const box = await target.boundingBox();
  if (!box) throw new Error('Not on the screen');
  return box;
}

export const hasFocus = (target: Locator) => target.evaluate((element) => element === document.activeElement);
