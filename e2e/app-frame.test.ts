import type { Locator } from 'playwright-core';
import { expect, test } from 'vitest';

import { boxOf, hasFocus } from './support/browser';
import { provideGallery } from './support/gallery';

/** What only a real browser proves of the page frames: what fits, what stands where, where the focus goes. */
const openPage = provideGallery();
const open = (id: string, width: number, { height = 900, isPhone = false } = {}) =>
  openPage(id, { viewport: { width, height }, isMobile: isPhone, hasTouch: isPhone });

test('a rail that gets lower gives up logo, labels and entries in turn, and takes them back', async () => {
  const page = await open('app-frame', 1280);
  const rail = page.getByRole('navigation', { name: 'Hauptnavigation' }).last();
  const shown = async () => {
    const isLogoShown = await rail.getByRole('link', { name: 'Zum Dashboard' }).isVisible();
    const hasLabels = await rail.getByText('Suche', { exact: true }).isVisible();
    const entries = await rail.locator('[data-slot=app-rail-menu] a').count();
    const more = (await rail.getByRole('button', { name: 'Mehr' }).isVisible()) ? '+' : '';
    return `${isLogoShown ? 'logo ' : ''}${hasLabels ? 'labels ' : ''}${entries}${more}`;
  };

  for (const [height, expected] of [
    [900, 'logo labels 8'],
    [720, 'labels 8'],
    [560, '8'],
    [400, '6+'],
    [100, '1+'],
    [900, 'logo labels 8'],
  ] as const) {
    await page.setViewportSize({ width: 1280, height });
    await expect.poll(shown, { message: `at ${height} px` }).toBe(expected);
    const overflow = await rail.evaluate((element) => element.scrollHeight - element.clientHeight);
    if (height > 100) expect(overflow).toBeLessThanOrEqual(0);
  }
});

test('the keyboard finds the toggle that stays in sight, in the sidebar or in the title bar', async () => {
  const page = await open('app-frame', 1280);
  const inTitleBar = page.locator('[data-slot=app-title-bar] [data-sidebar=trigger]');
  const inSidebar = page.locator('[data-sidebar=header] [data-sidebar=trigger]').first();

  await inSidebar.focus();
  await page.keyboard.press('Enter');
  await expect.poll(() => hasFocus(inTitleBar)).toBe(true);
  await page.keyboard.press('Enter');
  await expect.poll(() => hasFocus(inSidebar)).toBe(true);
});

test('while somebody types on a phone the tab bar makes room, and comes back after the next tap', async () => {
  const page = await open('app-frame', 390, { isPhone: true });
  const tabBar = page.locator('[data-app-bottom-bar]').first();
  const barHeight = () =>
    page.evaluate(() =>
      getComputedStyle(document.documentElement).getPropertyValue('--app-bottom-bar-height').trim(),
    );
  await page.evaluate(() => document.querySelector('h1')?.after(document.createElement('textarea')));
  expect(await tabBar.isVisible()).toBe(true);

  await page.locator('textarea').focus();
  expect([await tabBar.isVisible(), await barHeight()]).toEqual([false, '0px']);
  const isHeldOnLeaving = await page.locator('textarea').evaluate((field) => {
    field.blur();
    return document.documentElement.hasAttribute('data-app-bottom-bar-held');
  });
  expect(isHeldOnLeaving).toBe(true);
  await tabBar.waitFor();
});

test('a tab without a count shows a dot, with one a pill', async () => {
  const page = await open('app-frame', 390, { isPhone: true });
  const sizeOf = async (target: Locator) => {
    const { width, height } = await boxOf(target);
    return [width, height];
  };
  expect(await sizeOf(page.locator('[data-slot=app-tab-bar] [data-slot=app-tab-bar-badge]').first())).toEqual(
    [8, 8],
  );
  expect(await sizeOf(page.locator('[data-slot=app-top-bar] [data-slot=app-tab-bar-badge]').first())).toEqual(
    [16, 16],
  );
});

test("the header's own width decides whether its actions stand beside the title", async () => {
  const page = await open('page-header', 1440);
  const column = page.locator('div:has(> [data-slot=page-header]):has-text("Meine Fragen")').last();
  const areBeside = async () => {
    const title = await boxOf(column.locator('h1'));
    return (await boxOf(column.locator('[data-slot=page-header-actions]'))).y < title.y + title.height;
  };

  expect(await areBeside()).toBe(false);
  await column.evaluate((element) => (element.style.maxWidth = '592px'));
  expect(await areBeside()).toBe(true);
});

test('the brand stands in the panel or in the header, never in both', async () => {
  const page = await open('outer-frames', 1279);
  const survey = page.locator('[data-panel-from=xl]');
  const shown = async () => [
    await survey.locator('[data-slot=brand-panel]').isVisible(),
    await survey.locator('[data-slot=brand-split-page-logo]').isVisible(),
  ];

  expect(await shown()).toEqual([false, true]);
  await page.setViewportSize({ width: 1280, height: 900 });
  expect(await shown()).toEqual([true, false]);
});
