import { Link } from '@tanstack/react-router';
import { Card } from '@veltrana/design-system/card';
import { TooltipButton } from '@veltrana/design-system/TooltipButton';
import { mergeClassNames } from '@veltrana/design-system/utils';
import {
  budgetLabel,
  dayCapacity,
  dayLoadMinutes,
  daysProgress,
  missedTasksOn,
  type TasksByDay,
  tasksOnDay,
} from '@veltrana/shared/planner/dayPlan';
import { type Day, dayOfMonth, isoWeekday, weekDays } from '@veltrana/shared/planner/days';
import { formatWeekdayDayMonth, WEEKDAY_SHORT } from '@veltrana/shared/planner/formats';
import { activeGoalIds } from '@veltrana/shared/planner/goals';
import {
  goalById,
  type LernplanerView,
  matchesGoalFilter,
  materialName,
} from '@veltrana/shared/planner/view';
import { List } from 'lucide-react';
import { type CSSProperties, memo, useLayoutEffect, useRef } from 'react';

import { goalColorStyles } from '@/components/content/goals/goalColorStyles';
import { useElementSize } from '@/hooks/useElementSize';
import { dayRoute } from '@/lib/planner/paths';
import { useGoalFilter } from '@/stores/lernplanerUi.store';

import { BudgetBar } from '../kit/BudgetBar';
import { DayAgendaPopover } from './DayAgendaPopover';
import { dayFacts, isSameDay } from './dayFacts';
import { DayGoalMarker, TargetDayBar } from './DayGoalMarker';
import { DayStudyTimeButton } from './DayStudyTimeButton';
import { PlanTaskChip } from './PlanTaskChip';
import { useTaskDrop } from './useTaskDrop';

type PlanWeekViewProps = { anchor: Day; byDay: TasksByDay; data: LernplanerView };

export function PlanWeekView({ anchor, byDay, data }: PlanWeekViewProps) {
  const filter = activeGoalIds(data, useGoalFilter());
  const days = weekDays(anchor);
  const { done, total } = daysProgress(data, days, byDay);
  const isEmpty = (day: Day) =>
    day !== data.today &&
    dayCapacity(data.einstellungen, day) === 0 &&
    dayLoadMinutes(data, day, byDay) === 0;
  // Days without study time need little room, except to say that one is today.
  const columns = days.map((day) => (isEmpty(day) ? '88px' : 'minmax(128px, 1fr)')).join(' ');
  const row = useTodayFirst(days, data.today);

  return (
    <section aria-label="Woche" className="flex flex-col gap-3">
      <div className="type-meta flex justify-between gap-4">
        <p className="max-lg:hidden">Aufgaben lassen sich auf einen anderen Tag ziehen.</p>
        <p className="ml-auto tabular-nums">{`${done} von ${total} diese Woche erledigt`}</p>
      </div>
      <div
        ref={row}
        className={mergeClassNames(
          'grid gap-2 lg:-m-1 lg:grid-cols-(--week-columns) lg:gap-1.5 lg:overflow-x-auto lg:p-1 print:overflow-visible',
          'lg:auto-rows-min', // Safari may give an automatic row too little height, and cut the last task of a full day
        )}
        style={{ '--week-columns': columns } as CSSProperties}
      >
        {days.map((day) => (
          <WeekDayCard key={day} day={day} byDay={byDay} data={data} filter={filter} />
        ))}
      </div>
    </section>
  );
}

/** For the row of a week's cards: where the page is too narrow for it, this week begins with today. */
function useTodayFirst(days: readonly Day[], today: Day) {
  const row = useRef<HTMLDivElement>(null);
  const width = useElementSize(row)?.width;
  const [monday] = days;
  const index = Math.max(0, days.indexOf(today));
  useLayoutEffect(() => {
    const cards = row.current!.querySelectorAll<HTMLElement>(':scope > *');
    row.current!.scrollLeft = cards[index]!.offsetLeft - cards[0]!.offsetLeft;
  }, [monday, index, width]);
  return row;
}

type WeekDayCardProps = Omit<PlanWeekViewProps, 'anchor'> & { day: Day; filter: readonly string[] };

