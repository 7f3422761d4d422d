/*
 * Tests `useInfiniteScroll` without a real viewport: a stub takes the place of
 * `IntersectionObserver` and hands its callback to `report`, by which a test says whether the end
 * of the list is in view. The first test sets the fetching state by hand and counts calls. The
 * second lets a real query run on a fake clock, to see failures and pauses.
 */
import { QueryClient, QueryClientProvider, useInfiniteQuery } from '@tanstack/react-query';
import { act, render, screen } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { useInfiniteScroll } from './useInfiniteScroll';

type Report = (entries: { isIntersecting: boolean }[]) => void;
let report: Report;

beforeEach(() => {
  class Observer {
    constructor(callback: Report) {
      report = callback;
    }
    observe() {}
    disconnect() {}
  }
  vi.stubGlobal('IntersectionObserver', Observer);
});
afterEach(() => vi.unstubAllGlobals());

function List(props: Parameters<typeof useInfiniteScroll>[0]) {
  const { ref } = useInfiniteScroll(props);
  return <div ref={ref} />;
}

test('pages follow each other while the end stays in view, one at a time and until there are no more', () => {
  const fetchNextPage = vi.fn();
  const list = (state: { hasNextPage: boolean; isFetchingNextPage: boolean }) => (
    <List fetchNextPage={fetchNextPage} {...state} />
  );
  const { rerender } = render(list({ hasNextPage: true, isFetchingNextPage: false }));
  expect(fetchNextPage).toHaveBeenCalledTimes(0);

  act(() => report([{ isIntersecting: true }]));
  expect(fetchNextPage).toHaveBeenCalledTimes(1);
  rerender(list({ hasNextPage: true, isFetchingNextPage: true }));
  expect(fetchNextPage).toHaveBeenCalledTimes(1);
  // No new report is needed: the end still counts as in view, so the finished fetch alone brings
  // the next call.
  rerender(list({ hasNextPage: true, isFetchingNextPage: false }));
  expect(fetchNextPage).toHaveBeenCalledTimes(2);
  rerender(list({ hasNextPage: false, isFetchingNextPage: true }));
  rerender(list({ hasNextPage: false, isFetchingNextPage: false }));
  expect(fetchNextPage).toHaveBeenCalledTimes(2);
});

test('a page that cannot be had is asked for again after a pause, and those after it at once', async () => {
  vi.useFakeTimers();
  let isDown = true;
  const fetchPage = vi.fn(async (page: number) => {
    await new Promise((resolve) => setTimeout(resolve, 100));
    if (page > 1 && isDown) throw new Error('Nobody there');
  });
  function Pages() {
    const query = useInfiniteQuery({
      queryKey: ['pages'],
      queryFn: ({ pageParam }) => fetchPage(pageParam),
      initialPageParam: 1,
      getNextPageParam: (_page, pages) => (pages.length < 4 ? pages.length + 1 : undefined),
      retry: false,
    });
    return (
      <>
        <List {...query} />
        <button onClick={() => void query.fetchNextPage()}>Erneut versuchen</button>
      </>
    );
  }
  render(
    <QueryClientProvider client={new QueryClient()}>
      <Pages />
    </QueryClientProvider>,
  );
  const pass = async (seconds: number) => {
    // Twenty steps of 50 ms make a second. React renders and runs effects as each `act` ends, so a
    // timer set there can fire in a later step.
    for (let step = 0; step < seconds * 20; step++) await act(() => vi.advanceTimersByTimeAsync(50));
  };
  await pass(1);
  act(() => report([{ isIntersecting: true }]));
  await pass(12);
  // Page 2 fails after 100 ms and then waits 5 s, so it is asked for at about 0, 5.1 and 10.2 s; a
  // fourth try would fall after the 12 s.
  expect(fetchPage.mock.calls).toEqual([[1], [2], [2], [2]]);

  isDown = false;
  screen.getByRole('button').click();
  await pass(1);
  // Once page 2 is there the pause falls away, and at four pages `getNextPageParam` ends it.
  expect(fetchPage.mock.calls.slice(4)).toEqual([[2], [3], [4]]);
});
