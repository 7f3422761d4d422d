/*
 * Solves cases in a real browser, from the guided games to the editor, the saving, the handing in
 * and the AI's assessment, and once as a visitor without an account. All tests share one backend,
 * so what one saves is there for the next: two of them work on the same case of the same user.
 * Each test opens contexts of its own and closes them at the end. Pages in one context share the
 * browser's storage, while separate contexts behave like separate devices.
 */
import type { Page, Route } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';

import { contentId } from '../backend/caisy/contentId';
import { JONAS, LENA } from '../backend/story';
import { INTRO_CASE_ID } from '../packages/shared/src/library/introContents';
import { showsCaret } from './support/thumb';
import { answerQuestion, signInOnPage, startWebApp, type WebApp } from './support/webApp';

let app: WebApp;

beforeAll(async () => {
  app = await startWebApp();
  app.backend.switches.aiAnswerMs = 500;
});
afterAll(() => app?.stop());

const PHONE = { width: 390, height: 844 }; // where options are placed by a menu
const DESK = { width: 1440, height: 900 };

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();
const editor = (page: Page) => page.getByRole('textbox', { name: 'Gutachten', exact: true });

/** Answers one game after the other, as well as somebody does who only wants to read on. */
async function playToTheEnd(page: Page) {
  const check = page.getByRole('button', { name: 'Antwort prüfen' });
  const end = page.getByRole('button', { name: 'Jetzt starten!' });

  // Each pass handles one game: wait for a check button or the end, answer by the kind of game,
  // check, and wait again. first() is needed because both buttons may match at once, and
  // Playwright refuses to act on several matches.
  while (true) {
    await check.or(end).first().waitFor();
    if (await end.isVisible()) return;
    // The card is found by the check button in it, so cards without one are left out.
    const game = page.locator('[data-slot=card]').filter({ has: check });
    const title = await game.locator('[data-slot=card-title]').innerText();
    // Long titles may carry an invisible soft hyphen, which would keep them from matching a case.
    // With a plain string, replace removes the first one only.
    switch (title.replace('\u00AD', '')) {
      case 'Single Choice':
        await game.getByRole('checkbox').first().check();
        break;
      case 'Lückentext':
        // Not by role: what lies behind a new badge has none, and this looks only once.
        for (const gap of await game.locator('input').all()) await gap.fill('Zuschlag');
        break;
      case 'Kategorisierung':
        await game.locator('[aria-haspopup=menu]').first().click();
        await page.getByRole('menuitem').first().click();
        break;
      case 'Gutachtenstiltrainer':
        await game
          .getByLabel('Deine Antwort')
          .fill(
            'K müsste mit Handlungswillen gehandelt haben. Hier hob er bewusst die Hand. Somit hatte er ihn.',
          );
        break;
    }
    await check.click();
    // A check in progress marks its button as busy. Without this wait the next pass could find the
    // same game and answer it twice.
    await check.and(page.locator(':not([aria-busy])')).or(end).first().waitFor();
  }
}

/**
 * Runs in the page, so innerHeight is that of its window. It looks at the upper edge alone: at a
 * height of 844, a top of 843 counts and 844 doesn't.
 */
const isInSight = (element: Element) => element.getBoundingClientRect().top < innerHeight;

test('a student solves a case, and no hour of writing is lost on the way', async () => {
  const paragraph = 'V könnte gegen K einen Anspruch auf Zahlung von 1.200 € aus § 433 Abs. 2 BGB haben. ';
  // Trimmed, because the editor's text is compared exactly below, and the sentence ends in a
  // space.
  const text = paragraph.repeat(6).trim();
  const address = `/library/cases/${INTRO_CASE_ID}`;
  let page = await app.openAs(JONAS);

  await page.setViewportSize(PHONE);
  await page.goto(address);
  await press(page, 'Geführte Lösung starten');
  // It begins where the button was, below the facts.
  await expect(page.getByRole('region', { name: 'Geführte Lösung' }).evaluate(isInSight)).resolves.toBe(true);
  await playToTheEnd(page);
  await page.getByText('Fehlender Schritt: Definition').waitFor();
  await press(page, 'Jetzt starten!');

  await page.setViewportSize(DESK);
  await editor(page).click();
  await page.keyboard.insertText(text);
  // The save has to fail visibly, and the text must then outlast everything that follows:
  // switching views, leaving and coming back, a reload, a closed page and a lost session.
  await page.context().setOffline(true);
  await press(page, 'Zwischenspeichern');
  await page.getByText('Fehler beim Einreichen der Lösung').waitFor();
  await page.context().setOffline(false);

  const isThere = () => expect.poll(() => editor(page).innerText()).toBe(text);
  await isThere();
  await page.getByRole('button', { name: 'Fall bearbeiten' }).click();
  await page.getByRole('button', { name: 'Lösung abgeben' }).first().click();
  await isThere();
  await page.getByRole('link', { name: 'Alle Inhalte' }).click();
  // Going back makes sense only once the other page has become the current entry of the history.
  await page.waitForURL((url) => !url.pathname.includes('/cases/'));
  await page.goBack();
  await isThere();

  // Unsaved text makes the browser ask before it leaves. The reload can't finish until that dialog
  // is accepted, so its promise is kept aside; awaiting it first would block forever.
  const asked = page.waitForEvent('dialog');
  const reloaded = page.reload();
  await (await asked).accept();
  await reloaded;
  await isThere();
  // The context is taken before the page closes, and the new page opens in it, so it has the same
  // storage and the same session.
  const context = page.context();
  await page.close();
  page = await context.newPage();
  await page.setViewportSize(DESK);
  await page.goto(address);
  await isThere();

  // Not before: any other request would notice it first.
  const loseSession = (route: Route) => {
    // Removes all sessions, and only as the submission is on its way, so that this very request is
    // the one to be turned down.
    app.backend.db.prepare('delete from session').run();
    return route.continue();
  };
  // Once only: a second interception would also delete the session that the student gets by
  // signing in again.
  await page.route('**/casesProgress.submitSolution', loseSession, { times: 1 });
  await press(page, 'Zwischenspeichern');
  await page.getByText('Deine Anmeldung ist abgelaufen').waitFor();
  await signInOnPage(page, JONAS);
  await isThere();

  await page.getByRole('button', { name: 'Lösung abgeben' }).last().click();
  const own = page.getByRole('region', { name: 'Deine Lösung' });
  await own.getByText(text).waitFor();
  await page.getByRole('heading', { name: /Anspruch des V gegen K/ }).waitFor();
  await page.getByText('Erledigt', { exact: true }).first().waitFor();

  await page.getByRole('tab', { name: 'KI-Lektor' }).click();
  await press(page, 'Bewertung anfordern');
  await page.getByText('Gesamteindruck').waitFor();
  await page.context().close();
});

