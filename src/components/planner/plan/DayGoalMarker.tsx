import { mergeClassNames } from '@veltrana/design-system/utils';
import type { Lernziel } from '@veltrana/shared/planner/records';
import { goalShortName } from '@veltrana/shared/planner/texts';

import { goalColorStyles } from '@/components/content/goals/goalColorStyles';
import { GoalDot } from '@/components/content/goals/GoalDot';

type DayGoalMarkerProps = { goal: Lernziel; kind: 'puffer' | 'ziel' };

/** A goal ends on a day, or keeps the day free in case something was missed. */
export function DayGoalMarker({ goal, kind }: DayGoalMarkerProps) {
  const name = goalShortName(goal);
  return (
    <span className="flex min-w-0 items-center gap-1.5">
      {kind === 'ziel' ? <GoalDot goal={goal} className="size-2" /> : <BufferBar goal={goal} />}
      {kind === 'ziel' ? (
        <span className="truncate font-semibold">Klausur {name}</span>
      ) : (
        <span className="truncate">Puffer {name}</span>
      )}
    </span>
  );
}

/** Paler than the goal itself, on white paper and at night. */
export function BufferBar({ goal, className }: { goal: Lernziel; className?: string }) {
  return (
    <span
      aria-hidden
      className={mergeClassNames(
        'h-1 w-2.5 shrink-0 rounded-full opacity-40 forced-color-adjust-none',
        className,
      )}
      style={goalColorStyles(goal.color)?.bg}
    />
  );
}

/** Along the upper edge of a day on which a goal ends. */
export function TargetDayBar({ goal }: { goal: Lernziel }) {
  return (
    <span
      aria-hidden
      className="absolute inset-x-0 top-0 z-10 h-1 forced-color-adjust-none"
      style={goalColorStyles(goal.color)?.bg}
    />
  );
}
