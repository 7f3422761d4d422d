/*
 * Writes flashcards in the editor, largely by keyboard, and compares them with what the database
 * then holds. All tests share one app and one page and depend on their order: the first creates
 * the cards that later ones open by name. The helpers press keys and read the name of the element
 * with the focus, which makes the focus both the way through the editor and a thing under test.
 * `readCards` returns the contents in the order they were created, so the last entry is the newest
 * card.
 */
import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';

import { JONAS } from '../backend/story';
import { FLASHCARD_TYPE_TABLE } from '../src/lib/flashcards/cardTypes';
import { HOSTILE_HTML } from './support/hostileHtml';
import { signInElsewhere, startWebApp, type WebApp } from './support/webApp';

let app: WebApp;
let page: Page;
beforeAll(async () => {
  app = await startWebApp();
  // The tests count on an empty start: the first one assigns the cards it reads by their position.
  app.backend.db.exec('delete from flashcard');
  page = await app.visit('/favicon.svg');
  await signInElsewhere(page, app.backend, JONAS);
  await page.goto('/flashcards/my-cards');
});
afterAll(() => app?.stop());

// ————— What hands do —————

const press = async (...keys: string[]) => {
  for (const key of keys) await page.keyboard.press(key);
};
const write = (text: string) => page.keyboard.type(text);

/** What a screen reader would call the element with the focus. */
const readFocused = () =>
  page.evaluate(() => {
    // The cast only gives access to `labels`, which elements other than form controls lack. The
    // text of a label comes first, then `aria-label`, then the element's own text. As `??` passes
    // over only null and undefined, an empty label would be returned as it is.
    const element = document.activeElement as HTMLButtonElement | null;
    return element?.labels?.[0]?.textContent ?? element?.ariaLabel ?? element?.textContent;
  });

/**
 * Presses before it reads, so an element that already has the focus is left and counts only when
 * the keys come round to it again. That matters where several fields share a name, as the titles
 * of steps do. After 60 presses it gives up with an error that names the goal.
 */
async function goTo(name: string, key = 'Tab') {
  for (let step = 0; step < 60; step++) {
    await press(key);
    if ((await readFocused()) === name) return;
  }
  throw new Error(`The keys don't lead to "${name}"`);
}

async function pressButton(name: string, key = 'Tab') {
  await goTo(name, key);
  await press('Enter');
}

/**
 * Works on the field that has the focus, from which Alt+F10 leads to the toolbar. The check before
 * `goTo` is needed because `goTo` moves first and would step past a tool that is already focused.
 */
async function applyTool(name: string) {
  await press('Alt+F10');
  if ((await readFocused()) !== name) await goTo(name, 'ArrowRight');
  await press('Enter');
}

async function uploadPicture(file = { name: 'schema.png', mimeType: 'image/png', buffer: PICTURE }) {
  // Set up before the keys are pressed, since the event could otherwise fire with nobody
  // listening. It is awaited only after Enter has asked for the file.
  const chooser = page.waitForEvent('filechooser');
  await applyTool('Bild einfügen');
  await expectFocus('Per URL einfügen');
  await press('ArrowDown');
  await expectFocus('Bild hochladen');
  await press('Enter');
  await (await chooser).setFiles(file);
}

async function beginCard() {
  await page.getByRole('button', { name: 'Karte erstellen' }).first().click();
  await page.getByRole('button', { name: 'Manuell erstellen' }).click();
}

/**
 * Polls, because the focus may move only after the page has rendered again.
 */
const expectFocus = (name: string) => expect.poll(readFocused).toBe(name);

/**
 * Goes backwards from a field until the focus is on one of the card types, whichever is current,
 * then along them with the arrow key. `firstField` is where the focus must land once the type is
 * chosen.
 */
async function chooseType(type: string, firstField: string) {
  const types = Object.values(FLASHCARD_TYPE_TABLE).map(({ optionLabel }) => optionLabel);
  do await press('Shift+Tab');
  while (!types.includes((await readFocused()) ?? ''));
  while ((await readFocused()) !== type) {
    const last = await readFocused();
    await press('ArrowRight');
    // Without this wait the next turn could still read the old name and press the arrow once too
    // often, passing the type it wants.
    await expect.poll(readFocused).not.toBe(last);
  }
  await press('Space');
  await expectFocus(firstField);
}

/**
 * Saves and stays in the editor for another card, so the focus must return to the first field of
 * the same type.
 */
async function create(firstField: string) {
  await pressButton('Erstellen');
  await expectFocus(firstField);
}

