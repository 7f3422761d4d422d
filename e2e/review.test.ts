/*
 * Reviews flashcards in a real browser and checks the outcome twice, on the page and in the
 * backend's database. Cards are written straight into that database, while grades go in as key
 * presses. The app and its data are shared by the tests, and so is Lena's page, so their order
 * matters: the first test expects no earlier session reviews, and Jonas must own no card until the
 * third test. Later tests leave his cards behind, and the newest must still come first.
 */
import type { FlashcardContent } from '@veltrana/shared/flashcards/content';
import type { Locator, Page, Route } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';

import { sampleUserId } from '../backend/authentication/sample';
import { createCards } from '../backend/flashcards/cardWrites';
import { JONAS, LENA } from '../backend/story';
import { startWebApp, type WebApp } from './support/webApp';

/** Half an hour a day, by keyboard: each grade is stored once, whatever happens on the way. */
let app: WebApp;
let page: Page;
beforeAll(async () => {
  app = await startWebApp();
  addNewCards(LENA, 30); // so that more than fifty wait for her
  page = await app.openAs(LENA, { reducedMotion: 'reduce' });
});
afterAll(() => app?.stop());

/**
 * Numbering starts at 1 on each call, so two calls for one person give two cards with the same
 * text. The answer has thirty paragraphs to make it taller than the phone screen on which the
 * place of the grades is measured.
 */
function addNewCards(email: string, count: number) {
  for (let number = 1; number <= count; number++) {
    addCard(email, {
      type: 'standard',
      question: `<p>Frage ${number}</p>`,
      answer: `<p>Antwort ${number}</p>`.repeat(30),
    });
  }
}

/**
 * Writes through the backend's own function, with no page involved; the address picks the owner
 * among the sample users.
 */
function addCard(email: string, content: FlashcardContent) {
  createCards(app.backend.db, sampleUserId(app.backend, email), {
    content,
    contentPieceId: null,
    contentPieceType: null,
    createdBy: { type: 'user' },
    creationLocation: { type: 'flashcards' },
    setIds: [],
  });
}

const REVIEW = '/flashcards/review/spaced-repetition?type=all';
/**
 * The name is matched only as far as "von ", so the total may be anything. The blank behind the
 * number keeps place 5 from matching "Karteikarte 50 von".
 */
const shownCard = (tab: Page, place: number) =>
  tab.getByRole('region', { name: new RegExp(`^Karteikarte ${place} von `) });
const grades = (tab: Page) => tab.getByRole('group', { name: 'Wie gut wusstest du die Antwort?' });

/** A schema comes in steps. */
async function reveal(tab: Page) {
  // The check answers at once instead of waiting, so a caller waits for the card first. Grades
  // that are already visible cost no press.
  while (!(await grades(tab).isVisible())) await tab.keyboard.press('Space');
}

/**
 * Counts for all users together, which is why the tests compare it with an earlier count and not
 * with a fixed number.
 */
const countOpenSessions = () =>
  app.backend.db.prepare('select count(*) from reviewSession where endedAt is null').pluck().get() as number;

/**
 * In the order of their ids, so that the ratings can be compared with the grades in the order they
 * were pressed.
 */
const readReviews = () =>
  app.backend.db
    .prepare<[], { flashcardId: string; rating: number }>(
      'select flashcardId, rating from flashcardReview where sessionId is not null order by id',
    )
    .all();

test('fifty cards by keyboard, with the connection lost in between, are fifty reviews', async () => {
  await page.goto(REVIEW);
  const rated: number[] = [];
  for (let place = 1; place <= 50; place++) {
    await shownCard(page, place).waitFor();
    await reveal(page);

    // The failed press is a 1, while the grade that follows for place 25 is 1 + 25 % 4 = 2. If the
    // lost press were stored after all, the final comparison would show it. Until then 24 reviews
    // are stored and the card stays.
    if (place === 25) {
      await page.context().setOffline(true);
      await page.keyboard.press('1');
      await page.getByText('Fehler beim Speichern der Bewertung').waitFor();
      await page.context().setOffline(false);
      expect(await shownCard(page, place).isVisible()).toBe(true);
      expect(readReviews()).toHaveLength(place - 1);
    }

    // Runs through all four grades: places 1, 2, 3 and 4 give 2, 3, 4 and 1. A grade stored twice
    // or left out shifts the row and is noticed.
    const grade = 1 + (place % 4);
    rated.push(grade);
    await page.keyboard.press(String(grade));
    await page.keyboard.press(String(grade)); // a nervous finger
  }
  // Lets the page move past the fiftieth card before the database is read, for which a fifty-first
  // has to be waiting.
  await shownCard(page, 51).waitFor();
  expect(readReviews().map(({ rating }) => rating)).toEqual(rated);
});

test('a card that was graded in another tab is not graded again', async () => {
  await page.goto(REVIEW);
  const other = await page.context().newPage();
  await other.goto(REVIEW);
  for (const tab of [page, other]) await shownCard(tab, 1).waitFor(); // it's the same card only until it is graded
  const before = readReviews().length;

  // The second tab still shows the card that the first has just graded. Its press must lead on to
  // place 2 like any other, yet both presses together add one review.
  for (const tab of [page, other]) {
    await reveal(tab);
    await tab.keyboard.press('4');
    await shownCard(tab, 2).waitFor();
  }
  expect(readReviews()).toHaveLength(before + 1);

  const open = countOpenSessions();
  // Two tabs are reviewing, but only one is left, so the count falls by one and not by two.
  await page.getByRole('link', { name: 'Beenden' }).click();
  await expect.poll(countOpenSessions).toBe(open - 1);
});

