/*
 * Plays through the forum in a browser, mostly as Lena, while other users act through the API or
 * rows are changed directly in the database, so that the open page doesn't know of it yet. One app
 * serves the whole file and its data carries over from test to test. Tests that need a question of
 * Lena's take whichever is newest by then from newestQuestion. Much of what is checked concerns
 * timing: drafts, focus, unread marks and late answers must hold while something else changes
 * underneath.
 */
import type { AskedInLegalField } from '@veltrana/shared/forum/askQuestion';
import { sampleQuestion } from '@veltrana/shared/forum/sampleQuestion.testing';
import type { WrittenAnswer } from '@veltrana/shared/forum/writtenAnswer';
import type { Locator, Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';

import { sampleUserId } from '../backend/authentication/sample.ts';
import { findTopic, legalAreas, mainCategoryOf } from '../backend/caisy/subjects.ts';
import { addAnswer } from '../backend/forum/answers.ts';
import { multiSearch } from '../backend/search/multiSearch.ts';
import { JONAS, LENA } from '../backend/story.ts';
import { signIn } from '../backend/testing.ts';
import { findAccessibilityFaults } from './support/accessibility.ts';
import { hasFocus } from './support/browser.ts';
import { HOSTILE_HTML } from './support/hostileHtml.ts';
import { startWebApp, type WebApp } from './support/webApp.ts';

let app: WebApp;
beforeAll(async () => {
  app = await startWebApp();
});
afterAll(() => app?.stop());

const open = (path: string) => app.openAs('lena-lernt', { path });

/**
 * Links inside elements that carry a question's id, which leaves out the other links of the page.
 */
const titles = (page: Page) => page.locator('[data-question-id] a');

/** The newest question that Lena has asked. */
async function newestQuestion() {
  const lena = await signIn(app.backend, LENA);
  // Asks the API, not the page, so it works whatever the browser shows. Lena must have a question
  // left: with an empty list this returns undefined, and the callers fail on reading its id.
  const { questions } = await lena.api.forum.getQuestions.query({
    cursor: { cursorType: 'newest' },
    limit: 1,
    view: { type: 'mine' },
  });
  return questions[0]!;
}

test('a question is found by a word of its text, kept, and there again among what was kept', async () => {
  const page = await open('/forum');
  // Counting starts at 0, so this waits for the twentieth title. The search then has a filled list
  // to narrow down.
  await titles(page).nth(19).waitFor();
  await page.getByRole('searchbox').fill('Zeitschaltuhr');
  await expect
    .poll(() => titles(page).allTextContents())
    .toEqual([expect.stringMatching(/^Anscheinsgefahr/)]);

  // The row is a link as a whole, and its bookmark lies above it.
  await page.getByRole('button', { name: /^„Anscheinsgefahr.* merken$/ }).click();
  await page.getByRole('button', { name: /^„Anscheinsgefahr.* nicht mehr merken$/ }).waitFor();
  await page.getByRole('link', { name: 'Gemerkt' }).click();
  // One is the question just kept, the other was kept before the test.
  await expect.poll(() => titles(page).count()).toBe(2);

  // A row goes with its bookmark, and the focus on to the next one.
  const kept = page.getByRole('button', { name: / nicht mehr merken$/ });
  await kept.last().press('Enter');
  await expect.poll(() => titles(page).count()).toBe(1);
  await expect.poll(() => hasFocus(kept)).toBe(true);

  await page.goBack();
  // Going back must bring the search term and its result, not the unfiltered list.
  await expect.poll(() => page.getByRole('searchbox').inputValue()).toBe('Zeitschaltuhr');
  await expect.poll(() => titles(page).count()).toBe(1);
});

test('whoever reads the answers to a question has read what tells of them', async () => {
  const page = await open('/forum/meine-fragen');
  const unread = page.getByText('ungelesene Antworten');
  // Being attached is enough here, so the hint may be one that isn't visible on the screen.
  await unread.first().waitFor({ state: 'attached' });
  await page.getByRole('link', { name: /^Verdrängt § 816 BGB/ }).click();
  // As first() is resolved anew, this is fulfilled when no such hint is left anywhere on the page,
  // not when one of several goes.
  await unread.first().waitFor({ state: 'detached' });

  // One that comes now isn't on the page yet.
  const questionId = page.url().split('/').at(-1)!;
  const jonas = await signIn(app.backend, JONAS);
  await jonas.api.forum.postAnswer.mutate({
    parent: { parentType: 'question', questionId },
    text: '<p>Nein.</p>',
  });
  await unread.first().waitFor({ state: 'attached' });
  // Voting makes the page talk to the backend while the new answer isn't shown yet. That must not
  // mark the answer as read.
  await page.getByRole('button', { name: 'Beitrag upvoten' }).last().click();
  // Polling can't prove that something stays, since it would succeed at once. Hence a fixed wait
  // before the count.
  await page.waitForTimeout(1000); // what isn't to happen would have happened by then
  expect(await unread.count()).toBeGreaterThan(0);
});

test.each([1440, 390])('the forum can be used by everybody on a page of %i px', async (width) => {
  const page = await open('/forum');
  await page.setViewportSize({ width, height: 900 });
  const expectNoFaults = async () => {
    expect(await findAccessibilityFaults(page)).toEqual([]);
    // A content width larger than the window's would mean that the page scrolls sideways, which is
    // the likelier fault at 390 px.
    expect(await page.evaluate(() => document.documentElement.scrollWidth)).toBe(width);
  };
  await titles(page).nth(19).waitFor();
  await expectNoFaults();

  const { id } = await newestQuestion(); // her own, with answers by others
  await page.goto(`/forum/${id}`);
  // The second article and the answer box stand for a finished thread. Without these waits the
  // check could pass on a page that is still loading.
  await page.getByRole('article').nth(1).waitFor();
  await page.getByRole('textbox', { name: 'Deine Antwort' }).waitFor();
  await expectNoFaults();
});

test('a student asks, is answered, replies, votes, marks, edits and deletes, and each list follows', async () => {
  const page = await open('/forum');
  const button = (name: string | RegExp) => page.getByRole('button', { name, exact: true });
  const ask = page.getByRole('dialog', { name: 'Frage stellen' });

  // No question contains this word yet. The one asked below has it in its text, not in its title.
  await page.getByRole('searchbox').fill('Abhandengekommen');
  await page.getByText('Nichts gefunden').waitFor();
  await button('Frage stellen').click();
  await ask.getByLabel('Titel').fill('Eigentum am gestohlenen Rad');
  const text = ask.getByRole('textbox', { name: 'Deine Frage' });
  await text.click();
  await ask.getByRole('button', { name: 'Fett' }).click();
  await page.keyboard.type('Abhandengekommen');
  await ask.getByRole('button', { name: 'Fett' }).click();
  await page.keyboard.type(' ist das Rad nach § 935 BGB');
  // Selects the nine characters of "§ 935 BGB" backwards from the cursor, so that the link covers
  // these and not the words before them.
  for (let letter = 0; letter < '§ 935 BGB'.length; letter++) await page.keyboard.press('Shift+ArrowLeft');
  await ask.getByRole('button', { name: 'Link einfügen' }).click();
  await page.getByLabel('Link-Adresse').fill('https://www.gesetze-im-internet.de/bgb/__935.html');
  await page.keyboard.press('Enter');

  // What is missing is said at its place, and nothing is lost.
  await button('Frage veröffentlichen').click();
  await ask.getByText('Bitte wähle ein Rechtsgebiet aus').waitFor();
  await ask.getByRole('combobox', { name: 'Rechtsgebiet' }).click();
  await page.getByRole('option', { name: 'Zivilrecht' }).click();
  await button('Frage veröffentlichen').click();
  await ask.waitFor({ state: 'detached' });
  await expect.poll(() => titles(page).first().textContent()).toBe('Eigentum am gestohlenen Rad');

  await titles(page).first().click();
  await page.getByRole('heading', { level: 1, name: 'Eigentum am gestohlenen Rad' }).waitFor();
  const source = page.getByRole('link', { name: '§ 935 BGB' });
  expect(await source.getAttribute('href')).toBe('https://www.gesetze-im-internet.de/bgb/__935.html');
  // Reading the text fails if there is more than one strong element, so this also shows that the
  // second click on "Fett" ended the bold part.
  expect(await page.locator('strong').textContent()).toBe('Abhandengekommen');

  // Lena adds a thought of her own, looks something up, and is answered meanwhile.
  const own = page.getByRole('textbox', { name: 'Deine Antwort' });
  // This draft has to outlast leaving the page, coming back and a failed attempt to post. It is
  // emptied after posting has worked.
  await own.fill('Ich meine: § 1006 BGB hilft nicht.');
  await page.getByRole('link', { name: 'Alle Fragen' }).click();
  await titles(page).first().waitFor();
  await page.goBack();
  const { id: questionId } = await newestQuestion();
  const jonas = await signIn(app.backend, JONAS);
  await jonas.api.forum.postAnswer.mutate({
    parent: { parentType: 'question', questionId },
    text: '<p>Dann gibt es keinen gutgläubigen Erwerb.</p>',
  });
  // Jonas's answer must be in before this, so that the failure concerns nothing but Lena's own
  // post. Being offline applies to the browser alone.
  await page.context().setOffline(true);
  await button('Antwort posten').click();
  await page.getByText('Fehler beim Veröffentlichen').waitFor();
  expect(await own.textContent()).toBe('Ich meine: § 1006 BGB hilft nicht.');
  await page.context().setOffline(false);
  await button('Antwort posten').click();
  // One answer is by Jonas, the other the one just posted.
  await page.getByRole('heading', { name: '2 Antworten' }).waitFor();
  await expect.poll(() => own.textContent()).toBe('');

  // A reply that is half written stays through a new order, somebody else's first reply, and folding.
  const answer = page.getByRole('article', { name: 'Antwort von Jonas Weber' });
  await answer.getByRole('button', { name: 'Beitrag upvoten' }).click();
  await answer.getByRole('button', { name: 'Upvote zurücknehmen' }).waitFor();
  await answer.getByRole('button', { name: 'Antworten' }).click();
  const reply = answer.getByRole('textbox', { name: 'Antwort auf diese Antwort' });
  await reply.pressSequentially('Auch nicht bei Geld?');
  const aylin = await signIn(app.backend, 'aylin.demir@beispiel.de');
  // Lena's vote puts Jonas's answer first in this order, so the first element is the one she is
  // replying to.
  const [jonasAnswer] = await jonas.api.forum.getAnswers.query({
    parent: { parentType: 'question', questionId },
    sortBy: 'upvotes',
  });
  await aylin.api.forum.postAnswer.mutate({
    parent: { parentType: 'answer', answerId: jonasAnswer!.id },
    text: '<p>Sehe ich auch so.</p>',
  });
  await page.getByRole('combobox', { name: 'Antworten sortieren' }).click();
  await page.getByRole('option', { name: 'Beste' }).click();
  await page.getByText('Sehe ich auch so.').waitFor();
  // The count covers Aylin's reply alone, as Lena's is still a draft. After posting, the same
  // button reads "2 Antworten".
  const fold = answer.getByRole('button', { name: '1 Antwort' });
  await fold.click();
  // Folding may hide the editor or remove it, as "hidden" accepts both. What matters is that the
  // text is there after unfolding.
  await reply.waitFor({ state: 'hidden' });
  await fold.click();
  expect(await reply.textContent()).toBe('Auch nicht bei Geld?');
  await answer.getByRole('button', { name: 'Antwort posten' }).click();
  await answer.getByRole('button', { name: '2 Antworten' }).waitFor();

  // What was deleted takes the focus with it only as far as the heading above.
  const lenas = page.getByRole('article', { name: 'Antwort von Lena Hoffmann', exact: true });
  await lenas.getByRole('button', { name: 'Antwort: weitere Aktionen' }).click();
  await page.getByRole('menuitem', { name: 'Löschen' }).click();
  await button('Ja, löschen').click();
  // Two answers less the deleted one. Replies aren't part of this number.
  const count = page.getByRole('heading', { name: '1 Antwort' });
  await expect.poll(() => hasFocus(count)).toBe(true);

  // A vote for what is gone is taken back, and people learn why.
  const [, aylinsReply] = await aylin.api.forum.getAnswers.query({
    parent: { parentType: 'answer', answerId: jonasAnswer!.id },
    sortBy: 'newest',
  });
  // Deleted through the API, so the open page still shows the reply and offers to vote for it.
  await aylin.api.forum.deleteAnswer.mutate({ answerId: aylinsReply!.id });
  const gone = page.getByRole('article', { name: 'Antwort auf eine Antwort von Aylin Demir' });
  await gone.getByRole('button', { name: 'Beitrag upvoten' }).click();
  await page.getByText('Diese Antwort gibt es nicht mehr').waitFor();
  await gone.waitFor({ state: 'detached' });

  await button('Frage merken').click();
  await button('Frage nicht mehr merken').waitFor();
  await button('Frage: weitere Aktionen').click();
  await page.getByRole('menuitem', { name: 'Bearbeiten' }).click();
  const edit = page.getByRole('dialog', { name: 'Frage bearbeiten' });
  await edit.getByLabel('Titel').fill('Eigentum am gestohlenen Fahrrad');
  await edit.getByRole('button', { name: 'Speichern' }).click();
  await edit.waitFor({ state: 'detached' });
  await page.getByRole('heading', { level: 1, name: 'Eigentum am gestohlenen Fahrrad' }).waitFor();
  await page.getByRole('link', { name: 'Gemerkt' }).click();
  // The list of kept questions has to show the new title, not the one under which the question was
  // kept.
  await expect.poll(() => titles(page).first().textContent()).toBe('Eigentum am gestohlenen Fahrrad');
  await titles(page).first().click();

  await button('Frage: weitere Aktionen').click();
  await page.getByRole('menuitem', { name: 'Löschen' }).click();
  await button('Ja, löschen').click();
  await page.waitForURL(/\/forum\/rechtsgebiet\//);
  // An empty list would lack the title as well, so the check waits until there are entries.
  await titles(page).first().waitFor();
  expect(await titles(page).allTextContents()).not.toContain('Eigentum am gestohlenen Fahrrad');
});

test.each([1440, 390])(
  'what the menu of a post begins has the focus, and gives it back, at %i px',
  async (width) => {
    const lena = await signIn(app.backend, LENA);
    const { id: questionId } = await newestQuestion();
    // The width in the text tells the answers of the two runs apart, which are both on the same
    // question. The type makes a further required field fail to compile until it is filled in
    // here, and then the loop below checks it too.
    const written: WrittenAnswer = { text: `Nachtrag ${width}` };
    await lena.api.forum.postAnswer.mutate({ ...written, parent: { parentType: 'question', questionId } });
    const page = await open(`/forum/${questionId}`);
    await page.setViewportSize({ width, height: 900 });
    const answer = page.getByRole('article', { name: 'Antwort von' }).filter({ hasText: written.text });
    const expectAllThatWasWritten = async () => {
      for (const words of Object.values(written)) await answer.getByText(words).waitFor();
    };
    await expectAllThatWasWritten();
    const menu = answer.getByRole('button', { name: 'Antwort: weitere Aktionen' });
    // The menu is worked by keyboard throughout, so that the focus has a definite place to return
    // to.
    const choose = async (name: string) => {
      await menu.press('Enter');
      await page.getByRole('menuitem', { name }).press('Enter');
    };

    await choose('Bearbeiten');
    const editor = page.getByRole('textbox', { name: 'Antwort bearbeiten' });
    await expect.poll(() => hasFocus(editor)).toBe(true);
    await page.getByRole('button', { name: 'Abbrechen' }).press('Enter');
    await expect.poll(() => hasFocus(menu)).toBe(true);

    await choose('Bearbeiten');
    // The old text stays as the beginning, because the locator of the answer filters by it and
    // would lose the answer otherwise.
    await editor.fill(`${written.text}, verbessert`);
    await page.getByRole('button', { name: 'Speichern' }).press('Enter');
    await answer.getByText('verbessert').waitFor();
    await editor.waitFor({ state: 'detached' });
    // Saving a changed text must not drop anything else that belongs to the answer.
    await expectAllThatWasWritten();

    await choose('Löschen');
    await page.getByRole('alertdialog').getByRole('button', { name: 'Abbrechen' }).press('Enter');
    // Cancelling the question about deletion counts as leaving the menu's action, so the focus
    // returns just as it did from the editor.
    await expect.poll(() => hasFocus(menu)).toBe(true);
  },
);

test('all that a question was asked with can be read, changed and searched, also on a phone', async () => {
  const legalArea = legalAreas.find(({ legalAreaName }) => legalAreaName === 'Sachenrecht')!;
  // Required makes the compiler ask for optional fields as well, and the record of words below
  // needs an entry for every key but audience. A new field of a question thus can't be added
  // without being covered by this test.
  const asked = {
    ...sampleQuestion,
    audience: 'legal_field',
    legalFieldId: mainCategoryOf(legalArea).id,
    subfieldId: legalArea.id,
    topicsIds: [findTopic(legalArea.id, 'Besitz').id],
  } satisfies Required<AskedInLegalField>;
  // As people read them and search for them, which for a choice or an id is another word.
  const words: Record<Exclude<keyof typeof asked, 'audience'>, string> = {
    ...sampleQuestion,
    text: 'Das kommt darauf an.',
    legalFieldId: 'Zivilrecht',
    subfieldId: 'Sachenrecht',
    topicsIds: 'Besitz',
  };

  const lena = await signIn(app.backend, LENA);
  await lena.api.forum.postQuestion.mutate(asked);
  const { id } = await newestQuestion();
  const page = await open(`/forum/${id}`);
  await page.setViewportSize({ width: 390, height: 900 });
  const form = page.getByRole('dialog', { name: 'Frage bearbeiten' });
  const edit = async () => {
    await page.getByRole('button', { name: 'Frage: weitere Aktionen' }).click();
    await page.getByRole('menuitem', { name: 'Bearbeiten' }).click();
    await form.getByText('Fachforum').waitFor();
  };

  // Searches the backend directly with Lena's id and looks for this question among the hits. A
  // word like "Zivilrecht" can fit many questions, so the limit is high: the question counts as
  // found if it is among the first 300.
  const isFound = (word: string) => {
    const search = { indexUid: 'forum-questions', q: word, limit: 300 };
    const { results = [] } = multiSearch(app.backend, sampleUserId(app.backend, LENA), { queries: [search] });
    return results[0]!.hits.some((hit) => 'id' in hit && hit.id === id);
  };
  // Takes a snapshot of a place and returns a check against it, so it must be called anew for each
  // attempt. Typed text is missing from innerText, hence the values of the inputs are added.
  // Textboxes without a value, such as rich text editors, add nothing there but are covered by
  // innerText.
  const isIn = async (place: Locator) => {
    const inputs = await place
      .getByRole('textbox', { includeHidden: true })
      .evaluateAll((all) => all.map((input) => (input as HTMLInputElement).value));
    // Where people read "§ 433 BGB", its blanks keep it on one line.
    const text = [await place.innerText(), ...inputs].join().replaceAll('\u00a0', ' ');
    return (word: string) => text.includes(word);
  };
  // Each word is looked for on the page, in the form and by search, and the misses are collected
  // as sentences like "searchDocuments.ts lacks the topicsIds "Besitz"". An empty list means that
  // nothing is missing. The edit dialog has to be open, since one of the places is the form.
  const expectAllToBeThere = () =>
    expect
      .poll(async () => {
        const places = {
          'ForumQuestionView.tsx': await isIn(page.locator('main')),
          'AskQuestionDialog.tsx': await isIn(form),
          'searchDocuments.ts': isFound,
        };
        return Object.entries(words).flatMap(([field, word]) =>
          Object.entries(places).flatMap(([file, isThere]) =>
            isThere(word) ? [] : `${file} lacks the ${field} "${word}"`,
          ),
        );
      })
      .toEqual([]);

  await edit();
  await expectAllToBeThere();
  // Changing the expected word along with the form makes the second round demand the new title in
  // all three places.
  words.title = 'Und wann der gefundene Ring?';
  await form.getByLabel('Titel').fill(words.title);
  await form.getByRole('button', { name: 'Speichern' }).click();
  await page.getByRole('heading', { level: 1, name: words.title }).waitFor();
  // After the reload the page can show just what was stored, and the wide window brings the layout
  // with the sidebar.
  await page.reload();
  await page.setViewportSize({ width: 1440, height: 900 });
  await page.getByRole('complementary').getByText('Fachforum · Zivilrecht').waitFor();
  await edit();
  await expectAllToBeThere();
});

test('an edit that was left unfinished replaces no newer question without asking', async () => {
  const { id } = await newestQuestion();
  const dialogOn = (page: Page) => page.getByRole('dialog', { name: 'Frage bearbeiten' });
  async function edit(page: Page) {
    await page.getByRole('button', { name: 'Frage: weitere Aktionen' }).click();
    await page.getByRole('menuitem', { name: 'Bearbeiten' }).click();
    return dialogOn(page);
  }
  // Both pages load the same version of the question before either changes it, which is what makes
  // the laptop's draft outdated later.
  const [laptop, tablet] = [await open(`/forum/${id}`), await open(`/forum/${id}`)];
  const begun = await edit(laptop);
  await begun.getByLabel('Titel').fill('Am Laptop begonnen');
  await laptop.waitForTimeout(400); // then it is kept
  // Leaving with unfinished text can raise a dialog of the browser. The handler is registered
  // first, as the reload doesn't finish before the dialog is answered.
  laptop.once('dialog', (leaving) => void leaving.accept());
  await laptop.reload();

  const other = await edit(tablet);
  await other.getByLabel('Titel').fill('Am Tablet gespeichert');
  await other.getByRole('textbox', { name: 'Deine Frage' }).fill('Mit neuem Text vom Tablet.');
  await other.getByRole('button', { name: 'Speichern' }).click();
  await other.waitFor({ state: 'detached' });

  const late = await edit(laptop);
  // The draft wins over the tablet's newer title when the form is opened again, so nothing typed
  // is lost.
  await expect.poll(() => late.getByLabel('Titel').inputValue()).toBe('Am Laptop begonnen');
  await late.getByRole('button', { name: 'Speichern' }).click();
  const question = laptop.getByRole('alertdialog', { name: 'Neuere Fassung ersetzen?' });
  await question.getByRole('button', { name: 'Weiter bearbeiten' }).click();
  // The text was never touched on the laptop, so the form takes over the tablet's version of it
  // and keeps its own title.
  await late.getByText('Mit neuem Text vom Tablet.').waitFor();
  // Choosing to go on editing must not have saved anything.
  expect((await newestQuestion()).title).toBe('Am Tablet gespeichert');

  await late.getByRole('button', { name: 'Speichern' }).click();
  await question.getByRole('button', { name: 'Ersetzen' }).click();
  await late.waitFor({ state: 'detached' });
  // The result combines both devices: the title drafted on the laptop and the text saved on the
  // tablet.
  expect(await newestQuestion()).toMatchObject({
    title: 'Am Laptop begonnen',
    text: '<p>Mit neuem Text vom Tablet.</p>',
  });
});

test('a link to a reply among 50 hostile answers asks for all replies at once, and harms nobody', async () => {
  const page = await open('/forum');
  const { id: questionId } = await newestQuestion();
  const { db } = app.backend;
  const userId = sampleUserId(app.backend, JONAS);
  // Makes 50 answers with one reply each, written straight into the database, and uses the hostile
  // texts in turn by the remainder of the index. A null answerId makes an answer to the question
  // itself, while a reply carries the id of its answer.
  const threads = Array.from({ length: 50 }, (_, index) => {
    const text = HOSTILE_HTML[index % HOSTILE_HTML.length]!;
    const answerId = addAnswer(db, { userId, questionId, answerId: null, text });
    return { answerId, replyId: addAnswer(db, { userId, questionId, answerId, text }) };
  });

  const requests: string[] = [];
  const scripts: string[] = [];
  page.on('request', (request) => requests.push(request.url()));
  // A script that ran from one of the texts could show itself by a dialog. Its message is
  // recorded, and it is dismissed because an open dialog would block the page.
  page.on('dialog', (dialog) => {
    scripts.push(dialog.message());
    void dialog.dismiss();
  });

  // One link leads to a reply in the 21st thread, the other to the 31st answer itself.
  for (const id of [threads[20]!.replyId, threads[30]!.answerId]) {
    requests.length = 0;
    // Both links differ in nothing but the part after #, and going from one to the other wouldn't
    // load the page again. The detour forces a full load each time.
    await page.goto('/search');
    await page.goto(`/forum/${questionId}#antwort-${id}`);
    await page.locator(`#antwort-${id}`).waitFor();
    await page.waitForURL(({ hash }) => hash === ''); // it stood out for a moment
    const { y } = (await page.locator(`#antwort-${id}`).boundingBox())!;
    // A precision of -1 allows a difference of less than 5, so the post has to stand between 115
    // and 125 px from the top.
    expect(y).toBeCloseTo(120, -1);
    // Two requests have to do for 50 threads. One request for the replies of each answer would
    // make it 51.
    expect(requests.filter((url) => url.includes('forum.getAnswers'))).toHaveLength(2);
  }
  expect(requests.filter((url) => url.includes('hostile.example'))).toEqual([]);
  expect(scripts).toEqual([]);
});

test('the way back closes what lies on top, and a late answer calls nobody back', async () => {
  const page = await open('/forum');
  const path = () => new URL(page.url()).pathname;
  await page.getByRole('link', { name: 'Meine Fragen' }).click();
  await page.getByRole('button', { name: 'Frage stellen' }).first().click();
  const dialog = page.getByRole('dialog');
  await dialog.waitFor();
  // Opening the dialog must have added a step of its own to the history: going back uses up that
  // step and leaves the path as it was.
  await page.goBack();
  await dialog.waitFor({ state: 'detached' });
  expect(path()).toBe('/forum/meine-fragen');

  // Holds the deletion back until the test calls answer. Before the request arrives, answer is an
  // empty function and releases nothing, so it may be called only after the click that deletes.
  let answer = () => {};
  await page.route('**/forum.deleteQuestion', async (route) => {
    await new Promise<void>((resolve) => (answer = resolve));
    await route.continue();
  });
  await titles(page).last().click();
  await page
    .getByRole('main')
    .getByRole('button', { name: /weitere Aktionen$/ })
    .first()
    .click();
  await page.getByRole('menuitem', { name: 'Löschen' }).click();
  await page.getByRole('button', { name: 'Ja, löschen' }).click();
  // The user leaves while the deletion is still pending and is in another part of the app when it
  // succeeds.
  await page.goBack();
  await page.getByRole('link', { name: 'Lernplaner', exact: true }).click();
  await page.getByRole('heading', { level: 1 }).waitFor();
  const there = path();
  answer();
  await page.getByText('Frage erfolgreich gelöscht').waitFor();
  await page.waitForTimeout(1000); // the lists come first
  // The success message may appear anywhere, but the redirect that follows a deletion must not
  // pull the user away from here.
  expect(path()).toBe(there);
});

test('what somebody is answering stays while they write, though its author deletes it', async () => {
  const { id: questionId } = await newestQuestion();
  const { db } = app.backend;
  const userId = sampleUserId(app.backend, JONAS);
  const answerId = addAnswer(db, { userId, questionId, answerId: null, text: '<p>Nein, § 935 BGB.</p>' });
  const page = await open(`/forum/${questionId}`);
  const answer = page.locator(`#antwort-${answerId}`);
  // Takes either the page or one answer, so that the same label can be pressed in the reply box or
  // in the box for a new answer.
  const post = (on: Page | typeof answer) =>
    on.getByRole('button', { name: 'Antwort posten' }).first().click();

  await answer.getByRole('button', { name: 'Antworten' }).click();
  const reply = answer.getByRole('textbox', { name: 'Antwort auf diese Antwort' });
  await reply.fill('Auch nicht, wenn er es geliehen hat?');
  // Deleting by SQL leaves the open page unaware, so it learns of the loss from the failed reply.
  db.prepare('delete from forumAnswer where id = ?').run(answerId);
  await post(answer);
  await page.getByText('Diese Antwort gibt es nicht mehr').waitFor();
  await page.waitForTimeout(1000); // by then it is asked for anew
  expect(await reply.textContent()).toBe('Auch nicht, wenn er es geliehen hat?');
  // The answer was kept on the page for the sake of the draft below it. With the draft given up,
  // nothing holds it any longer and it disappears.
  await answer.getByRole('button', { name: 'Abbrechen' }).click();
  await answer.waitFor({ state: 'detached' });

  const own = page.getByRole('textbox', { name: 'Deine Antwort' });
  await own.fill('Dann frage ich hier.');
  // The same again one level higher: now the question itself is gone, and the text in the box for
  // a new answer has to stay.
  db.prepare('delete from forumQuestion where id = ?').run(questionId);
  await post(page);
  await page.getByText('Diese Frage gibt es nicht mehr').waitFor();
  await page.waitForTimeout(1000);
  expect(await own.textContent()).toBe('Dann frage ich hier.');
});
