import type { Locator, Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';

import { sampleUserId } from '../backend/authentication/sample';
import { BADGES, earnBadge, markBadgeAsSeen } from '../backend/badges/badges';
import { contentId } from '../backend/caisy/contentId';
import { DISCUSSED_ARTICLE, LENA } from '../backend/story';
import { shortenPatience, worsenLine } from './support/badLine';
import { startWebApp, type WebApp } from './support/webApp';

/**
 * Lena has a window open for each area, and writes in all of them while her line delays, drops, refuses, doubles, halves
 * and swallows what she sends. She does what people do: reads what the page says, reloads it every other time, and sends
 * again. In the end each thing is stored once. `ACTS=20 SEED=7` has her write more, and suffer otherwise; `ONLY=set,card`
 * chooses. She uses the keyboard, as a click waits for its window to draw, which those behind another do once a second.
 */
const ACTS = Number(process.env.ACTS ?? 2); // in each area
const SEED = Number(process.env.SEED ?? 1);
const PATIENCE_MS = 45_000;
const BAD_PRESSES = 2; // then she is home, where the line is good

let app: WebApp;
let first: Page;
beforeAll(async () => {
  app = await startWebApp();
  const lena = sampleUserId(app.backend, LENA);
  for (const { id } of BADGES) {
    earnBadge(app.backend, lena, id);
    markBadgeAsSeen(app.backend.db, lena, id); // a new one would lie over her text, and take the next key
  }
  first = await app.openAs(LENA, { reducedMotion: 'reduce' });
});
afterAll(() => app?.stop());

type Line = Awaited<ReturnType<typeof worsenLine>>;

type Habit = {
  address: string;
  /** Leads to where the text goes, from the page as it stands. */
  open?: (page: Page) => Promise<void>;
  field: (page: Page) => Locator;
  type?: (field: Locator, text: string) => Promise<void>;
  /** What else it takes to send it. */
  complete?: (page: Page) => Promise<void>;
  send: (page: Page, text: string) => Locator;
  /** Where it stands after a failure; by default in its field. */
  kept?: (page: Page) => Locator;
  /** Says that it is done; by default the field is gone or empty. */
  done?: (page: Page, text: string) => Locator;
  /** How often the backend has it. */
  count: string;
  isGoneWithPage?: boolean;
};

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });
const textbox = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true });

