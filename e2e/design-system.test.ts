import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';

import { boxOf } from './support/browser.ts';
import { provideGallery } from './support/gallery.ts';

/** What only a real browser can prove of the kit: layout, focus, touch areas, scrolling. */
let page: Page;
const openPage = provideGallery();

async function open(id: string, width: number, { height = 800, isPhone = false } = {}) {
  page = await openPage(id, { viewport: { width, height }, isMobile: isPhone, hasTouch: isPhone });
}

const LONG_WORD = 'Grundstücksverkehrsgenehmigungszuständigkeitsübertragungsverordnung';

const dialog = () => page.locator('[data-slot=dialog-content]');
const press = (name: string) => page.getByRole('button', { name, exact: true }).click();

const focusedText = () => page.evaluate(() => document.activeElement?.textContent);

test('a dialog is a window on wide screens and a sheet or the whole screen on phones', async () => {
  await open('dialog', 768);
  await press('Mittel');
  expect(await boxOf(dialog())).toEqual({ x: 96, y: 32, width: 576, height: 736 });

  await page.setViewportSize({ width: 767, height: 800 });
  expect(await boxOf(dialog())).toEqual({ x: 0, y: 64, width: 767, height: 736 });

  await page.keyboard.press('Escape');
  await press('Seite');
  expect(await boxOf(dialog())).toEqual({ x: 0, y: 0, width: 767, height: 800 });
});

test('a dialog inside an element stays in it and keeps its shape', async () => {
  await open('dialog', 500);
  await press('Hier drin öffnen');

  const frame = await boxOf(page.locator('div:has(> [data-slot=dialog-content])'));
  const inner = await boxOf(dialog());
  expect(inner.width).toBe(frame.width - 2 - 64);
  expect(Math.abs(inner.y + inner.height / 2 - (frame.y + frame.height / 2))).toBeLessThan(1);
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

test('a question that is longer than the window can still be answered', async () => {
  await open('dialog', 800, { height: 220 });
  await press('Drei Antworten');
  await press('Weiter bearbeiten');
  await page.getByRole('alertdialog').waitFor({ state: 'detached' });
});

test('head and foot of a dialog leave room for a line above the keyboard of a phone on its side', async () => {
  await open('dialog', 844, { height: 190 });
  await press('Mittel');
  const body = dialog().locator('[data-slot=dialog-body]');
  await body.evaluate((element) => element.scrollIntoView());
  const { height, y } = await boxOf(body);
  expect(y + height).toBeGreaterThan(190); // it fills all that can be seen
  expect(y).toBeLessThan(20);
});

test('on phones a long menu entry breaks, and what it opens stays on the screen', async () => {
  await open('menu', 390, { isPhone: true });
  await press('Aktionen');
  await page.getByRole('menuitem', { name: 'Bearbeiten' }).evaluate((item, word) => {
    item.append(word);
    item.closest<HTMLElement>('[role=menu]')?.style.setProperty('width', 'auto');
  }, LONG_WORD);
  await page.getByRole('menuitem', { name: 'Verschieben' }).click();

  for (const menu of ['[data-slot=dropdown-menu-content]', '[data-slot=dropdown-menu-sub-content]']) {
    const { x, width } = await boxOf(page.locator(menu));
    expect(x).toBeGreaterThanOrEqual(0);
    expect(x + width).toBeLessThanOrEqual(390);
  }
});

test('a word longer than a phone breaks instead of widening the page', async () => {
  await open('feedback', 390, { isPhone: true });
  const widest = await page.evaluate((word) => {
    const texts = document.querySelectorAll('h2, [data-slot$=-title], [data-slot$=-description]');
    for (const text of texts) text.textContent = word;
    return document.documentElement.scrollWidth;
  }, LONG_WORD);
  expect(widest).toBe(390);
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
      const { right, top, height } = element.getBoundingClientRect();
      return document.elementFromPoint(right + gap, top + height / 2) === element;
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

  const [entry, box] = [await boxOf(page.locator('#eintrag-12')), await list.boundingBox()];
  expect(Math.round(entry.y - (box?.y ?? 0))).toBe(20);
  expect(await windowTop()).toBe(before);
});

test('a double click acts once, though it still meets the closing menu', async () => {
  await open('menu', 1200);
  await page.locator('[aria-haspopup=menu]').first().click();
  const entry = page.getByRole('menuitem', { name: 'Bearbeiten' });
  const presses = await entry.evaluateHandle((element) => {
    const counter = { count: 0 };
    element.addEventListener('click', () => counter.count++);
    return counter;
  });

  await entry.dblclick();
  await page.getByRole('menu').waitFor({ state: 'detached' });
  expect(await presses.evaluate(({ count }) => count)).toBe(1);
});

test('a double click leaves open what it has opened, and the next press beside it closes it', async () => {
  await open('dialog', 1200);
  const pressAgain = async (clickCount: number) => {
    await page.mouse.down({ clickCount });
    await page.mouse.up({ clickCount });
  };
  await press('Klein');
  await dialog().waitFor();
  await pressAgain(2);
  expect(await dialog().getAttribute('data-state')).toBe('open');
  expect(await dialog().evaluate((panel) => panel.contains(document.activeElement))).toBe(true);

  await pressAgain(1);
  await dialog().waitFor({ state: 'detached' });
});
