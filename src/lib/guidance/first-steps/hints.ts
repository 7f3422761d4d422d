import type { FirstStepsTaskId } from '@veltrana/shared/guidance/firstSteps';

import type { FirstStepsHintStep } from './hintSteps';

type Armed = {
  taskId: FirstStepsTaskId | null;
  /** Undefined until they are known. */
  completedIds: ReadonlySet<FirstStepsTaskId> | undefined;
  isPanelOpen: boolean;
  isTourRunning: boolean;
};

/** The task whose hints may show now. */
export function getArmedFirstStepsTask({ completedIds, isPanelOpen, isTourRunning, taskId }: Armed) {
  if (!taskId || !completedIds || isPanelOpen || isTourRunning) return null;
  return completedIds.has(taskId) ? null : taskId;
}

/** Whoever is further along sees the later hint. After a step was taken, only those that follow count. */
export function findFurthestHintStep<Control>(
  steps: readonly FirstStepsHintStep[],
  findControl: (step: FirstStepsHintStep) => Control | undefined,
  passedIndex = -1,
) {
  for (let index = steps.length - 1; index > passedIndex; index--) {
    const element = findControl(steps[index]!);
    if (element) return { element, index };
  }
  return undefined;
}

type Edges = Pick<DOMRect, 'top' | 'bottom'>;
/** The heights of the bars that lie over the page. */
type Insets = { top: number; bottom: number };

const HINT_HEIGHT = 96; // of the longest hint, with its arrow

export const isHintAnchorOffScreen = ({ bottom, top }: Edges, viewportHeight: number, insets: Insets) =>
  top < insets.top || bottom > viewportHeight - insets.bottom - HINT_HEIGHT;

/** In the middle, or higher where a hint below the control would not fit. */
export function getHintScrollPlacement(
  { bottom, top }: Edges,
  viewportHeight: number,
  insets: Insets,
  side: FirstStepsHintStep['side'],
): { block: 'center' } | { block: 'end'; scrollMarginBottom: number } {
  const reserve = insets.bottom + HINT_HEIGHT;
  const bottomIfCentred = (viewportHeight + bottom - top) / 2;
  return side === 'bottom' && bottomIfCentred > viewportHeight - reserve
    ? { block: 'end', scrollMarginBottom: reserve }
    : { block: 'center' };
}

export const getHintSide = ({ phoneSide, side }: FirstStepsHintStep, isNarrow: boolean) =>
  (isNarrow && phoneSide) || side;

const EDGE = 16;

export const getHintCollisionPadding = ({ bottom, top }: Insets) => ({
  top: EDGE + top,
  right: EDGE,
  bottom: EDGE + bottom,
  left: EDGE,
});