test('a review without cards begins anew when somebody asks for it again', async () => {
  const tab = await app.openAs(JONAS, { reducedMotion: 'reduce' });
  await tab.goto(REVIEW);
  await tab.getByRole('heading', { name: 'Noch keine Karteikarten' }).waitFor();
  // Taken while the empty review is on the page. Two more reviews are begun below, and the count
  // has to come back to this number.
  const open = countOpenSessions();
  addNewCards(JONAS, 1);
  await tab.getByRole('link', { name: 'Wiederholen' }).click();
  await shownCard(tab, 1).waitFor();
  await reveal(tab);
  await tab.keyboard.press('4');
  await tab.getByRole('heading', { name: 'Du hast alle Karten gelernt' }).waitFor();

  // The last card has just been graded, so the next review needs a new one to show.
  addNewCards(JONAS, 1);
  await tab.getByRole('link', { name: 'Wiederholen' }).click();
  await shownCard(tab, 1).waitFor();
  await expect.poll(countOpenSessions).toBe(open); // the ones before have ended

  // However long the answer is, a phone has the grades below it.
  await tab.setViewportSize({ width: 390, height: 600 });
  await reveal(tab);
  // The box is measured from the top of the viewport, so y + height is the lower edge of the
  // grades, to be compared with the 600 pixels of the screen.
  const { height, y } = (await grades(tab).boundingBox())!;
  expect(y + height).toBeLessThanOrEqual(600);
});

test('what a press brings up can be read before it is graded', async () => {
  const steps = ['Einigung', 'Übergabe', 'Berechtigung', 'Einigsein', 'Kein Ausschluss', 'Besitz'];
  addCard(JONAS, {
    type: 'schema',
    title: 'Eigentumserwerb',
    steps: steps.map((title) => ({ title: `<p>${title}</p>` })),
    legalConsequence: '<p>Eigentum</p>',
  });
  const tab = await app.openAs(JONAS, { reducedMotion: 'reduce', viewport: { width: 1366, height: 657 } });
  for (const size of [tab.viewportSize()!, { width: 390, height: 600 }]) {
    await tab.setViewportSize(size);
    await tab.goto('/flashcards/review/manual?type=all');
    // Nothing is graded here, so the schema has to come up first although Jonas has other cards.
    // Loading the page anew for the second size covers its steps again.
    await tab.getByText('Eigentumserwerb').waitFor();
    // Each press brings up one text: six steps and the legal consequence make seven presses.
    for (const text of [...steps, 'Eigentum']) {
      await tab.keyboard.press('Space');
      const shown = tab.locator('[data-slot="flashcard-answer"]').getByText(text, { exact: true });
      await expect.poll(() => isUncovered(shown)).toBe(true);
    }
  }
});

/**
 * Asks which element is on top at one point, a pixel inside the lower left corner. Outside the
 * viewport there is none, and contains(null) is false, so text that is scrolled away counts as
 * covered just like text under a bar.
 */
const isUncovered = (shown: Locator) =>
  shown.evaluate((text) => {
    const { bottom, left } = text.getBoundingClientRect();
    return text.contains(document.elementFromPoint(left + 1, bottom - 1));
  });

test('a question that is longer than a phone begins in sight', async () => {
  addCard(JONAS, {
    type: 'standard',
    question: `<p>Anfang</p>${'<p>So geht der Fall weiter.</p>'.repeat(40)}`,
    answer: '<p>Ja</p>',
  });
  const tab = await app.openAs(JONAS, { viewport: { width: 390, height: 600 } });
  await tab.goto('/flashcards/review/manual?type=all');
  await expect.poll(() => isUncovered(tab.getByText('Anfang', { exact: true }))).toBe(true);
});

test('the way into a review asks for its cards once, and shows its frame meanwhile', async () => {
  const tab = await app.openAs(JONAS, { path: '/flashcards', reducedMotion: 'reduce' });
  const asked: Route[] = [];
  // The handler neither answers nor continues, so the request hangs until the test lets it go.
  await tab.route(/getDueCards/, (route) => void asked.push(route));

  const link = tab.getByRole('link', { name: 'Wiederholen' });
  // The wait starts together with the hover, since a request sent before anybody listens would be
  // missed.
  await Promise.all([tab.waitForRequest(/getDueCards/), link.hover()]);
  await link.click();
  // The cards are still held back here, so this heading can only belong to the frame.
  await tab.getByRole('heading', { name: 'Alle Karten' }).waitFor();
  await asked[0]!.continue();
  await shownCard(tab, 1).waitFor();
  expect(asked).toHaveLength(1);
});

test('no colours of the system give a gap away', async () => {
  addCard(JONAS, {
    type: 'clozeDeletion',
    clozeDeletion: '<p>Zahlen muss <span data-cloze-id="1">K</span></p>',
  });
  const tab = await app.openAs(JONAS, { forcedColors: 'active' });
  await tab.goto('/flashcards/review/manual?type=all');
  const gap = tab.getByRole('img', { name: 'Lücke' });
  // With forced colours the browser puts system colours in place of the page's own. The word in
  // the gap must stay fully transparent even then, or it could be read.
  expect(await gap.evaluate((text) => getComputedStyle(text).color)).toBe('rgba(0, 0, 0, 0)');
});