const HABITS: Record<string, Habit> = {
  card: {
    address: '/flashcards/my-cards',
    async open(page) {
      await button(page, 'Karte erstellen').first().press('Enter');
      await button(page, 'Manuell erstellen').press('Enter');
    },
    field: (page) => textbox(page, 'Frage'),
    complete: (page) => textbox(page, 'Antwort').fill('Ja.'),
    send: (page) => button(page, 'Erstellen und schließen'),
    count: 'select count(*) from flashcard where content like ?',
  },
  set: {
    address: '/flashcards/my-sets',
    open: (page) => page.getByRole('main').getByRole('button', { name: 'Set erstellen' }).press('Enter'),
    field: (page) => page.getByRole('dialog').getByLabel('Name'),
    send: (page) => page.getByRole('dialog').getByRole('button', { name: /^(?:Set e|E)rstellen$/ }),
    count: 'select count(*) from flashcardSet where name like ?',
  },
  comment: {
    address: `/library/dictionary/${contentId('article', DISCUSSED_ARTICLE.key)}`,
    open: (page) => page.getByRole('heading', { name: 'Kommentare', exact: true }).scrollIntoViewIfNeeded(),
    field: (page) => textbox(page, 'Kommentar'),
    send: (page) => button(page, 'Kommentar posten'),
    count: 'select count(*) from comment where text like ?',
  },
  question: {
    address: '/forum',
    open: (page) => button(page, 'Frage stellen').press('Enter'),
    field: (page) => page.getByRole('dialog').getByLabel('Titel'),
    async complete(page) {
      await textbox(page, 'Deine Frage').fill('Was meint ihr?');
      await page.getByRole('combobox', { name: 'Rechtsgebiet' }).press('Enter');
      await page.getByRole('option', { name: 'Zivilrecht' }).click();
    },
    send: (page) => button(page, 'Frage veröffentlichen'),
    count: 'select count(*) from forumQuestion where title like ?',
  },
  answer: {
    address: '/forum/$question',
    field: (page) => textbox(page, 'Deine Antwort'),
    send: (page) => button(page, 'Antwort posten'),
    count: 'select count(*) from forumAnswer where text like ?',
  },
  folder: {
    address: '/personal-space',
    async open(page) {
      await page.getByRole('main').getByRole('button', { name: 'Neu', exact: true }).press('Enter');
      await page.getByRole('menuitem', { name: /^Collection/ }).press('Enter');
    },
    field: (page) => page.getByRole('dialog').getByLabel('Name'),
    send: (page) => page.getByRole('dialog').getByRole('button', { name: /erstellen|anlegen/i }),
    count: 'select count(*) from collectionItem where name like ?',
  },
  document: {
    address: '/docs/$document',
    field: (page) => textbox(page, 'Dokumentinhalt'),
    send: (page) => button(page, 'Speichern'),
    done: (page) => button(page, 'Gespeichert'),
    count: 'select count(*) from collectionItem where textContent like ?',
  },
  file: {
    address: '/personal-space?isUploadDialogOpen=true',
    field: (page) => page.getByRole('dialog').locator('input[type=file]'),
    type: (field, text) =>
      field.setInputFiles({
        name: `${text}pdf`,
        mimeType: 'application/pdf',
        buffer: Buffer.from('%PDF-1.7'),
      }),
    send: (page) => button(page, 'Erneut versuchen'), // it goes out by itself at first
    done: (page, text) =>
      page
        .locator('tbody')
        .getByText(new RegExp(`${text.slice(0, -1)}(?!\\d)`))
        .first(),
    count: "select count(*) from collectionItem where name || '.' like ?",
    isGoneWithPage: true, // no browser hands out a file a second time
  },
  solution: {
    address: `/library/cases/${contentId('case', 'mahnwache')}`,
    field: (page) => textbox(page, 'Gutachten'),
    send: (page) => button(page, 'Zwischenspeichern'),
    done: (page) => page.locator('button:disabled', { hasText: 'Zwischenspeichern' }),
    count: 'select count(*) from caseSolution where solution like ?',
  },
  'to-do': {
    address: '/lernplaner/sonstige',
    field: (page) => textbox(page, 'Neues To-do'),
    send: (page, text) =>
      page
        .locator('[data-task-row]', { hasText: text })
        .getByRole('button', { name: 'Erneut versuchen' })
        .or(page.locator('button:enabled', { hasText: 'Hinzufügen' })),
    kept: (page) => page.getByRole('main'), // the field is free for the next one
    done: (page, text) => page.getByRole('checkbox', { name: `Abhaken: ${text}` }),
    count: "select count(*) from plannerRecord where list = 'aufgaben' and record like ?",
  },
  'last name': {
    address: '/profile',
    field: (page) => textbox(page, 'Nachname (optional)'),
    send: (page) => button(page, 'Änderungen speichern'),
    done: (page) => page.locator('button:disabled', { hasText: 'Änderungen speichern' }),
    count: 'select count(*) from profile where lastName like ?',
  },
};

/** What stands in a field, if it is there. */
const read = (field: Locator) =>
  field.evaluateAll((found) =>
    found.map((one) => ('value' in one ? String(one.value) : one.textContent)).join(),
  );

const canBePressed = (control: Locator) =>
  control.evaluateAll((found) => found.some((one) => !one.matches(':disabled, [aria-busy=true]')));

test(
  'whatever a bad line does to it, each thing is stored once',
  { timeout: 60_000 + ACTS * 60_000 },
  async () => {
    const question = app.backend.db.prepare('select id from forumQuestion').pluck().get();
    const document = app.backend.db
      .prepare("select id from collectionItem where itemType = 'document' and deletedAt is null")
      .pluck()
      .get();
    const only = process.env.ONLY?.split(',');
    const outcomes = await Promise.all(
      Object.entries(HABITS)
        .map(([name, habit], index) => ({ habit, index, name }))
        .filter(({ name }) => only?.includes(name) ?? true)
        .map(async ({ habit, index, name }) => {
          const page = await first.context().newPage();
          page.setDefaultTimeout(PATIENCE_MS);
          const failure = page
            .getByRole('main')
            .getByText(/nicht geladen werden|schief gelaufen/)
            .first();
          await page.addLocatorHandler(failure, () => tryAgain(page), { noWaitAfter: true });
          page.on('dialog', (asked) => void asked.accept());
          const address = habit.address
            .replace('$question', String(question))
            .replace('$document', String(document));
          await page.goto(address, { waitUntil: 'commit' });
          await page.locator('main h1').first().waitFor();
          await shortenPatience(page); // not before: a busy machine takes its time to open them all
          return { name, ...(await write(page, name, habit, SEED * 1000 + index)) };
        }),
    );
    expect(outcomes.filter(({ error }) => error)).toEqual([]);
  },
);

