/*
 * Measures the script and layout work that opening a large schema and typing in it cause, and
 * counts DOM changes during a drag that should cause none. measureWork arms a listener in the
 * page, lets the key be pressed and then collects the time. The steps share one page, so the
 * schema is closed after each timed opening and opened once more for the typing and the drag.
 */
import type { Page } from 'playwright-core';

import { median, openSlowGallery } from './slowGallery';

/** A schema card with 80 steps and 80 notes, on a processor as fast as this one. */
export default async function measureFlashcardEditor() {
  const gallery = await openSlowGallery();
  try {
    const page = await gallery.openPage('page=flashcard-editor', 1);
    const opening = await median(async () => {
      const time = await measureWork(page, () =>
        page.getByRole('button', { name: 'Schema öffnen' }).press('Enter'),
      );
      // Leaves the editor, so that the next run finds the button that opens it.
      await page.getByRole('button', { name: 'Abbrechen' }).click();
      return time;
    });

    await page.getByRole('button', { name: 'Schema öffnen' }).click();
    // Index 40 is the 41st title, about the middle of the 80 steps. The words typed next get the
    // field going before single keys are measured.
    await page.getByRole('textbox', { name: 'Prüfungsschritt Titel eingeben...' }).nth(40).click();
    await page.keyboard.type('Ein paar Wörter, ');
    const key = await median(() => measureWork(page, () => page.keyboard.press('x')));

    return [
      { name: 'Opening a schema with 80 steps and 80 notes', value: `${opening} ms`, goal: '200 ms' },
      { name: 'A key in it', value: `${key} ms`, goal: '16 ms' },
      {
        name: 'Redraws while a dragged step keeps its target',
        value: String(await countRedraws(page)),
        goal: '0',
      },
    ];
  } finally {
    await gallery.close();
  }
}

/** From the key until everything it causes is drawn, without the wait for the screen. */
async function measureWork(page: Page, pressKey: () => Promise<void>) {
  // The promise is stored in a global and hidden behind void, because evaluate would otherwise
  // wait for it before the key could be pressed. The message posted on keydown arrives as a later
  // task, after the key's handlers have run, and reading offsetHeight forces the pending layout
  // into the time.
  await page.evaluate(`
    void (globalThis.work = new Promise((resolve) => {
      addEventListener('keydown', () => {
        const start = performance.now();
        const channel = new MessageChannel();
        channel.port1.onmessage = () => {
          document.body.offsetHeight; // with its layout
          resolve(Math.round(performance.now() - start));
        };
        channel.port2.postMessage(null);
      }, { capture: true, once: true });
    }));
  `);
  await pressKey();
  // Evaluating the global waits for its promise and returns whole milliseconds.
  return page.evaluate<number>('work');
}

async function countRedraws(page: Page) {
  const handle = page.getByRole('button', { name: 'Schritt verschieben' }).nth(12);
  await handle.scrollIntoViewIfNeeded();
  // Read after scrolling, because the mouse works with coordinates in the visible window.
  const { x, y } = (await handle.boundingBox())!;
  await page.mouse.move(x + 5, y + 5);
  await page.mouse.down();
  // Pulls the step 35 px down in small moves, as a drag needs movement to begin, then gives the
  // page time to settle before counting starts.
  await page.mouse.move(x + 5, y + 40, { steps: 5 });
  await page.waitForTimeout(300);
  await page.evaluate(`
    globalThis.redraws = 0;
    new MutationObserver((changes) => (redraws += changes.length))
      .observe(document, { attributes: true, characterData: true, childList: true, subtree: true });
  `);
  // The pointer trembles by 0, 1 or 2 px sideways at a constant height, so it keeps the same
  // target through all 30 moves.
  for (let move = 0; move < 30; move++) await page.mouse.move(x + 5 + (move % 3), y + 40);
  // Gives late changes time to be counted before the number is read.
  await page.waitForTimeout(100);
  const redraws = await page.evaluate<number>('redraws');
  await page.mouse.up();
  return redraws;
}
