import { useEffect, useEffectEvent, useState } from 'react';

const PAUSE_AFTER_FAILURE_MS = 5_000;

type InfiniteScroll = {
  fetchNextPage: () => unknown;
  hasNextPage: boolean;
  isFetchingNextPage: boolean;
  isFetchNextPageError?: boolean;
  /** How far outside the view the end of the list already counts as reached. */
  rootMargin?: string;
};

/** Fetches page after page while the element that holds `ref`, at the end of the list, is near the view. */
export function useInfiniteScroll({
  fetchNextPage,
  hasNextPage,
  isFetchingNextPage,
  isFetchNextPageError = false,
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

  // A page may be too short to push the end out of view: once it has arrived, the next one follows.
  const followUp = useEffectEvent(() => {
    if (!isFetchNextPageError) return void fetchNextPage();
    // The end is still in view, so that one failure would follow the other.
    const timer = setTimeout(() => void fetchNextPage(), PAUSE_AFTER_FAILURE_MS);
    return () => clearTimeout(timer);
  });
  useEffect(() => {
    if (isInView && hasNextPage && !isFetchingNextPage) return followUp();
  }, [isInView, hasNextPage, isFetchingNextPage]);

  return { ref };
}