/**
 * Cloze cards keep their text in `clozeText`, the others in their own `content`. The left join
 * keeps cards without a cloze text, and `coalesce` then falls back to `content`. So the list mixes
 * plain HTML with JSON, and callers must know which to parse.
 */
const readCards = () =>
  app.backend.db
    .prepare<[], string>(
      `select coalesce(clozeText.content, flashcard.content) from flashcard
       left join clozeText on clozeText.id = clozeTextId
       where flashcard.userId = (select id from user where email = '${JONAS}') order by flashcard.rowid`,
    )
    .pluck()
    .all();

test('cards of all types in a row, without a mouse, each as it was written', async () => {
  await page.getByRole('button', { name: 'Karte erstellen' }).first().focus();
  await press('Enter');
  await expectFocus('Manuell erstellen');
  await press('Enter');

  await expectFocus('Frage');
  await write('Wann ist ein Vertrag geschlossen?');
  await goTo('Antwort');
  await write('Bei Einigung');
  // Selects what was just written, so that the tool applies to it: the saved answer has the cover
  // around the whole of "Bei Einigung".
  await press('Shift+Home');
  await applyTool('Verdecken');
  await create('Frage');

  await write('Was will der Käufer?');
  await press('Shift+Home');
  await applyTool('Rot');
  await goTo('Antwort');
  await applyTool('Aufzählung');
  await write('Besitz');
  // Inside the list Enter begins a new item, which gives two `li` in the saved answer.
  await press('Enter');
  await write('Eigentum');
  await create('Frage');

  await write('Siehe ');
  await applyTool('Link hinzufügen');
  await write('dejure.org');
  await press('Enter');
  await write(' dazu');
  await goTo('Antwort');
  // A format that is refused must say so and give the focus back to the answer. The count of one
  // picture after the next upload shows that this file left nothing behind.
  await uploadPicture({ name: 'schema.heic', mimeType: 'image/heic', buffer: Buffer.from('ftypheic') });
  await page.getByText('Möglich sind JPG und PNG.').waitFor();
  await expectFocus('Antwort');
  await uploadPicture();
  await expect.poll(() => page.getByRole('textbox', { name: 'Antwort' }).locator('img').count()).toBe(1);
  await expectFocus('Antwort');
  await write('Das Schema'); // below the picture, not in its place
  await create('Frage');

  await chooseType('Lückentext', 'Lückentext');
  await write('Zahlung schuldet der ');
  // Nothing is selected here, so the tool opens a gap that takes the next word, and End leads out
  // of it.
  await applyTool('Lückentext erstellen/auswählen');
  await write('Käufer');
  await press('End');
  // Typed without a space in front, yet the saved text has one between the gap and "nach": the
  // editor adds it.
  await write('nach § 433 II');
  await create('Lückentext');

  await write('Irrtum');
  await press('Shift+Home');
  // With a selection the tool turns the selected word into the gap. The saved card has a space on
  // both sides of it, though none was typed.
  await applyTool('Lückentext erstellen/auswählen');
  await pressButton('Quellen oder weitere Hinweise');
  await goTo('Quellen oder weitere Hinweise');
  await write('§ 119 BGB');
  await create('Lückentext');

  await chooseType('Problem', 'Problem *');
  await write('Haftet der Minderjährige?');
  await goTo('Titel *');
  await write('h. M.');
  await goTo('Inhalt der Meinung 1');
  await write('Nein');
  await create('Problem *');

  await write('Gilt das Abstraktionsprinzip?');
  await goTo('Titel *');
  await write('Ja');
  await goTo('Inhalt der Meinung 1');
  await write('Immer');
  await pressButton('Argumente');
  await goTo('Pro-Argumente der Meinung 1');
  await write('Verkehrsschutz');
  // Space ticks the box, which is why this opinion is saved with `highlight: true` and the one on
  // the card before with `false`.
  await goTo('Farblich hervorheben');
  await press('Space');
  await pressButton('Fall hinzufügen');
  await goTo('Fall');
  await write('K kauft ein Rad.');
  await create('Problem *');

  await chooseType('Schema', 'Schema *');
  await write('Anspruch');
  await goTo(TITLE);
  await write('Entstanden');
  await create('Schema *');

  await write('Diebstahl');
  await goTo(TITLE);
  await write('Tatbestand');
  await pressButton('Anmerkung');
  await expectFocus('Anmerkung eingeben...');
  await write('§ 242 StGB');
  // The new step goes below "Tatbestand", where the saved card has it among `subSteps`.
  await pressButton('Subschritt');
  await goTo(TITLE);
  await write('Fremde Sache');
  await pressButton('Rechtsfolge hinzufügen');
  await goTo('Rechtsfolge');
  await write('Strafe');
  await create('Schema *');

  await chooseType('Standard', 'Frage');
  await write('Letzte?');
  await goTo('Antwort');
  await write('Ja');
  await pressButton('Erstellen und schließen');
  // The closed dialog is the sign that the last card is done; only then are the cards read.
  await expect.poll(() => page.getByRole('dialog').count()).toBe(0);

  const opinion = { title: 'h. M.', content: '<p>Nein</p>', highlight: false };
  const standard = (question: string, answer: string) => ({ type: 'standard', question, answer });
  // Ten cards were written: three standard, two cloze, two problems, two schemas and a last
  // standard one. The fourth and fifth are the cloze cards, whose text is HTML and is compared
  // without parsing.
  const [first, second, third, fourth, fifth, ...others] = readCards();
  expect([first, second].map((card) => JSON.parse(card!))).toEqual([
    standard(
      '<p>Wann ist ein Vertrag geschlossen?</p>',
      '<p><span data-flashcard-cover="">Bei Einigung</span></p>',
    ),
    standard(
      '<p><span style="color: #f03e3e">Was will der Käufer?</span></p>',
      '<ul><li><p>Besitz</p></li><li><p>Eigentum</p></li></ul>',
    ),
  ]);
  expect(JSON.parse(third!)).toEqual(
    standard(
      '<p>Siehe <a target="_blank" rel="noopener noreferrer nofollow" href="https://dejure.org">https://dejure.org</a> dazu</p>',
      expect.stringMatching(/^<img src="\/files\/[^"]+"><p>Das Schema<\/p>$/),
    ),
  );
  const gap = (text: string) =>
    `<span data-cloze-id="1" data-selected="false" class="group cloze-container">${text}</span>`;
  expect([fourth, fifth]).toEqual([
    `<p>Zahlung schuldet der ${gap('Käufer')} nach § 433 II</p>`,
    `<p> ${gap('Irrtum')} </p>`,
  ]);
  // Parts that were never opened must be absent: an empty list of notes on "Anspruch" would
  // already fail.
  expect(others.map((card) => JSON.parse(card))).toEqual([
    { type: 'problem', problem: 'Haftet der Minderjährige?', opinions: [opinion] },
    {
      type: 'problem',
      problem: 'Gilt das Abstraktionsprinzip?',
      case: { case: '<p>K kauft ein Rad.</p>' },
      opinions: [
        { title: 'Ja', content: '<p>Immer</p>', highlight: true, proArguments: '<p>Verkehrsschutz</p>' },
      ],
    },
    { type: 'schema', title: 'Anspruch', steps: [{ title: '<p>Entstanden</p>' }] },
    {
      type: 'schema',
      title: 'Diebstahl',
      steps: [
        {
          title: '<p>Tatbestand</p>',
          notes: ['<p>§ 242 StGB</p>'],
          subSteps: [{ title: '<p>Fremde Sache</p>' }],
        },
      ],
      legalConsequence: '<p>Strafe</p>',
    },
    standard('<p>Letzte?</p>', '<p>Ja</p>'),
  ]);
  // A type added to `FLASHCARD_TYPE_TABLE` makes this fail until the test writes a card of it. The
  // type is read from the card's own `content`, as `readCards` returns only the text of cloze
  // cards.
  const written = app.backend.db.prepare(`select distinct content ->> 'type' from flashcard`).pluck().all();
  expect(new Set(written)).toEqual(new Set(Object.keys(FLASHCARD_TYPE_TABLE)));
});

