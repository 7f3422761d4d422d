type Room = {
  lines: number;
  /** Tags that aren't in the row at all: the button is needed even when the others fit. */
  omitted: number;
};

/** How many tags stand on the allowed lines of a row that ends with its button, and leave that one room. */
export function countVisibleTags(row: Element, { lines, omitted }: Room) {
  const boxes = Array.from(row.children, (child) => child.getBoundingClientRect());
  const button = boxes.pop();
  if (!button || boxes.length === 0) return boxes.length;

  const { left } = row.getBoundingClientRect();
  const width = row.clientWidth;
  const gap = Number.parseFloat(getComputedStyle(row).columnGap) || 0;
  const lineOf = numberLines(boxes);

  let count = lineOf.filter((line) => line < lines).length;
  if (count === boxes.length && omitted === 0) return count;

  while (count > 0 && lineOf[count - 1] === lines - 1) {
    if (boxes[count - 1]!.right - left + gap + button.width <= width) break;
    count--;
  }
  return count;
}

/** A tag begins a line when it lies at least half its height below the one that began the last. */
function numberLines(boxes: readonly DOMRect[]) {
  let line = 0;
  let top = boxes[0]!.top;
  return boxes.map((box) => {
    if (box.top - top >= box.height / 2) {
      line++;
      top = box.top;
    }
    return line;
  });
}
