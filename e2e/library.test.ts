import type { Locator, Page } from 'playwright-core';
import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest';

import { LENA } from '../backend/story';
import { findAccessibilityFaults } from './support/accessibility';
import { hasFocus } from './support/browser';
import { startWebApp, type WebApp } from './support/webApp';

/** How people find their way through the library, and what it shows them when something fails. */
let app: WebApp;
let page: Page;
beforeAll(async () => {
  app = await startWebApp();
  page = await app.openAs(LENA, { reducedMotion: 'reduce' });
});
afterAll(() => app?.stop());
beforeEach(async () => {
  await page.unrouteAll({ behavior: 'ignoreErrors' });
  await page.setViewportSize({ width: 1440, height: 900 });
});

const heading = (name: string) => page.getByRole('heading', { level: 1, name, exact: true });
const main = () => page.getByRole('main');
const sidebar = () => page.getByRole('navigation', { name: 'Bibliothek', exact: true });
const marked = () => sidebar().locator('[aria-current=page]');
const rows = (table: string) => page.getByRole('table', { name: table }).locator('tbody tr');

test('cards lead down to a topic, tree and path say where that is, and the browser leads back', async () => {
  await page.goto('/library');
  await main().getByRole('link', { name: 'Zivilrecht', exact: true }).click();
  await heading('Zivilrecht').waitFor();
  await main().getByRole('link', { name: 'Schuldrecht AT', exact: true }).click();
  await heading('Schuldrecht AT').waitFor();
  await main().getByRole('link', { name: 'Rücktritt', exact: true }).click();
  await heading('Rücktritt').waitFor();
  expect(await marked().textContent()).toBe('Rücktritt');

  await page.getByRole('button', { name: 'Weitere Ebenen' }).click();
  await page.getByRole('menuitem', { name: 'Zivilrecht' }).click();
  await heading('Zivilrecht').waitFor();
  await page.goBack();
  await heading('Rücktritt').waitFor();
  await page.reload();
  await heading('Rücktritt').waitFor();
  expect(await marked().textContent()).toBe('Rücktritt');
});

test('cards below the first row wait until somebody asks for all, and still show on the way back', async () => {
  await page.goto('/library');
  const criminalLaw = main().getByRole('link', { name: 'Strafrecht', exact: true });
  const unfold = page.getByRole('button', { name: 'Alle Rechtsgebiete anzeigen' });
  await unfold.waitFor();
  await criminalLaw.focus();
  expect(await hasFocus(criminalLaw)).toBe(false);
  await unfold.press('Enter');
  await criminalLaw.press('Enter');
  await heading('Strafrecht').waitFor();
  await page.goBack();
  await page.getByRole('button', { name: 'Weniger anzeigen' }).waitFor(); // as it was left
});

test('folding cards away leaves their button, and its reader, in the same place', async () => {
  await page.setViewportSize({ width: 390, height: 844 });
  await page.goto('/library');
  await page.getByRole('button', { name: 'Alle Rechtsgebiete anzeigen' }).click();
  const fold = page.getByRole('button', { name: 'Weniger anzeigen' });
  await fold.evaluate((button) => button.scrollIntoView({ block: 'center' }));
  const { y } = (await fold.boundingBox())!;
  await fold.click();
  const folded = page.getByRole('button', { name: 'Alle Rechtsgebiete anzeigen' });
  await expect.poll(async () => (await folded.boundingBox())?.y).toBeCloseTo(y, -1);
});

test('a new page has every row in view from its first frame on, also where what stands above folds', async () => {
  await page.goto('/dashboard');
  await page.getByRole('heading', { level: 1 }).waitFor();
  const endOfRows = await page.evaluate(async () => {
    document.querySelector<HTMLElement>('[data-slot=app-rail-item][href="/library"]')!.click();
    while (!document.querySelector('[data-slot=table-row-link]')) await new Promise(requestAnimationFrame);
    // The room of those that wait.
    return document.querySelector('tbody > :last-child[aria-hidden]')?.getBoundingClientRect().top;
  });
  expect(endOfRows ?? Infinity).toBeGreaterThanOrEqual(900);
});

