/*
 * Drives the full-screen diagram viewer in a browser and checks its zoom, its movement, its focus
 * ring and how diagrams load. Most steps take a snapshot with viewOf, send mouse, key or touch
 * input, and compare a second snapshot with the first. Snapshots measure the diagram from the
 * corner of the surface, while input needs page coordinates, so the tests add the surface's own x
 * and y to what they send.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';

import { hasFocus } from './support/browser';
import { provideGallery } from './support/gallery';

const open = provideGallery();

/** The diagram's box on the surface, rounded to whole pixels, and the scale that the toolbar names. */
async function viewOf(page: Page) {
  // Subtracting the surface's corner makes the offsets independent of where the surface lies in
  // the window. The boxes and the percentage are read one after the other, so a snapshot taken
  // during a movement can mix two moments; hence the polling before some of them.
  const surface = page.getByRole('region', { name: LABEL });
  const [outer, inner] = await Promise.all([surface.boundingBox(), surface.locator('> div').boundingBox()]);
  const percent = await page.getByRole('dialog').getByText('%').textContent();
  return {
    x: Math.round(inner!.x - outer!.x),
    y: Math.round(inner!.y - outer!.y),
    width: Math.round(inner!.width),
    percent: Number.parseInt(percent!),
    surface: outer!,
  };
}

/**
 * This id occurs both in the address of the request and in `data-schaubild-asset`, so one constant
 * breaks the loading and finds the place where the image must appear.
 */
const FAILING_DIAGRAM = '9538695b-950d-441b-a32b-a2dc4f796f92';
const LABEL = 'Funktionen des Handelsregisters';

async function openFullScreen(page: Page) {
  await page.getByRole('button', { name: `Vollbild: ${LABEL}` }).click();
  await page.getByRole('region', { name: LABEL }).waitFor();
}

test('a diagram is as wide as the column, and moves by mouse and keys over the whole window', async () => {
  const page = await open('schaubild-viewer');
  await openFullScreen(page);
  const fitted = await viewOf(page);
  expect(fitted.percent).toBe(100);
  const zoomOut = page.getByRole('button', { name: 'Verkleinern' });
  expect(await zoomOut.isDisabled()).toBe(true);

  // The wheel zooms around the pointer: what lies under it stays there.
  const { x, y } = fitted.surface;
  // A point 250 px right of and 150 px below the diagram's own corner, measured from the surface.
  const pointer = { x: fitted.x + 250, y: fitted.y + 150 };
  await page.mouse.move(x + pointer.x, y + pointer.y);
  await page.mouse.wheel(0, -549); // e^1.098, which is three
  await expect.poll(async () => (await viewOf(page)).percent).toBe(300);
  const zoomed = await viewOf(page);
  // At three times the size that point lies 750 and 450 px from the diagram's corner, so the
  // corner must have moved up and left by 500 and 300.
  expect([zoomed.x, zoomed.y]).toEqual([pointer.x - 750, pointer.y - 450]);

  // Dragged far away, it stops at the margin.
  await page.mouse.down();
  // Without a limit the top would end at fitted.y - 300 + 900, far below the margin.
  await page.mouse.move(x + pointer.x + 30, y + pointer.y + 900, { steps: 5 });
  await page.mouse.up();
  const dragged = await viewOf(page);
  expect(dragged.y).toBe(16);
  expect(await zoomOut.isDisabled()).toBe(false);

  await page.keyboard.press('ArrowDown');
  // The key moves the view down, so the diagram goes up: from 16 to -32.
  expect((await viewOf(page)).y).toBe(16 - 48);
  await page.keyboard.press('+');
  await page.keyboard.press('+');
  expect((await viewOf(page)).percent).toBe(400);
  await page.keyboard.press('0');
  // The whole snapshot is compared, so the key has to undo the movement as well as the scale.
  expect(await viewOf(page)).toEqual(fitted);
});

