import { Badge } from '@veltrana/design-system/badge';
import { Item, ItemActions, ItemContent, ItemLink, ItemTitle } from '@veltrana/design-system/item';
import { Meta } from '@veltrana/design-system/meta';
import type { Day } from '@veltrana/shared/planner/days';
import { formatDayShort, formatDuration } from '@veltrana/shared/planner/formats';
import type { PlannerTask } from '@veltrana/shared/planner/view';
import { Calendar } from 'lucide-react';

import { useLernplanerUiActions } from '@/stores/lernplanerUi.store';

import { keepTaskListFocus } from '../frame/focusReturn';
import { TaskCheckbox } from '../tasks/TaskCheckbox';
import { TaskRowMenu } from '../tasks/TaskRowMenu';
import { useToggleTaskDone } from '../tasks/useToggleTaskDone';
import { SonstigeDayPopover } from './SonstigeDayPopover';
import { SonstigeDurationPopover } from './SonstigeDurationPopover';

type SonstigeRowProps = {
  task: PlannerTask;
  today: Day;
  /** What gets the focus after a dialog that was opened from here. */
  focusReturn: () => HTMLElement | null;
};

export function SonstigeRow({ task, today, focusReturn }: SonstigeRowProps) {
  const { openTask } = useLernplanerUiActions();
  const toggleDone = useToggleTaskDone();
  const { id, minutes, title } = task;
  const isDone = task.status === 'erledigt';
  const day = isDone ? task.doneOn : task.day;

  return (
    <Item data-task-row={id}>
      <div className="relative z-10 flex shrink-0 items-center">
        <TaskCheckbox
          done={isDone}
          title={title}
          onClick={(checkbox) => {
            keepTaskListFocus(checkbox, id);
            toggleDone(task);
          }}
        />
      </div>
      <ItemContent>
        <ItemTitle>
          <ItemLink asChild lines={3}>
            <button
              type="button"
              className={isDone ? 'text-muted-foreground line-through' : undefined}
              onClick={() => openTask(id)}
            >
              {title}
            </button>
          </ItemLink>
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
      {!isDone && day && day < today && <Badge variant="scarlet">Verpasst</Badge>}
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
