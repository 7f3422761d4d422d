import { initTRPC } from '@trpc/server';
import { fetchRequestHandler } from '@trpc/server/adapters/fetch';
import type { Page } from 'playwright-core';
import superjson from 'superjson';

import { LENA } from '../backend/story';
import { signIn, startWebApp } from '../e2e/support/webApp';
import { LIBRARY_SIZE, sampleLibrary } from './sampleLibrary';

/** The library's first page with far more in it than today: its table while somebody types, its tree opened whole. */
export default async function measure() {
  const app = await startWebApp();
  const page = await app.visit('/login');
  await signIn(page, LENA);
  await page.waitForURL('**/dashboard*');
  await fillLibrary(page);
  await page.goto('/library');

  const search = page.getByRole('searchbox', { name: 'Inhalte durchsuchen' });
  await search.focus();
  const typing = await medianWork(page, async (round) => search.press(round % 2 ? 'Backspace' : '1'));
  const choosing = await medianWork(page, (round) =>
    page.getByRole('radio', { name: round % 2 ? 'Alle' : 'Fälle', exact: true }).press('Space'),
  );
  const openTree = await medianWork(
    page,
    () => page.getByRole('button', { name: 'Alle aufklappen' }).press('Enter'),
    () => page.getByRole('button', { name: 'Alle zuklappen' }).press('Enter'),
  );
  await app.stop();

  return [
    { name: `Table of ${LIBRARY_SIZE}: a key in its search`, value: typing, goal: 'under 16 ms' },
    { name: 'The same: another kind chosen', value: choosing, goal: 'under 50 ms' },
    { name: 'Its tree, opened whole', value: openTree, goal: 'under 200 ms' },
  ];
}

/** Answers in place of the backend what the library asks for at once. */
async function fillLibrary(page: Page) {
  const { articles, cases, legalAreas, mainCategories, topics } = sampleLibrary();
  const { procedure, router } = initTRPC.create({ transformer: superjson });
  const always = (answer: unknown) => procedure.query(() => answer);
  const library = router({
    caisy: router({
      app: router({
        getAllArticles: always(articles),
        getAllCases: always(cases),
        getAllLegalAreas: always(legalAreas),
        getAllMainCategories: always(mainCategories),
        getAllTopics: always(topics),
        getAllRecentRulingCasesRechtAktuell: always([]),
        getAllRecentRulingCasesMethodSchool: always([]),
        getDefinitionCounts: always({ mainCategories: {}, legalAreas: {}, topics: {} }),
      }),
    }),
    bookmarks: router({ getAllBookmarks: always([]) }),
    casesProgress: router({ getCasesProgress: always([]) }),
    recentRulingCaseProgress: router({ getRecentRulingCasesProgress: always([]) }),
    views: router({ getReadArticles: always([]), getSeenArticles: always([]) }),
  });

  await page.route('**/api/trpc/caisy.app.*', async (route) => {
    const request = route.request();
    const req = new Request(request.url(), { headers: request.headers() });
    const answer = await fetchRequestHandler({ endpoint: '/api/trpc', req, router: library });
    await route.fulfill({
      body: await answer.text(),
      headers: {
        ...Object.fromEntries(answer.headers),
        'access-control-allow-origin': new URL(page.url()).origin,
        'access-control-allow-credentials': 'true',
      },
    });
  });
}

const ROUNDS = 10;

/** From the key to the end of the frame that answers it: the page's own work, without the wait for a screen. */
async function medianWork(
  page: Page,
  act: (round: number) => Promise<unknown>,
  undo?: () => Promise<unknown>,
) {
  const times: number[] = [];
  for (let round = 0; round < ROUNDS; round++) {
    const time = page.evaluate(async () => {
      await new Promise((pressed) =>
        document.addEventListener('keydown', pressed, { capture: true, once: true }),
      );
      const start = performance.now();
      await new Promise((answered) => setTimeout(answered));
      document.body.getBoundingClientRect(); // lays the page out, which the frame would do
      return performance.now() - start;
    });
    await act(round);
    times.push(await time);
    await undo?.();
    await page.waitForTimeout(100);
  }
  return `${times.sort((a, b) => a - b)[ROUNDS / 2]!.toFixed(1)} ms`;
}
