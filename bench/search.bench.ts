/*
 * Measures the search page of a student who has 3,000 cards. The cards are created through the API
 * before the page opens, and a first search brings up the result list that findNew later watches.
 * Sixteen searches then time the way from a key to new results, and a long word typed at a steady
 * pace gives the slowest paint. The app is stopped even when a step fails.
 */
import type { Page } from 'playwright-core';

import { LENA } from '../backend/story';
import { signIn } from '../backend/testing';
import { startWebApp, type WebApp } from '../e2e/support/webApp';
import { recordInteractions, slowestPaint } from './slowGallery';
import { medianOf, ms } from './times';

const CARDS = 3000;
const TERMS = 'Anfechtung Besitz Rücktritt Vollmacht Notwehr Kaufvertrag Eigentum Gewahrsam'.split(' ');

const ENDINGS = [
  '',
  's',
  'srecht',
  'slehre',
  'serklärung',
  'sgrund',
  'sfrist',
  'swille',
  'sfolge',
  'sfall',
  'sgegner',
];

/** A student with many cards looks for something, letter by letter. */
export default async function measure() {
  const app = await startWebApp();
  try {
    await addCards(app);
    const page = await app.openAs(LENA, { path: '/search' });
    // An init script runs only in documents loaded after it was added, hence the reload below.
    // Without it, slowestPaint would find no recorded interactions in the page.
    await page.addInitScript(recordInteractions);
    await page.getByRole('heading', { name: 'Alle Inhalte durchsuchen' }).waitFor();
    await page.reload();
    const field = page.getByRole('searchbox', { name: 'Suche' });
    await field.fill('Verwaltungsakt');
    await page.getByRole('list', { name: 'Suchergebnisse' }).waitFor();

    const times: number[] = [];
    // Eight whole words and their first four letters, such as "Besitz" and "Besi", make sixteen
    // measurements.
    for (const term of [...TERMS, ...TERMS.map((word) => word.slice(0, 4))]) {
      times.push(await findNew(page, term));
    }
    await field.fill('');
    // The observer reports nothing shorter than 16 ms, so a result of 0 means that no letter
    // reached that threshold. The row below therefore shows it as a bound and not as a time.
    const paint = await slowestPaint(page, () => field.pressSequentially('Willenserklärung', { delay: 120 }));

    return [
      {
        name: 'Typing, slowest letter to next paint',
        value: paint === 0 ? 'under 16 ms' : `${paint} ms`,
        goal: 'under 16 ms',
      },
      {
        name: `Key to new results among ${CARDS} cards and the library, median`,
        value: ms(medianOf(times), 0),
        goal: 'under 100 ms',
      },
      { name: 'The same, slowest', value: ms(Math.max(...times), 0) },
    ];
  } finally {
    await app.stop();
  }
}

async function addCards({ backend }: WebApp) {
  const { api } = await signIn(backend, LENA);
  // Eight terms and eleven endings share no factor, so 88 positions in a row give 88 different
  // words. Position 9 gives "Besitz" and "sfall".
  const wordAt = (position: number) =>
    `${TERMS[position % TERMS.length]}${ENDINGS[position % ENDINGS.length]}`;
  await api.flashcards.createMany.mutate({
    cards: Array.from({ length: CARDS }, (_, card) => ({
      content: {
        type: 'standard',
        question: `<p>Karte ${card}: Was ist ${wordAt(card)}?</p>`,
        answer: `<p>${Array.from({ length: 60 }, (_word, position) => wordAt(card * 7 + position * position)).join(' ')}</p>`,
      },
      createdBy: { type: 'user' },
    })),
    contentPieceId: null,
    contentPieceType: null,
    creationLocation: { type: 'flashcards' },
    setIds: [],
  });
}

/** From the last letter until its results stand there, undimmed. */
async function findNew(page: Page, term: string) {
  const field = page.getByRole('searchbox', { name: 'Suche' });
  // All but the last letter is searched for first, and the network comes to rest, so that only the
  // last letter's work falls into the measured time.
  await field.fill(term.slice(0, -1));
  await page.waitForLoadState('networkidle');
  // Must not be awaited here: it settles only after the letter that is typed further down, so the
  // function would wait forever.
  const time = page.evaluate(async () => {
    const { timeStamp } = await new Promise<Event>((typed) =>
      document.addEventListener('input', typed, { capture: true, once: true }),
    );
    await new Promise<void>((arrived) => {
      new MutationObserver((changes) => {
        const list = document.querySelector('[role="list"][aria-label="Suchergebnisse"]');
        // Only a list that was busy before and no longer is counts as new results. The change to
        // busy has another old value and is passed over.
        const wasStale = changes.some(({ oldValue, target }) => target === list && oldValue === 'true');
        if (wasStale && list?.ariaBusy === 'false') arrived();
      }).observe(document, { attributeFilter: ['aria-busy'], attributeOldValue: true, subtree: true });
    });
    await new Promise((painted) => setTimeout(painted));
    return performance.now() - timeStamp;
  });
  // Moves the caret behind the text without causing an input event, so the listener still waits
  // for the letter itself.
  await field.press('End');
  await field.pressSequentially(term.at(-1)!);
  return time;
}
