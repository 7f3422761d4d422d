import { afterAll, beforeAll, expect, test } from 'vitest';

import { sampleUserId } from '../backend/authentication/sample';
import { contentId } from '../backend/caisy/contentId';
import { setLearningPathProgress } from '../backend/learning-paths/progress';
import { LENA, NEWCOMER } from '../backend/story';
import { saveAnswers } from '../backend/surveys/answers';
import { findAccessibilityFaults } from './support/accessibility';
import { signInOnPage, startWebApp, type WebApp } from './support/webApp';

let app: WebApp;
beforeAll(async () => {
  app = await startWebApp();
});
afterAll(() => app?.stop());

test('the day begins with what waits, and what is done elsewhere shows here at once', async () => {
  const page = await app.visit('/login');
  await signInOnPage(page, LENA);
  await page.getByRole('heading', { name: 'Willkommen zurück, Lena!' }).waitFor();
  const paths = page.getByRole('region', { name: 'Deine Lernpfade' });
  await paths.getByRole('link', { name: 'BGB AT' }).waitFor();
  expect(await findAccessibilityFaults(page)).toEqual([]);

  // The figure is that of the page behind it.
  const dueCards = page.getByRole('link', { name: /Karten fällig$/ });
  const count = (await dueCards.textContent())!.split(' ')[0]!;
  await dueCards.click();
  await page.getByRole('main').getByText(count, { exact: true }).first().waitFor();
  await page.goBack();

  const kept = page.getByRole('region', { name: 'Persönlicher Bereich' });
  const remove = (title: string) =>
    kept.getByRole('button', { name: `${title} aus den Favoriten entfernen` });
  await remove('Rücktritt vom Vertrag').press('Enter');
  await page.getByRole('button', { name: 'Ja, entfernen' }).press('Enter');
  await kept.getByRole('link', { name: 'Rücktritt vom Vertrag' }).waitFor({ state: 'detached' });
  await expect
    .poll(() => page.evaluate(() => document.activeElement?.textContent))
    .toBe('Zweiterwerb einer Hypothek');

  const lastViewed = page.getByRole('region', { name: 'Weiterlernen' }).getByRole('listitem');
  await lastViewed.getByRole('link', { name: 'Stellvertretung' }).click();
  await page.getByRole('heading', { name: 'Stellvertretung', level: 1 }).waitFor();
  await page.goBack();
  await expect.poll(() => lastViewed.nth(1).textContent()).toContain('Stellvertretung');

  // On another device, and this window comes to the front again after a while.
  const learningPathId = contentId('learning-path', 'klausurtechnik');
  const lenaId = sampleUserId(app.backend, LENA);
  setLearningPathProgress(app.backend.db, lenaId, { learningPathId, progressState: 'in-progress' });
  await page.evaluate(() => {
    const later = Date.now() + 120_000;
    Date.now = () => later;
    document.dispatchEvent(new Event('visibilitychange', { bubbles: true }));
  });
  await paths.getByRole('link', { name: 'Klausurtechnik' }).waitFor();
});

test('a newcomer is welcomed in person, puts the video off and books a talk', async () => {
  const answers = { focusArea: 'Zivilrecht', learningGoals: [], referralSource: 'Freunde', university: '' };
  saveAnswers(app.backend.db, sampleUserId(app.backend, NEWCOMER), { ...answers, semester: 1 });
  const page = await app.visit('/login');
  await signInOnPage(page, NEWCOMER);

  await page.getByText('Eine Nachricht von').waitFor();
  await page.getByRole('heading', { name: 'Dein Start ins Jurastudium' }).waitFor();
  expect(await findAccessibilityFaults(page)).toEqual([]);

  const watch = page.getByRole('button', { name: 'Video ansehen' });
  await page.context().setOffline(true);
  await watch.click();
  await page.getByText('Das Video konnte nicht geladen werden').waitFor();
  await page.context().setOffline(false);
  await watch.click();
  const isRunning = () => page.locator('video').evaluate((film: HTMLVideoElement) => film.currentTime > 0);
  await expect.poll(isRunning).toBe(true);

  await page.getByRole('button', { name: 'Ausblenden', exact: true }).click();
  await page.getByRole('button', { name: 'Später ansehen' }).click();
  await page.getByText('Dein Überblick').waitFor();

  await page.getByRole('button', { name: 'Termin buchen' }).click();
  await page.frameLocator('iframe').getByRole('button', { name: 'Termin bestätigen' }).waitFor();
  await page.getByRole('dialog').getByRole('button', { name: 'Schließen' }).click();
  await page.getByRole('button', { name: 'Dev Fake Meeting' }).click();
  await page.getByText('Du hast bereits einen Termin gebucht.').waitFor();
});
