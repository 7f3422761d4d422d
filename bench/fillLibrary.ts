/*
 * Serves the library's lists from sample data, without a backend. An in-memory tRPC router holds
 * fixed answers, and a Playwright route passes matching requests of the page to it and sends back
 * what it returns. The route has to be in place before the page asks for its library, since it
 * catches only requests made afterwards.
 */
import { initTRPC } from '@trpc/server';
import { fetchRequestHandler } from '@trpc/server/adapters/fetch';
import type { Page } from 'playwright-core';
import superjson from 'superjson';

import type { libraryProcedures } from '../backend/caisy/libraryProcedures';
import { sampleLibrary } from './sampleLibrary';

/**
 * Picks the names that begin with getAll. Together with the satisfies below, a new list procedure
 * in libraryProcedures fails the type check until it has an answer here.
 */
type ListProcedure = Extract<keyof typeof libraryProcedures, `getAll${string}`>;

/** Answers in place of the backend what the library asks for at once. */
export async function fillLibrary(page: Page, contents?: number) {
  const { articles, cases, legalAreas, mainCategories, topics } = sampleLibrary(contents);
  // The transformer shapes the answers on the wire, so it has to be the one the page's client
  // reads with.
  const { procedure, router } = initTRPC.create({ transformer: superjson });
  const always = (answer: unknown) => procedure.query(() => answer);
  // tRPC joins the calls of a batch into one path, separated by commas. A batch that starts with
  // caisy.app can therefore also ask for bookmarks, progress or views, which is why those routers
  // are here too.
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
        getAllLearningPaths: always([]),
        getAllWebinars: always([]),
        getDefinitionCounts: always({ mainCategories: {}, legalAreas: {}, topics: {} }),
      } satisfies Record<ListProcedure | 'getDefinitionCounts', unknown>),
    }),
    bookmarks: router({ getAllBookmarks: always([]) }),
    casesProgress: router({ getCasesProgress: always([]) }),
    recentRulingCaseProgress: router({ getRecentRulingCasesProgress: always([]) }),
    views: router({ getReadArticles: always([]), getSeenArticles: always([]) }),
  });

  await page.route('**/api/trpc/caisy.app.*', async (route) => {
    const request = route.request();
    // Without a method the request is a GET, which suits queries: their input travels in the URL.
    const req = new Request(request.url(), { headers: request.headers() });
    const answer = await fetchRequestHandler({ endpoint: '/api/trpc', req, router: library });
    // A browser accepts a cross-origin answer with credentials only if it names the exact origin
    // instead of a wildcard, so the origin is taken from the page at the time of the request.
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
