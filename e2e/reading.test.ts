/*
 * Tests long texts for reading, first as gallery pages on their own, then in the running web app
 * with articles, a ruling, a case and a guide. In the second group the tests share one app and,
 * but for one test, one page signed in as Jonas, so scroll positions, drafts and added scripts can
 * carry over; the window size is set anew each time. Two helpers at the end run inside the page
 * itself, where they watch for solutions that show too early and measure where lines break.
 */
import type { Locator, Page } from 'playwright-core';
import { afterAll, beforeAll, beforeEach, describe, expect, test } from 'vitest';

import { contentId } from '../backend/caisy/contentId';
import { JONAS, LENA } from '../backend/story';
import { findAccessibilityFaults } from './support/accessibility.ts';
import { provideGallery } from './support/gallery.ts';
import { answerQuestion, startWebApp, type WebApp } from './support/webApp';

const open = provideGallery();

test.each(['light', 'dark'])(
  'articles and cases can be read by everybody in the %s scheme',
  async (scheme) => {
    const page = await open(`reading&scheme=${scheme}`);
    expect(await findAccessibilityFaults(page)).toEqual([]);
  },
);

test('on a phone every line fits, and no line ends inside a reference to a statute', async () => {
  const page = await open('reading', { viewport: { width: 360, height: 700 } });
  // Another font has other widths, so nothing is measured before the fonts are loaded.
  await page.evaluate(() => document.fonts.ready);
  expect(await page.evaluate(() => document.documentElement.scrollWidth)).toBe(360);
  expect(await page.evaluate(findBrokenReferences)).toEqual([]);
});

test('a long note folds until somebody wants to read it', async () => {
  const page = await open('reading', { viewport: { width: 320, height: 700 } });
  const note = page.getByRole('note', { name: 'Gesetzesverweis' }).first();
  // How many pixels of the note are cut off: the full height of its body less that of the element
  // around it. A body of 240 in a frame of 150 hides 90, an unfolded note 0.
  const hiddenPart = () =>
    note.locator('[data-slot=callout-body]').evaluate((body) => {
      return body.scrollHeight - body.parentElement!.clientHeight;
    });

  expect(await hiddenPart()).toBeGreaterThan(60);
  await page.emulateMedia({ media: 'print' }); // nobody can unfold paper
  await expect.poll(hiddenPart).toBe(0);
  // Back on the screen the note must be folded again, or there would be no button to unfold it.
  await page.emulateMedia({ media: 'screen' });
  await note.getByRole('button', { name: 'Ausklappen' }).click();
  expect(await note.getByRole('button', { name: 'Einklappen' }).getAttribute('aria-expanded')).toBe('true');
  await expect.poll(hiddenPart).toBe(0);

  await note.getByRole('button', { name: 'Einklappen' }).click();
  await expect.poll(hiddenPart).toBeGreaterThan(60);
  // What the search on the page says where it finds something.
  await note.getByRole('paragraph').last().dispatchEvent('beforematch');
  await expect.poll(hiddenPart).toBe(0);
});

