import { useEffect, useEffectEvent, useRef, useState } from 'react';

const PAUSE_AFTER_FAILURE_MS = 5_000;

type InfiniteScroll = {
  /** May answer whether it failed, as that of a query does. */
  fetchNextPage: () => unknown;
  hasNextPage: boolean;
  isFetchingNextPage: boolean;
  /** How far outside the view the end of the list already counts as reached. */
  rootMargin?: string;
};

/** Fetches page after page while the element that holds `ref`, at the end of the list, is near the view. */
export function useInfiniteScroll({
  fetchNextPage,
  hasNextPage,
  isFetchingNextPage,
  rootMargin = '30% 0px 30%',
}: InfiniteScroll) {
  const [sentinel, ref] = useState<Element | null>(null);
  const [isInView, setIsInView] = useState(false);

  useEffect(() => {
    if (!sentinel) return;
    const observer = new IntersectionObserver(
      (entries) => setIsInView(entries.at(-1)?.isIntersecting ?? false),
      { rootMargin },
    );
    observer.observe(sentinel);
    return () => {
      observer.disconnect();
      setIsInView(false);
    };
  }, [sentinel, rootMargin]);

  const hasFailed = useRef(false);
  const fetchMore = useEffectEvent(async () => {
    const answer = (await fetchNextPage()) as { isError?: boolean } | undefined;
    hasFailed.current = answer?.isError ?? false;
  });

  // A page may be too short to push the end out of view: once it has arrived, the next one follows.
  useEffect(() => {
    if (!isInView || !hasNextPage || isFetchingNextPage) return;
    if (!hasFailed.current) return void fetchMore();
    // The end is still in view, so that one failure would follow the other.
    const timer = setTimeout(() => void fetchMore(), PAUSE_AFTER_FAILURE_MS);
    return () => clearTimeout(timer);
  }, [isInView, hasNextPage, isFetchingNextPage]);

  return { ref };
}
