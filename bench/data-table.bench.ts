import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join, resolve } from 'node:path';

import { chromium, type Page } from 'playwright-core';
import { build, preview } from 'vite';

import { ensureChromium } from '../scripts/chromium';

const CPU_SLOWDOWN = 4;
const ROUNDS = 7;

/** The gallery's long table, built for production, on a computer that is slowed down. */
export default async function measure() {
  const folder = await mkdtemp(join(tmpdir(), 'veltrana-bench-'));
  const site = {
    configFile: resolve(import.meta.dirname, '../gallery/vite.config.ts'),
    logLevel: 'error',
    build: { outDir: folder, emptyOutDir: true },
  } as const;
  await build(site);
  const server = await preview({ ...site, preview: { port: 0 } });
  const browser = await chromium.launch({ executablePath: ensureChromium(), args: ['--no-sandbox'] });

  async function openTable(rowCount: number) {
    const page = await browser.newPage({ viewport: { width: 1440, height: 900 } });
    await page.addInitScript(recordInteractions);
    await page.goto(`${server.resolvedUrls?.local[0]}?page=data-table-long&bare&rows=${rowCount}`);
    await page.getByTestId('scroller').scrollIntoViewIfNeeded();
    const devTools = await page.context().newCDPSession(page);
    await devTools.send('Emulation.setCPUThrottlingRate', { rate: CPU_SLOWDOWN });
    return page;
  }

  try {
    const page = await openTable(5000);
    const search = page.getByRole('searchbox');
    const header = (title: string) =>
      page.getByTestId('scroller').getByRole('button', { name: title, exact: true });

    const byText = await inputToPaint(page, () => header('Frage').press('Enter'));
    const byDate = await inputToPaint(page, () => header('Fällig').press('Enter'));
    const filter = await inputToPaint(
      page,
      () => search.press('b'),
      () => search.fill(''),
    );
    const frame = await longestFrame(await openTable(10_000));

    return [
      { name: 'Sorting 5,000 rows by text, input to next paint', value: `${byText} ms`, goal: '100 ms' },
      { name: 'Sorting 5,000 rows by date, input to next paint', value: `${byDate} ms`, goal: '100 ms' },
      { name: 'Filtering 5,000 rows, input to next paint', value: `${filter} ms`, goal: '100 ms' },
      { name: 'Scrolling through 10,000 rows, longest frame', value: `${frame} ms`, goal: '50 ms' },
    ];
  } finally {
    await browser.close();
    await server.close();
    await rm(folder, { recursive: true, force: true });
  }
}

/** Runs in the page, where the browser itself measures from an input to the paint that answers it. */
function recordInteractions() {
  const interactions: number[] = [];
  new PerformanceObserver((list) => {
    interactions.push(...list.getEntries().map((entry) => entry.duration));
  }).observe({ type: 'event', durationThreshold: 16 } as PerformanceObserverInit);
  Object.assign(globalThis, { interactions });
}

/** The median of several rounds, in the browser's steps of 8 ms. */
async function inputToPaint(page: Page, interact: () => Promise<void>, undo?: () => Promise<void>) {
  const durations: number[] = [];
  for (let round = 0; round < ROUNDS; round++) {
    await page.evaluate('interactions.length = 0');
    await interact();
    await page.waitForTimeout(500); // entries arrive some time after the paint
    durations.push(await page.evaluate<number>('Math.max(0, ...interactions)'));
    await undo?.();
    await page.waitForTimeout(200);
  }
  return durations.toSorted((a, b) => a - b)[Math.floor(ROUNDS / 2)];
}

/** Turns the wheel as fast as a hand does and looks for the longest wait between two frames. */
async function longestFrame(page: Page) {
  await page.getByTestId('scroller').hover();
  await page.evaluate(`
    let last = performance.now();
    globalThis.longest = 0;
    requestAnimationFrame(function next(now) {
      longest = Math.max(longest, now - last);
      last = now;
      requestAnimationFrame(next);
    });
  `);
  for (let turn = 0; turn < 120; turn++) {
    await page.mouse.wheel(0, 300);
    await page.waitForTimeout(16);
  }
  return Math.round(await page.evaluate<number>('longest'));
}