describe('in the program', () => {
  let app: WebApp;
  let page: Page;
  beforeAll(async () => {
    app = await startWebApp();
    page = await app.openAs(JONAS, { reducedMotion: 'reduce' });
  });
  // Some tests make the shared page narrow, and the next must not inherit that.
  beforeEach(() => page.setViewportSize({ width: 1440, height: 900 }));
  afterAll(() => app?.stop());

  test('a ruling goes on only behind a solved game, however slow the answers are', async () => {
    // Runs in every new document before the page's own scripts, so early content is noted too, and
    // the reload below starts with an empty list. SOLUTIONS stands further down, which works
    // because the tests run after the whole module was evaluated.
    await page.addInitScript(watchForSolutions, SOLUTIONS);
    // Every API request goes out 150 ms late, which stretches the moments in which a solution
    // might flash up.
    await page.route('**/api/trpc/**', async (route) => {
      await new Promise((resolve) => setTimeout(resolve, 150));
      await route.continue();
    });
    const seen = () => page.evaluate<string[]>('solutionsSeen');
    const reading = page.getByRole('region', { name: 'Entscheidung' });

    await page.goto(`/library/urteile/${contentId('ruling', 'coaching')}`);
    await page.getByRole('button', { name: 'Geführte Lösung starten' }).click();
    await reading.getByText('Überwacht A den Lernerfolg?').waitFor();
    expect(await seen()).toEqual([]);

    await reading.getByText('Ja. U darf Fragen stellen').click();
    // The wait begins before the click so that a quick answer is not missed; it is awaited only
    // before the reload, which needs the stored progress.
    const stored = page.waitForResponse(/setGameProgress/);
    await reading.getByRole('button', { name: 'Antwort prüfen' }).click();
    await reading.getByText('Gilt das Gesetz, wenn U als Unternehmer gebucht hat?').waitFor();
    expect(await seen()).toEqual(SOLUTIONS.slice(0, 1));

    await scrollPage(page, 900);
    await stored;
    await page.reload();
    await expect.poll(() => page.evaluate(() => scrollY)).toBe(900);
    await reading.getByText('Gilt das Gesetz, wenn U als Unternehmer gebucht hat?').waitFor();
    await page.setViewportSize({ width: 700, height: 900 });
    await page.getByRole('button', { name: 'Gliederung' }).waitFor();
    expect(await seen()).toEqual(SOLUTIONS.slice(0, 1));
    // Lets delayed requests still in the handler finish, and frees the next tests from the delay.
    await page.unrouteAll({ behavior: 'wait' });
  });

  test('the outline leads through an article, and coming back leads to where one was', async () => {
    await page.goto(`/library/dictionary/${contentId('article', 'ruecktritt')}`);
    const outline = page.getByRole('navigation', { name: 'Gliederung' });
    const place = () => page.evaluate(() => Math.round(scrollY));

    await outline.getByRole('button', { name: /^C\. Rechtsfolgen/ }).click();
    await expect
      .poll(() => outline.locator('[aria-current=location]').innerText())
      .toContain('C. Rechtsfolgen');
    await outline.getByRole('button', { name: 'II. Schadensersatz' }).waitFor();

    const divider = page.getByRole('separator', { name: 'Spaltenbreite ändern' });
    const width = Number(await divider.getAttribute('aria-valuenow'));
    await divider.press('ArrowLeft');
    // One press takes 2 off the value, so 40 becomes 38; it has to survive leaving the page below.
    await expect.poll(() => divider.getAttribute('aria-valuenow')).toBe(String(width - 2));

    const left = await place();
    // Far enough down that a page which merely opens at its top would not pass.
    expect(left).toBeGreaterThan(1000);
    await page.getByRole('link', { name: 'Verlauf' }).first().click();
    await page.waitForURL('**/library/history');
    await page.goBack();
    await expect.poll(place).toBe(left);
    expect(await divider.getAttribute('aria-valuenow')).toBe(String(width - 2));

    // The page is as long again only with its comments, which come late.
    const comment = page.getByRole('list', { name: 'Kommentare' }).getByRole('listitem').nth(12);
    // The top of the comment is measured from the window, so the place scrolled to is added: 1200
    // and 3400 make 4600.
    await scrollPage(
      page,
      (await place()) + (await comment.evaluate((item) => item.getBoundingClientRect().top)),
    );
    const atComment = await place();
    await page.reload();
    await comment.waitFor();
    expect(await place()).toBe(atComment);
  });

  test('the wheel moves the page also over what stands beside the text and has nothing to scroll', async () => {
    const lena = await app.openAs(LENA, { viewport: { width: 1440, height: 900 } });
    const place = () => lena.evaluate(() => scrollY);
    const turnWheelOver = async (target: Locator) => {
      await target.hover();
      await lena.mouse.wheel(0, 200);
      // Each page starts at the top, so one turn of 200 over the target must move the page by just
      // that.
      await expect.poll(place).toBe(200);
    };
    await lena.goto(`/library/dictionary/${contentId('article', 'ruecktritt')}`);
    await turnWheelOver(lena.getByRole('navigation', { name: 'Gliederung' }));
    await lena.goto(`/library/cases/${contentId('case', 'rennrad')}`);
    await turnWheelOver(lena.getByRole('heading', { name: 'Deine Lösung' }));
  });

  test('whoever jumps to a last section reads there, though the page ends before it is up', async () => {
    await page.goto('/guides/erstis');
    const outline = page.getByRole('complementary', { name: 'Inhaltsverzeichnis' });
    const current = () => outline.locator('[aria-current=location]').innerText();
    for (const title of ['Kurze Antworten', 'Drei Dinge', 'Der Einstieg']) {
      await outline.getByRole('button', { name: title }).click();
      // Near the end several sections can share one scroll position, so the outline has to go by
      // the choice and not by the position alone.
      await expect.poll(current).toContain(title);
    }
  });

  test('a card begun beside a text waits while its writer looks something up, until it is given up', async () => {
    const article = `/library/dictionary/${contentId('article', 'ruecktritt')}`;
    const showTab = (name: string) => page.getByRole('tab', { name }).click();
    const question = page.getByRole('textbox', { name: 'Frage' });
    await page.goto(article);
    await showTab('Karteikarten');
    await page.getByRole('button', { name: 'Karte erstellen' }).first().click();
    await page.getByRole('button', { name: 'Manuell erstellen' }).click();
    await question.fill('Wann ist der Rücktritt ausgeschlossen?');

    await showTab('Gliederung');
    await showTab('Karteikarten');
    // The draft must outlast the change of tabs, and further down also a visit to another page.
    expect(await question.innerText()).toBe('Wann ist der Rücktritt ausgeschlossen?');
    await page.getByRole('link', { name: 'Verlauf' }).first().click();
    await page.waitForURL('**/library/history');
    await page.goBack();
    await showTab('Karteikarten');
    expect(await question.innerText()).toBe('Wann ist der Rücktritt ausgeschlossen?');

    await page.getByRole('button', { name: 'Abbrechen' }).first().click();
    await answerQuestion(page, 'Änderungen verwerfen?', 'Verwerfen');
    await showTab('Gliederung');
    await showTab('Karteikarten');
    await page.getByRole('heading', { name: 'Karteikarten für diesen Artikel' }).waitFor();

    await page.getByRole('button', { name: 'Karte erstellen' }).first().click();
    await page.getByRole('button', { name: 'Mit KI erstellen' }).click();
    const source = page.getByRole('textbox', { name: /^Text für Karteikarten/ });
    await source.fill('Der Rücktritt setzt eine Frist voraus.');
    await showTab('Gliederung');
    await showTab('Karteikarten');
    expect(await source.inputValue()).toBe('Der Rücktritt setzt eine Frist voraus.');
    await page.getByRole('button', { name: 'Abbrechen' }).click();
    // Gives up this draft too, so none is left on the page for the next test.
    await answerQuestion(page, 'Änderungen verwerfen?', 'Verwerfen');
  });

  test('on a phone the outline lies in a drawer, which makes way for the chosen section', async () => {
    await page.setViewportSize({ width: 390, height: 800 });
    await page.goto(`/library/dictionary/${contentId('article', 'ruecktritt')}`);
    await page.evaluate(() => scrollTo(0, 0)); // the place in the text was kept from before
    // Its button would lie on the controls of the head.
    await page.locator('[data-slot=outline-button][inert]').waitFor({ state: 'attached' });
    await page.getByRole('region', { name: 'Artikel' }).evaluate((text) => text.scrollIntoView());
    await page.getByRole('button', { name: 'Gliederung' }).click();

    const drawer = page.getByRole('dialog', { name: 'Gliederung' });
    await drawer.getByRole('button', { name: /^D\. Für die Klausur/ }).click();
    await drawer.waitFor({ state: 'detached' });
    const heading = page.getByRole('heading', { name: 'D. Für die Klausur' });
    const top = await heading.evaluate((element) => element.getBoundingClientRect().top);
    // With a window 800 high the heading must stand at 200 - 50 = 150 pixels, give or take less
    // than 2.
    expect(Math.abs(top - (800 * 0.25 - 50))).toBeLessThan(2);
  });
});

