/*
 * Takes one user through the desktop program by keyboard, in a single test whose steps must run in
 * the order given. The setup starts the program with its backend, launches it and keeps its page,
 * and the steps share these. Signing in leaves the program for a browser and comes back through a
 * link. What one step makes is used later, such as the cards that reviewCards asks and the
 * progress that lookBack finds. Moving cards relies on the status messages, which carry reads
 * after every key.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';

import { openInBrowser } from './support/browser';
import type { Desktop, Page } from './support/desktop';
import { type DesktopProgram, startDesktopProgram } from './support/desktopProgram';
import { atKeyboard } from './support/keyboard';
import {
  answerAsJonas,
  ARTICLE,
  CARDS,
  CASE,
  DOCUMENT,
  GOAL,
  LEARNING_PATH,
  MARA,
  PICTURE,
  QUESTION,
} from './support/week';

/** Mara's first week with the desktop program, from her registration to the evening's cards. She has no mouse. */
const SHORTCUTS = {
  home: '1',
  paths: '2',
  library: '3',
  cards: '4',
  forum: '5',
  planner: '6',
  collections: '7',
};

let program: DesktopProgram;
let desktop: Desktop;
let page: Page;
let mara: ReturnType<typeof atKeyboard>;

beforeAll(async () => {
  program = await startDesktopProgram();
  program.backend.switches.aiAnswerMs = 100;
  desktop = await program.launch();
  ({ page } = desktop);
  await page.setViewportSize({ width: 1440, height: 900 });
  mara = atKeyboard(page);
});

afterAll(async () => {
  await desktop?.close();
  await program?.stop();
});

const button = (name: string | RegExp) => page.getByRole('button', { name, exact: true });
const link = (name: string | RegExp) => page.getByRole('main').getByRole('link', { name, exact: true });
const field = (name: string) => page.getByRole('textbox', { name, exact: true });
const title = (name: string | RegExp) => page.getByRole('heading', { level: 1, name });

/** By the shortcut of the program's menu. */
async function goTo(area: keyof typeof SHORTCUTS, heading: string | RegExp) {
  await mara.press(`Control+${SHORTCUTS[area]}`);
  // The heading shows that the area has changed; without the wait, the next keys could reach the
  // page that is being left.
  await title(heading).waitFor();
}

test('somebody new lives through a first week without a mouse', { timeout: 180_000 }, async () => {
  await register();
  await answerSurvey();
  await takeTour();
  await readArticle();
  await solveCase();
  await makeCards();
  await passLessonTest();
  await planExam();
  await askInForum();
  await answerAsJonas(program.backend);
  await addMaterial();
  await readAnswer();
  await reviewCards();
  await lookBack();
});

async function register() {
  await mara.use(button('Im Browser anmelden'));
  // The address may be opened a moment after the key, so this polls until exactly one is there.
  await expect.poll(() => desktop.openedExternally()).toHaveLength(1);
  const [signInUrl = ''] = await desktop.openedExternally();
  const browser = await openInBrowser(signInUrl);
  const there = atKeyboard(browser.page);
  await there.use(browser.page.getByRole('link', { name: 'Konto erstellen' }));
  await there.write(browser.page.getByLabel('Benutzername'), MARA.handle);
  await there.write(browser.page.getByLabel('E-Mail'), MARA.email);
  await there.write(browser.page.getByLabel('Passwort', { exact: true }), MARA.password);
  await there.press('Enter');
  // The code below is read as an argument, before write can wait for anything. Waiting for the
  // field first keeps the mailbox from being read too soon.
  await browser.page.getByLabel('Bestätigungscode').waitFor();
  await there.write(
    browser.page.getByLabel('Bestätigungscode'),
    program.backend.mailbox.read(MARA.email)[0]?.code ?? '',
  );
  // The link isn't followed: its address is handed to a second launch, which has to give back 0.
  // The survey then goes on in the page of the first launch, so the sign-in must arrive there.
  const back = await browser.page.getByRole('link', { name: 'Veltrana öffnen' }).getAttribute('href');
  expect(await desktop.secondLaunch(back ?? '')).toBe(0);
  await browser.close();
}

