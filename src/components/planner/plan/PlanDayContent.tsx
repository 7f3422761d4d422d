import { Card, CardContent } from '@veltrana/design-system/card';
import { mergeClassNames } from '@veltrana/design-system/utils';
import {
  budgetLabel,
  daySummary,
  freeRangeOn,
  nextLearnDay,
  type TasksByDay,
} from '@veltrana/shared/planner/dayPlan';
import type { Day } from '@veltrana/shared/planner/days';
import { planResumesMessage } from '@veltrana/shared/planner/texts';
import {
  goalById,
  isAppointment,
  type LernplanerView,
  type PlannerTask,
} from '@veltrana/shared/planner/view';
import { pluralize } from '@veltrana/utils/pluralize';
import { CalendarOff } from 'lucide-react';

import { goalColorStyles } from '@/components/content/goals/goalColorStyles';
import { PageEmpty } from '@/components/page/PageEmpty';

import { BudgetBar } from '../kit/BudgetBar';
import { LearningUnits } from '../tasks/LearningUnitGroup';
import { TaskRow } from '../tasks/TaskRow';
import { TaskSection } from '../tasks/TaskSection';
import { dayFacts } from './dayFacts';
import { DayGoalMarker, TargetDayBar } from './DayGoalMarker';
import { DayStudyTimeButton } from './DayStudyTimeButton';

type PlanDayContentProps = { byDay: TasksByDay; data: LernplanerView; day: Day };

export function PlanDayContent({ byDay, data, day }: PlanDayContentProps) {
  const tasks = daySummary(data, day, byDay);
  return (
    <div
      data-task-list
      tabIndex={-1}
      className="outline-ring flex flex-col gap-4 rounded-xl focus-visible:outline-2 focus-visible:outline-offset-4"
    >
      <DaySummary byDay={byDay} data={data} day={day} />
      {tasks.all.length === 0 ? (
        <PageEmpty icon={<CalendarOff />} title="Nichts eingeplant">
          {dayFacts(data, day, byDay).kind === 'lerntag'
            ? 'An diesem Tag liegt keine Aufgabe. Zieh dir im Wochenboard etwas hierher.'
            : 'Dieser Tag ist frei.'}
        </PageEmpty>
      ) : (
        <DayTasks key={day} data={data} tasks={tasks} />
      )}
    </div>
  );
}

const DAY_NAMES = { lernfrei: 'Lernfrei', lerntag: 'Lerntag', keinLerntag: 'Kein Lerntag' };

function DaySummary({ byDay, data, day }: PlanDayContentProps) {
  const settings = data.einstellungen;
  const { capacity, isEstimated, isPast, kind, load, markers, targetGoal } = dayFacts(data, day, byDay);
  const freeRange = kind === 'lernfrei' ? freeRangeOn(settings, day) : undefined;

  return (
    <Card
      size="sm"
      className="overflow-hidden"
      style={targetGoal && goalColorStyles(targetGoal.color)?.surfaceSoft}
    >
      {targetGoal && <TargetDayBar goal={targetGoal} />}
      <CardContent className="flex flex-wrap justify-between gap-x-8 gap-y-4 text-sm">
        <div className="flex min-w-0 flex-col gap-1.5">
          <p className="text-base font-medium">
            {[DAY_NAMES[kind], freeRange?.reason].filter(Boolean).join(' · ')}
          </p>
          {freeRange && (
            <p className="text-muted-foreground">
              {planResumesMessage(nextLearnDay(settings, freeRange.to))}
            </p>
          )}
          {markers.length > 0 && (
            <div className={mergeClassNames('flex flex-col gap-1', isPast && 'opacity-60')}>
              {markers.map((marker) => (
                <DayGoalMarker key={marker.goal.id} {...marker} />
              ))}
            </div>
          )}
        </div>
        <div className="@page-sm/page:w-72 flex w-full flex-col gap-2">
          <p className="flex justify-between gap-3">
            Lernzeit
            <span className="font-semibold tabular-nums">
              {budgetLabel(load, capacity, isEstimated) || '–'}
            </span>
          </p>
          <BudgetBar label="Lernzeit des Tages" load={load} budget={capacity} />
          <DayStudyTimeButton day={day} settings={settings} className="mt-1 self-end" />
        </div>
      </CardContent>
    </Card>
  );
}

type DayTasksProps = { data: LernplanerView; tasks: ReturnType<typeof daySummary> };

function DayTasks({ data, tasks: { done: allDone, fixed, next, open } }: DayTasksProps) {
  const done = allDone.filter((task) => !isAppointment(task));
  const row = (task: PlannerTask) => (
    <TaskRow key={task.id} task={task} today={data.today} goal={goalById(data, task.lernzielId)} />
  );

  return (
    <Card size="sm" className="gap-0 overflow-hidden py-0">
      {fixed.length > 0 && <TaskSection title="Termine">{fixed.map(row)}</TaskSection>}
      {open.length > 0 && (
        <TaskSection title="Aufgaben">
          <LearningUnits tasks={open} next={next} row={row} />
        </TaskSection>
      )}
      {done.length > 0 && (
        <TaskSection title={`Erledigt · ${pluralize(done.length, 'Aufgabe', 'Aufgaben')}`}>
          {done.map(row)}
        </TaskSection>
      )}
    </Card>
  );
}
