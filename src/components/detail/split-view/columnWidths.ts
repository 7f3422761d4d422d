export type SplitLayout = 'split' | 'stacked';

export const DEFAULT_MIN_COLUMN_WIDTH = 460;
const DIVIDER_WIDTH = 12;

/** Two columns stand side by side only where each has its minimum, in px. */
export function layoutFor(containerWidth: number, minColumnWidth: number): SplitLayout {
  return containerWidth >= 2 * minColumnWidth + DIVIDER_WIDTH ? 'split' : 'stacked';
}

/** The nearest width of the first column, in percent, that leaves both their minimum. */
export function clampFirstColumn(percent: number, containerWidth: number, minColumnWidth: number) {
  if (containerWidth <= 0) return percent;
  const least = Math.min((minColumnWidth / containerWidth) * 100, 50);
  return Math.min(Math.max(percent, least), 100 - least);
}
