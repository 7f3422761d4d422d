/*
 * Renders an appointment as a list row: a day badge, a title button that opens the task through
 * the UI store, and below it the goal dot, the time and the package name where there are any. The
 * caller passes today in, and the badge compares it with the task's day to choose its wording.
 */
import { Item, ItemContent, ItemLink, ItemTitle } from '@veltrana/design-system/item';
import { type Day, dayOfMonth, isoWeekday } from '@veltrana/shared/planner/days';
import { formatDayFull, WEEKDAY_SHORT } from '@veltrana/shared/planner/formats';
import type { Lernziel } from '@veltrana/shared/planner/records';
import type { PlannerTask } from '@veltrana/shared/planner/view';

import { GoalDot } from '@/components/content/goals/GoalDot';
import { useLernplanerUiActions } from '@/stores/lernplanerUi.store';

import { TimeWindow } from './TaskTime';

type AppointmentRowProps = {
  task: PlannerTask;
  today: Day;
  goal?: Lernziel;
  packageName?: string;
};

export function AppointmentRow({ task, today, goal, packageName }: AppointmentRowProps) {
  const { openTask } = useLernplanerUiActions();
  return (
    <Item data-task-row={task.id}>
      <DayBadge day={task.day} today={today} />
      <ItemContent>
        <ItemTitle>
          <ItemLink asChild>
            <button type="button" onClick={() => openTask(task.id)}>
              {task.title}
            </button>
          </ItemLink>
        </ItemTitle>
        {(goal || task.timeWindow) && (
          <p className="type-meta flex gap-2">
            {goal && <GoalDot goal={goal} className="mt-1.5 size-2" />}
            {task.timeWindow && (
              <span className="min-w-0">
                <TimeWindow task={task} />
              </span>
            )}
          </p>
        )}
        {packageName && <p className="type-meta truncate">aus „{packageName}“</p>}
      </ItemContent>
    </Item>
  );
}

/**
 * Screen readers skip the large number and get the full date instead; without a day they get just
 * "Ohne Tag".
 */
function DayBadge({ day, today }: { day: Day | null; today: Day }) {
  // ISO weekdays count from 1 for Monday, so a Monday reads index 0. Without a day this is null,
  // which leads to "Ohne Tag" below.
  const weekday = day && (day === today ? 'Heute' : WEEKDAY_SHORT[isoWeekday(day) - 1]);
  return (
    <span className="bg-muted flex w-16 shrink-0 flex-col items-center rounded-md py-1">
      <span className="text-muted-foreground text-xs">{weekday ?? 'Ohne Tag'}</span>
      <span aria-hidden className="text-lg leading-tight font-semibold tabular-nums">
        {day ? dayOfMonth(day) : '–'}
      </span>
      {day && <span className="sr-only">{formatDayFull(day)}</span>}
    </span>
  );
}
