/*
 * Plays one long journey through the web app at phone size, in a single test whose steps run in a
 * fixed order. The setup starts the app, opens the page and wraps it in the thumb helper, and the
 * steps share these three. Each step goes on from what earlier ones left: makeCards starts on the
 * case that solveCase opened, and reviewCards asks the cards made there. Controls are found by
 * their role and German name.
 */
import type { Locator, Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';

import { PHONE, withThumb } from './support/thumb';
import { startWebApp, type WebApp } from './support/webApp';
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

/** Mara's first week in the phone app, from her registration to the evening's cards, with her thumb alone. */
let app: WebApp;
let page: Page;
let mara: Awaited<ReturnType<typeof withThumb>>;

beforeAll(async () => {
  app = await startWebApp();
  app.backend.switches.aiAnswerMs = 100;
  // The first visit goes to a plain picture, so that there is a page to hang the init script on
  // before the app's own code has run. The script then runs ahead of the page's scripts on every
  // later navigation, so /register already finds the two values on window.
  page = await app.visit('/favicon.svg', PHONE);
  await page.addInitScript(() =>
    Object.assign(window, { isVeltranaMobileApp: true, veltranaAppVersion: '9.0.0' }),
  );
  mara = await withThumb(page);
  await page.goto('/register');
});
afterAll(() => app?.stop());

const main = () => page.getByRole('main');
/**
 * These are functions because page is assigned only in beforeAll. Playwright ignores exact when
 * the name is a pattern, so a RegExp has to bring its own anchors.
 */
const button = (name: string | RegExp) => page.getByRole('button', { name, exact: true });
const field = (name: string) => page.getByRole('textbox', { name, exact: true });
const link = (name: string | RegExp) => main().getByRole('link', { name, exact: true });
const title = (name: string) => page.getByRole('heading', { level: 1, name });
const sheet = () => page.getByRole('dialog');

let lastTapAt = 0;

/** As slowly as people: two taps in a row at one place would count as one. */
async function tap(target: string | RegExp | Locator) {
  const control = typeof target === 'string' || target instanceof RegExp ? button(target) : target;
  // The wait for the control comes first, so its time counts towards the pause. With the last tap
  // 120 ms ago, 180 ms are left to wait; after 300 ms or more, and before the first tap, Math.max
  // makes it 0.
  await control.waitFor();
  await page.waitForTimeout(Math.max(0, lastTapAt + 300 - Date.now()));
  await control.tap();
  lastTapAt = Date.now();
}

/** By the bar at the foot of the screen, or by what is behind its last entry. */
async function goTo(area: string, heading: string) {
  const bar = page.getByRole('navigation', { name: 'Hauptnavigation' });
  const entry = bar.getByRole('link', { name: area, exact: true });
  if (await entry.isVisible()) await tap(entry);
  else {
    await tap(bar.getByRole('button')); // "Mehr", and how much is new there
    await tap(sheet().getByRole('link', { name: area, exact: true }));
  }
  await title(heading).waitFor();
}

test('somebody new lives through a first week with a phone', { timeout: 180_000 }, async () => {
  await register();
  await answerSurvey();
  await takeTour();
  await readArticle();
  await solveCase();
  await makeCards();
  await passLessonTest();
  await planExam();
  await askInForum();
  await answerAsJonas(app.backend);
  await addMaterial();
  await readAnswer();
  await reviewCards();
});

async function register() {
  for (const name of ['Benutzername', 'E-Mail']) await field(name).clear(); // developers find them filled in
  await mara.write(field('Benutzername'), MARA.handle);
  await mara.write(field('E-Mail'), MARA.email);
  await mara.write(field('Passwort'), MARA.password);
  await tap('Konto erstellen');
  // insertText writes into whatever has the focus, so the field is tapped first. That tap also
  // waits for the field, so the mailbox isn't read before it is there.
  await tap(field('Bestätigungscode'));
  await page.keyboard.insertText(app.backend.mailbox.read(MARA.email)[0]?.code ?? '');
}

async function answerSurvey() {
  const choose = (name: string) => tap(page.getByRole('radio', { name, exact: true }));
  await tap(page.getByRole('combobox', { name: 'Universität' }));
  await mara.write(page.getByPlaceholder('Universitäten durchsuchen'), MARA.university);
  await tap(page.getByRole('option', { name: MARA.university }));
  await choose('3. Semester');
  await tap('Weiter');
  await choose('Wirtschaft & Unternehmen');

  // The way back is one question long, and what was answered stays.
  await page.goBack();
  // Both questions have a button called Weiter. Waiting for the title makes sure that the tap
  // meets the right one.
  await title('Wo studierst du? Wie weit bist du?').waitFor();
  await tap('Weiter');
  await title('Welchen Schwerpunkt planst du?').waitFor();
  await tap('Weiter');
  await tap(/^Struktur im Semester/);
  await tap('Weiter · 1');
  await choose('Freunde');
  await tap('Weiter');
  await tap('Artikel');
}

/** The first steps offer it beside the library, and it ends on the start page. */
async function takeTour() {
  await tap('Tour ansehen');
  for (let step = 1; step <= 6; step++) {
    // The buttons of steps 1 to 5 share a name, so the number has to change before the next tap;
    // otherwise one step could be tapped twice.
    await page.getByText(`Schritt ${step} von 6`).waitFor();
    await tap(step < 6 ? 'Weiter' : 'Fertig');
  }
}

async function readArticle() {
  await goTo('Bibliothek', 'Alle Inhalte');
  await tap(link(ARTICLE.title));
  await title(ARTICLE.title).waitFor();
  await page.getByRole('heading', { name: 'Kommentare', exact: true }).scrollIntoViewIfNeeded(); // the editor comes by then
  await mara.write(field('Kommentar'), ARTICLE.comment);
  await tap('Kommentar posten');
  await main().getByRole('listitem').getByText(ARTICLE.comment).waitFor();
  await tap(button('Als gelesen markieren').last());
  await button('Als ungelesen markieren').last().waitFor();
}

async function solveCase() {
  await tap(/^Erste Schritte/);
  await tap(/Ersten Fall lösen/);
  await tap(sheet().getByRole('link', { name: 'Fall lösen' }));
  await title(CASE.title).waitFor();
  await tap('Geführte Lösung starten');

  // putInOrder also taps the button that checks the answer; for the tasks below, that is done
  // here.
  await putInOrder(CASE.order);
  for (const [index, word] of CASE.gaps.entries()) await mara.write(field(`Lücke ${index + 1}`), word);
  await tap('Antwort prüfen');
  await tap(page.getByRole('checkbox', { name: CASE.choice }));
  await tap('Antwort prüfen');
  // On the phone a card isn't dragged to its column: a tap on it opens a menu, and the column is
  // an entry there.
  for (const [card, column] of Object.entries(CASE.categories)) {
    await tap(card);
    await tap(page.getByRole('menuitem', { name: column }));
  }
  await tap('Antwort prüfen');
  await mara.write(field('Deine Antwort'), CASE.gutachten);
  await tap('Antwort prüfen');

  await tap('Jetzt starten!');
  await mara.write(field('Gutachten'), CASE.solution);
  await tap(button('Lösung abgeben').last());
  await page.getByRole('region', { name: 'Deine Lösung' }).getByText(CASE.solution).waitFor();
}

/** Each card goes to where the one lies that has its place; what is told to those who don't see it says how far it is. */
async function putInOrder(names: readonly string[]) {
  const cards = page
    .getByRole('listitem')
    .getByRole('button', { name: new RegExp(`^(${names.join('|')})$`) });
  // Works from the first place down, so the places before this one are final. With A, B, C wanted
  // and C, A, B shown, A goes to place 1 and gives A, C, B; B goes to place 2 and gives A, B, C; C
  // already lies right and is skipped.
  for (const [place, name] of names.entries()) {
    if ((await cards.nth(place).textContent()) === name) continue;
    const news = page.getByRole('status').filter({ hasText: `„${name}“` });
    const hear = (text: string) => expect.poll(() => news.textContent()).toContain(text);
    await mara.hold(button(name));
    await hear('aufgenommen');
    await mara.moveTo(cards.nth(place));
    // The thumb lets go only after the card is reported at its new place; earlier, it could be
    // dropped at the old one.
    await hear(`Platz ${place + 1} von`);
    await mara.letGo();
    await hear('abgelegt');
  }
  await tap('Antwort prüfen');
  await page.getByText('Richtige Reihenfolge', { exact: true }).waitFor();
}

async function makeCards() {
  await tap('Karteikarten zu diesem Fall');
  await tap(
    sheet()
      .getByRole('button', { name: /^Karte/ })
      .last(),
  );
  await tap('Manuell erstellen');
  for (const [index, { question, answer }] of CARDS.entries()) {
    await mara.write(field('Frage'), question);
    await mara.write(field('Antwort'), answer);
    const isLast = index === CARDS.length - 1;
    await tap(isLast ? 'Erstellen und schließen' : 'Erstellen');
    // With three cards the counts to wait for are 0, 0 and 1. The 0 shows that the question has
    // left the form before the next one is written, the 1 that the last card is there after
    // closing.
    await expect.poll(() => page.getByText(question).count()).toBe(isLast ? 1 : 0);
  }

  // The way back leads out of the drawer, not out of the case.
  await page.goBack();
  await sheet().waitFor({ state: 'detached' });
  await title(CASE.title).waitFor();
}

async function passLessonTest() {
  await goTo('Lernpfade', 'Lernpfade');
  await tap(link(`Starten: ${LEARNING_PATH.title}`));
  await tap(button('Lernpfad starten').first());
  // The optional digit allows for a number right in front of the lesson's title. The locator is
  // searched anew at each use, so the same one opens the lesson and reads its progress at the end.
  const lesson = button(new RegExp(`^\\d?${LEARNING_PATH.lesson}`));
  await tap(lesson);
  await tap('Lektion freischalten');
  await tap(button('Test starten').last());

  await tap(page.getByRole('checkbox', { name: LEARNING_PATH.choice }));
  await tap('Antwort prüfen');
  await tap('Nächste Frage');
  await putInOrder(LEARNING_PATH.order);
  await tap('Nächste Frage');
  await tap(button('Test schließen').last());
  await lesson.getByText('2 von 2 erledigt').waitFor();
}

async function planExam() {
  await goTo('Lernplaner', 'Plane deine Vorbereitung');
  await tap("Los geht's");
  await tap('Erstes Lernziel anlegen');
  await mara.write(field('Name deines Lernziels'), GOAL.name);
  await tap('Zieldatum');
  await tap('Zum nächsten Monat');
  // The 15th is found only once in any month's grid, while days near its start or end may appear
  // again from the neighbouring month. Going on by a month first keeps the date ahead of today.
  await tap(page.getByRole('gridcell').getByText('15', { exact: true }));
  await tap('Weiter');
  await tap('Lernpfad');
  await tap(LEARNING_PATH.title);
  await tap('Lerninhalt anlegen');
  await tap('Weiter');
  await tap('Lernziel speichern');
  await title(GOAL.name).waitFor();
  await tap(`Tag für „${GOAL.firstTask}“ wählen`);
  await tap(/^Heute/);
  await main().getByText('1 Aufgabe ab heute').waitFor();
}

async function askInForum() {
  await goTo('Forum', 'Alle Fragen');
  await tap('Frage stellen');
  await mara.write(field('Titel'), QUESTION.title);
  await mara.write(field('Deine Frage'), QUESTION.text);
  await page.goBack(); // her thumb slips
  await tap('Weiter bearbeiten');
  await tap(page.getByRole('combobox', { name: 'Rechtsgebiet' }));
  await tap(page.getByRole('option', { name: QUESTION.legalField }));
  await tap('Frage veröffentlichen');
  await link(QUESTION.title).waitFor();
}

async function addMaterial() {
  await goTo('Collections', 'Hauptcollection');
  await tap(button('Dateien hochladen'));
  // The listening starts before the tap and is awaited after it, because the event could otherwise
  // pass before anybody waits for it.
  const choosing = page.waitForEvent('filechooser');
  await tap(/^Wähle Dateien von deinem Gerät/);
  await (await choosing).setFiles(PICTURE);
  await tap('Fertig');
  await button(PICTURE.name).waitFor();

  await tap('Neu');
  await tap(page.getByRole('menuitem', { name: 'Dokument' }));
  await mara.write(field('Name'), DOCUMENT.title);
  await tap('Erstellen');
  await tap(link(DOCUMENT.title));
  await mara.write(field('Dokumentinhalt'), DOCUMENT.text);
  await tap('Speichern');
  await page.getByText('Zuletzt gespeichert').waitFor();
}

async function readAnswer() {
  // The space after the 1 matters: with 12 notices the name would not match. The answer must be
  // the only new one.
  await tap(page.getByRole('link', { name: /^Benachrichtigungen \(1 / }));
  await tap(link(/^Jonas Weber hat auf deine Frage geantwortet/));
  await page.getByRole('article', { name: 'Antwort von Jonas Weber' }).getByText(QUESTION.answer).waitFor();
}

async function reviewCards() {
  await goTo('Karteikarten', 'Start');
  await tap('Alle abfragen');
  await tap(page.getByRole('link', { name: 'Spaced-Repetition-Modus' }));
  for (const { question, answer } of CARDS) {
    await tap(page.getByText(question));
    await page.getByText(answer).waitFor();
    await tap(/^Einfach/);
  }
  await page.getByText('Du hast alle Karten gelernt').waitFor();
}
