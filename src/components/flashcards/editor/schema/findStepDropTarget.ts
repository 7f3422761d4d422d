import { findScrollableAncestor } from '@veltrana/design-system/scroll';
import type { FlashcardSchemaStep } from '@veltrana/shared/flashcards/content';

import {
  buildStepDropSlots,
  flattenStepsForDrag,
  MAX_SCHEMA_STEP_DEPTH,
  type SchemaDropSlot,
  type StepPath,
} from '@/lib/flashcards/schemaSteps';

import { nameOfStep } from './stepNames';

/** The line that shows where the step would go, in px of the window. */
export type SchemaDropIndicator = { left: number; top: number; width: number };

type Drag = {
  draggedPath: StepPath;
  pointer: { x: number; y: number };
  /** Where the pointer went down, on narrow screens: there only its way counts, as the rows leave it no room. */
  startX: number | undefined;
  steps: readonly FlashcardSchemaStep[];
  subtreeDepth: number;
};

const INDENT = 40; // px, where no two rows tell it
const MIN_STEP_WIDTH = 24; // px
const REACH = 64; // px

/**
 * The gap nearest to the pointer, and how deep the step would lie there. None where it fits nowhere, or where the
 * pointer has left the list: whoever lets go there gives up.
 */
export function findStepDropTarget(
  area: Element,
  { draggedPath, pointer, startX, steps, subtreeDepth }: Drag,
): { indicator: SchemaDropIndicator; slot: SchemaDropSlot } | undefined {
  if (!isWithinReach(area, pointer)) return;
  const boxes = new Map(
    Array.from(area.querySelectorAll<HTMLElement>('[data-step-path]'), (row) => [row.dataset.stepPath, row]),
  );
  const rows = flattenStepsForDrag(steps, draggedPath).flatMap(({ path }) => {
    const box = boxes.get(nameOfStep(path))?.getBoundingClientRect();
    return box ? [{ box, depth: path.length - 1, path }] : [];
  });

  const heightOf = (gap: number) => {
    const above = rows[gap - 1]?.box.bottom;
    const below = rows[gap]?.box.top;
    if (above !== undefined && below !== undefined) return (above + below) / 2;
    return above ?? below ?? pointer.y;
  };
  const gaps = buildStepDropSlots(rows, subtreeDepth)
    .map((slots, gap) => ({ ...slots, gap, top: heightOf(gap) }))
    .filter(({ depths }) => depths.length > 0);
  const distance = ({ top }: { top: number }) => Math.abs(top - pointer.y);
  const chosen = nearest(gaps, distance);
  const lowest = chosen?.depths[0];
  if (!chosen || lowest === undefined) return;

  const lefts = new Map<number, number>();
  for (const { box, depth } of rows) if (!lefts.has(depth)) lefts.set(depth, box.left);
  const indent = findIndent(lefts);
  const leftOf = (depth: number) =>
    lefts.get(depth) ?? (chosen.gap === 0 ? 0 : rows[chosen.gap - 1]!.box.left) + indent;

  const baseLeft = leftOf(lowest);
  const stepWidth = Math.max(indent, MIN_STEP_WIDTH);
  const positionOf = (depth: number) => baseLeft + (depth - lowest) * stepWidth;
  const targetX = startX === undefined ? pointer.x : positionOf(draggedPath.length - 1) + pointer.x - startX;
  const depth = nearest(chosen.depths, (candidate) => Math.abs(positionOf(candidate) - targetX))!;

  const left = leftOf(depth);
  return {
    indicator: { left, top: chosen.top, width: area.getBoundingClientRect().right - left },
    slot: chosen.slotAt(depth),
  };
}

function isWithinReach(area: Element, { x, y }: Drag['pointer']) {
  const frame = findScrollableAncestor(area); // shows only a part of a long list
  return [area, frame].every((element) => {
    if (!element) return true;
    const { bottom, left, right, top } = element.getBoundingClientRect();
    return x > left - REACH && x < right + REACH && y > top - REACH && y < bottom + REACH;
  });
}

/** How far a level stands to the right of the one above it. */
function findIndent(lefts: ReadonlyMap<number, number>) {
  for (let depth = 0; depth < MAX_SCHEMA_STEP_DEPTH; depth++) {
    const left = lefts.get(depth);
    const next = lefts.get(depth + 1);
    if (left !== undefined && next !== undefined) return next - left;
  }
  return INDENT;
}

/** The first of those that are equally near. */
function nearest<Item>(items: readonly Item[], distance: (item: Item) => number) {
  const least = Math.min(...items.map(distance));
  return items.find((item) => distance(item) === least);
}
