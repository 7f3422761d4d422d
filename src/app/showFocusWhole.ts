/** Where the tab key leads to what an edge half hides, or a bar that stays in place, browsers leave it there. */
export function showFocusWhole() {
  document.addEventListener('keyup', ({ key }) => {
    const focused = document.activeElement;
    if (key !== 'Tab' || !focused) return;
    focused.scrollIntoView({ block: 'nearest', inline: 'nearest' });
    if (isBehindBar(focused)) focused.scrollIntoView({ block: 'center' });
  });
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
