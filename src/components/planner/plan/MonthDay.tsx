import { mergeClassNames } from '@veltrana/design-system/utils';
import {
  dayGoalCounts,
  isDone,
  missedTasksOn,
  type TasksByDay,
  tasksOnDay,
} from '@veltrana/shared/planner/dayPlan';
import { type Day, dayOfMonth } from '@veltrana/shared/planner/days';
import { approxPrefix, formatDurationShort, formatWeekdayDayMonth } from '@veltrana/shared/planner/formats';
import type { Lernziel } from '@veltrana/shared/planner/records';
import { foreignTimeZone, formatTimeWindow, goalShortName } from '@veltrana/shared/planner/texts';
import { isAppointment, type LernplanerView, matchesGoalFilter } from '@veltrana/shared/planner/view';
import { pluralize } from '@veltrana/utils/pluralize';
import { Check } from 'lucide-react';
import { memo, type MouseEvent, type ReactNode } from 'react';

import { goalColorStyles } from '@/components/content/goals/goalColorStyles';
import { GoalDot } from '@/components/content/goals/GoalDot';

import { BudgetBar } from '../kit/BudgetBar';
import { Dot } from '../kit/Dot';
import { DayAgendaPopover } from './DayAgendaPopover';
import { dayFacts, isSameDay } from './dayFacts';
import { BufferBar, TargetDayBar } from './DayGoalMarker';
import { useTaskDrop } from './useTaskDrop';

type MonthDayProps = {
  day: Day;
  byDay: TasksByDay;
  data: LernplanerView;
  isInMonth: boolean;
  filter: readonly string[];
  isRangeStart: boolean;
  /** Instead of opening the day's agenda. */
  onPick?: (day: Day) => void;
};

export const MonthDay = memo(function MonthDay({ isRangeStart, onPick, ...cell }: MonthDayProps) {
  const { day, isInMonth, byDay, data, filter } = cell;
  const { dropHandlers, isDragOver } = useTaskDrop(day, isInMonth && day >= data.today);
  const facts = dayFacts(data, day, byDay);
  const { kind, targetGoal } = facts;
  const isLit = isDragOver || isRangeStart;

  function pick(event: MouseEvent) {
    event.preventDefault(); // keeps the agenda closed
    onPick?.(day);
  }

  return (
    <DayAgendaPopover data={data} day={day} byDay={byDay} filter={filter}>
      <button
        type="button"
        aria-pressed={onPick && isRangeStart}
        data-every-press={onPick && ''} // two on the same day make it the only free one
        className={mergeClassNames(
          'relative flex min-h-14 min-w-0 flex-col gap-1 p-0.5 text-left text-xs md:min-h-[104px] md:p-1.5',
          'outline-ring transition-colors focus-visible:z-10 focus-visible:outline-2 focus-visible:-outline-offset-2',
          isInMonth && kind !== 'lerntag' ? 'bg-muted' : 'bg-card hover:bg-card-hover',
          isLit && 'bg-selected hover:bg-selected',
          isRangeStart && 'inset-ring-2 inset-ring-ring',
        )}
        style={isInMonth && targetGoal && !isLit ? goalColorStyles(targetGoal.color)?.surfaceSoft : undefined}
        onClick={onPick && pick}
        {...dropHandlers}
      >
        <MonthDayContent {...cell} facts={facts} />
      </button>
    </DayAgendaPopover>
  );
}, isSameDay);

type MonthDayContentProps = Omit<MonthDayProps, 'isRangeStart' | 'onPick'> & {
  facts: ReturnType<typeof dayFacts>;
};

function MonthDayContent({ day, isInMonth, byDay, data, facts, filter }: MonthDayContentProps) {
  const date = formatWeekdayDayMonth(day);
  const number = (
    <span
      className={mergeClassNames(
        'flex size-6 shrink-0 items-center justify-center rounded-full tabular-nums',
        facts.isToday && 'bg-primary font-bold text-primary-foreground forced-colors:outline',
        !isInMonth && !facts.isToday && 'text-muted-foreground',
      )}
    >
      <span aria-hidden={isInMonth}>{dayOfMonth(day)}</span>
      {facts.isToday && <span className="sr-only">Heute</span>}
    </span>
  );
  if (!isInMonth) return number;

  const { capacity, isPast, load } = facts;
  const tasks = tasksOnDay(data, day, byDay);
  const isShown = (lernzielId: string | null) => matchesGoalFilter(filter, lernzielId);
  const appointments = tasks.filter(isAppointment).filter(({ lernzielId }) => isShown(lernzielId));
  const missed = missedTasksOn(data, day, byDay).length;

  return (
    <>
      {facts.targetGoal && <TargetDayBar goal={facts.targetGoal} />}
      <span className="flex flex-wrap items-center gap-x-1">
        <span className="sr-only">{date}</span>
        {number}
        {appointments.length > 0 && (
          <span className="md:hidden">
            <Dot className="bg-apricot" />
            <span className="sr-only">{pluralize(appointments.length, 'Termin', 'Termine')}</span>
          </span>
        )}
        <span className="text-muted-foreground ml-auto flex items-center gap-1 whitespace-nowrap tabular-nums max-md:text-[11px] max-md:tracking-tighter">
          {facts.kind === 'lernfrei' && <span className={load > 0 ? 'sr-only' : 'max-md:sr-only'}>frei</span>}
          {load > 0 && (
            <span>
              {approxPrefix(facts.isEstimated)}
              {formatDurationShort(load)}
              <span className="sr-only"> geplant</span>
            </span>
          )}
          {tasks.length > 0 && tasks.every(isDone) && (
            <>
              <Check aria-hidden className="text-clover-icon size-3 md:size-3.5" />
              <span className="sr-only">alles erledigt</span>
            </>
          )}
          {missed > 0 && (
            <>
              <Dot className="bg-scarlet" />
              <span className="sr-only">{pluralize(missed, 'Aufgabe verpasst', 'Aufgaben verpasst')}</span>
            </>
          )}
        </span>
      </span>
      <span className="block h-1 max-md:hidden">
        {(load > 0 || (capacity > 0 && !isPast)) && (
          <BudgetBar label={`Auslastung ${date}`} load={load} budget={capacity} />
        )}
      </span>
      <AppointmentPreviews appointments={appointments} timeZone={data.einstellungen.timeZone} />
      <GoalCounts counts={dayGoalCounts(data, day, byDay).filter(({ goal }) => isShown(goal?.id ?? null))} />
      <GoalMarkers markers={facts.markers} isPast={isPast} />
    </>
  );
}

