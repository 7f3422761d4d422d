import { act, cleanup, render } from '@testing-library/react';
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
afterEach(() => {
  cleanup();
  vi.unstubAllGlobals();
});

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
  rerender(list({ hasNextPage: true, isFetchingNextPage: false }));
  expect(fetchNextPage).toHaveBeenCalledTimes(2);
  rerender(list({ hasNextPage: false, isFetchingNextPage: true }));
  rerender(list({ hasNextPage: false, isFetchingNextPage: false }));
  expect(fetchNextPage).toHaveBeenCalledTimes(2);
});
