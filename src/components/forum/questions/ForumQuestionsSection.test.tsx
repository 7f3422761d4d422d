/*
 * Runs the questions section with a real router and query client against stubbed procedures and a
 * stubbed search. Before each test the cache is emptied and the stubs are set up; open then
 * renders the section at an address and returns the router. The tests act through the visible
 * controls and check the rows, the focus, the address and the input that getQuestions was asked
 * with.
 */
import { createMemoryHistory, createRootRoute, createRouter, RouterProvider } from '@tanstack/react-router';
import { fireEvent, render, screen } from '@testing-library/react';
import { TooltipProvider } from '@veltrana/design-system/tooltip';
import { forumQuestionsInputSchema, type ForumQuestionsInput } from '@veltrana/shared/forum/inputs';
import type { ForumQuestion } from '@veltrana/shared/forum/records';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { queryClient } from '@/lib/api';
import { ApiProvider } from '@/lib/api/ApiProvider';
import { forumAudienceListSearchSchema } from '@/lib/forum/listSearch';
import { MeilisearchContext } from '@/lib/search/searchContext';
import { answerBy, procedure, router } from '@/lib/stubProcedures.testing';

import { useForumListSearch } from '../kit/useForumListSearch';
import { ForumQuestionsSection } from './ForumQuestionsSection';

/**
 * Pads the number to the twelve digits of the last group, so that 7 ends in 000000000007 and each
 * id has the form of a UUID.
 */
const idOf = (number: number) => `b1f6dd11-4d39-4b2c-9b2c-${String(number).padStart(12, '0')}`;
/**
 * With pages of 20 from the stub, 25 questions make one full page and a second one of five. The
 * cast is needed because only some fields are filled in.
 */
const questions = Array.from({ length: 25 }, (_, index) => ({
  id: idOf(index),
  title: `Frage ${index}`,
  author: { username: 'Lena' },
  createdAt: new Date(),
  status: 'open',
  answersCount: 0,
  upvotesCount: 0,
  subfieldsIds: [],
  topicsIds: [],
})) as unknown as ForumQuestion[];

const asked = vi.fn<(input: ForumQuestionsInput) => void>();
/**
 * Has no answer of its own: a test that searches sets one first.
 */
const searched = vi.fn<(search: unknown) => Promise<unknown>>();

beforeEach(() => {
  // The client is shared by the whole module, so answers cached by one test would otherwise show
  // up in the next.
  queryClient.clear();
  vi.spyOn(console, 'error').mockReturnValue(); // where reports go without monitoring
  vi.stubGlobal('matchMedia', () => ({ matches: true, addEventListener() {}, removeEventListener() {} })); // a phone
  const none = procedure.query(() => []);
  const platform = router({
    bookmarks: router({ getAllBookmarks: none }),
    caisy: router({
      app: router({ getAllMainCategories: none, getAllLegalAreas: none, getAllTopics: none }),
    }),
    users: router({ getUserDetails: procedure.query(() => ({ id: 'lena' })) }),
    forum: router({
      getOverview: procedure.query(() => ({ viewer: { university: null }, legalFields: [] })),
      getQuestions: procedure.input(forumQuestionsInputSchema).query(({ input }) => {
        asked(input);
        const { cursor, filters } = input;
        // Only the "newest" cursor carries a position here; other kinds start at the first
        // question.
        const start = cursor.cursorType === 'newest' ? (cursor.index ?? 0) : 0;
        const hits = filters?.questionIds;
        // Keeps the order of the questions, not that of the hits. With hits 7 and 3 the page holds
        // 3 before 7, so the tests should not rely on the order of relevance.
        const found = questions.filter(({ id }) => !hits || hits.includes(id));
        // No stubbed question has a correct answer, so that status gives an empty page.
        const page = filters?.status === 'correct' ? [] : found.slice(start, start + 20);
        // From 0, 25 is more than 20 and the next cursor points to 20. From 20, 25 is not more
        // than 40, so null ends the list.
        return {
          questions: page,
          nextCursor: found.length > start + 20 ? { cursorType: 'newest', index: start + 20 } : null,
        };
      }),
    }),
  });
  answerBy(platform);
});
// Resetting drops the recorded calls and also the answers that a test gave to searched.
afterEach(() => {
  vi.unstubAllGlobals();
  asked.mockReset();
  searched.mockReset();
});

/**
 * The section has to be rendered by a route, since its search state is read from the address and
 * written back there. Starting at an address with a query is thus like opening a link to a
 * filtered list.
 */