test('the tree opens by its arrows, and its rows lead on', async () => {
  await page.goto('/library');
  await sidebar().getByRole('button', { name: 'Strafrecht: Unterpunkte' }).press('Enter');
  await sidebar().getByRole('link', { name: 'Strafrecht BT' }).press('Enter');
  await heading('Strafrecht BT').waitFor();
  await sidebar().getByRole('button', { name: 'Alle aufklappen' }).press('Enter');
  await sidebar().getByRole('link', { name: 'BGB AT' }).waitFor();
  await sidebar().getByRole('button', { name: 'Alle zuklappen' }).press('Enter');
  await sidebar().getByRole('link', { name: 'BGB AT' }).waitFor({ state: 'detached' });
  expect(await marked().textContent()).toBe('Strafrecht BT'); // the way to the page stays open
});

test('the tree shows the row of the page, however far down it is', async () => {
  await page.setViewportSize({ width: 1440, height: 400 });
  await page.goto('/library/strafrecht');
  await rows('Inhalte Strafrecht').getByRole('link', { name: 'Raub' }).click();
  await heading('Raub').waitFor();
  expect(await marked().textContent()).toBe('Raub');
  expect((await marked().boundingBox())!.y).toBeLessThan(400);
});

test('a table keeps its filters over a reload, and says how to get rid of them', async () => {
  await page.goto('/library?kind=case');
  await page.getByRole('radio', { name: 'Fälle', checked: true }).waitFor();
  expect(new URL(page.url()).search).toBe('');

  await page.getByRole('button', { name: 'Filter' }).press('Enter');
  await page.getByRole('checkbox', { name: 'Öffentliches Recht' }).press('Space');
  await page.getByRole('button', { name: '1 Ergebnis anzeigen' }).press('Enter');
  await expect.poll(() => rows('Alle Inhalte').count()).toBe(1);
  await page.reload();
  await page.getByRole('button', { name: 'Rechtsgebiet: Öffentliches Recht entfernen' }).waitFor();
  expect(await rows('Alle Inhalte').count()).toBe(1);

  await page.getByRole('searchbox', { name: 'Inhalte durchsuchen' }).fill('xyz');
  await page.getByText('Zu „xyz“ passt mit diesen Filtern kein Inhalt.').waitFor();
  await page.getByRole('button', { name: 'Filter zurücksetzen' }).press('Enter');
  await expect.poll(() => rows('Alle Inhalte').count()).toBe(20);
  expect(await hasFocus(page.getByRole('searchbox'))).toBe(true);

  await page.getByRole('button', { name: '20 weitere anzeigen' }).press('Enter');
  expect(await hasFocus(rows('Alle Inhalte').nth(20).getByRole('link'))).toBe(true);

  // On the way back from a content, everything is as it was left. Who comes anew begins anew.
  await page.getByRole('button', { name: 'Titel' }).press('Enter');
  const there = rows('Alle Inhalte').nth(30).getByRole('link');
  const title = await there.textContent();
  await there.press('Enter');
  await heading(title!).waitFor();
  await page.goBack();
  await expect.poll(() => there.textContent()).toBe(title);
  await page.getByRole('link', { name: 'Home', exact: true }).click();
  await page.getByRole('link', { name: 'Bibliothek', exact: true }).click();
  await expect.poll(() => rows('Alle Inhalte').count()).toBe(20);
});

test('links that name a legal area by its id still arrive', async () => {
  await page.goto('/library/zivilrecht/schuldrecht-at');
  await heading('Schuldrecht AT').waitFor();
  const stored = page.waitForRequest(/getDefinitionsOf/);
  await page.getByRole('link', { name: 'Definitionen Schuldrecht AT' }).click();
  const legalAreaId = /[0-9a-f]{8}(?:-[0-9a-f]{4}){3}-[0-9a-f]{12}/.exec(
    decodeURIComponent((await stored).url()),
  )![0];

  await page.goto(`/library?legalAreaId=${legalAreaId}&topicId=unbekannt`);
  await heading('Schuldrecht AT').waitFor();
  expect(new URL(page.url()).search).toBe('');

  await page.goto(`/library?legalAreaId=${legalAreaId}&legalAreaId=${legalAreaId}`); // names none
  await heading('Alle Inhalte').waitFor();
});

test('definitions stand under their letters and lead to a page that says where they matter', async () => {
  await page.goto('/library/zivilrecht/schuldrecht-at/definitionen');
  await page.getByRole('searchbox', { name: 'Begriffe durchsuchen' }).fill('lässig');
  await expect.poll(() => main().getByRole('heading', { level: 2 }).allTextContents()).toEqual(['F']);
  await page.getByRole('list', { name: 'F' }).getByRole('link', { name: 'Fahrlässigkeit' }).click();
  await heading('Fahrlässigkeit').waitFor();
  await page.getByRole('list', { name: 'Kommt vor in' }).getByRole('link').first().waitFor();
  expect(await marked().textContent()).toBe('Definitionen');
});

