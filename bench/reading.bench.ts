/*
 * Measures an article in the browser: how soon it is painted after a click in the sidebar, and how
 * long frames take while it is scrolled and while the divider is dragged. The openings use the
 * article as it is; its text is made six times as long only afterwards. framesWhile records inside
 * the page while the mouse is driven from here.
 */
import type { Page } from 'playwright-core';

import { ruecktritt } from '../backend/caisy/articles/ruecktritt';
import { LENA } from '../backend/story';
import { startWebApp } from '../e2e/support/webApp';
import { clickToScreen } from './clickToScreen';
import { medianOf, ms, timeAt } from './times';

const ARTICLE = ruecktritt.title;
/** Then it has as many headings and diagrams as the longest ones. */
const REPETITIONS = 6;
const ROUNDS = 20;

/** How soon an article is there, and how it moves under the reader's hands. */
export default async function measureReading() {
  const app = await startWebApp();
  const page = await app.openAs(LENA, { path: '/library', viewport: { width: 1440, height: 900 } });
  await page.getByRole('button', { name: 'Alle aufklappen' }).click();

  const openings: number[] = [];
  for (let round = 0; round < ROUNDS; round++) openings.push(await openArticle(page));

  // Changes the imported object in place, so it relies on the backend serving the article from
  // that same object; the reload then fetches the longer text. Nothing sets it back, so later
  // users of the object in this process get the long text too.
  ruecktritt.text = ruecktritt.text.repeat(REPETITIONS);
  await page.reload();
  await page.locator('[data-slot=split-view]').waitFor();
  const headings = await page.locator('.richtext-heading').count();
  const pictures = await page.locator('[data-slot=split-view] figure').count();

  const scrolling = await framesWhile(page, async () => {
    await page.mouse.move(600, 500);
    for (let step = 0; step < 150; step++) await page.mouse.wheel(0, 240);
  });
  // Dragging starts from a fixed place, however far the scrolling got.
  await page.evaluate(() => scrollTo(0, 3000));
  const dragging = await framesWhile(page, () => drag(page));
  await app.stop();

  const text = `${headings} headings, ${pictures} pictures`;
  return [
    {
      name: 'Click to the article’s paint, preloaded, median',
      value: ms(medianOf(openings)),
      goal: 'under 100 ms',
    },
    { name: 'The same, slowest tenth', value: ms(timeAt(0.9, openings)) },
    { name: `Scrolling ${text}: slowest frame`, value: ms(Math.max(...scrolling)), goal: 'under 20 ms' },
    { name: 'The same, median', value: ms(medianOf(scrolling)) },
    { name: 'Dragging the divider there, median frame', value: ms(medianOf(dragging)) },
  ];
}

/** From the sidebar's tree, where every content of the topic has its link. */
async function openArticle(page: Page) {
  const link = page.getByRole('navigation', { name: 'Bibliothek' }).getByRole('link', { name: ARTICLE });
  // Leaves the article first and waits until its heading is gone. Otherwise the heading would be
  // there before the click, and there would be no arrival to time.
  await page.getByRole('link', { name: 'Verlauf' }).first().click();
  await page.getByRole('heading', { level: 1, name: ARTICLE }).waitFor({ state: 'detached' });
  return clickToScreen(link, ARTICLE);
}

async function drag(page: Page) {
  const divider = page.getByRole('separator', { name: 'Spaltenbreite ändern' });
  const box = (await divider.boundingBox())!;
  await page.mouse.move(box.x + 6, 500);
  await page.mouse.down();
  // Swings the pointer between 80 pixels left of the divider's edge and the edge itself. A full
  // swing takes about 38 steps, so 80 steps make a little more than two.
  for (let step = 0; step < 80; step++) await page.mouse.move(box.x - 40 + 40 * Math.cos(step / 6), 500);
  await page.mouse.up();
}

/** What the page worked in each frame, from its beginning until it was drawn. */
async function framesWhile(page: Page, act: () => Promise<void>) {
  await page.evaluate(() => {
    const frames: number[] = [];
    // The global list is also the stop sign: a loop runs while its own list is in place, so the
    // next call of framesWhile ends the loop of the one before.
    Object.assign(globalThis, { drawnFrames: frames });
    void (async () => {
      while (Reflect.get(globalThis, 'drawnFrames') === frames) {
        const begin = await new Promise(requestAnimationFrame);
        // Frame callbacks run before layout and paint, while a message sent from one is handled as
        // a task of its own afterwards. `begin` is the frame's start on the clock of
        // performance.now(), so the difference covers scripts, layout and paint.
        const { port1, port2 } = new MessageChannel();
        port1.onmessage = () => frames.push(performance.now() - begin);
        port2.postMessage(null);
      }
    })();
  });
  await act();
  return page.evaluate<number[]>('drawnFrames');
}