function open(address = '/') {
  function List() {
    return (
      <ForumQuestionsSection
        title="Fragen"
        view={{ type: 'all' }}
        column="area"
        filters={['status']}
        emptyState="Noch keine Fragen"
        {...useForumListSearch()}
      />
    );
  }
  const rootRoute = createRootRoute({ component: List, validateSearch: forumAudienceListSearchSchema });
  const router = createRouter({
    routeTree: rootRoute,
    history: createMemoryHistory({ initialEntries: [address] }),
  });
  // Holds just enough of the context for a search. A new instance cannot be had, so asking for one
  // after a failure fails as well.
  const search = {
    isTenantTokenError: false,
    meilisearchInstance: { multiSearch: searched },
    refetchTenantToken: () => {},
    refreshMeilisearchInstance: () => Promise.reject(new Error('no token')),
  };
  render(
    <MeilisearchContext value={search as never}>
      <TooltipProvider>
        <RouterProvider router={router as never} />
      </TooltipProvider>
    </MeilisearchContext>,
    { wrapper: ApiProvider },
  );
  return router;
}

/**
 * Looks the box up anew on each call and waits for it, as the router does not show the route at
 * once.
 */
const box = () => screen.findByRole<HTMLInputElement>('searchbox');

test('further questions come below those that are there, and the focus goes on to them', async () => {
  open();
  const first = await screen.findByText('Frage 0');
  const more = await screen.findByRole('button', { name: 'Mehr laden' });
  // A click fired by the test does not move the focus as a real one does, so the button gets it by
  // hand first.
  more.focus();
  fireEvent.click(more);
  await screen.findByText('Frage 24');
  // The node found earlier must still be in the document: the rows were kept and not built again.
  expect(first.isConnected).toBe(true);
  // Index 20 is the first question of the second page, the place where reading goes on.
  expect(document.activeElement?.textContent).toBe('Frage 20');
  expect(screen.queryByRole('button', { name: 'Mehr laden' })).toBeNull();
});

test('a search lists its hits, and the way back lists everything again', async () => {
  const hits = [{ id: idOf(7) }, { id: idOf(3) }];
  // The estimate is one above the limit of 300, which is enough for the notice although only two
  // hits come back.
  searched.mockResolvedValue({ results: [{ hits, estimatedTotalHits: 301 }] });
  const router = open();
  await screen.findByText('Frage 0');

  // The spaces around the word check that the address keeps the trimmed term.
  fireEvent.change(await box(), { target: { value: ' Besitz ' } });
  fireEvent.keyDown(await box(), { key: 'Enter' });
  // Earlier rows can stay on screen while the search is under way, so the test waits for them to
  // go before it reads the hits.
  await vi.waitFor(() => expect(screen.queryByText('Frage 0')).toBeNull());
  screen.getByText('Frage 7');
  screen.getByText(/nur die ersten 300 Treffer/);
  expect(router.state.location.search).toEqual({ q: 'Besitz' });
  // The ids go to getQuestions in the order of the search, 7 before 3, together with the cursor
  // for relevance.
  expect(asked).toHaveBeenLastCalledWith(
    expect.objectContaining({
      cursor: { cursorType: 'relevance' },
      filters: { questionIds: hits.map(({ id }) => id) },
    }),
  );

  // A name given as a string has to match as a whole, so this does not find a button called
  // "Filter zurücksetzen".
  fireEvent.click(screen.getByRole('button', { name: 'Zurücksetzen' }));
  await screen.findByText('Frage 0');
  expect((await box()).value).toBe('');
});

// The first address is empty because of the status filter and has no term to quote. The second is
// empty because the search has no hits, and its text repeats the term.
test.each([
  ['/?sort=upvotes&status=correct', 'Keine Frage passt zu deinen Filtern.'],
  ['/?q=Besitz', 'Zu „Besitz“ passt mit diesen Filtern keine Frage.'],
])('%s tells why there is nothing', async (address, text) => {
  searched.mockResolvedValue({ results: [{ hits: [], estimatedTotalHits: 0 }] });
  open(address);
  await screen.findByText(text);
  // One button clears the filters and the term alike, so both addresses lead back to the full
  // list.
  fireEvent.click(screen.getByRole('button', { name: 'Filter zurücksetzen' }));
  await screen.findByText('Frage 0');
});

test('a search that fails can be left', async () => {
  searched.mockRejectedValue(new Error('no answer'));
  open('/?q=Besitz');
  // Waits longer than the usual second of findByRole, as the failure may show only after further
  // tries.
  fireEvent.click(await screen.findByRole('button', { name: 'Suche zurücksetzen' }, { timeout: 10_000 }));
  await screen.findByText('Frage 0');
});