/**
 * Declared below the code that uses it, which works because tests and helpers run only after the
 * whole module has been evaluated. Every step's title has this name, so `goTo` finds the next one,
 * not a certain one.
 */
const TITLE = 'Prüfungsschritt Titel eingeben...';
const PICTURE = Buffer.from(
  'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==',
  'base64',
);

/**
 * The card gets the focus before it is opened, which gives the tests a place to expect it again
 * after closing. The name is matched exactly, so that a short one such as "Anspruch" cannot fit a
 * longer one.
 */
async function editFromPreview(card: string) {
  await page.getByRole('button', { name: card, exact: true }).focus();
  await press('Enter');
  await page.getByRole('dialog', { name: 'Karteikarte ansehen' }).waitFor();
  await pressButton('Bearbeiten');
}

test('whoever goes on from a preview to the editor writes there at once, and comes back to the card', async () => {
  const card = 'Gilt das Abstraktionsprinzip?';
  await editFromPreview(card);
  await expectFocus('Problem *');
  // Nothing was changed, so Escape closes the editor without asking whether to discard.
  await press('Escape');
  await expectFocus(card);
});

test('a text that few cards need comes into sight for those who ask for it', async () => {
  await editFromPreview('Gilt das Abstraktionsprinzip?');
  await expectFocus('Problem *');
  await pressButton('Quellen oder weitere Hinweise');
  // Runs in the browser, so it can use nothing from this module. It asks which element lies on top
  // at a point 20 pixels inside the field's corner: the field or something in it means it is seen.
  // Outside the viewport the answer is null, and `contains(null)` is false.
  const canBeSeen = (field: Element) => {
    const { left, top } = field.getBoundingClientRect();
    return field.contains(document.elementFromPoint(left + 20, top + 20));
  };
  const sources = page.getByRole('textbox', { name: 'Quellen oder weitere Hinweise' });
  await expect.poll(() => sources.evaluate(canBeSeen)).toBe(true);
  await press('Escape');
  await expectFocus('Gilt das Abstraktionsprinzip?');
});

