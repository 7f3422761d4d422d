/** Where the tab key leads to what the edge of a row or list half hides, browsers leave it there. */
export function showFocusWhole() {
  document.addEventListener('keyup', ({ key }) => {
    if (key === 'Tab') document.activeElement?.scrollIntoView({ block: 'nearest', inline: 'nearest' });
  });
}