test('the line that is written stays in sight, and replaces no solution of another device unasked', async () => {
  const path = `/library/cases/${contentId('case', 'mahnwache')}`;
  const page = await app.openAs(LENA, { path, viewport: { width: 1000, height: 700 } });
  // A second context of the same user, which shares no storage with the first and so stands for
  // another device.
  const other = await app.openAs(LENA, { path, viewport: DESK });
  await editor(page).press('Control+End');
  for (let line = 0; line < 15; line += 1) {
    await page.keyboard.press('Enter');
    await page.keyboard.type('Somit (+).');
    // Checked after each line, as the caret could drop out of sight on any of them once the text
    // outgrows the window.
    expect(await editor(page).evaluate(showsCaret)).toBe(true);
  }
  await editor(other).press('Control+End');
  await other.keyboard.insertText(' Das ist fraglich.');
  await press(other, 'Zwischenspeichern');
  // The disabled button shows that this save is through. Only then is the other page's version the
  // older one.
  await other.getByRole('button', { name: 'Zwischenspeichern', disabled: true }).waitFor();

  // Both ways of storing have to ask first. Choosing to go on editing replaces nothing, so the
  // second button meets the same conflict as the first.
  for (const name of ['Zwischenspeichern', 'Lösung abgeben']) {
    await page.getByRole('button', { name, exact: true }).last().click();
    await answerQuestion(page, 'Neuere Fassung ersetzen?', 'Weiter bearbeiten');
  }
  await Promise.all([page, other].map((opened) => opened.context().close()));
});

test('a solution goes on in another window, and can be handed in once it was saved', async () => {
  const path = `/library/cases/${contentId('case', 'mahnwache')}`;
  const page = await app.openAs(LENA, { path, viewport: DESK });
  await editor(page).press('Control+End');
  await page.keyboard.insertText(' Das ist sie.');
  // The same context this time: the text hasn't been saved by any button yet and has to reach the
  // second window all the same.
  const other = await page.context().newPage();
  await other.goto(path);
  await editor(other).getByText('Das ist sie.').waitFor();

  await press(other, 'Zwischenspeichern');
  // Going to the model solution and back changes nothing in the text, and handing in must still be
  // possible although everything is saved.
  await press(other, 'Zur Musterlösung');
  await press(other, 'Zu deiner Lösung');
  await press(other, 'Lösung abgeben');
  await other.getByText('Erledigt', { exact: true }).first().waitFor();
  await page.context().close();
});

test('a text that was written in a hurry goes on behind the game in its quotation', async () => {
  const page = await app.openAs(LENA, {
    path: `/library/cases/${contentId('case', 'fluegel')}`,
    viewport: DESK,
  });
  await press(page, 'Geführte Lösung starten');
  await page
    .getByRole('heading', { name: 'A. Der richtige Rechtsbehelf: § 766 ZPO oder § 771 ZPO' })
    .waitFor();
  await page.getByRole('checkbox', { name: 'Drittwiderspruchsklage' }).check();
  await press(page, 'Antwort prüfen');
  // The section behind the game has to appear both as a heading in the text and as an entry in the
  // outline.
  await page.getByRole('heading', { name: 'B. Zulässigkeit' }).waitFor();
  await page.getByRole('navigation', { name: 'Gliederung' }).getByText('B. Zulässigkeit').waitFor();
  await page.context().close();
});

test('a visitor tries the intro case from the first step to the last, and leaves no trace', async () => {
  const page = await app.visit('/demo/einfuehrungsfall');
  await page.setViewportSize(PHONE);
  const called = new Set<string>();
  page.on('request', (request) => {
    // Takes the part between /api/trpc/ and the question mark, for example
    // "caisy.app.getIntroCase"; other addresses yield undefined and are passed over. Being a set,
    // it counts repeated calls, such as those after the reload, once.
    const [, procedures] = /\/api\/trpc\/([^?]+)/.exec(request.url()) ?? [];
    if (procedures) called.add(procedures);
  });

  await press(page, 'Geführte Lösung starten');
  await playToTheEnd(page);
  await page.reload();
  // The games needn't be played again after the reload. As the only procedure called is the one
  // that fetches the case, the progress can't have come from the backend.
  await press(page, 'Jetzt starten!');
  await press(page, 'Zur Musterlösung');
  const signUp = page.getByRole('link', { name: 'Kostenlos registrieren' });
  expect(await signUp.getAttribute('href')).toBe('/register');
  expect([...called]).toEqual(['caisy.app.getIntroCase']);

  await press(page, 'Fall neu starten');
  await press(page, 'Ja, zurücksetzen');
  await page.getByRole('button', { name: 'Geführte Lösung starten' }).waitFor();
  await page.context().close();
});
