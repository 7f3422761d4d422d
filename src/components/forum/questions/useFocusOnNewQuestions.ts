import { type RefObject, useLayoutEffect, useRef } from 'react';

type GrowingList = {
  hasNextPage: boolean;
  onLoadMore: () => void;
  questions: readonly unknown[] | undefined;
};

/** The button goes with the last page. Whoever pressed it reads on at the first of the new questions. */
export function useFocusOnNewQuestions(
  container: RefObject<HTMLElement | null>,
  { hasNextPage, onLoadMore, questions = [] }: GrowingList,
) {
  const countBefore = useRef<number>(undefined);

  useLayoutEffect(() => {
    const position = countBefore.current;
    if (position === undefined || questions.length <= position) return;
    countBefore.current = undefined;
    if (hasNextPage || document.activeElement !== document.body) return;
    const links = container.current?.querySelectorAll<HTMLElement>('[data-question-id] a');
    links?.[position]?.focus({ preventScroll: true });
  }, [container, hasNextPage, questions.length]);

  return () => {
    countBefore.current = questions.length;
    onLoadMore();
  };
}