async function answerSurvey() {
  const option = (name: string) => page.getByRole('radio', { name, exact: true });
  // Every question is left by a button that begins with Weiter, so the title of the next one is
  // awaited before further keys are pressed.
  const goOn = async (question: string) => {
    await mara.use(button(/^Weiter/));
    await title(question).waitFor();
  };
  await mara.use(page.getByRole('combobox', { name: 'Universität' }));
  await mara.write(page.getByPlaceholder('Universitäten durchsuchen'), MARA.university);
  await mara.press('Enter');
  await page.getByPlaceholder('Universitäten durchsuchen').waitFor({ state: 'hidden' });
  // Radios are moved through with the arrows: from the first semester, ArrowRight leads to the
  // second, where Space chooses.
  await mara.use(option('1. Semester'), 'ArrowRight');
  await mara.arriveAt(option('2. Semester'));
  await mara.press('Space');
  await goOn('Welchen Schwerpunkt planst du?');
  await mara.use(option('Wirtschaft & Unternehmen'), 'Space');
  await goOn('Wobei soll Veltrana dich zuerst unterstützen?');
  await mara.use(button(/^Struktur im Semester/), 'Space');
  await goOn('Wie bist du auf Veltrana aufmerksam geworden?');
  await mara.use(option('Freunde'), 'Space');
  await goOn('Womit möchtest du anfangen?');
  await mara.use(button('Artikel'));
}

/** The first steps come by themselves, until somebody closes them. They offer the tour, which ends on the start page. */
async function takeTour() {
  const firstSteps = page.getByRole('dialog', { name: 'Erste Schritte' });
  // An Escape pressed before the dialog has come would close nothing, and the dialog would then
  // get in the way of the following steps.
  await firstSteps.waitFor();
  await mara.press('Escape');
  await firstSteps.waitFor({ state: 'detached' });
  await mara.use(button(/^Erste Schritte/));
  await mara.use(button('Tour ansehen'));
  // Seven steps are left with Weiter and the one after them with Fertig. Waiting for each dialog
  // by name keeps the key from meeting the button of the step before.
  for (const step of [
    'Deine Startseite',
    'Suche',
    'Lernpfade',
    'Bibliothek',
    'Karteikarten',
    'Forum',
    'Lernplaner',
  ]) {
    await page.getByRole('dialog', { name: step }).waitFor();
    await mara.use(button('Weiter'));
  }
  await mara.use(button('Fertig'));
  await page.getByRole('dialog').waitFor({ state: 'detached' });
}

async function readArticle() {
  await goTo('library', 'Alle Inhalte');
  await mara.use(link(ARTICLE.title));
  await title(ARTICLE.title).waitFor();
  await mara.use(button('Als gelesen markieren').last());
  await page.getByText('Aufgabe erledigt: Ersten Artikel lesen').waitFor();
  await mara.write(field('Kommentar'), ARTICLE.comment);
  await mara.use(button('Kommentar posten'));
  await page.getByRole('listitem').getByText(ARTICLE.comment).waitFor();
}

async function solveCase() {
  await mara.use(button(/^Erste Schritte/));
  await mara.use(button(/Ersten Fall lösen/));
  await mara.use(page.getByRole('link', { name: 'Fall lösen', exact: true }));
  await title(CASE.title).waitFor();
  await mara.arriveAt(button('Geführte Lösung starten'));
  await mara.press('Enter');

  const check = button('Antwort prüfen');
  await putInOrder(CASE.order);
  await mara.use(check);
  for (const [index, word] of CASE.gaps.entries()) await mara.write(field(`Lücke ${index + 1}`), word);
  await mara.use(check);
  await mara.use(page.getByRole('checkbox', { name: CASE.choice }), 'Space');
  await mara.use(check);
  // The badge's dialog comes after the third check and has to be closed before the cards of the
  // next task are carried.
  await enjoyBadge('Spielend gelernt');
  for (const [card, column] of Object.entries(CASE.categories)) await carry(card, 'ArrowDown', column);
  await mara.use(check);
  await mara.write(field('Deine Antwort'), CASE.gutachten);
  await mara.use(check);

  await mara.use(button('Jetzt starten!'));
  await mara.write(field('Gutachten'), CASE.solution);
  await mara.use(button('Lösung abgeben').last());
  await enjoyBadge('Erster Fall');
  await page.getByRole('region', { name: 'Deine Lösung' }).getByText(CASE.solution).waitFor();
}

