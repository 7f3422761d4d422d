import { type BrowserContextOptions, chromium } from 'playwright-core';

import { findChromium } from '../../scripts/chromium.ts';

/** Opens the page as a visitor of the web app sees it, in a browser of its own. */
export async function openInBrowser(url: string, options: BrowserContextOptions = {}) {
  const browser = await chromium.launch({ executablePath: findChromium() ?? undefined });
  const context = await browser.newContext({ locale: 'de-DE', ...options });
  const page = await context.newPage();
  await page.goto(url);
  return { page, close: () => browser.close() };
}
