import { scrollBehavior } from '@veltrana/design-system/motion';

/** Still on the way to the match before. */
let isMoving = false;

/** Brings a match to the middle of whatever scrolls it, boxes inside the page included, unless it is in sight. */
export function scrollMatchIntoView(range: Range) {
  const { highest, lowest } = findClearView();
  let { top, bottom, left, right } = range.getBoundingClientRect();
  let isPinned = false;
  const wasMoving = isMoving; // then what is in sight won't stay there

  for (let box = range.startContainer.parentElement; box && box !== document.body; box = box.parentElement) {
    const { overflowX, overflowY, position } = getComputedStyle(box);
    isPinned ||= position === 'fixed' || position === 'sticky';
    if (!canScroll(overflowX) && !canScroll(overflowY)) continue;

    const edges = box.getBoundingClientRect();
    const isAway = wasMoving || top < Math.max(edges.top, highest) || bottom > Math.min(edges.bottom, lowest);
    const isAside = left < edges.left || right > edges.right;
    const rest = box.scrollHeight - box.clientHeight - box.scrollTop;
    const down = isAway ? clamp(top - edges.top - box.clientHeight / 2, -box.scrollTop, rest) : 0;
    const across = isAside ? left - edges.left - box.clientWidth / 2 : 0;
    if (down || across) scroll(box, down, across);
    top -= down;
    bottom -= down;
  }

  // Scrolling the page doesn't move the navigation, it only loses the reader's place.
  if (isPinned && top >= 0 && bottom <= window.innerHeight) return;
  if (wasMoving || top < highest || bottom > lowest) scroll(window, top - window.innerHeight / 2);
}

/** Clear of the bars at the page's ends and of the search bar, with a line of text to spare. */
function findClearView() {
  const { scrollPaddingTop, scrollPaddingBottom } = getComputedStyle(document.documentElement);
  return {
    highest: Math.max(128, parseFloat(scrollPaddingTop) + 80),
    lowest: window.innerHeight - parseFloat(scrollPaddingBottom) - 32,
  };
}

function scroll(box: Element | Window, top: number, left = 0) {
  const behavior = scrollBehavior();
  box.scrollBy({ top, left, behavior });
  isMoving = behavior === 'smooth';
  document.addEventListener('scrollend', () => (isMoving = false), { capture: true, once: true });
}

const canScroll = (overflow: string) => overflow === 'auto' || overflow === 'scroll';

const clamp = (value: number, least: number, most: number) => Math.min(Math.max(value, least), most);