test('a part that was added and left empty says why the card cannot be saved', async () => {
  await editFromPreview('Anspruch');
  await expectFocus('Schema *');
  await pressButton('Anmerkung');
  await expectFocus('Anmerkung eingeben...');
  // Leaving the empty note is what brings up the message.
  await press('Tab');
  await page.getByText('Anmerkung erforderlich').waitFor();
  await page.getByRole('button', { name: 'Abbrechen' }).click();
  // The added note counts as a change, so cancelling asks first. Discarding leaves the stored card
  // as it was.
  await page.getByRole('button', { name: 'Verwerfen' }).click();
  await expectFocus('Anspruch');
});

test('a card waits for its picture, and whoever writes on meanwhile is not disturbed', async () => {
  let goOn = () => {};
  // The executor runs at once, so `goOn` already releases the promise before any upload can wait
  // for it.
  const held = new Promise<void>((resolve) => (goOn = resolve));
  await page.route('**/api/uploadthing?*', async (route) => {
    await held;
    await route.continue();
  });
  await beginCard();
  await expectFocus('Frage');
  await write('Was zeigt das Bild?');
  await uploadPicture();
  await page.getByRole('textbox', { name: 'Antwort' }).click();
  await write('Ein ');
  const save = page.getByRole('button', { name: 'Erstellen und schließen' });
  // Saving stays barred while the upload is held, or the card could be stored without its picture.
  await expect.poll(() => save.isDisabled()).toBe(true);

  goOn();
  await page.getByRole('textbox', { name: 'Frage' }).locator('img').waitFor();
  // Goes on where "Ein " stopped. Had the arriving picture moved the cursor or the focus, the
  // answer would not be saved as one "Ein Schema".
  await write('Schema');
  await save.click();
  await expect.poll(() => page.getByRole('dialog').count()).toBe(0);
  expect(JSON.parse(readCards().at(-1)!)).toMatchObject({
    question: expect.stringMatching(/^<p>Was zeigt das Bild\?<\/p><img [^>]+>$/),
    answer: '<p>Ein Schema</p>',
  });
  // The page lives on for the following tests, so the route must not stay on it.
  await page.unroute('**/api/uploadthing?*');
});

test('a pasted text harms nobody, neither while it is written nor later', async () => {
  const harm: string[] = [];
  // Catches the browser's own dialogs, such as that of `alert`, not those of the app. Once there
  // is a listener, Playwright leaves the closing to it, and an open dialog would block the page.
  page.on('dialog', (dialog) => {
    harm.push(dialog.message());
    void dialog.dismiss();
  });
  await beginCard();
  const question = page.getByRole('textbox', { name: 'Frage' });
  // The samples are handed over as an argument because the function runs in the browser. Each is
  // sent as a paste event of its own, all into the same field.
  await question.evaluate((text, samples) => {
    for (const html of samples) {
      const clipboardData = new DataTransfer();
      clipboardData.setData('text/html', html);
      text.dispatchEvent(new ClipboardEvent('paste', { bubbles: true, cancelable: true, clipboardData }));
    }
  }, HOSTILE_HTML);
  await goTo('Antwort');
  await write('Harmlos');
  await pressButton('Erstellen und schließen');
  await expect.poll(() => page.getByRole('dialog').count()).toBe(0);
  // Shows the saved card afresh, so that anything that would run only on later display is caught
  // as well.
  await page.reload();
  await page.getByRole('button', { name: 'Karte erstellen' }).first().waitFor();

  const saved = readCards().at(-1)!;
  // Makes sure that the newest card is the one written here before its content is judged.
  expect(saved).toContain('Harmlos');
  expect(saved).not.toMatch(
    /<[^>]*\b(?:on\w+|srcdoc|formaction)=|<(?:script|iframe|object|embed|svg|form)\b|="\s*javascript:/i,
  );
  expect(harm).toEqual([]);
});

