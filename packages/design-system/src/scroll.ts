import { scrollBehavior } from './motion';

export function scrollToTop() {
  window.scrollTo({ top: 0, behavior: scrollBehavior() });
}

/**
 * For what came up because somebody asked for it: moves the page as far as it takes to see it. As a `ref`, it does so as
 * soon as the element is there.
 */
export function bringIntoSight(element: Element | null | undefined) {
  element?.scrollIntoView({ behavior: scrollBehavior(), block: 'nearest' });
}

type ScrollOptions = { behavior?: ScrollBehavior; fallbackToWindow?: boolean; offset?: number };

/** Brings an element to the top of whatever scrolls it, `offset` px below the edge. */
export function scrollIntoViewWithOffset(
  element: Element,
  { behavior = scrollBehavior(), fallbackToWindow = true, offset = 0 }: ScrollOptions = {},
) {
  const elementTop = element.getBoundingClientRect().top;
  const ancestor = findScrollableAncestor(element);

  if (ancestor) {
    const top = elementTop - ancestor.getBoundingClientRect().top + ancestor.scrollTop - offset;
    ancestor.scrollTo({ top: Math.max(top, 0), behavior });
  } else if (fallbackToWindow) {
    window.scrollTo({ top: elementTop + window.scrollY - offset, behavior });
  }
}

export function findScrollableAncestor(element: Element) {
  for (let ancestor = element.parentElement; ancestor; ancestor = ancestor.parentElement) {
    const canScroll = ['auto', 'overlay', 'scroll'].includes(getComputedStyle(ancestor).overflowY);
    if (canScroll && ancestor.scrollHeight > ancestor.clientHeight) return ancestor;
  }
  return null;
}
