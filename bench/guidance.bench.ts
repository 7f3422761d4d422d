/*
 * Measures how much script time the page's observers add to a single DOM change, once without
 * guidance and once with a hint on screen. costOfChange makes the same changes in a plain element
 * and in an editable one, and takes the difference as the cost of the watching. Each case has its
 * own user and page, and is measured only after its guidance state is visible.
 */
import type { Page } from 'playwright-core';

import { JONAS, LENA } from '../backend/story';
import { startWebApp } from '../e2e/support/webApp';

const CHANGES = 500;

/** What the watching of the page costs whoever works on it. */
export default async function measure() {
  const app = await startWebApp();
  try {
    const page = await app.openAs(LENA);
    await page.goto('/flashcards');
    await page.getByRole('button', { name: /^Erste Schritte/ }).waitFor();
    const idle = await costOfChange(page);

    const ledPage = await app.openAs(JONAS);
    // Session storage belongs to one tab and one origin, so the state is written in the page that
    // is about to show the hint, before it moves to the forum.
    await ledPage.evaluate(() => {
      const state = { armedTaskId: 'ask-first-forum-question', shownSteps: [] };
      sessionStorage.setItem('veltrana:first-steps-hint', JSON.stringify({ state, version: 1 }));
    });
    await ledPage.goto('/forum/uni');
    // Without this wait the changes could run before the hint is up and would measure the page
    // without it.
    await ledPage.getByRole('dialog', { name: 'Hier stellst du deine Frage.' }).waitFor();
    const withHint = await costOfChange(ledPage);

    return [
      { name: 'A change of the page, without any guidance on it', value: `${idle} ms`, goal: 'under 0.5 ms' },
      { name: 'The same with a hint', value: `${withHint} ms`, goal: 'under 0.5 ms' },
    ];
  } finally {
    await app.stop();
  }
}

/** Of scripts only, beyond that of a change in an editor, which nobody watches. */
async function costOfChange(page: Page) {
  const session = await page.context().newCDPSession(page);
  await session.send('Performance.enable');
  const readScriptMs = async () => {
    const { metrics } = await session.send('Performance.getMetrics');
    // The metric counts seconds since the page began, so one run's cost is the difference between
    // two readings, here in milliseconds.
    return metrics.find(({ name }) => name === 'ScriptDuration')!.value * 1_000;
  };
  const run = async (isEditor: boolean) => {
    const before = await readScriptMs();
    // The function is sent to the page as text and cannot see CHANGES, so the count goes along as
    // an argument.
    await page.evaluate(changePage, { changes: CHANGES, isEditor });
    return (await readScriptMs()) - before;
  };
  await run(false); // warms up
  const unwatched = await run(true);
  // If the plain run takes 150 ms and the editor run 50 ms, the 100 ms between them over 500
  // changes give 0.20 ms a change.
  return (((await run(false)) - unwatched) / CHANGES).toFixed(2);
}

/** Runs in the page: one change a frame. */
async function changePage({ changes, isEditor }: { changes: number; isEditor: boolean }) {
  const place = document.createElement('div');
  if (isEditor) place.contentEditable = 'true';
  document.querySelector('main')!.append(place);
  for (let count = 0; count < changes; count++) {
    place.replaceChildren(String(count));
    // Waiting for a frame keeps the changes apart. In one go, a mutation observer would get them
    // all in a single call and the cost for each would vanish.
    await new Promise(requestAnimationFrame);
  }
  // Leaves the page as it was, so that the next run starts from the same content.
  place.remove();
}