const SHOWN_APPOINTMENTS = 2;

type AppointmentPreviewsProps = {
  appointments: readonly (LernplanerView['aufgaben'][number] & { timeWindow: { from: string } })[];
  timeZone: string;
};

function AppointmentPreviews({ appointments, timeZone }: AppointmentPreviewsProps) {
  const more = appointments.length - SHOWN_APPOINTMENTS;
  return (
    <>
      {appointments.slice(0, SHOWN_APPOINTMENTS).map((task) => {
        const text = `${formatTimeWindow(task, timeZone)} ${task.title}`;
        return (
          <span key={task.id} title={text} className="text-apricot truncate max-md:hidden">
            <span className="sr-only">{text}</span>
            <span aria-hidden>
              <span className="font-medium tabular-nums">{task.timeWindow.from}</span>{' '}
              {zoneNote(foreignTimeZone(task, timeZone))}
              {task.title}
            </span>
          </span>
        );
      })}
      {more > 0 && (
        <span className="text-muted-foreground max-md:hidden">
          +{more}
          <span className="sr-only"> weitere Termine</span>
        </span>
      )}
    </>
  );
}

/** (New York) */
function zoneNote(zone: string | null) {
  return zone && `(${zone.split('/').at(-1)!.replaceAll('_', ' ')}) `;
}

function GoalCounts({ counts }: { counts: ReturnType<typeof dayGoalCounts> }) {
  if (counts.length === 0) return <span className="sr-only">nichts eingeplant</span>;
  return (
    <span className="flex flex-wrap gap-1">
      {counts.map(({ count, goal, key }) => (
        <span key={key} className="flex items-center gap-1 md:rounded-full md:border md:px-1.5">
          <GoalDot goal={goal} className="size-1.5" />
          <span aria-hidden className="tabular-nums max-md:hidden">
            {count}
          </span>
          <span className="sr-only">
            {pluralize(count, 'Aufgabe', 'Aufgaben')} {goal ? goalShortName(goal) : 'ohne Lernziel'}
          </span>
        </span>
      ))}
    </span>
  );
}

type GoalMarkersProps = { markers: ReturnType<typeof dayFacts>['markers']; isPast: boolean };

function GoalMarkers({ markers, isPast }: GoalMarkersProps) {
  if (markers.length === 0) return null;
  const goalsOf = (kind: 'puffer' | 'ziel') =>
    markers.filter((marker) => marker.kind === kind).map(({ goal }) => goal);
  const targets = goalsOf('ziel');
  const buffers = goalsOf('puffer');
  const names = [
    ...targets.map((goal) => `Klausur ${goalShortName(goal)}`),
    ...buffers.map((goal) => `Puffer ${goalShortName(goal)}`),
  ];
  return (
    <span className={mergeClassNames('mt-auto flex flex-col gap-1', isPast && 'opacity-60')}>
      <span className="sr-only">{names.join(', ')}</span>
      <FirstMarker goals={buffers}>{(goal) => <BufferBar goal={goal} className="flex-1" />}</FirstMarker>
      <FirstMarker goals={targets}>
        {(goal) => (
          <>
            <span className="h-1 flex-1 rounded-full md:hidden" style={goalColorStyles(goal.color)?.bg} />
            <GoalDot goal={goal} className="size-2 max-md:hidden" />
            <span className="truncate font-semibold max-md:hidden">Klausur {goalShortName(goal)}</span>
          </>
        )}
      </FirstMarker>
    </span>
  );
}

/** One goal stands for all, with the number of the others. */
function FirstMarker({
  goals: [first, ...others],
  children,
}: {
  goals: readonly Lernziel[];
  children: (goal: Lernziel) => ReactNode;
}) {
  if (!first) return null;
  return (
    <span aria-hidden className="flex min-w-0 items-center gap-1">
      {children(first)}
      {others.length > 0 && <span>+{others.length}</span>}
    </span>
  );
}
