/*
 * Tests the comments below an article, the notifications about them and the chat about its text,
 * in a browser against one shared backend. The tests often set the scene behind the page's back,
 * by changing rows, triggering happenings or turning switches, then act on the page and check the
 * result there or through the API. What they write stays in the backend for the tests after them.
 */
import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';

import { sampleUserId } from '../backend/authentication/sample';
import { contentId } from '../backend/caisy/contentId';
import { comments } from '../backend/comments/area';
import { DISCUSSED_ARTICLE, JONAS, LENA } from '../backend/story';
import { signIn } from '../backend/testing';
import { findAccessibilityFaults } from './support/accessibility';
import { startWebApp, type WebApp } from './support/webApp';

let app: WebApp;

beforeAll(async () => {
  app = await startWebApp();
  app.backend.switches.aiAnswerMs = 400;
});
afterAll(() => app?.stop());

const PHONE = { width: 390, height: 844 };
const DESK = { width: 1440, height: 900 };
const article = (key: string) => `/library/dictionary/${contentId('article', key)}`;

/**
 * Reduced motion is requested because two of the tests measure where something has come to stand
 * on the page.
 */
const open = (path: string, email: string) =>
  app.openAs(email, { path, reducedMotion: 'reduce', viewport: DESK });

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();
const editor = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true });
/**
 * A reply can sit inside the list item of its comment, and the filter then matches the outer item
 * as well. The last match in document order is the innermost, or the latest if several stand side
 * by side.
 */
const entry = (page: Page, text: string) => page.getByRole('listitem').filter({ hasText: text }).last();

async function write(page: Page, name: string, text: string) {
  await page.getByRole('heading', { name: 'Kommentare', exact: true }).scrollIntoViewIfNeeded(); // the editor comes by then
  // The click matters: insertText goes to whatever has the focus. It inserts the whole text at
  // once, without single key presses.
  await editor(page, name).click();
  await page.keyboard.insertText(text);
}

test('what somebody writes outlives a lost connection and a list that could not be loaded', async () => {
  const page = await open(article(DISCUSSED_ARTICLE.key), LENA);
  const comment = 'Gilt das auch beim Mietvertrag?';
  const reply = 'Und wenn der Verkäufer im Urlaub ist?';
  // The editor for a reply exists only after this click, so it has to come before write().
  await entry(page, 'begrenzte Zeit').getByRole('button', { name: 'Antworten' }).click();
  await write(page, 'Antwort', reply);
  await write(page, 'Kommentar', comment);

  await page.context().setOffline(true);
  await press(page, 'Kommentar posten');
  await page.getByText('Fehler beim Veröffentlichen').waitFor();
  // Now the list fails too, while neither text has been sent. The comment must still be there at
  // once; the reply is polled for later, as its editor has to come back along with the list.
  await press(page, 'Kommentare aktualisieren');
  await page.getByText('Kommentare konnten nicht geladen werden').waitFor();
  expect(await editor(page, 'Kommentar').innerText()).toBe(comment);

  await page.context().setOffline(false); // the list is asked for again
  await expect.poll(() => editor(page, 'Antwort').innerText()).toBe(reply);
  await press(page, 'Antwort posten');
  await entry(page, reply).getByText('Antwort an @Jonas Weber').waitFor();
  await press(page, 'Kommentar posten');
  await entry(page, comment).getByText('(Du)').waitFor();
  // An emptied editor still holds one empty paragraph, which reads as a line break and not as an
  // empty string.
  await expect.poll(() => editor(page, 'Kommentar').innerText()).toBe('\n');
  await page.context().close();
});

test('a comment from elsewhere runs no script, loads nothing and leaves the page whole', async () => {
  const page = await open(article('besitz'), LENA);
  await write(page, 'Kommentar', 'Harmlos');
  await press(page, 'Kommentar posten');
  await entry(page, 'Harmlos').waitFor();
  // The text is swapped in the database, past everything that posting through the page would do
  // with it, so that only the display stands between it and the reader. The word "Harmlos" stays
  // in it to find the entry by.
  app.backend.db
    .prepare('update comment set text = ? where contentPieceId = ?')
    .run(HOSTILE_TEXT, contentId('article', 'besitz'));

  const asked: string[] = [];
  // Listening starts before the reload, so that requests made early in the loading are caught too.
  page.on('request', (request) => asked.push(request.url()));
  await page.reload();
  await entry(page, 'Harmlos').getByRole('button', { name: 'Antworten' }).click();
  await editor(page, 'Antwort').waitFor();
  expect(asked.filter((address) => address.includes('example.org'))).toEqual([]);
  expect(await page.title()).toContain('Besitz');
  expect(await page.locator('[href^="javascript"]').count()).toBe(0);
  await page.context().close();
});

/**
 * Every part would leave a trace the test looks for: the image a request to example.org, the
 * handler and the script a changed title, the link its address. The style would hide the button
 * that the test clicks, and the stray closing tags could tear the layout apart. It stands below
 * the test that uses it, which works because tests run after the whole module has been evaluated.
 */
const HOSTILE_TEXT = `<p>Harmlos</p></div></section>
  <img src="https://example.org/spy.png" onerror="document.title=1"><script>document.title=1</script>
  <style>main{display:none}</style><a href="javascript:document.title=1">Klick</a>`;

