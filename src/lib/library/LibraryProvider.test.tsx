/*
 * Runs the library provider against a stubbed server and checks what its hooks return for the
 * catalogue, the bookmarks and their count. beforeEach sets up the answers, with kept as the
 * server's list of bookmarks; openLibrary renders both hooks under one provider; the tests then
 * press, wait and compare. Single answers are swapped with the Once variants of the mocks, which
 * have to be set before the request that should get them.
 */
import { QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook } from '@testing-library/react';
import { TRPCError } from '@trpc/server';
import { type Bookmark, bookmarkSchema } from '@veltrana/shared/library/kinds';
import type { Case } from '@veltrana/shared/library/records';
import type { ReactNode } from 'react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { queryClient } from '@/lib/api';
import { answerBy, procedure, router } from '@/lib/stubProcedures.testing';

import { LibraryProvider, useBookmarkCount, useLibrary } from './LibraryProvider';

const lawCase: Case = { __typename: 'Case', id: 'rennrad', title: 'Das verliehene Rennrad' };
const target = { id: 'rennrad', kind: 'case' } as const;

const listCases = vi.fn<() => Case[]>();
const listNothing = vi.fn(() => []);
const listBookmarks = vi.fn<() => Bookmark[]>();
const countQuestions = vi.fn<() => { count: number }>();
let kept: Bookmark[];
const keep = vi.fn<(bookmark: Bookmark) => unknown>((bookmark) => void kept.push(bookmark));

/** The page doesn't ask again by itself after such an answer. */
function refuse(): never {
  throw new TRPCError({ code: 'FORBIDDEN' });
}

beforeEach(() => {
  kept = [];
  listCases.mockReturnValue([lawCase]);
  // Reads kept at the time of the call, because removing a bookmark puts a new array in its place.
  listBookmarks.mockImplementation(() => kept);
  countQuestions.mockReturnValue({ count: 2 });

  // One procedure stands behind all lists that stay empty, so listNothing counts the calls to any
  // of them.
  const nothing = procedure.query(listNothing);
  const platform = router({
    caisy: router({
      app: router({
        getAllCases: procedure.query(listCases),
        getAllArticles: nothing,
        getAllMainCategories: nothing,
        getAllLegalAreas: nothing,
        getAllTopics: nothing,
        getAllRecentRulingCasesRechtAktuell: nothing,
        getAllRecentRulingCasesMethodSchool: nothing,
      }),
    }),
    casesProgress: router({ getCasesProgress: nothing }),
    recentRulingCaseProgress: router({ getRecentRulingCasesProgress: nothing }),
    views: router({ getReadArticles: nothing, getSeenArticles: nothing }),
    forum: router({ getQuestionsCount: procedure.query(countQuestions) }),
    bookmarks: router({
      getAllBookmarks: procedure.query(listBookmarks),
      addBookmark: procedure.input(bookmarkSchema).mutation(({ input }) => keep(input)),
      removeBookmark: procedure.input(bookmarkSchema).mutation(({ input }) => {
        kept = kept.filter(({ resourceId }) => resourceId !== input.resourceId);
      }),
    }),
  });
  answerBy(platform);
  // Where reports go without monitoring.
  vi.spyOn(console, 'error').mockReturnValue();
  vi.spyOn(console, 'warn').mockReturnValue();
});

afterEach(() => {
  // The client is shared by all tests here; answers left in its cache would reach the next one.
  queryClient.clear();
  vi.clearAllMocks();
  vi.unstubAllGlobals();
});

function openLibrary() {
  const wrapper = ({ children }: { children: ReactNode }) => (
    <QueryClientProvider client={queryClient}>
      <LibraryProvider>{children}</LibraryProvider>
    </QueryClientProvider>
  );
  // Both hooks read the same context, so they share one render and one result.
  return renderHook(() => ({ ...useLibrary(), count: useBookmarkCount() }), { wrapper }).result;
}

test('the catalogue needs all its answers, and another attempt asks only for what failed', async () => {
  listCases.mockImplementationOnce(refuse);
  const library = openLibrary();
  expect(library.current.state.status).toBe('pending');
  await vi.waitFor(() => expect(library.current.state.status).toBe('error'));
  // The other requests must be through before the counter is cleared, or a late first call would
  // look like a repeated one.
  await vi.waitFor(() => expect(queryClient.isFetching()).toBe(0));

  listNothing.mockClear();
  act(() => {
    if (library.current.state.status === 'error') library.current.state.retry();
  });
  await vi.waitFor(() =>
    expect(library.current.state).toMatchObject({
      status: 'success',
      catalog: { items: [{ title: 'Das verliehene Rennrad' }] },
    }),
  );
  expect(listNothing).not.toHaveBeenCalled();
});

test('a bookmark comes and goes as the list says', async () => {
  const library = openLibrary();
  // Until the list has arrived toggle does nothing, and the press would be lost.
  await vi.waitFor(() => expect(library.current.bookmarks.canToggle).toBe(true));

  act(() => library.current.bookmarks.toggle(target));
  await vi.waitFor(() => expect(library.current.bookmarks.has(target)).toBe(true));
  expect(kept).toEqual([{ resourceId: 'rennrad', resourceType: 'case' }]);

  act(() => library.current.bookmarks.toggle(target));
  await vi.waitFor(() => expect(library.current.bookmarks.has(target)).toBe(false));
});

test('a press on a bookmark shows at once, and is taken back when it is refused', async () => {
  const library = openLibrary();
  await vi.waitFor(() => expect(library.current.bookmarks.canToggle).toBe(true));
  let answer = () => {};
  // Hangs until answer is called and then fails. The default of keep is skipped for this call, so
  // nothing gets into kept, and the bookmark seen below can't come from the server.
  keep.mockReturnValueOnce(new Promise<void>((resolve) => (answer = resolve)).then(refuse));

  act(() => library.current.bookmarks.toggle(target));
  await vi.waitFor(() => expect(library.current.bookmarks.has(target)).toBe(true));
  answer();
  await vi.waitFor(() => expect(library.current.bookmarks.has(target)).toBe(false));
});

test('without the list of bookmarks a press changes nothing, and the list can be asked for again', async () => {
  kept = [{ resourceId: 'rennrad', resourceType: 'case' }];
  listBookmarks.mockImplementationOnce(refuse);
  const library = openLibrary();
  await vi.waitFor(() => expect(library.current.bookmarks.error).not.toBeNull());
  // An error ends the loading, but without a list there is still nothing to toggle.
  expect(library.current.bookmarks).toMatchObject({ isLoading: false, canToggle: false });

  act(() => library.current.bookmarks.toggle(target));
  act(() => library.current.bookmarks.retry());
  await vi.waitFor(() => expect(library.current.bookmarks.has(target)).toBe(true));
  // Still one entry: the press before the retry neither added nor removed anything.
  expect(kept).toHaveLength(1);
});

test('what left library or forum is not counted among the bookmarks', async () => {
  kept = [
    { resourceId: 'rennrad', resourceType: 'case' },
    { resourceId: 'gone', resourceType: 'article' },
    ...['a', 'b', 'c'].map((resourceId) => ({ resourceId, resourceType: 'forumQuestion' as const })),
  ];
  const library = openLibrary();
  // rennrad is in the catalogue and counts 1, gone is not and counts 0, and the forum answers 2
  // for the three questions: 1 + 0 + 2 = 3.
  await vi.waitFor(() => expect(library.current.count).toBe(3));
});

test('outside the library there is none', () => {
  // There is no wrapper here, so the context holds its default null.
  expect(() => renderHook(() => useLibrary())).toThrow('useLibrary must be used inside LibraryProvider');
});
