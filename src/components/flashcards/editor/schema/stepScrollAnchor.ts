/*
 * Keeps the rows from jumping when a drag hides parts of the step list and when it shows them
 * again. Pinning measures a row before anything is hidden; hold then corrects the scroll position
 * of the lowered list, and settle that of the restored one. After settle, changes of size are
 * corrected for a short while until the anchor releases itself. One anchor is live at a time, as
 * pinning releases the last.
 */
import { findScrollableAncestor } from '@veltrana/design-system/scroll';

import { isWithin } from '@/lib/flashcards/schemaSteps';

import { pathOfStep } from './stepNames';

export type StepScrollAnchor = NonNullable<ReturnType<typeof pinStepScrollAnchor>>;

const SETTLING_MS = 300;
let releaseLast = () => {};

/** Remembers a row beside the dragged one, to scroll so that it stays in its place while the list changes its height. */
export function pinStepScrollAnchor(area: Element, draggedName: string) {
  releaseLast();
  const container = findScrollableAncestor(area);
  const rows = Array.from(area.querySelectorAll<HTMLElement>('[data-step-path]'));
  const position = rows.findIndex(({ dataset }) => dataset.stepPath === draggedName);
  const dragged = rows[position];
  if (!(container instanceof HTMLElement) || !dragged) return;

  // The steps below the dragged one vanish with it, so they can't serve as the anchor.
  const isOutside = ({ dataset }: HTMLElement) =>
    !isWithin(pathOfStep(dataset.stepPath ?? ''), pathOfStep(draggedName));
  const following = rows.slice(position + 1).find(isOutside);
  const anchor = following ?? rows.slice(0, position).findLast(isOutside);
  if (!anchor) return;

  const topOf = (row: Element) => row.getBoundingClientRect().top;
  const oldTop = topOf(anchor);
  const pinTop = following ? topOf(dragged) : oldTop; // the next row takes the place of the dragged one
  const oldScroll = container.scrollTop;
  const oldOverflowAnchor = container.style.overflowAnchor;
  // The browser's own scroll anchoring would otherwise move the container on top of these
  // corrections.
  container.style.overflowAnchor = 'none';

  const restore = () => {
    // An anchor once at 300 and now at 340 scrolls the container by 40 and stands at 300 again.
    if (anchor.isConnected) container.scrollTop += topOf(anchor) - oldTop;
    else container.scrollTop = oldScroll;
  };
  const observer = new ResizeObserver(restore);
  let timer: ReturnType<typeof setTimeout> | undefined;

  function release() {
    observer.disconnect();
    clearTimeout(timer);
    if (container instanceof HTMLElement) container.style.overflowAnchor = oldOverflowAnchor;
    releaseLast = () => {};
  }
  releaseLast = release;

  return {
    hold() {
      if (anchor.isConnected) container.scrollTop += topOf(anchor) - pinTop;
    },
    settle() {
      restore();
      observer.observe(area);
      timer = setTimeout(release, SETTLING_MS);
    },
    release,
  };
}
