/*
 * Answers the searches that pages send directly, and offers the procedures around them. A page
 * gets a token from `getTenantToken` and sends it to `/search/multi-search`, where `readToken`
 * turns it into the user to search for. Both routes share the state in `searchService`: the form
 * of `controls` changes it, and `answerSearch` looks at it first.
 */
import { searchQueryLogEntrySchema } from '@veltrana/shared/search/filters';
import { z } from 'zod';

import type { Area, Backend } from '../area';
import { legalAreas, mainCategories, topics } from '../caisy/subjects';
import { backToFrontPage, html } from '../html';
import { router, userProcedure } from '../trpc';
import { multiSearch } from './multiSearch';
import { SearchRefusal } from './refusals';
import { issueToken, readToken } from './token';

export const search = {
  controls: ({ searchService }) => html`
    <form method="post" action="/search-service">
      <h2>Disturb the search</h2>
      <p class="muted">Pages ask the search service directly, with a token that the platform gives them.</p>
      <button name="disturbance" value="expire">Let all tokens expire</button>
      <button name="disturbance" value="${searchService.isDown ? 'start' : 'stop'}">
        ${searchService.isDown ? 'Start' : 'Stop'} the search service
      </button>
    </form>
  `,
  routes: {
    'POST /search/multi-search': answerSearch,

    'POST /search-service': async (request, { searchService }) => {
      // Any other value throws here, before the state is touched.
      const { disturbance } = z
        .object({ disturbance: z.enum(['expire', 'start', 'stop']) })
        .parse(Object.fromEntries(await request.formData()));
      if (disturbance === 'expire') {
        searchService.tokenGeneration += 1;
        // Without this return, `expire` would reach the assignment below and set `isDown` to
        // false, which would start a stopped service.
        return backToFrontPage('The search refuses every token that was given out so far.');
      }
      searchService.isDown = disturbance === 'stop';
      return backToFrontPage(`The search service ${searchService.isDown ? 'is down' : 'answers again'}.`);
    },
  },
  procedures: router({
    getTenantToken: userProcedure.query(({ ctx }) => issueToken(ctx, ctx.user.id)),

    getAllCategories: userProcedure.query(() => ({
      allLegalFields: mainCategories.map(({ id, mainCategory }) => ({ id, name: mainCategory })),
      allSubFields: legalAreas.map(({ id, legalAreaName }) => ({ id, name: legalAreaName })),
      allTopics: topics.map(({ id, topicName }) => ({ id, name: topicName })),
    })),

    logSearchQuery: userProcedure
      .input(searchQueryLogEntrySchema)
      .mutation(({ ctx: { reports, user }, input }) => {
        // A search for `Kauf` with 12 results is titled `Kauf (12)`.
        reports.add('search', `${input.query} (${input.resultsCount})`, { user: user.email, ...input });
      }),
  }),
} satisfies Area;

async function answerSearch(request: Request, backend: Backend) {
  // Comes before the token is read, so a stopped service answers 503 whatever token is sent.
  if (backend.searchService.isDown) return new Response('Service Unavailable', { status: 503 });
  try {
    const userId = await readToken(backend, request);
    return Response.json(multiSearch(backend, userId, await request.json()));
  } catch (error) {
    // Refusals become answers that the client can read; any other error is left to the caller.
    if (error instanceof SearchRefusal) return error.toResponse();
    throw error;
  }
}