test('the focus ring waits for the first key, and closing leads back to the button', async () => {
  const page = await open('schaubild-viewer');
  const ringWidth = () =>
    page.getByRole('region', { name: LABEL }).evaluate((surface) => {
      // The style is looked at first, so that a width without a drawn line counts as no ring.
      const { outlineStyle, outlineWidth } = getComputedStyle(surface);
      return outlineStyle === 'none' ? '0px' : outlineWidth;
    });

  await openFullScreen(page);
  expect(await ringWidth()).toBe('0px');
  // Shift moves nothing by itself, which leaves the ring as the one thing to change.
  await page.keyboard.press('Shift');
  expect(await ringWidth()).toBe('2px');

  await page.keyboard.press('Escape');
  await page.getByRole('dialog').waitFor({ state: 'detached' });
  const button = page.getByRole('button', { name: `Vollbild: ${LABEL}` });
  await expect.poll(() => hasFocus(button)).toBe(true);
  // Opened by key this time, the surface shows its ring at once, unlike after the click above.
  await page.keyboard.press('Enter');
  await page.getByRole('dialog').waitFor();
  expect(await ringWidth()).toBe('2px');
});

test('a text keeps its lines while its diagrams load, and shows the images of those that do not', async () => {
  const page = await open('schaubild-viewer');
  let letThrough = () => {};
  // The executor runs at once, so `letThrough` is the real resolver before any request can wait
  // for it.
  const isLetThrough = new Promise<void>((resolve) => (letThrough = resolve));
  await page.route(/schaubilder\/src\/diagrams/, async (route) => {
    await isLetThrough;
    await (route.request().url().includes(FAILING_DIAGRAM) ? route.abort() : route.continue());
  });
  // The route stays in force across this navigation, so the diagrams of the new page are held from
  // the start.
  await page.goto(page.url().replace('schaubild-viewer', 'reading'));

  const first = page.locator('[data-schaubild-asset]').first();
  // Measured while the requests are held, so this is the height of the waiting state.
  const heightWaiting = (await first.boundingBox())!.height;
  letThrough();
  await first.getByRole('button', { name: /^Vollbild/ }).waitFor();
  const growth = async () => Math.abs((await first.boundingBox())!.height - heightWaiting);
  await expect.poll(growth).toBeLessThan(3);
  await page.locator(`[data-schaubild-asset="${FAILING_DIAGRAM}"] img`).waitFor();
});

test('two fingers zoom, and lifting one goes on moving without a jump', async () => {
  const page = await open('schaubild-viewer', {
    viewport: { width: 360, height: 700 },
    hasTouch: true,
    isMobile: true,
  });
  expect(await page.evaluate(() => document.documentElement.scrollWidth)).toBe(360);

  await openFullScreen(page);
  const fitted = await viewOf(page);
  const { x, y } = fitted.surface;
  const cdp = await page.context().newCDPSession(page);
  // `fingers` maps a finger's id to its distance from the surface's left edge; all lie 300 px
  // below its top. Without fingers the list is empty, which ends the gesture.
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', fingers: Record<number, number> = {}) =>
    cdp.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: Object.entries(fingers).map(([id, left]) => ({ id: Number(id), x: x + left, y: y + 300 })),
    });

  await touch('touchStart', { 0: 130, 1: 230 });
  await touch('touchMove', { 0: 80, 1: 280 });
  // The fingers go from 100 to 200 px apart, hence the factor of 2, give or take 0.05.
  await expect.poll(async () => (await viewOf(page)).width / fitted.width).toBeCloseTo(2, 1);
  const pinched = await viewOf(page);

  await touch('touchEnd', { 1: 280 });
  expect(await viewOf(page)).toEqual(pinched);
  await touch('touchMove', { 0: 60 });
  // The remaining finger was at 80 and goes to 60, so the diagram follows by 20 px.
  await expect.poll(async () => (await viewOf(page)).x).toBe(pinched.x - 20);
  await touch('touchEnd');
});
