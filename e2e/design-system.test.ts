import { execFileSync } from 'node:child_process';

import { type Browser, chromium, type Page } from 'playwright-core';
import { afterAll, afterEach, beforeAll, expect, test } from 'vitest';

import { serveGallery } from '../gallery/serve.mjs';

/** What only a real browser can prove of the kit: layout, focus, touch areas, scrolling. */
let gallery: Awaited<ReturnType<typeof serveGallery>>;
let browser: Browser;
let page: Page;

beforeAll(async () => {
  gallery = await serveGallery();
  browser = await chromium.launch({
    executablePath:
      process.env.VELTRANA_CHROMIUM ?? execFileSync('which', ['chromium'], { encoding: 'utf8' }).trim(),
    args: ['--no-sandbox'],
  });
});

afterAll(async () => {
  await browser?.close();
  await gallery?.close();
});

afterEach(() => page.context().close());

async function open(id: string, width: number, { isPhone = false } = {}) {
  const context = await browser.newContext({
    viewport: { width, height: 800 },
    isMobile: isPhone,
    hasTouch: isPhone,
    // Openings and closings are over at once, so that every measurement is a final one.
    reducedMotion: 'reduce',
  });
  page = await context.newPage();
  await page.goto(`${gallery.address}?page=${id}&bare`);
  await page.getByRole('heading', { level: 1 }).waitFor();
}

const press = (name: string) => page.getByRole('button', { name, exact: true }).click();

async function boxOf(selector: string) {
  const box = await page.locator(selector).boundingBox();
  if (!box) throw new Error(`${selector} is not on the screen`);
  return box;
}

const focusedText = () => page.evaluate(() => document.activeElement?.textContent);

test('a dialog is a window on wide screens and a sheet or the whole screen on phones', async () => {
  await open('dialog', 768);
  await press('Mittel');
  expect(await boxOf('[data-slot=dialog-content]')).toEqual({ x: 96, y: 32, width: 576, height: 736 });

  await page.setViewportSize({ width: 767, height: 800 });
  expect(await boxOf('[data-slot=dialog-content]')).toEqual({ x: 0, y: 64, width: 767, height: 736 });

  await page.keyboard.press('Escape');
  await press('Seite');
  expect(await boxOf('[data-slot=dialog-content]')).toEqual({ x: 0, y: 0, width: 767, height: 800 });
});

test('a dialog inside an element stays in it and keeps its shape', async () => {
  await open('dialog', 500);
  await press('Hier drin öffnen');

  const frame = await boxOf('div:has(> [data-slot=dialog-content])');
  const dialog = await boxOf('[data-slot=dialog-content]');
  expect(dialog.width).toBe(frame.width - 2 - 64);
  expect(Math.abs(dialog.y + dialog.height / 2 - (frame.y + frame.height / 2))).toBeLessThan(1);
});

test('dialogs above each other close one at a time, and the focus goes back step by step', async () => {
  await open('dialog', 1200);
  await press('Außen');
  await press('Innen');
  expect(await page.locator('[role=dialog][aria-modal=true]').count()).toBe(2);

  await page.keyboard.press('Escape');
  await page.getByRole('dialog', { name: 'Set auswählen' }).waitFor({ state: 'detached' });
  await expect.poll(focusedText).toBe('Innen');

  await page.keyboard.press('Escape');
  await page.getByRole('dialog').waitFor({ state: 'detached' });
  await expect.poll(focusedText).toBe('Außen');
});

test('a list that opens from a dialog scrolls under the wheel', async () => {
  await open('dialog', 1200);
  await press('Mit Liste');
  await press('Schlagwort wählen');
  const list = page.locator('[data-slot=popover-content]');

  await list.hover();
  await page.mouse.wheel(0, 200);

  await expect.poll(() => list.evaluate((element) => element.scrollTop)).toBeGreaterThan(0);
});