test('whoever reads to the last reply has read what tells of them, and nobody who stays above', async () => {
  const { api } = await signIn(app.backend, LENA);
  // Creates the reply and its notification directly in the backend; newest() then tells which
  // article it belongs to.
  comments.happenings['A reply to their newest comment'](sampleUserId(app.backend, LENA), app.backend);
  const newest = async () =>
    (await api.notifications.getNotifications.query({ pageSize: 1 })).notifications[0];
  const page = await open(`/library/dictionary/${(await newest())?.resourceId}`, LENA);
  await page.getByText('Guter Punkt. Lies dazu').waitFor();
  await page.waitForTimeout(1000); // what isn't to happen would have happened by then
  // The page is open and the comments are loaded, but nobody has scrolled down, so the
  // notification has to be unread still.
  expect(await newest()).toMatchObject({ typeIdentifier: 'comment-reply', readAt: null });

  const readOn = () => page.keyboard.press('End').then(newest); // what comes in late may have moved the end
  // Each try presses End again before it asks, so the two steps are repeated together until the
  // notification has a date.
  await expect.poll(readOn).toMatchObject({ readAt: expect.any(Date) as Date });
  await page.context().close();
});

test('news of a reply lead to the comments below the text', async () => {
  comments.happenings['A reply to their newest comment'](sampleUserId(app.backend, LENA), app.backend);
  const page = await open('/notifications', LENA);
  await page
    .getByRole('link', { name: /auf deinen Kommentar geantwortet/ })
    .first()
    .click();
  const section = page.getByRole('region', { name: 'Kommentare' });
  // The link must move the focus as well as the view. The comparison happens in the page, where
  // the element and document.activeElement can be the same object.
  await expect.poll(() => section.evaluate((place) => place === document.activeElement)).toBe(true);
  // In a window 900 high, the section's upper edge has to lie above 450.
  await expect.poll(async () => (await section.boundingBox())?.y).toBeLessThan(DESK.height / 2);
  await page.context().close();
});

test('a moderator marks a solution and deletes for good, by keyboard alone', async () => {
  const page = await open(article(DISCUSSED_ARTICLE.key), JONAS);
  const answer = 'steht oben im Abschnitt „Wertersatz“';
  // Focused and not clicked, so that everything from here on is done by keys.
  await entry(page, answer).getByRole('button', { name: 'Antwort als gelöst markieren' }).focus();
  await page.keyboard.press('Enter');
  await page.getByRole('alertdialog').waitFor();
  // One Tab leads from where the focus is when the dialog opens to the button that confirms; Enter
  // alone wouldn't do it.
  await page.keyboard.press('Tab');
  await page.keyboard.press('Enter');
  await entry(page, answer).getByText('Von der Veltrana-Moderation als gelöst markiert').waitFor();
  // The accessibility check needs the page itself, without a dialog that is just closing on top of
  // it.
  await page.getByRole('alertdialog').waitFor({ state: 'detached' });
  expect(await findAccessibilityFaults(page)).toEqual([]);

  await entry(page, answer).getByRole('button', { name: 'Antwort löschen' }).focus();
  await page.keyboard.press('Enter');
  await page.getByRole('alertdialog').waitFor();
  await page.keyboard.press('Tab');
  await page.keyboard.press('Enter');
  await page.getByText(answer).waitFor({ state: 'detached' });
  await page.context().close();
});

test('the chat answers from the text, and no question is lost on the way', async () => {
  // The notice is shown once per user, so its record is removed; otherwise there might be nothing
  // to accept below.
  app.backend.db.prepare(`delete from seenOnce where thing = 'content-chat-notice'`).run();
  const page = await open(article(DISCUSSED_ARTICLE.key), LENA);
  const field = page.getByRole('textbox', { name: 'Frage zu diesem Artikel' });
  const answers = page.locator('[data-slot=chat-answer]');
  await page.getByRole('tab', { name: 'KI-Fragen' }).click();
  await field.fill('Wann ist die Fristsetzung entbehrlich?');
  await field.press('Enter');
  // Accepting also sends the question that was waiting: it isn't entered a second time.
  await press(page, 'Akzeptieren');
  await page.locator('[data-slot=chat-answer][data-state=done]').getByText('relatives Fixgeschäft').waitFor();

  // The passage comes to stand where people read.
  await press(page, 'Quelle 1');
  const passage = page.locator('p', { hasText: 'Entbehrlich ist die Fristsetzung' }).first();
  await expect.poll(async () => (await passage.boundingBox())?.y).toBeLessThan(DESK.height / 2);

  // The next answer breaks off midway. What has arrived stays on screen, and the question returns
  // to the field so that it can be sent again.
  app.backend.switches.nextChatAnswer = 'cut-off';
  await field.fill('Was ist mit dem Wertersatz?');
  await field.press('Enter');
  await page.getByText('Die Antwort konnte nicht erstellt werden.').waitFor();
  expect(await answers.last().innerText()).toMatch(/^Kann der Rückgewährschuldner/);
  expect(await field.inputValue()).toBe('Was ist mit dem Wertersatz?');

  // The window narrows: column and drawer hold the same conversation.
  await page.setViewportSize(PHONE);
  await page.getByRole('region', { name: 'Artikel' }).evaluate((text) => text.scrollIntoView());
  await press(page, 'Gliederung');
  await page.getByRole('tab', { name: 'KI-Fragen' }).click();
  // Two in all, the finished answer and the one that was cut off. The unsent question has to move
  // along as well.
  await expect.poll(() => answers.count()).toBe(2);
  expect(await field.inputValue()).toBe('Was ist mit dem Wertersatz?');
  expect(await findAccessibilityFaults(page)).toEqual([]);

  // An answer that takes a minute leaves time to press the stop button before it is done. The send
  // button's return shows that the field is free again.
  app.backend.switches.aiAnswerMs = 60_000;
  await press(page, 'Frage senden');
  await press(page, 'Antwort stoppen');
  await page.getByRole('button', { name: 'Frage senden' }).waitFor();
  await page.context().close();
});
