import { Link } from '@tanstack/react-router';
import { Card, CardContent } from '@veltrana/design-system/card';
import { Meta } from '@veltrana/design-system/meta';
import { mergeClassNames } from '@veltrana/design-system/utils';
import { budgetLabel, daySummary, missedTasksOn, type TasksByDay } from '@veltrana/shared/planner/dayPlan';
import { type Day, isoWeekday, weekDays } from '@veltrana/shared/planner/days';
import { formatDayShort, WEEKDAY_SHORT } from '@veltrana/shared/planner/formats';
import type { LernplanerView } from '@veltrana/shared/planner/view';
import { Check } from 'lucide-react';

import { dayRoute } from '@/lib/planner/paths';

import { Dot } from '../kit/Dot';
import { missedNote } from '../kit/missedNote';
import { PlannerCard } from '../kit/PlannerCard';

type WeekLoadBarsProps = { data: LernplanerView; byDay: TasksByDay };

/** How full each day of the week is, and how much of it is done. */
export function WeekLoadBars({ data, byDay }: WeekLoadBarsProps) {
  const days = weekDays(data.today).map((day) => dayLoadOf(data, day, byDay));
  const largestBudget = Math.max(...days.map(({ budget }) => budget));
  const sumOf = (count: 'doneCount' | 'taskCount') => days.reduce((sum, day) => sum + day[count], 0);

  return (
    <Card size="sm">
      <PlannerCard
        title="Diese Woche"
        meta={
          <Meta>
            {`${sumOf('doneCount')} von ${sumOf('taskCount')} erledigt`}
            {missedNote(days.flatMap(({ missed }) => missed).length)}
          </Meta>
        }
      />
      <CardContent className="grid grid-cols-7 gap-1.5">
        {days.map((day) => (
          <DayBar
            key={day.day}
            day={day}
            isToday={day.day === data.today}
            scale={Math.max(day.budget || largestBudget, day.load) || 1}
          />
        ))}
      </CardContent>
    </Card>
  );
}

type WeekDayLoad = ReturnType<typeof dayLoadOf>;

function dayLoadOf(data: LernplanerView, day: Day, byDay: TasksByDay) {
  const { all, done, ...summary } = daySummary(data, day, byDay);
  const [taskCount, doneCount] = [all.length, done.length];
  const isAllDone = taskCount > 0 && doneCount === taskCount;
  return { ...summary, day, taskCount, doneCount, isAllDone, missed: missedTasksOn(data, day, byDay) };
}

type DayBarProps = { day: WeekDayLoad; isToday: boolean; scale: number };

function DayBar({ day, isToday, scale }: DayBarProps) {
  const { budget, doneMinutes, isAllDone, load, missed } = day;
  const text = describe(day);
  const heightOf = (minutes: number) => ({ height: `${Math.min(100, (100 * minutes) / scale)}%` });

  return (
    <Link
      {...dayRoute(day.day)}
      title={text}
      className="group/day outline-ring flex flex-col items-center gap-1 rounded-md text-xs outline-offset-2 focus-visible:outline-2"
    >
      <span className="sr-only">{text}</span>
      <span
        aria-hidden
        className={mergeClassNames(
          'relative h-18 w-full overflow-hidden rounded-md transition-colors forced-color-adjust-none',
          'forced-colors:border forced-colors:bg-[Canvas]',
          budget > 0 ? 'bg-muted group-hover/day:bg-accent-active' : 'border border-dashed border-input',
          isToday && 'ring-2 ring-ring ring-offset-2 ring-offset-card',
        )}
      >
        <span
          className="bg-slate-muted absolute inset-x-0 bottom-0 forced-colors:bg-[GrayText]"
          style={heightOf(load)}
        />
        <span
          className="bg-slate absolute inset-x-0 bottom-0 forced-colors:bg-[CanvasText]"
          style={heightOf(doneMinutes)}
        />
      </span>
      <span aria-hidden className={isToday ? 'mt-0.5 font-bold' : 'text-muted-foreground mt-0.5'}>
        {WEEKDAY_SHORT[isoWeekday(day.day) - 1]}
      </span>
      <span aria-hidden className="flex h-3.5 items-center">
        {isAllDone && <Check className="text-clover-icon size-3.5" />}
        {missed.length > 0 && <Dot className="bg-scarlet" />}
      </span>
    </Link>
  );
}

/** Di 4.2.: 2 h 10 von 2 h · knapp, verpasste Aufgaben */
function describe({ budget, day, isAllDone, load, loadEstimated, missed }: WeekDayLoad) {
  const standing = isAllDone ? ', alles erledigt' : missed.length > 0 ? ', verpasste Aufgaben' : '';
  return `${formatDayShort(day)}: ${budgetLabel(load, budget, loadEstimated) || 'frei'}${standing}`;
}