async function enjoyBadge(name: string) {
  const news = page.getByRole('dialog', { name: 'Neues Badge freigeschaltet' });
  await news.getByText(name, { exact: true }).waitFor();
  await mara.use(news.getByRole('button', { name: 'Weiter' }));
  await news.waitFor({ state: 'detached' });
}

async function putInOrder(names: readonly string[]) {
  // Fills the places from the front, so a card never lies above its own place and ArrowUp is
  // enough. With A, B, C wanted and C, A, B shown, A goes up once to place 1, B goes up once from
  // 3 to 2, and C then lies at 3. The "von" after the number keeps place 1 from matching place 10.
  for (const [index, name] of names.entries()) await carry(name, 'ArrowUp', `Platz ${index + 1} von`);
}

/** Follows what is told to those who don't see the card move. */
async function carry(name: string, key: 'ArrowDown' | 'ArrowUp', place: string) {
  const news = page.getByRole('status').filter({ hasText: `„${name}“` });
  const hear = async (text: string) => expect.poll(() => news.textContent()).toContain(text);
  await mara.use(button(name), 'Space');
  await hear('aufgenommen');
  await page.evaluate(() => new Promise((listening) => setTimeout(listening))); // quicker than any hand, a key is missed
  // Presses the key until the message names the wanted place: from 3 to 1 takes two. After each
  // press the text must change before it is read again, as another press on an old message would
  // carry the card too far. If a key changes nothing, the poll fails instead of looping on.
  for (let heard = await news.textContent(); !heard?.includes(place); heard = await news.textContent()) {
    await mara.press(key);
    await expect.poll(() => news.textContent()).not.toBe(heard);
  }
  await mara.press('Space');
  await hear('abgelegt');
}

async function makeCards() {
  await mara.use(button('Karteikarten zu diesem Fall'));
  await mara.use(button('Karte erstellen').last());
  await mara.use(button('Manuell erstellen'));
  for (const [index, { question, answer }] of CARDS.entries()) {
    await mara.write(field('Frage'), question);
    await mara.write(field('Antwort'), answer);
    await mara.use(button(index < CARDS.length - 1 ? 'Erstellen' : 'Erstellen und schließen'));
    // After every card but the last, the question must have left the form before the next is
    // written; after the last it is expected once, with the form closed.
    await expect.poll(() => page.getByText(question).count()).toBe(index < CARDS.length - 1 ? 0 : 1);
  }
  await mara.press('Escape');
}

async function passLessonTest() {
  await goTo('paths', 'Lernpfade');
  await mara.use(link(`Starten: ${LEARNING_PATH.title}`));
  await title(LEARNING_PATH.title).waitFor();
  await mara.use(button('Lernpfad starten').first());
  const lesson = button(new RegExp(`^\\d?${LEARNING_PATH.lesson}`));
  await mara.use(lesson);
  await mara.use(button('Lektion freischalten'));
  await mara.use(button('Test starten').last());

  await mara.use(page.getByRole('checkbox', { name: LEARNING_PATH.choice }), 'Space');
  await mara.use(button('Antwort prüfen'));
  await mara.use(button('Weiter'));
  // Here the cards are only put in order; checking the answer is left to the caller, as in
  // solveCase.
  await putInOrder(LEARNING_PATH.order);
  await mara.use(button('Antwort prüfen'));
  await mara.use(button('Weiter'));
  await mara.use(button('Test schließen').first());
  await lesson.getByText('Abgeschlossen').waitFor();
}

