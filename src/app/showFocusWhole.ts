/** In pixels. The browser's own bars, which come and go while somebody scrolls, are lower. */
const SMALLEST_KEYBOARD = 150;

/** Browsers leave what has the focus half hidden by an edge, or behind a bar that stays in place. */
export function showFocusWhole() {
  // The key also comes up here when it has led here from another window, where somebody reads on.
  let left: Element | null = null;
  const leave = ({ key }: KeyboardEvent) => {
    if (key === 'Tab') left = document.activeElement;
  };
  document.addEventListener('keydown', leave, true);
  document.addEventListener('keyup', ({ key }) => {
    if (key !== 'Tab') return;
    const { activeElement, body } = document;
    if (left && activeElement && activeElement !== left && activeElement !== body) show(activeElement);
    left = null;
  });

  let height = innerHeight;
  window.addEventListener('resize', () => {
    const isKeyboard = height - innerHeight > SMALLEST_KEYBOARD;
    height = innerHeight;
    const field = document.activeElement;
    if (!isKeyboard || !field?.matches('input, textarea')) return;
    if (field.clientHeight < height / 2) show(field); // in a long text the browser itself follows the line
  });
}

function show(element: Element) {
  element.scrollIntoView({ block: 'nearest', inline: 'nearest' });
  if (isBehindBar(element)) element.scrollIntoView({ block: 'center' });
}

function isBehindBar(element: Element) {
  const { height, width, x, y } = element.getBoundingClientRect();
  let cover = document.elementFromPoint(x + width / 2, y + height / 2);
  while (cover && !cover.contains(element)) {
    if (['fixed', 'sticky'].includes(getComputedStyle(cover).position)) return true;
    cover = cover.parentElement;
  }
  return false;
}