test('what is bookmarked in a table is kept, and counted in the sidebar', async () => {
  await page.goto('/library/methodenschule');
  const name = 'Der Gutachtenstil in vier Schritten';
  await page.getByRole('button', { name: `${name} merken` }).click();
  await page.getByRole('button', { name: `${name} nicht mehr merken` }).waitFor();
  await sidebar().getByRole('link', { name: 'Gemerkt' }).click();
  await rows('Gemerkte Inhalte').getByRole('link', { name }).waitFor();
  await page.getByRole('list', { name: 'Gemerkte Forumsfragen' }).waitFor();

  // The focus goes on to the bookmark of the next row, or of the last one.
  const kept = rows('Gemerkte Inhalte');
  const bookmark = (row: Locator) => row.getByRole('button', { name: / merken$/ });
  const count = await kept.count();
  await page.getByRole('button', { name: `${name} nicht mehr merken` }).press('Enter');
  await expect.poll(() => kept.count()).toBe(count - 1);
  await expect.poll(() => hasFocus(bookmark(kept.last()))).toBe(true);
  await bookmark(kept.first()).press('Enter');
  await expect.poll(() => kept.count()).toBe(count - 2);
  await expect.poll(() => hasFocus(bookmark(kept.first()))).toBe(true);
});

test('without its contents the library says so and tries again; nothing reads as empty', async () => {
  await page.route('**/api/trpc/*getAllCases*', (route) => route.abort());
  await page.goto('/library/favorites');
  await page.getByText('Die Bibliothek konnte nicht geladen werden').waitFor({ timeout: 20_000 });
  expect(await page.getByText('Noch nichts gemerkt').count()).toBe(0);

  await page.unrouteAll();
  await page.getByRole('button', { name: 'Erneut laden' }).click();
  await heading('Gemerkt').waitFor();
  await rows('Gemerkte Inhalte').first().waitFor();
});

const unfoldAll = () => sidebar().getByRole('button', { name: 'Alle aufklappen' });
const readSidebarPaths = () =>
  sidebar()
    .getByRole('link')
    .evaluateAll((links) => links.map((link) => link.getAttribute('href')!));

test('what the tree sorts contents into has a page in every section', async () => {
  await page.goto('/library');
  await unfoldAll().waitFor();
  const sections = await readSidebarPaths();
  await unfoldAll().click();
  await sidebar().getByRole('link', { name: 'Rücktritt' }).first().waitFor();
  const paths = await readSidebarPaths();
  const places = sections.flatMap((section) => paths.find((path) => path.startsWith(`${section}/`)) ?? []);
  expect(places).toContain('/library/zivilrecht/definitionen');

  for (const path of places) {
    await page.goto(path);
    await page.locator('main [aria-busy=true]').waitFor({ state: 'detached' });
    expect(await page.getByRole('heading', { level: 1 }).textContent(), path).not.toContain('nicht gefunden');
  }
});

const DEEPER_PAGES = [
  '/library/zivilrecht/schuldrecht-at/ruecktritt',
  '/library/zivilrecht/definitionen',
  '/library/definitionen/fahrlaessigkeit',
];

test.each([
  ['light', 1440],
  ['dark', 360],
] as const)('every page can be used by everybody, %s and %i px wide', async (colorScheme, width) => {
  await page.evaluate((scheme) => localStorage.setItem('veltrana-color-scheme', scheme), colorScheme);
  await page.goto('/library');
  await unfoldAll().waitFor();
  const sections = await readSidebarPaths();
  expect(sections).toContain('/library/recht-aktuell');

  await page.setViewportSize({ width, height: 800 });
  for (const path of [...sections, ...DEEPER_PAGES]) {
    await page.goto(path);
    await page.getByRole('heading', { level: 1 }).waitFor();
    await page.locator('main [aria-busy=true]').waitFor({ state: 'detached' });
    expect(await findAccessibilityFaults(page), path).toEqual([]);
    expect(await page.evaluate(() => document.documentElement.scrollWidth), path).toBe(width);
  }
});