async function scrollPage(page: Page, top: number) {
  // The listener is there before the scrolling starts. A place the page already has causes no
  // scroll event, and the call would never return, so top must lead away from the current place.
  await page.evaluate(async (y) => {
    const scrolled = new Promise((resolve) => addEventListener('scroll', resolve, { once: true }));
    scrollTo(0, y);
    await scrolled; // before it nobody knows of the new place
  }, top);
}

/** What the text says right behind each game of the ruling. */
const SOLUTIONS = ['Es genügt, dass der Lernende', 'auch die Geschichte des Gesetzes'];

/** Runs in the page, and notes every solution that was ever in it, if only for a moment. */
function watchForSolutions(solutions: string[]) {
  // The function is sent to the page as text, so it can use only its argument and what the page
  // offers; the list is put on globalThis to be read from the test.
  const solutionsSeen: string[] = [];
  Object.assign(globalThis, { solutionsSeen });
  // Looks at added nodes with all the text inside them; a change within an existing text node is
  // not observed.
  new MutationObserver((changes) => {
    const added = changes.flatMap(({ addedNodes }) => [...addedNodes].map((node) => node.textContent ?? ''));
    for (const solution of solutions) {
      if (!solutionsSeen.includes(solution) && added.some((text) => text.includes(solution))) {
        solutionsSeen.push(solution);
      }
    }
  }).observe(document, { childList: true, subtree: true });
}

/** Runs in the page. */
function findBrokenReferences() {
  const broken: string[] = [];
  const texts = document.createTreeWalker(document.querySelector('main')!, NodeFilter.SHOW_TEXT);
  const range = document.createRange();
  let found = 0;

  while (texts.nextNode()) {
    const text = texts.currentNode as Text;
    if (!text.parentElement?.closest('.typeset') || text.parentElement.closest('.not-typeset')) continue;
    // Takes the whole of "§ 323 Abs. 1 S. 2" as one reference; \s also fits a no-break space.
    for (const { 0: reference, index } of text.data.matchAll(
      /(?:§|Art\.)\s\d+\w?(?:\s(?:Abs|S|Nr)\.\s\d+)*/g,
    )) {
      found++;
      range.setStart(text, index);
      range.setEnd(text, index + reference.length);
      // A reference on two lines has rectangles at two heights: tops of 120.2 and 120.4 round to
      // one line, 120 and 148 make two, and the reference is broken.
      const lines = new Set([...range.getClientRects()].map(({ top }) => Math.round(top)));
      if (lines.size > 1) broken.push(reference);
    }
  }
  // An empty list would also come out if no text was found, so 50 references or fewer are reported
  // as a failure: 12 give "only 12 references".
  return found > 50 ? broken : [`only ${found} references`];
}
