import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';

import { findAccessibilityFaults } from './support/accessibility.ts';
import { signIn, startWebApp, type WebApp } from './support/webApp.ts';

let app: WebApp;
beforeAll(async () => {
  app = await startWebApp();
});
afterAll(() => app?.stop());

async function open(path: string) {
  const page = await app.visit(`/login?redirected-from=${path}`);
  await signIn(page, 'lena-lernt');
  await page.waitForURL(({ pathname }) => pathname === path);
  return page;
}

const titles = (page: Page) => page.locator('[data-question-id] a');

test('a question is found by a word of its text, kept, and there again among what was kept', async () => {
  const page = await open('/forum');
  await titles(page).nth(19).waitFor();
  await page.getByRole('searchbox').fill('Zeitschaltuhr');
  await expect
    .poll(() => titles(page).allTextContents())
    .toEqual([expect.stringMatching(/^Anscheinsgefahr/)]);

  // The row is a link as a whole, and its bookmark lies above it.
  await page.getByRole('button', { name: /^„Anscheinsgefahr.* merken$/ }).click();
  await page.getByRole('button', { name: /^„Anscheinsgefahr.* nicht mehr merken$/ }).waitFor();
  await page.getByRole('link', { name: 'Gemerkt' }).click();
  await expect.poll(() => titles(page).count()).toBe(2);

  await page.goBack();
  await expect.poll(() => titles(page).count()).toBe(1);
  expect(await page.getByRole('searchbox').inputValue()).toBe('Zeitschaltuhr');
});

test.each([1440, 390])('the lists can be used by everybody on a page of %i px', async (width) => {
  const page = await open('/forum');
  await page.setViewportSize({ width, height: 900 });
  await titles(page).nth(19).waitFor();
  expect(await findAccessibilityFaults(page)).toEqual([]);
  expect(await page.evaluate(() => document.documentElement.scrollWidth)).toBe(width);
});
