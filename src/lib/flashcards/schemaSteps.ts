/** Where a step stands: [2, 0] is the first step below the third one at the top. */
export type StepPath = readonly number[];

export type SchemaDropSlot = {
  parentPath: StepPath; // empty: at the top
  index: number;
};

/** Steps lie in each other at most this deep. */
export const MAX_SCHEMA_STEP_DEPTH = 6;

type StepOf<Step> = { subSteps?: readonly Step[] };

/** How many levels lie below a step. */
export function getSubtreeDepth<Step extends StepOf<Step>>({ subSteps = [] }: Step): number {
  return subSteps.length === 0 ? 0 : 1 + Math.max(...subSteps.map(getSubtreeDepth));
}

export function findStep<Step extends StepOf<Step>>(steps: readonly Step[], path: StepPath) {
  const [first, ...rest] = path;
  let step = first === undefined ? undefined : steps[first];
  for (const position of rest) step = step?.subSteps?.[position];
  return step;
}

/** Replaces the list of steps below `parentPath`; without a path, the one at the top. */
export function changeStepList<Step extends StepOf<Step>>(
  steps: readonly Step[],
  parentPath: StepPath,
  change: (list: readonly Step[]) => readonly Step[],
): Step[] {
  const [first, ...rest] = parentPath;
  if (first === undefined) return [...change(steps)];
  return steps.map((step, position) =>
    position === first ? { ...step, subSteps: changeStepList(step.subSteps ?? [], rest, change) } : step,
  );
}

/** Moves a step with all below it. None when it can't stand there, or stands there already. */
export function moveSchemaStep<Step extends StepOf<Step>>(
  steps: readonly Step[],
  from: StepPath,
  parentPath: StepPath,
  index: number,
): Step[] | undefined {
  const step = findStep(steps, from);
  const parent = findStep(steps, parentPath);
  if (!step || (parentPath.length > 0 && !parent) || isWithin(parentPath, from)) return;
  if (parentPath.length + getSubtreeDepth(step) >= MAX_SCHEMA_STEP_DEPTH) return;

  const copy = structuredClone(steps) as ChangeableStep<Step>[];
  const source = listAt(copy, from.slice(0, -1));
  const target = listAt(copy, parentPath);
  const position = from.at(-1)!;
  const [moved] = source.splice(position, 1);
  if (!moved || index < 0 || index > target.length || (source === target && index === position)) return;
  target.splice(index, 0, moved);
  return copy;
}

type ChangeableStep<Step> = Step & { subSteps?: ChangeableStep<Step>[] };

function listAt<Step>(steps: ChangeableStep<Step>[], parentPath: StepPath) {
  const parent = findStep(steps, parentPath);
  return parent ? (parent.subSteps ??= []) : steps;
}

export function isWithin(path: StepPath, ancestor: StepPath) {
  return ancestor.length <= path.length && ancestor.every((position, level) => path[level] === position);
}

// ————— Dragging —————

export type StepRow = { path: StepPath };

/** What is to be seen while a step is dragged: all others but those below it, from the top down. */
export function flattenStepsForDrag<Step extends StepOf<Step>>(
  steps: readonly Step[],
  draggedPath: StepPath,
  parentPath: StepPath = [],
): StepRow[] {
  return steps.flatMap((step, position) => {
    const path = [...parentPath, position];
    if (String(path) === String(draggedPath)) return [];
    return [{ path }, ...flattenStepsForDrag(step.subSteps ?? [], draggedPath, path)];
  });
}

export type StepGap = {
  depths: number[]; // rising
  slotAt: (depth: number) => SchemaDropSlot;
};

/** For each gap between the rows, the first and the last included, how deep a step may come to lie there. */
export function buildStepDropSlots(rows: readonly StepRow[], subtreeDepth: number): StepGap[] {
  const depthOf = (row: StepRow | undefined) => (row ? row.path.length - 1 : undefined);

  return Array.from({ length: rows.length + 1 }, (_, gap) => {
    const lowest = depthOf(rows[gap]) ?? 0;
    const highest = (depthOf(rows[gap - 1]) ?? -1) + 1;
    const depths = [];
    for (let depth = lowest; depth <= highest && depth + subtreeDepth < MAX_SCHEMA_STEP_DEPTH; depth++) {
      depths.push(depth);
    }

    function slotAt(depth: number): SchemaDropSlot {
      const before = rows.slice(0, gap);
      const parent = before.findLastIndex((row) => row.path.length - 1 < depth);
      const siblings = before.slice(parent + 1).filter((row) => row.path.length - 1 === depth);
      return { parentPath: before[parent]?.path ?? [], index: siblings.length };
    }
    return { depths, slotAt };
  });
}
