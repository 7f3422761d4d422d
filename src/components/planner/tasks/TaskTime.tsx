import { formatTimeWindow } from '@veltrana/shared/planner/texts';
import type { PlannerTask } from '@veltrana/shared/planner/view';

import { usePlanTimeZone } from '@/lib/planner/queries';

/** When an appointment takes place. */
export function TaskTime({ task }: { task: PlannerTask }) {
  const timeZone = usePlanTimeZone();
  return (
    <span className="text-apricot shrink-0 text-xs font-medium tabular-nums">
      {formatTimeWindow(task, timeZone)}
    </span>
  );
}
