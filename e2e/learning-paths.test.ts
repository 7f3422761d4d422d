import { once } from 'node:events';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';

import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, onTestFinished, test } from 'vitest';

import { JONAS, LENA } from '../backend/story';
import { localAddresses } from '../scripts/addresses';
import { startWebApp, type WebApp } from './support/webApp';

let app: WebApp;
beforeAll(async () => {
  app = await startWebApp();
});
afterAll(() => app?.stop());

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();
const scrolledTo = (page: Page) => page.evaluate(() => window.scrollY);

async function openPaths(email: string) {
  const page = await app.openAs(email);
  await page.getByRole('link', { name: 'Lernpfade', exact: true }).click();
  return page;
}

test('a test is taken up where it was left, and every page knows at once that the lesson is done', async () => {
  const page = await openPaths(LENA);
  await page.getByRole('link', { name: 'Weiterlernen: BGB AT' }).click();
  await page.getByText('2 von 4 Lektionen abgeschlossen').waitFor();
  await page.mouse.wheel(0, 120);
  await expect.poll(() => scrolledTo(page)).toBeGreaterThan(0);
  const place = await scrolledTo(page);

  await press(page, 'Zum Abschlusstest');
  const overlay = page.getByRole('dialog');
  await overlay.getByText('Frage 2 von 2').waitFor();
  await page.keyboard.press('Escape');
  await page.goBack();
  await overlay.waitFor({ state: 'hidden' });
  await expect.poll(() => scrolledTo(page)).toBe(place);

  await press(page, 'Zum Abschlusstest');
  await page.reload();
  await overlay.getByText('Frage 2 von 2').waitFor();
  await overlay.getByRole('checkbox').first().check();
  await press(page, 'Antwort prüfen');
  await press(page, 'Weiter');
  await overlay.getByRole('heading', { name: 'Gut gemacht!' }).waitFor();
  expect(await overlay.getByRole('button', { name: 'Falsche erneut lösen' }).count()).toBe(0); // all is right
  await overlay.getByRole('button', { name: 'Test schließen' }).last().click();
  await page.getByText('3 von 4 Lektionen abgeschlossen').waitFor();

  await press(page, 'Falsche erneut lösen (1)');
  await overlay.getByRole('heading', { name: 'Falsche Testfragen (1)' }).waitFor();
  await press(page, 'Test schließen');
  await overlay.waitFor({ state: 'hidden' });

  await page.getByRole('link', { name: 'Alle Lernpfade' }).click();
  await page.getByRole('progressbar', { name: 'BGB AT: 3 von 4 Lektionen' }).waitFor();
  await page.goBack();
  await page.getByRole('heading', { name: 'BGB AT', level: 1 }).waitFor();
});

test('whoever picks a content starts the path with it, and comes back to the lesson', async () => {
  const page = await openPaths(JONAS);
  await page.getByRole('main').getByRole('link', { name: 'BGB AT', exact: true }).click();
  await press(page, 'Wer will was von wem woraus?');
  await press(page, 'Starten und öffnen');
  await page.waitForURL('**/library/dictionary/**');
  await page
    .getByRole('button', { name: /gelesen/i })
    .first()
    .click();
  await page.getByRole('link', { name: 'Zurück zum Lernpfad' }).first().click();

  await press(page, 'Zum Abschlusstest');
  await page.getByRole('dialog').getByText('Frage 1 von 3').waitFor();
});

test('the CMS has the options of a game edited in its form, and nobody else is heard', async () => {
  const editorUrl = `${localAddresses().pageUrl}/extension/dnd?uid=1.50`;
  const cms = createServer((_request, response) =>
    response.setHeader('content-type', 'text/html').end(
      `<script>heard = []; onmessage = ({ data }) => heard.push(data)</script>
       <iframe name="editor" src="${editorUrl}"></iframe><iframe name="stranger" srcdoc="<p>"></iframe>`,
    ),
  ).listen(0, '127.0.0.1');
  onTestFinished(() => void cms.close());
  await once(cms, 'listening');
  const page = await app.visit(`http://127.0.0.1:${(cms.address() as AddressInfo).port}`);
  const heard = () => page.evaluate(() => (window as unknown as { heard: object[] }).heard);
  const editor = page.frameLocator('[name=editor]');
  const answer = (from: 'main' | 'stranger', label: string) =>
    (from === 'main' ? page.mainFrame() : page.frame(from)!).evaluate((text) => {
      const options = ['eins', text].map((name) => ({ id: name, label: name, correctAnswer: true }));
      const message = { event: 'push', value: { options, kept: 1 }, context: { documentId: 'game' } };
      (window.top as unknown as { editor: Window }).editor.postMessage(message, '*');
    }, label);

  await expect.poll(heard).toContainEqual({ event: 'pull', uid: '1.50' });
  await editor.getByRole('status', { name: 'Loading' }).waitFor();
  await answer('stranger', 'fremd');
  await answer('main', 'zwei');
  await editor.getByText('zwei').waitFor();
  expect(await editor.getByText('fremd').count()).toBe(0);

  await editor.getByLabel('Add an option').fill(' drei ');
  await page.keyboard.press('Enter');
  await editor.getByRole('button', { name: /eins/ }).first().focus();
  await page.keyboard.press('Space');
  await editor.getByText('Picked up “eins”, position 1 of 3.').waitFor();
  await page.keyboard.press('ArrowDown');
  await editor.getByText('“eins”: position 2 of 3.').waitFor();
  await page.keyboard.press('Space');

  const options = [{ label: 'zwei' }, { label: 'eins' }, { label: 'drei' }];
  await expect.poll(async () => (await heard()).at(-1)).toMatchObject({ value: { kept: 1, options } });
});
