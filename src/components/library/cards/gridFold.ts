/** How a grid folds after its first row, in px. */
export type GridFoldMeasure = {
  full: number;
  /** The first row and the beginning of the next. */
  folded: number;
  fade: number;
  firstRowCount: number;
};

/** Nothing where all cells stand in one row. `peek` is the share of the second row that stays in view. */
export function measureGridFold(grid: Element, peek: number): GridFoldMeasure | undefined {
  const top = grid.getBoundingClientRect().top;
  const cells = [...grid.children].map((child) => (child.firstElementChild ?? child).getBoundingClientRect());
  const firstRowCount = cells.findIndex((cell) => cell.top > cells[0]!.top + 1);
  if (firstRowCount === -1) return undefined;

  const next = cells[firstRowCount]!;
  const shown = next.height * peek;
  return {
    full: grid.getBoundingClientRect().height,
    folded: next.top - top + shown,
    fade: shown,
    firstRowCount,
  };
}