test('a step moves with all below it, and what was written is not given up without a question', async () => {
  await beginCard();
  await page.getByRole('radio', { name: 'Schema' }).click();
  await page.getByRole('textbox', { name: 'Schema' }).fill('Anspruch');
  const titles = page.getByRole('textbox', { name: TITLE });
  for (const [index, title] of ['Entstanden', 'Erloschen', 'Durchsetzbar'].entries()) {
    // A new schema already has one step, so only the second and third have to be added.
    if (index > 0) await page.getByRole('button', { name: 'Prüfungsschritt hinzufügen' }).click();
    await titles.nth(index).click();
    await write(title);
  }

  const handles = page.getByRole('button', { name: 'Schritt verschieben' });
  const readSteps = () => page.locator('[data-step-path]').allInnerTexts();
  await handles.nth(2).hover(); // it still glides, as the newest step comes into view
  // Read after `hover`, which waits until the handle has stopped moving; an earlier box could be
  // out of date.
  const from = (await handles.nth(2).boundingBox())!;
  await page.mouse.down();
  await page.mouse.move(from.x + 5, from.y - 10, { steps: 3 });
  await expect.poll(() => handles.nth(2).isVisible()).toBe(false); // and the list has drawn together
  // Measured only now, as the list has changed its layout since the drag began.
  const above = (await titles.nth(0).boundingBox())!;
  // Aims just below the first title and 60 pixels in from its left edge, so that the step lands
  // under "Entstanden" and not beside it. A title at y 300 that is 40 high gives y 348.
  await page.mouse.move(above.x + 60, above.y + above.height + 8, { steps: 5 });
  await page.getByText('I', { exact: true }).waitFor(); // the number that it would carry there
  await page.mouse.up();
  await expect.poll(readSteps).toEqual(['Entstanden', 'Durchsetzbar', 'Erloschen']);
  expect(await page.getByText('draggable').count()).toBe(0); // what a screen reader would be told in English

  await handles.nth(2).hover();
  await page.mouse.down();
  await page.mouse.move(from.x + 5, from.y - 10, { steps: 3 });
  await expect.poll(() => handles.nth(2).isVisible()).toBe(false);
  await page.mouse.move(5, above.y, { steps: 5 }); // beside the dialog
  await page.mouse.up();
  // The handle coming back shows that the drag is over; only then does the order of the steps mean
  // anything.
  await expect.poll(() => handles.nth(2).isVisible()).toBe(true);
  expect(await readSteps()).toEqual(['Entstanden', 'Durchsetzbar', 'Erloschen']);

  // This time there are changes, so Escape must ask, and going on must keep every step.
  await press('Escape');
  await page.getByRole('button', { name: 'Weiter bearbeiten' }).click();
  expect(await readSteps()).toEqual(['Entstanden', 'Durchsetzbar', 'Erloschen']);
  await page.getByRole('button', { name: 'Erstellen und schließen' }).click();
  await expect.poll(() => page.getByRole('dialog').count()).toBe(0);
  // `readSteps` lists the titles in a flat row, so only the saved card proves that "Durchsetzbar"
  // now lies below "Entstanden".
  expect(JSON.parse(readCards().at(-1)!)).toMatchObject({
    steps: [
      { title: '<p>Entstanden</p>', subSteps: [{ title: '<p>Durchsetzbar</p>' }] },
      { title: '<p>Erloschen</p>' },
    ],
  });
});

test('what tells of a new card leaves the buttons for the next one free', async () => {
  await page.goto('/flashcards/my-cards');
  await beginCard();
  await page.getByRole('textbox', { name: 'Frage' }).fill('Was ist Besitz?');
  await page.getByRole('textbox', { name: 'Antwort' }).fill('Die tatsächliche Sachherrschaft');
  // Exact, because "Erstellen" is also the beginning of "Erstellen und schließen".
  await page.getByRole('button', { name: 'Erstellen', exact: true }).click();
  await page.getByText('Karteikarte erfolgreich erstellt').hover(); // so that it stays

  // Tests a point near the lower right corner of the button. If the message lay over it,
  // `elementFromPoint` would return the message and the button would not contain it.
  const isFree = (button: Element) => {
    const { bottom, right } = button.getBoundingClientRect();
    return button.contains(document.elementFromPoint(right - 20, bottom - 5));
  };
  const lastButton = page.getByRole('button', { name: 'Erstellen und schließen' });
  await expect.poll(() => lastButton.evaluate(isFree)).toBe(true);
});
