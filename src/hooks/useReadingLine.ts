import { type RefObject, useEffect } from 'react';

import { listen } from '@/utils/listen';

/** Where on the screen people read, as a share of its height. */
const READING_LINE = 0.25;
/** A heading that somebody jumps to stands so far above the line, in px, that it counts as reached. */
const JUMP_OFFSET = 50;

/** The page may end before a heading reaches the line. Whoever jumped to it reads there all the same, until they scroll. */
let lastJump: { id: string; scrollY: number } | undefined;

/**
 * Tells with every scroll and resize in which section of the text the reader is, by the id of its heading. Keep
 * `onChange` between renders.
 */
export function useReadingLine(
  containerRef: RefObject<Element | null>,
  headingSelector: string,
  onChange: (headingId: string | undefined) => void,
) {
  useEffect(() => {
    function check() {
      const container = containerRef.current;
      if (container) onChange(findCurrentHeading(container, headingSelector)?.id);
    }
    check();
    const stopListening = listen(window, ['scroll', 'resize'], check, { passive: true });
    return () => {
      lastJump = undefined;
      stopListening();
    };
  }, [containerRef, headingSelector, onChange]);
}

/** The one just jumped to, or the last heading at or above the line; the first one while all are below. */
function findCurrentHeading(container: Element, selector: string) {
  const target = lastJump?.scrollY === window.scrollY && document.getElementById(lastJump.id);
  if (target && target.matches(selector) && container.contains(target)) return target;

  const line = window.innerHeight * READING_LINE;
  let current: Element | undefined;

  for (const heading of container.querySelectorAll(selector)) {
    if (!heading.id) continue;
    const { top } = heading.getBoundingClientRect();
    if (top === 0) continue; // not laid out, as the rest of a text whose games wait
    if (top > line) return current ?? heading;
    current = heading;
  }
  return current;
}

/** Puts a heading, or any block of a text, where people read. */
export function scrollToHeading(id: string) {
  const heading = document.getElementById(id);
  if (!heading) return;
  const top = heading.getBoundingClientRect().top + window.scrollY;
  window.scrollTo({ top: top - (window.innerHeight * READING_LINE - JUMP_OFFSET), behavior: 'instant' });
  lastJump = { id, scrollY: window.scrollY };
  window.dispatchEvent(new Event('scroll')); // there may have been no way left to go
}
