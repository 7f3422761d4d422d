import { formatTimeWindow } from '@veltrana/shared/planner/texts';
import type { PlannerTask } from '@veltrana/shared/planner/view';
import { Fragment } from 'react';

import { usePlanTimeZone } from '@/lib/planner/queries';

/** When an appointment takes place. */
export function TaskTime({ task }: { task: PlannerTask }) {
  return (
    <span className="text-apricot cramped:shrink shrink-0 text-xs font-medium tabular-nums">
      <TimeWindow task={task} />
    </span>
  );
}

/** The plain words of it. Narrow cards break the name of another zone: "America/", "New_York". */
export function TimeWindow({ task }: { task: PlannerTask }) {
  const [start, ...rest] = formatTimeWindow(task, usePlanTimeZone())?.split('/') ?? [];
  return (
    <>
      {start}
      {rest.map((part) => (
        <Fragment key={part}>
          /<wbr />
          {part}
        </Fragment>
      ))}
    </>
  );
}
