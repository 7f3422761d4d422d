/*
 * Measures searching a long article: the response to letters, the delay until matches are shown,
 * and the step to the next match. All three use the same page and the same search field. Stepping
 * comes last because it needs the query that the marking runs leave in the field.
 */
import { median, openSlowGallery, slowestPaint } from './slowGallery';

/** Searching an article of 50,000 words. */
export default async function measure() {
  const gallery = await openSlowGallery();

  try {
    const page = await gallery.openPage('page=floating&chapters=420');
    await page.getByRole('button', { name: 'Suchen …' }).click();
    const input = page.getByRole('textbox', { name: 'Auf der Seite suchen' });
    const type = (query: string) => input.pressSequentially(query, { delay: 60 });

    const typing = await median(async () => {
      // Emptied before the clock starts, so each run types the whole word from nothing.
      await input.fill('');
      return slowestPaint(page, () => type('verhältnismäßig'));
    });
    const marking = await median(async () => {
      await input.fill('');
      await page.waitForTimeout(500); // until the old marks are gone
      // Starts the watch without awaiting it, since it has to be listening before the first
      // letter. Awaiting it here would block, as it resolves only after the typing below.
      const marked = page.evaluate<number>(WAIT_FOR_MATCHES);
      // Each letter resets the start time, so only the last one counts. At 60 ms between letters,
      // a search that waits 150 ms does not begin in the middle of the word.
      await type('angemessen');
      return Math.round(await marked);
    });
    // Each Enter moves on from the match that the run before it reached, with "angemessen" still
    // in the field.
    const stepping = await median(() => slowestPaint(page, () => input.press('Enter')));

    return [
      { name: 'Typing, slowest letter to next paint', value: `${typing} ms`, goal: '100 ms' },
      {
        name: 'Last letter to painted matches, 150 ms of it by design',
        value: `${marking} ms`,
        goal: '300 ms',
      },
      { name: 'Next match, key to next paint', value: `${stepping} ms`, goal: '100 ms' },
    ];
  } finally {
    await gallery.close();
  }
}

/** Runs in the page: the time from the last letter to the frame that shows its matches. */
const WAIT_FOR_MATCHES = `new Promise((resolve) => {
  const bar = document.querySelector('[data-slot=find-bar]');
  let typedAt = 0;
  bar.addEventListener('input', () => (typedAt = performance.now()));
  new MutationObserver((_changes, observer) => {
    if (!bar.textContent.includes(' von ')) return;
    observer.disconnect();
    requestAnimationFrame(() => setTimeout(() => resolve(performance.now() - typedAt)));
  }).observe(bar, { characterData: true, childList: true, subtree: true });
})`;
