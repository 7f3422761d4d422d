import { Button } from '@veltrana/design-system/button';
import { Item, ItemActions, ItemContent, ItemTitle } from '@veltrana/design-system/item';
import { Meta } from '@veltrana/design-system/meta';
import { Tooltip, TooltipContent, TooltipTrigger } from '@veltrana/design-system/tooltip';
import { mergeClassNames } from '@veltrana/design-system/utils';
import { isDone, isMissed } from '@veltrana/shared/planner/dayPlan';
import type { Day } from '@veltrana/shared/planner/days';
import { formatDayShort, formatDuration } from '@veltrana/shared/planner/formats';
import type { Lernziel } from '@veltrana/shared/planner/records';
import { CONTENT_KIND_LABELS, goalShortName } from '@veltrana/shared/planner/texts';
import { isAppointment, type PlannerTask } from '@veltrana/shared/planner/view';
import { Play } from 'lucide-react';
import type { ReactNode } from 'react';

import { GoalDot } from '@/components/content/goals/GoalDot';
import { useHasOpenableContent, useMaterialName } from '@/lib/planner/queries';

import { TaskStatusBadge } from '../kit/TaskStatusBadge';
import { ContentTile } from './ContentTile';
import { TaskRowCheckbox } from './TaskCheckbox';
import { TaskRowMenu } from './TaskRowMenu';
import { TaskTime } from './TaskTime';
import { TaskTitle } from './TaskTitle';
import { useOpenContent } from './useOpenContent';

type TaskRowProps = {
  task: PlannerTask;
  today: Day;
  /** Where tasks of several goals stand together. */
  goal?: Lernziel;
  compact?: boolean;
  /** Where the page is about the script that the task is a section of. */
  hideMaterial?: boolean;
  hideStatus?: boolean;
  /** Where no heading says when the task is to be done. */
  showDay?: boolean;
  className?: string;
  /** More controls, at the end of the row and above what opens the task. */
  children?: ReactNode;
};

/**
 * A task in a list, with all that can be done with it. The list around it is marked by `data-task-list`. Where the row
 * is wide, its facts stand in columns; elsewhere the title needs the room.
 */
export function TaskRow({
  task,
  today,
  goal,
  compact = false,
  hideMaterial = false,
  hideStatus = false,
  showDay = false,
  className,
  children,
}: TaskRowProps) {
  const { day, estimated, id, kind, lesson, minutes } = task;
  const material = useMaterialName(task);
  const duration = formatDuration(minutes);

  return (
    <Item data-task-row={id} className={mergeClassNames('@container/task', compact && 'py-2', className)}>
      <div className="relative z-10 flex shrink-0 items-center">
        <TaskRowCheckbox task={task} />
      </div>
      <ContentTile kind={kind} fixed={isAppointment(task)} size={compact ? 'sm' : 'md'} />
      <ItemContent>
        <ItemTitle className="flex-wrap items-baseline gap-y-0 @max-[30rem]/task:flex-col">
          {isAppointment(task) && <TaskTime task={task} />}
          <TaskTitle task={task} />
        </ItemTitle>
        <Meta>
          <>
            {isMissed(task, today) && (
              // Where there is room, the badge says so.
              <span className={mergeClassNames('text-scarlet', !hideStatus && 'md:hidden')}>verpasst · </span>
            )}
            {CONTENT_KIND_LABELS[kind].label}
          </>
          {minutes > 0 && (estimated ? `≈ ${duration} geschätzt` : duration)}
          {!compact && lesson?.title}
          {!hideMaterial && material}
          {showDay && !isDone(task) && day && formatDayShort(day)}
        </Meta>
      </ItemContent>
      {goal && (
        <div className="text-muted-foreground hidden shrink-0 items-center gap-2 xl:flex @min-[40rem]/task:w-24 @min-[48rem]/task:w-40">
          <GoalDot goal={goal} className="size-2" />
          <span className="truncate @max-[40rem]/task:sr-only">{goalShortName(goal)}</span>
        </div>
      )}
      <div className="flex shrink-0 items-center justify-end gap-3 @min-[40rem]/task:min-w-36">
        {!hideStatus && (
          <div className="hidden shrink-0 md:flex @min-[48rem]/task:w-24">
            <TaskStatusBadge task={task} today={today} hideOpen />
          </div>
        )}
        <ItemActions className="justify-end @min-[48rem]/task:w-32">
          {!isDone(task) && <OpenContentButton task={task} />}
          <TaskRowMenu task={task} />
        </ItemActions>
      </div>
      {children}
    </Item>
  );
}

function OpenContentButton({ task }: { task: PlannerTask }) {
  const openContent = useOpenContent();
  if (!useHasOpenableContent(task)) return null;
  return (
    <Tooltip>
      <TooltipTrigger asChild>
        <Button
          variant="ghost"
          size="sm"
          className={mergeClassNames(
            'max-sm:w-8 max-sm:px-0 sm:opacity-0 sm:group-hover/item:opacity-100',
            'sm:group-has-focus-visible/item:opacity-100 sm:[@media(hover:none)]:opacity-100',
          )}
          onClick={() => openContent(task)}
        >
          <Play aria-hidden />
          <span className="max-sm:sr-only">Öffnen</span>
        </Button>
      </TooltipTrigger>
      {/* Where the button itself has no room for the word. */}
      <TooltipContent className="sm:hidden">Öffnen</TooltipContent>
    </Tooltip>
  );
}
