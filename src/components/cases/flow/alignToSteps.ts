/**
 * Puts the beginning of a step right below the bar that sticks above it. Without `pullUp` only a step that began
 * higher moves.
 */
export function alignToSteps(bar: HTMLElement, { pullUp = false } = {}) {
  const content = bar.nextElementSibling;
  if (!content) return;
  const { bottom, top } = bar.getBoundingClientRect();
  const gap = content.getBoundingClientRect().top - bottom;
  const distance = gap < 0 ? gap : pullUp && top > 0 ? top + gap : 0;
  window.scrollBy({ top: distance, behavior: 'instant' });
}