async function planExam() {
  await goTo('planner', 'Plane deine Vorbereitung');
  await mara.use(button("Los geht's"));
  await mara.use(button('Erstes Lernziel anlegen'));
  await mara.write(field('Name deines Lernziels'), GOAL.name);
  await mara.use(button('Zieldatum'));
  // Each PageDown goes a month further, so the goal lies about two months after the first day on
  // offer.
  await chooseDay('PageDown', 'PageDown');
  await mara.use(button('Weiter'));
  await mara.use(button('Lernpfad'));
  await mara.use(button(LEARNING_PATH.title));
  await mara.use(button('Lerninhalt anlegen'));
  await mara.use(button('Weiter'));
  await mara.use(button('Lernziel speichern'));
  await title(GOAL.name).waitFor();
  await mara.use(button(`Tag für „${GOAL.firstTask}“ wählen`));
  await chooseDay();
  await page.getByText('Als Nächstes').waitFor();
}

/** The calendar opens at the first day that can be chosen. */
async function chooseDay(...keys: string[]) {
  const calendar = page.getByRole('grid');
  // Keys pressed before the focus is inside the grid would go to whatever had it before. With no
  // keys given, Enter alone takes the first day.
  await expect.poll(() => calendar.evaluate((grid) => grid.contains(document.activeElement))).toBe(true);
  await mara.press(...keys, 'Enter');
  await calendar.waitFor({ state: 'detached' });
}

async function askInForum() {
  await goTo('forum', 'Alle Fragen');
  await mara.use(button('Frage stellen'));
  await mara.write(field('Titel'), QUESTION.title);
  await mara.write(field('Deine Frage'), QUESTION.text);
  await mara.use(page.getByRole('combobox', { name: 'Rechtsgebiet' }));
  await mara.use(page.getByRole('option', { name: QUESTION.legalField }));
  await mara.use(button('Frage veröffentlichen'));
  await link(QUESTION.title).waitFor();
}

async function addMaterial() {
  await goTo('collections', 'Hauptcollection');
  await mara.use(button('Dateien hochladen').first());
  // Listening has to begin before the button is used, or the event could be missed; the promise is
  // awaited below.
  const choosing = page.waitForEvent('filechooser');
  await mara.use(button(/^Zieh deine Dateien hierher/));
  await (await choosing).setFiles(PICTURE);
  await enjoyBadge('Eigenes Material');
  await mara.use(button('Fertig'));
  await button(PICTURE.name).waitFor();

  await mara.use(button('Neu'));
  await mara.use(page.getByRole('menuitem', { name: 'Dokument' }));
  await mara.write(field('Name'), DOCUMENT.title);
  await mara.press('Enter');
  await mara.use(link(DOCUMENT.title));
  await mara.write(field('Dokumentinhalt'), DOCUMENT.text);
  await mara.press('Control+s');
  await button('Gespeichert').waitFor();
}

async function readAnswer() {
  await mara.use(page.getByRole('link', { name: 'Benachrichtigungen (1 neu)' }));
  await mara.use(link(/^Jonas Weber hat auf deine Frage geantwortet/));
  const answer = page.getByRole('article', { name: 'Antwort von Jonas Weber' });
  await answer.getByText(QUESTION.answer).waitFor();
  await mara.goTo(answer.getByRole('button', { name: 'Antworten' }));
}

async function reviewCards() {
  await goTo('cards', 'Start');
  await mara.use(button('Alle abfragen'));
  await mara.use(page.getByRole('link', { name: 'Spaced-Repetition-Modus' }));
  for (const { question, answer } of CARDS) {
    await page.getByText(question).waitFor();
    // Space turns the card over. Each wait makes sure the next key meets the right side: a 4
    // before the answer shows would come too early.
    await mara.press('Space');
    await page.getByText(answer).waitFor();
    await mara.press('4'); // "Einfach"
  }
  await page.getByText('Du hast alle Karten gelernt').waitFor();
}

/** The start page knows of all of it. */
async function lookBack() {
  await goTo('home', 'Willkommen bei Veltrana!');
  // Each text goes back to an earlier step: one finished lesson from passLessonTest, the case and
  // the badge from solveCase. A text may stand here more than once, so first() takes one and
  // avoids Playwright's error for several matches.
  for (const done of ['1 von 4 Lektionen', CASE.title, 'Erster Fall']) {
    await page.getByRole('main').getByText(done, { exact: true }).first().waitFor();
  }
}
