/*
 * Small badges for a study goal: one with its colour and short name, one for how it ended. Both
 * take plain data and keep no state.
 */
import { Badge } from '@veltrana/design-system/badge';
import type { GoalStatus } from '@veltrana/shared/planner/goals';
import type { Lernziel } from '@veltrana/shared/planner/records';
import { goalShortName } from '@veltrana/shared/planner/texts';
import { Check } from 'lucide-react';

import { GoalDot } from './GoalDot';

/**
 * Shrinks with its container and cuts off a long name, while the dot keeps its size.
 */
export function GoalBadge({ goal }: { goal: Pick<Lernziel, 'color' | 'name'> }) {
  return (
    <Badge className="max-w-full min-w-0 shrink">
      <GoalDot goal={goal} className="size-2" />
      <span className="truncate">{goalShortName(goal)}</span>
    </Badge>
  );
}

/** Nothing for a goal that is still under way. */
export function GoalStatusBadge({ status }: { status: GoalStatus | null }) {
  if (!status) return null;
  // A goal that is merely over gets the plain badge; every other status gets the green one with
  // the check mark.
  if (status.key === 'vergangen') return <Badge>{status.label}</Badge>;
  return (
    <Badge variant="clover">
      <Check aria-hidden />
      {status.label}
    </Badge>
  );
}
