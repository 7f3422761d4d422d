import { formatTimeWindow } from '@veltrana/shared/planner/texts';
import type { PlannerTask } from '@veltrana/shared/planner/view';
import { Fragment } from 'react';

import { usePlanTimeZone } from '@/lib/planner/queries';

/** When an appointment takes place. */
export function TaskTime({ task }: { task: PlannerTask }) {
  // Narrow cards break the name of another zone: "America/", "New_York".
  const [start, ...rest] = formatTimeWindow(task, usePlanTimeZone())?.split('/') ?? [];
  return (
    <span className="text-apricot shrink-0 text-xs font-medium tabular-nums">
      {start}
      {rest.map((part) => (
        <Fragment key={part}>
          /<wbr />
          {part}
        </Fragment>
      ))}
    </span>
  );
}
