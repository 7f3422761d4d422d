import { cssLength } from '@/utils/cssLength';

/** Room for what lies over the page's upper end, the search bar included, and a line of text below. */
const MARGIN_ABOVE = 128;
const MARGIN_BELOW = 32;

/** Brings a match to the middle of whatever scrolls it, boxes inside the page included, unless it is in sight. */
export function scrollMatchIntoView(range: Range) {
  const behavior = window.matchMedia('(prefers-reduced-motion: reduce)').matches ? 'instant' : 'smooth';
  const lowest = window.innerHeight - MARGIN_BELOW - cssLength('var(--app-bottom-bar-height)');
  let { top, bottom, left, right } = range.getBoundingClientRect();
  let isPinned = false;

  for (let box = range.startContainer.parentElement; box && box !== document.body; box = box.parentElement) {
    const { overflowX, overflowY, position } = getComputedStyle(box);
    isPinned ||= position === 'fixed' || position === 'sticky';
    if (!canScroll(overflowX) && !canScroll(overflowY)) continue;

    const edges = box.getBoundingClientRect();
    const isAway = top < Math.max(edges.top, MARGIN_ABOVE) || bottom > Math.min(edges.bottom, lowest);
    const isAside = left < edges.left || right > edges.right;
    const rest = box.scrollHeight - box.clientHeight - box.scrollTop;
    const down = isAway ? clamp(top - edges.top - box.clientHeight / 2, -box.scrollTop, rest) : 0;
    const across = isAside ? left - edges.left - box.clientWidth / 2 : 0;
    if (down || across) box.scrollBy({ top: down, left: across, behavior });
    top -= down;
    bottom -= down;
  }

  // Scrolling the page doesn't move the navigation, it only loses the reader's place.
  if (isPinned && top >= 0 && bottom <= window.innerHeight) return;
  if (top < MARGIN_ABOVE || bottom > lowest) {
    window.scrollBy({ top: top - window.innerHeight / 2, behavior });
  }
}

const canScroll = (overflow: string) => overflow === 'auto' || overflow === 'scroll';

const clamp = (value: number, least: number, most: number) => Math.min(Math.max(value, least), most);
