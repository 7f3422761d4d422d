/** Browsers leave what has the focus half hidden by an edge, or behind a bar that stays in place. */
export function showFocusWhole() {
  document.addEventListener('keyup', ({ key }) => {
    if (key === 'Tab' && document.activeElement) show(document.activeElement);
  });

  // The keyboard of a phone takes half the height. In a long text the browser itself follows the line.
  window.addEventListener('resize', () => {
    const field = document.activeElement;
    if (field?.matches('input, textarea') && field.clientHeight < innerHeight / 2) show(field);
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
