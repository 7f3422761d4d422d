import type { Locator, Page } from 'playwright-core';
import { describe, expect, test } from 'vitest';

import { boxOf } from './support/browser.ts';
import { provideGallery } from './support/gallery.ts';

/** What only a real browser can prove of the controls: scrolling lists, keys, focus, touch, time zones. */
let page: Page;
const openPage = provideGallery();

async function open(...args: Parameters<typeof openPage>) {
  page = await openPage(...args);
}

const PHONE = { viewport: { width: 390, height: 800 }, isMobile: true, hasTouch: true };

const field = (label: string) => page.getByLabel(label, { exact: true }).first();
const list = () => page.getByRole('listbox');

/** The row that screen readers are told of, and whether it can be seen whole. */
const activeRow = () =>
  page.evaluate(() => {
    const id = document.activeElement?.getAttribute('aria-activedescendant');
    const row = id ? document.getElementById(id) : null;
    const box = row?.closest('[role=listbox]')?.getBoundingClientRect();
    if (!row || !box) return null;
    const { top, bottom } = row.getBoundingClientRect();
    return { text: row.textContent, isInView: top >= box.top && bottom <= box.bottom };
  });

describe('a list of ten thousand options', () => {
  test('opens around the chosen one, and every key brings its row into view', async () => {
    await open('combobox');
    await field('Norm').click();
    await expect.poll(activeRow).toEqual({ text: 'Rücktritt § 5000', isInView: true });

    for (const [key, text] of [
      ['PageDown', 'Minderung § 5007'],
      ['ArrowUp', 'Rücktritt § 5006'],
      ['End', 'Betrug § 10000'],
      ['ArrowDown', 'Anfechtung § 1'],
      ['ArrowUp', 'Betrug § 10000'],
      ['Home', 'Anfechtung § 1'],
    ] as const) {
      await page.keyboard.press(key);
      await expect.poll(activeRow, { message: key }).toEqual({ text, isInView: true });
    }
  });

  test('shows the best matches at once after a letter, however far it was scrolled', async () => {
    await open('combobox');
    await field('Norm').click();
    await page.keyboard.press('End');
    await page.keyboard.type('betrug');

    await expect.poll(activeRow).toEqual({ text: 'Betrug § 4', isInView: true });
    expect(await list().evaluate((element) => element.scrollTop)).toBe(0);

    await page.keyboard.press('Enter');
    await expect.poll(() => field('Norm').textContent()).toBe('Betrug § 4');
    await expect.poll(() => page.evaluate(() => document.activeElement?.id)).toBe('keyword');
  });

  test('the search field stays where it is, however few rows are left', async () => {
    await open('combobox');
    await field('Norm').scrollIntoViewIfNeeded();
    await field('Norm').click();
    const searchField = page.getByPlaceholder('Suchen');
    const before = await searchField.boundingBox();
    await page.keyboard.type('§ 9999');
    await expect.poll(() => page.getByRole('option').count()).toBe(1);

    expect(await searchField.boundingBox()).toEqual(before);
  });

  test('a row that is scrolled away is no longer announced, nor chosen unseen', async () => {
    await open('combobox');
    await field('Norm').click();
    await list().evaluate((element) => element.scrollTo({ top: 0 }));
    await expect.poll(activeRow).toBeNull();

    await page.keyboard.press('Enter');
    expect(await list().isVisible()).toBe(true);
  });

  test('the pointer resting on the list does not take the active row from the keys', async () => {
    await open('combobox');
    await field('Norm').click();
    await list().hover();
    const before = await activeRow();

    for (let step = 0; step < 12; step++) await page.keyboard.press('ArrowDown');

    const stepsDown =
      Number((await activeRow())?.text?.match(/\d+/)?.[0]) - Number(before?.text?.match(/\d+/)?.[0]);
    expect(stepsDown).toBe(12);
  });
});

test('a window that is too low for a whole list shows the chosen row at once', async () => {
  await open('combobox', { viewport: { width: 320, height: 256 } });
  await field('Norm').press('Enter');
  await expect.poll(activeRow).toMatchObject({ text: 'Rücktritt § 5000', isInView: true });
});

test('a server search loads page after page while the list is scrolled', async () => {
  await open('combobox');
  await field('Schlagwörter').click();
  await page.getByRole('option').first().waitFor();

  const lastPosition = async () => {
    await list().hover();
    await page.mouse.wheel(0, 300);
    return Number(await page.getByRole('option').last().getAttribute('aria-posinset'));
  };
  await expect.poll(lastPosition).toBeGreaterThan(60);
});

test('pressing a row leaves the focus in the search field', async () => {
  await open('combobox');
  await field('Rechtsgebiete').click();
  await page.getByRole('option', { name: 'Grundrechte' }).click();
  await page.keyboard.type('straf');

  await expect
    .poll(() => page.getByRole('option').allTextContents())
    .toEqual(['Strafrecht Allgemeiner Teil', 'Strafprozessrecht']);
});

