/*
 * Drives one running web app in browser pages to check that it can be used by keyboard, in forced
 * colours and by touch. The tests share the `app` started before them, and each opens pages of its
 * own as `LENA`; what one changes in the database stays changed for those after it. The broad
 * checks let helpers walk or scan pages and expect the returned lists of faults to be empty, while
 * the others tap through a single case.
 */
import type { Locator } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';

import { contentId } from '../backend/caisy/contentId';
import { EXAM_PACKAGES, LENA } from '../backend/story';
import { findAccessibilityFaults } from './support/accessibility';
import { boxOf } from './support/browser';
import { findLossesInHighContrast } from './support/highContrast';
import { walkByKeyboard } from './support/keyboardWalk';
import { PHONE } from './support/thumb';
import { startWebApp, type WebApp } from './support/webApp';

/** For those who have no mouse, or see the page in their system's colours. */
let app: WebApp;
beforeAll(async () => {
  app = await startWebApp();
});
// If the start failed, `app` is still unset, and `?.` keeps this from adding a second error to the
// first.
afterAll(() => app?.stop());

test(
  'on every page, and in all that opens there, a ring shows where the keyboard is',
  { timeout: 180_000 },
  async () => {
    const open = () => app.openAs(LENA, { viewport: { width: 1440, height: 900 }, reducedMotion: 'reduce' });
    const { blindStops, pages } = await walkByKeyboard(
      await Promise.all([open(), open(), open()]),
      '/dashboard',
    );
    // A walk that got stuck early would report no blind stops either, so the number of pages shows
    // that it really went on.
    expect(pages.length).toBeGreaterThan(50);
    expect(blindStops).toEqual([]);
  },
);

const REVIEW = '/flashcards/review/spaced-repetition?type=all';
const LEARNING_PATH = `/learning-paths/${contentId('learning-path', EXAM_PACKAGES.lernpfad.learningPath)}`;
const PLANNER = ['/lernplaner', '/lernplaner/plan', '/lernplaner/plan/monat'];

test('the colours of the system take no sign away, and give no answer', async () => {
  app.backend.db.exec('delete from flashcard where clozeIndex is null'); // whichever comes first hides something
  const page = await app.openAs(LENA, { reducedMotion: 'reduce' });
  for (const path of [REVIEW, '/dashboard', LEARNING_PATH, ...PLANNER]) {
    // The same page serves every turn of the loop and keeps its emulated media across `goto`, so
    // each path starts from ordinary colours.
    await page.emulateMedia({ forcedColors: 'none' });
    await page.goto(path);
    await page.getByRole('heading', { level: 1 }).waitFor();
    // Waiting for `detached` also succeeds at once where nothing is busy.
    await page.locator('main [aria-busy=true]').first().waitFor({ state: 'detached' });
    const { losses, secrets, signs } = await findLossesInHighContrast(page);
    expect(losses, path).toEqual([]);
    // Guards against a scan that found nothing to judge: the review must have something hidden,
    // the other pages some sign.
    expect(path === REVIEW ? secrets : signs, path).not.toEqual([]);
    expect(await findAccessibilityFaults(page), path).toEqual([]);
  }
});

test('a thumb that can hover nowhere is told by a tap what others read beside the pointer', async () => {
  const page = await app.openAs(LENA, PHONE);
  await page.getByRole('button', { name: 'Was ist die Streak?' }).tap();
  await page
    .getByRole('tooltip', { name: /^Deine Streak zeigt dir an.* ab 10 Minuten Lernzeit\.$/ })
    .waitFor();

  await page.goto('/forum/meine-fragen');
  await page.getByRole('main').getByRole('link', { name: /§ 816/ }).tap();
  const ownVote = page.getByRole('button', { name: 'Beitrag upvoten', disabled: true }).first();
  // Playwright waits for a button to be enabled before it taps; `force` skips that, as this one
  // stays disabled.
  await ownVote.tap({ force: true });
  await page.getByRole('listitem').getByText('Du kannst deine eigenen Beiträge nicht upvoten').waitFor();
});

test('the keyboard of a phone leaves the field above it in sight, and what is found with it', async () => {
  const page = await app.openAs(LENA, { ...PHONE, path: '/lernplaner/anlegen' });
  const bottomOf = async (target: Locator) => {
    const { height, y } = await boxOf(target);
    return y + height;
  };
  const name = page.getByLabel('Name deines Lernziels');
  await name.tap();
  // The smaller viewport stands for the room left above the keyboard. A field at y 450 that is 48
  // high would end at 498 and fail.
  await page.setViewportSize({ width: 390, height: 480 });
  await expect.poll(() => bottomOf(name)).toBeLessThanOrEqual(480);

  // The viewport is still 480 high here, as `goto` does not reset it.
  await page.goto('/library');
  await page.getByPlaceholder('Inhalte durchsuchen').tap();
  await page.keyboard.insertText('Rennrad');
  const found = page.getByRole('main').getByRole('link', { name: 'Das verliehene Rennrad' });
  await expect.poll(() => bottomOf(found)).toBeLessThanOrEqual(480);
});

test('a row of a table keeps its link to itself, also on iPhones, which give rows no position', async () => {
  const page = await app.openAs(LENA, { ...PHONE, path: '/flashcards' });
  // With static rows, a link stretched by absolute positioning is laid out against an ancestor
  // further out, where it could cover the button and take its tap.
  await page.addStyleTag({ content: 'tr { position: static !important }' });
  await page.getByRole('row', { name: /Sachenrecht/ }).waitFor();
  await page.getByRole('button', { name: 'Karte', exact: true }).tap();
  await page.getByRole('dialog', { name: 'Karteikarten erstellen' }).waitFor();
});
