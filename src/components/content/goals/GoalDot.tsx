/*
 * Draws a goal's colour as a small round dot, grey where there is no goal. The dot is hidden from
 * screen readers, so the goal's name has to stand beside it as text.
 */
import { mergeClassNames } from '@veltrana/design-system/utils';
import type { Lernziel } from '@veltrana/shared/planner/records';

import { goalColorStyles } from './goalColorStyles';

type GoalDotProps = {
  /** Grey without one, as for to-dos. */
  goal: Pick<Lernziel, 'color'> | null | undefined;
  /**
   * Merged last, so that a caller's size-2 can replace the default size-2.5.
   */
  className?: string;
};

export function GoalDot({ goal, className }: GoalDotProps) {
  // In forced colours a browser would replace the background, and with it the goal's colour; the
  // dot opts out of that and gets an outline instead.
  return (
    <span
      aria-hidden
      className={mergeClassNames(
        'inline-block size-2.5 shrink-0 rounded-full forced-color-adjust-none forced-colors:outline',
        !goal && 'bg-muted-foreground',
        className,
      )}
      style={goal ? goalColorStyles(goal.color)?.bg : undefined}
    />
  );
}

/** Stands before a goal's name in the sidebar. */
export function GoalSidebarMarker({ goal }: Pick<GoalDotProps, 'goal'>) {
  return (
    <span data-sidebar="menu-marker" className="flex size-4 items-center justify-center">
      <GoalDot goal={goal} className="size-2" />
    </span>
  );
}