async function write(page: Page, name: string, habit: Habit, seed: number) {
  const line = await worsenLine(page, app.backend.addresses.backendUrl, seed);
  for (let act = 1; act <= ACTS; act++) {
    const text = `Sturm ${seed}-${act}.`;
    line.log.push(text);
    try {
      line.worsen();
      await habit.open?.(page);
      await (habit.type?.(habit.field(page), text) ?? habit.field(page).fill(text));
      await habit.complete?.(page);
      await send(page, habit, text, line, act % 2 === 1);
      const stored = app.backend.db.prepare(habit.count).pluck().get(`%${text}%`);
      if (stored !== 1) throw new Error(`Stored ${String(stored)} times`);
    } catch (error) {
      const shown = await page.locator('body').innerText();
      return { error: (error as Error).message, log: line.log, shown };
    }
  }
  return {};
}

async function send(page: Page, habit: Habit, text: string, line: Line, comesBack: boolean) {
  const isOver = () => isDone(page, habit, text);
  for (let press = 0; ; press++) {
    if (press === BAD_PRESSES) line.mend();
    if (press > BAD_PRESSES + 1) throw new Error('Does not go out on a good line');
    const { sent } = press === 0 && habit.type ? { sent: 0 } : line.writes();
    // A page that has looked again may know that only the answer was lost.
    if (press > 0)
      await expect.poll(() => canBePressed(habit.send(page, text)).then((can) => can || isOver())).toBe(true);
    if (press > 0 && (await isOver())) return;
    if ((await habit.send(page, text).count()) > 0) await habit.send(page, text).press('Enter');
    const outcome = await readOutcome(page, habit, text, line, sent);
    line.log.push(`→ ${outcome}`);
    if (outcome === 'done') return;
    if (press === 0 && comesBack && !habit.isGoneWithPage) await comeBack(page, habit, text);
  }
}

/** The page may have helped itself by then. */
const tryAgain = (page: Page) =>
  button(page, 'Erneut versuchen')
    .first()
    .press('Enter', { timeout: 5000 })
    .catch(() => {});

/** The browser ends the page under her, as phones do; what she wrote is there again. */
async function comeBack(page: Page, { field, kept = field, open }: Habit, text: string) {
  await page.reload({ waitUntil: 'commit' });
  await page.locator('main h1').first().waitFor();
  await open?.(page);
  await field(page).waitFor();
  await expect.poll(() => read(kept(page)), { message: 'after a reload' }).toContain(text);
}

/** What the page says of it, once it has heard of it or given up. */
async function readOutcome(page: Page, habit: Habit, text: string, line: Line, sentBefore: number) {
  const until = Date.now() + PATIENCE_MS;
  let looks = 0; // since it told of a failure, which may be an earlier one's
  while (Date.now() < until) {
    await page.waitForTimeout(300); // what has come must also show
    await page.locator('body').waitFor(); // and what could not be loaded is asked for again
    const { areOver, sent } = line.writes();
    if (!areOver || sent === sentBefore) continue;
    if (await isDone(page, habit, text)) return 'done';
    if (looks > 0 || (await isRefused(page, habit, text))) looks += 1;
    if (looks === 3) return 'refused';
  }
  const { areOver, sent } = line.writes();
  throw new Error(
    `The page says nothing of ${sent - sentBefore} writes, ${areOver ? 'which' : 'not all of which'} have ended`,
  );
}

const isDone = async (page: Page, { done, field }: Habit, text: string) =>
  done ? (await done(page, text).count()) > 0 : !(await read(field(page))).includes(text);

const isRefused = async (page: Page, { send: sender }: Habit, text: string) =>
  (await canBePressed(sender(page, text))) &&
  (await page.locator('[data-sonner-toast][data-type=error], [role=alert]').count()) > 0;
