import { Badge } from '@veltrana/design-system/badge';
import { Item, ItemActions, ItemContent, ItemTitle } from '@veltrana/design-system/item';
import { Meta } from '@veltrana/design-system/meta';
import { isMissed } from '@veltrana/shared/planner/dayPlan';
import type { Day } from '@veltrana/shared/planner/days';
import { formatDayShort, formatDuration } from '@veltrana/shared/planner/formats';
import type { PlannerTask } from '@veltrana/shared/planner/view';
import { Calendar } from 'lucide-react';

import { TaskRowCheckbox } from '../tasks/TaskCheckbox';
import { TaskRowMenu } from '../tasks/TaskRowMenu';
import { TaskTitle } from '../tasks/TaskTitle';
import { SonstigeDayPopover } from './SonstigeDayPopover';
import { SonstigeDurationPopover } from './SonstigeDurationPopover';

type SonstigeRowProps = {
  task: PlannerTask;
  today: Day;
  /** What gets the focus after a dialog that was opened from here. */
  focusReturn: () => HTMLElement | null;
};

export function SonstigeRow({ task, today, focusReturn }: SonstigeRowProps) {
  const { id, minutes } = task;
  const isDone = task.status === 'erledigt';
  const day = isDone ? task.doneOn : task.day;

  return (
    <Item data-task-row={id}>
      <div className="relative z-10 flex shrink-0 items-center">
        <TaskRowCheckbox task={task} />
      </div>
      <ItemContent>
        <ItemTitle>
          <TaskTitle task={task} />
        </ItemTitle>
        {(day || minutes > 0) && (
          <Meta>
            {day && (
              <span className="inline-flex items-center gap-1 align-top">
                <Calendar aria-hidden className="text-icon size-3.5" />
                {formatDayShort(day)}
              </span>
            )}
            {minutes > 0 && formatDuration(minutes)}
          </Meta>
        )}
      </ItemContent>
      {isMissed(task, today) && <Badge variant="scarlet">Verpasst</Badge>}
      <ItemActions>
        {!isDone && (
          <>
            <SonstigeDayPopover task={task} today={today} />
            <SonstigeDurationPopover task={task} />
          </>
        )}
        <TaskRowMenu task={task} focusReturn={focusReturn} />
      </ItemActions>
    </Item>
  );
}
