import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join, resolve } from 'node:path';

import { chromium, type Page } from 'playwright-core';
import { build, preview } from 'vite';

import { ensureChromium } from '../scripts/chromium';
import { medianOf } from './times';

const CPU_SLOWDOWN = 4;

/** The gallery, built for production, in a browser whose processor is slowed down. */
export async function openSlowGallery() {
  const folder = await mkdtemp(join(tmpdir(), 'veltrana-bench-'));
  const site = {
    configFile: resolve(import.meta.dirname, '../gallery/vite.config.ts'),
    logLevel: 'error',
    build: { outDir: folder, emptyOutDir: true },
  } as const;
  await build(site);
  const server = await preview({ ...site, preview: { port: 0 } });
  const browser = await chromium.launch({ executablePath: ensureChromium(), args: ['--no-sandbox'] });

  return {
    async openPage(search: string, slowdown = CPU_SLOWDOWN) {
      const page = await browser.newPage({ viewport: { width: 1440, height: 900 } });
      await page.addInitScript(recordInteractions);
      await page.goto(`${server.resolvedUrls?.local[0]}?${search}&bare`, { waitUntil: 'networkidle' });
      const devTools = await page.context().newCDPSession(page);
      await devTools.send('Emulation.setCPUThrottlingRate', { rate: slowdown });
      return page;
    },
    async close() {
      await browser.close();
      await server.close();
      await rm(folder, { recursive: true, force: true });
    },
  };
}

/** Runs in the page, where the browser itself measures from an input to the paint that answers it. */
export function recordInteractions() {
  const interactions: number[] = [];
  new PerformanceObserver((list) => {
    interactions.push(...list.getEntries().map((entry) => entry.duration));
  }).observe({ type: 'event', durationThreshold: 16 } as PerformanceObserverInit);
  Object.assign(globalThis, { interactions });
}

/** The slowest answer to an input among those that `interact` causes, in the browser's steps of 8 ms. */
export async function slowestPaint(page: Page, interact: () => Promise<void>) {
  await page.evaluate('interactions.length = 0');
  await interact();
  await page.waitForTimeout(500); // entries arrive some time after the paint
  return page.evaluate<number>('Math.max(0, ...interactions)');
}

/** Turns the wheel over whatever lies under the pointer and looks for the longest wait between two frames. */
export async function longestFrame(page: Page) {
  await page.evaluate(`
    let last = performance.now();
    globalThis.longest = 0;
    globalThis.nextFrame = requestAnimationFrame(function watch(now) {
      longest = Math.max(longest, now - last);
      last = now;
      nextFrame = requestAnimationFrame(watch);
    });
  `);
  for (let turn = 0; turn < 120; turn++) {
    await page.mouse.wheel(0, 300);
    await page.waitForTimeout(16);
  }
  return Math.round(await page.evaluate<number>('cancelAnimationFrame(nextFrame); longest'));
}

const ROUNDS = 7;

/** The middle of several measurements: what only one of them shows is the machine's own doing. */
export async function median(measureOnce: () => Promise<number>) {
  const values: number[] = [];
  for (let round = 0; round < ROUNDS; round++) values.push(await measureOnce());
  return medianOf(values);
}