test('small buttons take presses around them on narrow screens only', async () => {
  await open('button', 1023);
  const button = page.getByRole('button', { name: 'Löschen' }).and(page.locator('.size-8')).first();
  const isHitAt = (distance: number) =>
    button.evaluate((element, gap) => {
      element.scrollIntoView({ block: 'center' });
      const { left, top, height } = element.getBoundingClientRect();
      return document.elementFromPoint(left - gap, top + height / 2) === element;
    }, distance);

  expect([await isHitAt(7), await isHitAt(9)]).toEqual([true, false]);
  await page.setViewportSize({ width: 1024, height: 800 });
  expect([await isHitAt(-1), await isHitAt(2)]).toEqual([true, false]);
});

test('buttons of a group share the edge between their touch areas', async () => {
  await open('button', 800);
  const hits = await page.getByRole('group', { name: 'Zeitraum wechseln' }).evaluate((group) => {
    group.scrollIntoView({ block: 'center' });
    const [back, today] = Array.from(group.children);
    if (!back || !today) return [];
    const { left, right, top } = back.getBoundingClientRect();
    const hit = (x: number) => document.elementFromPoint(x, top - 4);
    return [hit(left - 11) === back, hit(right - 2) === back, hit(right + 2) === today];
  });

  expect(hits).toEqual([true, true, true]);
});

test('the arrow keys lead round the carousel and never lose the focus', async () => {
  await open('carousel', 1200);
  const carousel = page.getByRole('region', { name: 'Neuigkeiten' });
  const activeSlide = () => carousel.locator('[data-active=true]').getAttribute('aria-label');
  await carousel.getByRole('link', { name: 'Alle lesen' }).first().focus();

  for (const slide of ['2 von 3', '3 von 3', '1 von 3']) {
    await page.keyboard.press('ArrowRight');
    await expect.poll(activeSlide).toContain(slide);
    expect(await carousel.evaluate((element) => element.contains(document.activeElement))).toBe(true);
  }
});

test('on phones the carousel is as high as its slide', async () => {
  await open('carousel', 390, { isPhone: true });
  const carousel = page.getByRole('region', { name: 'Vorschläge' }).and(page.locator('[data-slot=carousel]'));
  const heights = () =>
    carousel.evaluate((element) => {
      const slide = element.querySelector('[data-active=true]');
      return [slide?.getBoundingClientRect().height, slide?.parentElement?.getBoundingClientRect().height];
    });
  const [shortSlide, shortTrack] = await heights();
  expect(shortTrack).toBe(Math.ceil(shortSlide ?? 0));

  await carousel.getByRole('button', { name: 'Nächster Slide' }).click();

  await expect.poll(async () => (await heights())[1]).toBeGreaterThan(shortTrack ?? 0);
});

test('the tab bar leaves while someone types on a touch screen', async () => {
  await open('dialog', 390, { isPhone: true });
  await page.evaluate(() => {
    document.body.insertAdjacentHTML(
      'beforeend',
      '<nav data-app-bottom-bar>Leiste</nav><input id="text"><input id="date" type="date"><input id="read" readonly>',
    );
  });
  const isBarShown = async (focused: string) => {
    await page.locator(focused).focus();
    return page.locator('[data-app-bottom-bar]').isVisible();
  };

  expect([await isBarShown('#date'), await isBarShown('#read'), await isBarShown('#text')]).toEqual([
    true,
    true,
    false,
  ]);
  await page.locator('#text').blur();
  await expect.poll(() => page.locator('[data-app-bottom-bar]').isVisible()).toBe(true);
});

test('an element comes into view inside the box that scrolls it', async () => {
  await open('feedback', 1200);
  const list = page.getByRole('list', { name: 'Einträge' });
  const windowTop = () => page.evaluate(() => window.scrollY);
  await list.scrollIntoViewIfNeeded();
  const before = await windowTop();

  await press('Zum zwölften Eintrag');

  const [entry, box] = [await boxOf('#eintrag-12'), await list.boundingBox()];
  expect(Math.round(entry.y - (box?.y ?? 0))).toBe(20);
  expect(await windowTop()).toBe(before);
});