const WeekDayCard = memo(function WeekDayCard({ day, byDay, data, filter }: WeekDayCardProps) {
  const { isToday, kind, load, targetGoal } = dayFacts(data, day, byDay);
  const { dropHandlers, isDragOver } = useTaskDrop(day, day >= data.today);
  const tasks = tasksOnDay(data, day, byDay).filter(({ lernzielId }) =>
    matchesGoalFilter(filter, lernzielId),
  );
  const isNarrow = kind !== 'lerntag' && load === 0 && !isToday;

  return (
    <Card
      size="sm"
      selected={isToday}
      className="gap-0 overflow-hidden py-0 lg:min-h-[460px] print:min-h-0 print:break-inside-avoid print:overflow-visible"
      style={targetGoal && goalColorStyles(targetGoal.color)?.surfaceSoft}
      {...dropHandlers}
    >
      {targetGoal && <TargetDayBar goal={targetGoal} />}
      <WeekDayHead day={day} byDay={byDay} data={data} isNarrow={isNarrow} />
      <div
        className={mergeClassNames(
          'flex items-center justify-between px-1.5 py-1',
          isNarrow && 'lg:flex-col lg:items-start',
        )}
      >
        <DayAgendaPopover data={data} day={day} byDay={byDay} filter={filter}>
          <TooltipButton
            variant="ghost"
            size="sm"
            className="text-foreground-secondary gap-1 px-1.5 font-normal tabular-nums"
            tooltip="Alle Aufgaben des Tages"
            aria-label={`Aufgaben am ${formatWeekdayDayMonth(day)} anzeigen`}
          >
            <List aria-hidden />
            {tasks.length}
          </TooltipButton>
        </DayAgendaPopover>
        <DayStudyTimeButton compact day={day} settings={data.einstellungen} />
      </div>
      <ul
        className={mergeClassNames(
          'flex flex-1 flex-col gap-1.5 p-1 transition-colors',
          tasks.length === 0 && 'max-lg:hidden',
          isDragOver && 'bg-selected',
        )}
      >
        {tasks.map((task) => (
          <li key={task.id}>
            <PlanTaskChip
              task={task}
              goal={goalById(data, task.lernzielId)}
              material={materialName(data, task)}
              today={data.today}
            />
          </li>
        ))}
      </ul>
    </Card>
  );
}, isSameDay);

const DAY_NAMES = { lernfrei: 'Lernfrei', keinLerntag: 'Kein Lerntag' };

function WeekDayHead({
  day,
  byDay,
  data,
  isNarrow,
}: Omit<WeekDayCardProps, 'filter'> & { isNarrow: boolean }) {
  const facts = dayFacts(data, day, byDay);
  const { capacity, isPast, isToday, kind, load, markers } = facts;
  const date = formatWeekdayDayMonth(day);
  const missed = missedTasksOn(data, day, byDay).length;
  const budget = budgetLabel(load, capacity, facts.isEstimated);
  const status =
    kind === 'lerntag' ? budget : [DAY_NAMES[kind], load > 0 && budget].filter(Boolean).join(' · ');

  return (
    <Link
      {...dayRoute(day)}
      aria-current={isToday ? 'date' : undefined}
      className={mergeClassNames(
        'flex flex-col gap-1.5 px-3 pt-3 pb-2 text-xs transition-colors',
        isNarrow && 'lg:px-2',
        // Taller than a phone, it comes to stand at its top.
        isToday && 'max-lg:scroll-mt-2 max-lg:scroll-mb-[100svh]',
        'outline-ring focus-visible:outline-2 focus-visible:-outline-offset-2',
        groundOf(facts),
      )}
    >
      <span className="flex items-baseline gap-1.5 text-sm">
        <span className="sr-only">Tagesagenda für {date}</span>
        <span aria-hidden className="text-muted-foreground">
          {WEEKDAY_SHORT[isoWeekday(day) - 1]}
        </span>
        <span aria-hidden className="font-bold tabular-nums">
          {dayOfMonth(day)}.
        </span>
        {isToday && <span className="text-selected ml-auto text-xs font-semibold">Heute</span>}
      </span>
      <BudgetBar label={`Auslastung ${date}`} load={load} budget={capacity} />
      <span
        title={status}
        className={mergeClassNames(
          'truncate tabular-nums',
          facts.status === 'ueberlastet' ? 'font-medium text-scarlet' : 'text-muted-foreground',
        )}
      >
        {status}
      </span>
      {missed > 0 && (
        <span className="text-scarlet font-medium">
          {missed} <span className="lg:sr-only">{missed === 1 ? 'Aufgabe' : 'Aufgaben'}</span> verpasst
        </span>
      )}
      {markers.length > 0 && (
        <span className={mergeClassNames('flex flex-col gap-1', isPast && 'opacity-60')}>
          {markers.map((marker) => (
            <DayGoalMarker key={marker.goal.id} {...marker} />
          ))}
        </span>
      )}
    </Link>
  );
}

/** A day on which a goal ends has the goal's colour already. */
function groundOf({ isToday, kind, targetGoal }: ReturnType<typeof dayFacts>) {
  if (targetGoal) return 'hover:bg-accent';
  if (isToday) return 'bg-selected';
  return kind === 'lerntag' ? 'hover:bg-accent' : 'bg-muted';
}