describe('on a phone', () => {
  async function swipeUp() {
    const devTools = await page.context().newCDPSession(page);
    const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...heights: number[]) =>
      devTools.send('Input.dispatchTouchEvent', { type, touchPoints: heights.map((y) => ({ x: 195, y })) });

    await touch('touchStart', 600);
    for (let y = 590; y >= 200; y -= 15) await touch('touchMove', y);
    await touch('touchEnd');
  }

  const heightOf = async (row: Locator) => (await row.boundingBox())?.height;

  test('rows are made for fingers, in a popover and over the whole screen', async () => {
    await open('combobox', PHONE);
    await field('Schlagwörter').tap();
    await expect.poll(() => heightOf(page.getByRole('option').first())).toBe(44);
    await page.keyboard.press('Escape');

    await field('Norm').tap();
    const screen = page.getByRole('dialog', { name: 'Norm wählen' });
    expect(await screen.boundingBox()).toEqual({ x: 0, y: 0, width: 390, height: 800 });
    expect(await heightOf(page.getByRole('option').first())).toBe(48);
  });

  test('rows of a long list grow with the letters, and lie below each other', async () => {
    await open('combobox', PHONE);
    await page.addStyleTag({ content: 'html { font-size: 24px }' });
    await field('Norm').tap();
    const rows = page.getByRole('option');
    const [first, second] = [await boxOf(rows.nth(0)), await boxOf(rows.nth(1))];
    expect([first.height, second.y - first.y]).toEqual([72, 72]);
  });

  test('above the keyboard the list gives way, so that its last row can be reached', async () => {
    await open('combobox', PHONE);
    await field('Rechtsgebiete').evaluate((element) => element.scrollIntoView({ block: 'start' }));
    await field('Rechtsgebiete').tap();
    await page.keyboard.type('recht');
    await page.setViewportSize({ width: 390, height: 330 });

    const bottomOf = async (part: Locator) => {
      const box = await part.boundingBox();
      return box ? box.y + box.height : Infinity;
    };
    await expect
      .poll(() => bottomOf(page.getByRole('button', { name: 'Auswahl aufheben' })))
      .toBeLessThan(330);
    await list().evaluate((element) => element.scrollTo({ top: element.scrollHeight }));
    expect(await bottomOf(page.getByRole('option').last())).toBeLessThan(330);

    await page.keyboard.press('Home');
    await expect.poll(activeRow).toMatchObject({ isInView: true });
  });

  test('the list scrolls under the finger, from a dialog too', async () => {
    await open('combobox', PHONE);
    await page.getByRole('button', { name: 'Frage stellen' }).tap();
    await page.getByRole('dialog').getByLabel('Norm', { exact: true }).tap();
    await expect.poll(activeRow).not.toBeNull();

    await swipeUp();

    await expect.poll(() => list().evaluate((element) => element.scrollTop)).toBeGreaterThan(100);
  });

  test('a small checkbox takes presses 14 pixels around it', async () => {
    await open('choice', PHONE);
    const checkbox = page.locator('[data-slot=checkbox][data-size=sm]').first();
    const isHitAt = (distance: number) =>
      checkbox.evaluate((element, gap) => {
        const { top, left } = element.getBoundingClientRect();
        return document.elementFromPoint(left + 8, top - gap) === element;
      }, distance);

    expect([await isHitAt(13), await isHitAt(15)]).toEqual([true, false]);
  });
});

describe('a calendar', () => {
  test.each(['Pacific/Auckland', 'America/Los_Angeles', 'America/Sao_Paulo'])(
    'means the day that was pressed in %s',
    async (timezoneId) => {
      await open('date-picker', { timezoneId });
      await field('Zieldatum').click();
      const calendar = page.getByRole('dialog');
      await calendar.getByRole('button', { name: 'Zum nächsten Monat' }).click();
      await calendar.getByRole('button', { name: 'Samstag, 3. Oktober 2026' }).click();

      await expect.poll(() => field('Zieldatum').textContent()).toBe('Sa, 03.10.2026');
    },
  );

  test('is walked by keys from the chosen day on', async () => {
    await open('date-picker');
    await field('Zieldatum').press('Enter');
    const focused = () => page.evaluate(() => document.activeElement?.getAttribute('aria-label'));
    await expect.poll(focused).toBe('Montag, 14. September 2026, ausgewählt');

    await page.keyboard.press('ArrowDown');
    await expect.poll(focused).toBe('Montag, 21. September 2026');
    await page.keyboard.press('Enter');

    await expect.poll(() => field('Zieldatum').textContent()).toBe('Mo, 21.09.2026');
    await expect.poll(() => page.evaluate(() => document.activeElement?.id)).toBe('target');
  });
});

describe('while it closes', () => {
  const MOVING = { reducedMotion: 'no-preference' } as const;

  /** The second press comes a frame after the first, as that of a hasty double click. */
  const pressInHaste = async (first: Locator, second: Locator) =>
    first.evaluate(
      async (element, next) => {
        (element as HTMLElement).click();
        await new Promise(requestAnimationFrame);
        (next as HTMLElement).click();
      },
      await second.elementHandle(),
    );

  test('a calendar keeps the day that was chosen', async () => {
    await open('date-picker', MOVING);
    await field('Zieldatum').click();
    const day = page.getByRole('dialog').getByRole('button', { name: 'Mittwoch, 16. September 2026' });
    await pressInHaste(day, day);

    await page.getByRole('dialog').waitFor({ state: 'detached' });
    expect(await field('Zieldatum').textContent()).toBe('Mi, 16.09.2026');
  });

  test('a list chooses nothing more', async () => {
    await open('combobox', MOVING);
    await field('Norm').click();
    await pressInHaste(
      page.getByRole('option', { name: '§ 5001' }),
      page.getByRole('option', { name: '§ 5002' }),
    );

    await list().waitFor({ state: 'detached' });
    expect(await field('Norm').textContent()).toBe('Minderung § 5001');
  });
});
