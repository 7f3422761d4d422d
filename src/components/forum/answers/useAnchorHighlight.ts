import { scrollIntoViewWithOffset } from '@veltrana/design-system/scroll';
import { type RefObject, useEffect } from 'react';

import { useAnchoredAnswerId, useClearAnswerAnchor } from '@/lib/forum/answerAnchor';
import { readOnAt } from '@/utils/readOnAt';

const ANSWER_HIGHLIGHT_MS = 2500;
const ANSWER_SCROLL_OFFSET = 120;

/** The answer that the address names comes into view and stands out, until the address forgets it. */
export function useAnchorHighlight(answerId: string, ref: RefObject<HTMLElement | null>) {
  const isAnchored = useAnchoredAnswerId() === answerId;
  const clearAnchor = useClearAnswerAnchor();

  useEffect(() => {
    const answer = ref.current;
    if (!isAnchored || !answer) return;
    const stopFollowing = keepInView(answer);
    readOnAt(answer);
    const timer = setTimeout(clearAnchor, ANSWER_HIGHLIGHT_MS);
    return () => {
      stopFollowing();
      clearTimeout(timer);
    };
  }, [clearAnchor, isAnchored, ref]);

  return isAnchored;
}

/** Replies that come in above push it down again; whoever scrolls or types by then has found it. */
function keepInView(answer: HTMLElement) {
  const scrollThere = () => scrollIntoViewWithOffset(answer, { offset: ANSWER_SCROLL_OFFSET });
  scrollThere();
  const observer = new ResizeObserver(scrollThere);
  observer.observe(document.body);

  const stop = new AbortController();
  stop.signal.addEventListener('abort', () => observer.disconnect());
  for (const type of ['wheel', 'touchstart', 'pointerdown', 'keydown']) {
    window.addEventListener(type, () => stop.abort(), { passive: true, signal: stop.signal });
  }
  return () => stop.abort();
}
