/*
 * Colours a Progress bar through the CSS variable --progress-fill.
 */
import { Progress } from '@veltrana/design-system/progress';
import type { Lernziel } from '@veltrana/shared/planner/records';
import type { ComponentProps, CSSProperties } from 'react';

import { goalColorStyles } from '@/components/content/goals/goalColorStyles';

type GoalProgressProps = ComponentProps<typeof Progress> & { goal?: Pick<Lernziel, 'color'> };

export function GoalProgress({ goal, style, ...props }: GoalProgressProps) {
  // Undefined without a goal or without styles for its colour, which leaves the variable unset.
  // The cast is needed because CSSProperties knows no custom properties.
  const fill = goal && goalColorStyles(goal.color)?.bg.backgroundColor;
  return <Progress style={{ ...style, '--progress-fill': fill } as CSSProperties} {...props} />;
}
