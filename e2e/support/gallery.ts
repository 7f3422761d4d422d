import type { BrowserContextOptions, Page } from 'playwright-core';
import { afterAll, afterEach, beforeAll } from 'vitest';

import { serveGallery } from '../../gallery/serve.mjs';
import { openInBrowser } from './browser.ts';

/** Serves the gallery to the tests of a file; each test opens a page in a browser of its own. */
export function provideGallery() {
  let gallery: Awaited<ReturnType<typeof serveGallery>>;
  let closeBrowser: () => Promise<void>;

  beforeAll(async () => {
    gallery = await serveGallery();
  });
  afterEach(() => closeBrowser?.());
  afterAll(() => gallery?.close());

  return async function open(id: string, options: BrowserContextOptions = {}): Promise<Page> {
    const { page, close } = await openInBrowser(`${gallery.address}?page=${id}&bare`, {
      viewport: { width: 1200, height: 800 },
      // Openings and closings are over at once, so that every measurement is a final one.
      reducedMotion: 'reduce',
      ...options,
    });
    closeBrowser = close;
    await page.getByRole('heading', { level: 1 }).first().waitFor();
    return page;
  };
}
