import type { Page } from 'playwright-core';
import { describe, expect, test } from 'vitest';

import { boxOf } from './support/browser.ts';
import { provideGallery } from './support/gallery.ts';

/** What only a real browser proves of sidebar, tree, table and filters: dragging, layers, scrolling. */
const openPage = provideGallery();
const open = (id: string, width = 1280) => openPage(id, { viewport: { width, height: 800 } });

describe('sidebar', () => {
  const parts = (page: Page) => ({
    handle: page.getByRole('separator', { name: 'Breite der Seitenleiste' }),
    main: page.locator('[data-slot=sidebar-inset]'),
    panel: page.locator('[data-slot=sidebar-container]'),
  });
  const storedWidth = (page: Page) => page.evaluate(() => localStorage.getItem('gallery-sidebar-open-width'));

  test('follows the pointer within its bounds and remembers the width once the pointer lets go', async () => {
    const page = await open('sidebar');
    const { handle, main, panel } = parts(page);
    const { x, y } = await boxOf(handle);

    await page.mouse.move(x + 4, y + 50);
    await page.mouse.down();
    await page.mouse.move(x + 24, y + 80);
    expect((await boxOf(panel)).width).toBe(292);
    expect((await boxOf(main)).x).toBe((await boxOf(panel)).x + 292);
    expect(await storedWidth(page)).toBeNull();

    await page.mouse.move(x + 700, y + 80);
    await page.mouse.up();
    expect((await boxOf(panel)).width).toBe(380);
    expect(await storedWidth(page)).toBe('380');

    await page.mouse.move(x + 500, y + 80); // nobody holds the handle any more
    expect((await boxOf(panel)).width).toBe(380);
    await handle.dblclick();
    expect(await storedWidth(page)).toBe('272');
  });

  test('closed, it leaves its room to the page and the keyboard passes it by', async () => {
    const page = await open('sidebar');
    const { main, panel } = parts(page);
    const { x } = await boxOf(panel);

    await panel.getByRole('button', { name: 'Menü ausblenden' }).press('Enter');
    expect((await boxOf(main)).x).toBe(x);
    expect(await page.evaluate(() => document.activeElement?.ariaLabel)).toBe('Menü einblenden');

    await page.keyboard.press('Shift+Tab');
    expect(await panel.evaluate((element) => element.contains(document.activeElement))).toBe(false);
    await page.reload();
    await expect.poll(async () => (await boxOf(main)).x).toBe(x);
  });
});

test('a tree row tells its full name only while it is cut off', async () => {
  const page = await open('sidebar-tree');
  const titleOf = async (name: RegExp) => {
    const row = page.getByRole('button', { name }).first();
    await row.hover();
    return row.getAttribute('title');
  };
  expect(await titleOf(/^Stellvertretung/)).toBe('Stellvertretung und Vertretungsmachtsüberschreitung');
  expect(await titleOf(/^Grundrechte/)).toBeNull();
});

describe('data table', () => {
  /** The pointer meets another element there than the one named, which is the point. */
  const THROUGH = { force: true };

  test('a click anywhere in a row follows its link, except on the controls above it', async () => {
    const page = await open('data-table');
    await page.getByRole('button', { name: 'Auswahl beenden' }).click();
    const row = page.getByRole('row', { name: /Willenserklärung/ }).first();

    await row.getByRole('button', { name: /^Mehr zu/ }).click();
    expect(new URL(page.url()).hash).toBe('');
    await row.getByText('Öffentliches Recht').click(THROUGH);
    expect(new URL(page.url()).hash).toBe('#karte-2');
  });

  test('in selection mode the same click selects', async () => {
    const page = await open('data-table');
    const row = page.getByRole('row', { name: /Willenserklärung/ }).first();

    await row.getByText('Definiere den Begriff').click(THROUGH);
    expect(await row.getByRole('checkbox').isChecked()).toBe(true);
    await row.getByRole('checkbox').click();
    expect(await row.getByRole('checkbox').isChecked()).toBe(false);
    expect(new URL(page.url()).hash).toBe('');
  });

  test('the empty message stands in the middle of what is in view', async () => {
    const page = await open('data-table', 390);
    const message = await boxOf(page.getByText('Zu diesem Set gibt es noch keine Karten.'));
    expect(message).toMatchObject({ x: 32, width: 326 });
  });

  test('a wide table fades out only where it goes on', async () => {
    const page = await open('data-table', 390);
    const table = page.locator('[data-slot=table-container]').first();
    const fadesAt = (left: number) =>
      table.evaluate(async (element, x) => {
        element.scrollLeft = x;
        for (let frame = 0; frame < 2; frame++) await new Promise(requestAnimationFrame);
        return getComputedStyle(element).maskImage.match(/\d+px/g);
      }, left);

    expect(await fadesAt(0)).toEqual(['0px', '24px']);
    expect(await fadesAt(40)).toEqual(['24px', '24px']);
    expect(await fadesAt(10_000)).toEqual(['24px']);
  });

  test('a long table renders what is in view, wherever it is scrolled', async () => {
    const page = await open('data-table-long');
    const scroller = page.getByTestId('scroller');
    const table = scroller.getByRole('table');
    await scroller.scrollIntoViewIfNeeded();
    expect(await table.getAttribute('aria-rowcount')).toBe('10001');

    await scroller.evaluate((element) => element.scrollTo(0, element.scrollHeight / 2));
    const inTheMiddle = scroller.getByText('Art. 5002 GG');
    await inTheMiddle.waitFor();
    expect(await table.getByRole('row').count()).toBeLessThan(60);

    // Rows that come in above must not push the others away.
    const before = await boxOf(inTheMiddle);
    await scroller.hover();
    await page.mouse.wheel(0, -200);
    await expect.poll(async () => (await boxOf(inTheMiddle)).y).toBe(before.y + 200);

    await scroller.evaluate((element) => element.scrollTo(0, element.scrollHeight));
    await scroller.getByText('Art. 9999 GG').waitFor();
  });
});

test('the filter sheet closes by Escape, also from a search field, and its rows are targets as a whole', async () => {
  const page = await open('filter-bar', 390);
  await page.getByRole('button', { name: 'Filter, 2 gewählt' }).click();
  const sheet = page.getByRole('dialog', { name: /^Filter/ });

  const option = sheet.getByRole('listitem').filter({ hasText: 'Anfechtung' });
  const { x, y, width, height } = await boxOf(option);
  expect(height).toBeGreaterThanOrEqual(44);
  await page.mouse.click(x + width - 4, y + height - 4);
  expect(await option.getByRole('checkbox').isChecked()).toBe(true);

  await sheet.getByRole('searchbox', { name: 'Thema suchen' }).fill('Besitz');
  await page.keyboard.press('Escape');
  await sheet.waitFor({ state: 'detached' });
  expect(await page.getByRole('group', { name: 'Gesetzte Filter' }).getByRole('button').count()).toBe(4);
});
