/*
 * Checks countVisibleTags on boxes worked out by hand, so no real layout is needed. rowOf wraps
 * the widths, puts the button last and hands the boxes out through getBoundingClientRect.
 */
import { expect, test } from 'vitest';

import { countVisibleTags } from './countVisibleTags';

const GAP = 10;
const BUTTON = 60;

/** A row 200 px wide that wraps its children as a browser does. */
function rowOf(tagWidths: readonly number[]) {
  let left = 0;
  let top = 0;
  const boxes = [...tagWidths, BUTTON].map((width) => {
    if (left > 0 && left + width > 200) [left, top] = [0, top + 40];
    const box = { top, right: left + width, width, height: 30 };
    left += width + GAP;
    return box;
  });
  const row = document.createElement('div');
  row.style.columnGap = `${GAP}px`;
  row.append(
    ...boxes.map((box) =>
      Object.assign(document.createElement('span'), { getBoundingClientRect: () => box }),
    ),
  );
  Object.defineProperty(row, 'clientWidth', { value: 200 });
  document.body.append(row); // only there it has a style
  return row;
}

// Each row holds the rule, the tag widths, the number omitted and the expected count. In the
// third, the fourth tag ends at 190, and 190 + 10 + 60 is more than 200; the one before ends at
// 90, and 160 fits, so 3 remain.
test.each([
  ['all fit, and nothing is left out', [90, 90, 90], 0, 3],
  ['more are left out, and the button fits behind the last', [90, 90, 90], 1, 3],
  ['the last gives way to the button', [90, 90, 90, 90], 1, 3],
  ['a third line is too much', [90, 90, 90, 90, 90], 0, 3],
  ['of many on the last line, as many go as the button needs', [190, 40, 40, 40, 40, 90], 0, 3],
  ['a wide tag leaves its line to the button', [190, 190, 90], 0, 1],
  ['a full first line sends the button to the second', [90, 90], 2, 2],
])('%s', (_rule, widths, omitted, visible) => {
  expect(countVisibleTags(rowOf(widths), { lines: 2, omitted })).toBe(visible);
});
