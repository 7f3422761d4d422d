/*
 * Shows three figures for a goal side by side: time to the target date, overall progress, and this
 * week's learning time. Each card derives its values from the same view data and goal, so they
 * agree on what today is.
 */
import { Meta } from '@veltrana/design-system/meta';
import { StatCard } from '@veltrana/design-system/stat-card';
import { daysBetween } from '@veltrana/shared/planner/days';
import { approxPrefix, formatDayFull, formatDayLong, formatDuration } from '@veltrana/shared/planner/formats';
import { goalTasks, goalWeekStats, percentOf, progressOf } from '@veltrana/shared/planner/goals';
import type { Lernziel } from '@veltrana/shared/planner/records';
import { targetDateDistance } from '@veltrana/shared/planner/texts';
import { isGoalActive, type LernplanerView } from '@veltrana/shared/planner/view';
import { pluralize } from '@veltrana/utils/pluralize';
import { CalendarRange, Flag } from 'lucide-react';

import { TargetIcon } from '../frame/TargetIcon';
import { GoalProgress } from '../kit/GoalProgress';
import { missedNote } from '../kit/missedNote';
import { ProgressCard } from './ProgressCard';

type GoalStatsProps = { data: LernplanerView; goal: Lernziel };

/**
 * The result of `progressOf` is spread into the progress card, so its field names have to match
 * that card's props.
 */
export function GoalStats({ data, goal }: GoalStatsProps) {
  return (
    <div className="grid gap-4 md:grid-cols-3">
      <TargetDateCard data={data} goal={goal} />
      <ProgressCard
        icon={TargetIcon}
        goal={goal}
        barLabel="Fortschritt des Lernziels"
        {...progressOf(data, goalTasks(data, goal.id))}
      />
      <WeekCard data={data} goal={goal} />
    </div>
  );
}

function TargetDateCard({ data, goal }: GoalStatsProps) {
  const { targetDate } = goal;
  // Positive while the target date lies ahead, 0 on the day itself, negative once it has passed.
  const days = daysBetween(data.today, targetDate);
  const date = formatDayLong(targetDate);
  // An active goal leads with the days left and puts the date below; any other leads with the
  // date. There the note is `false` unless the date has passed: at 5 days ahead the line stays
  // empty, at -3 it tells the distance.
  const facts = isGoalActive(data, goal)
    ? {
        label: days > 0 ? 'Bis zum Zieldatum' : 'Zieldatum',
        value: daysLeftLabel(days),
        note: date,
      }
    : {
        label: 'Zieldatum',
        value: formatDayFull(targetDate),
        note: days < 0 && targetDateDistance(data.today, goal),
      };
  return (
    <StatCard size="sm" valueFit="shrink" icon={Flag} label={facts.label} value={facts.value}>
      {/* Also when it is empty: it keeps the figure level with its neighbours'. */}
      <p className="type-meta">{facts.note}</p>
    </StatCard>
  );
}

/**
 * Turns 0 into a word of its own, since a count of days would read oddly on the day itself.
 */
function daysLeftLabel(days: number) {
  return days === 0 ? 'Heute' : pluralize(days, 'Tag', 'Tage');
}

function WeekCard({ data, goal }: GoalStatsProps) {
  // `done`, `total` and `missed` are durations here, not numbers of tasks. Each of the two
  // estimated flags marks its own figure as approximate, so an exact `done` can stand beside an
  // estimated `total`.
  const { done, doneEstimated, missed, total, totalEstimated } = goalWeekStats(data, goal);
  // A week without planned time gets a sentence instead of a comparison with zero. `missed` is
  // formatted only if it isn't 0; otherwise the 0 itself goes to `missedNote`, not a text that
  // would look like something missed.
  return (
    <StatCard
      size="sm"
      valueFit="shrink"
      icon={CalendarRange}
      label="Diese Woche"
      value={approxPrefix(doneEstimated) + formatDuration(done)}
    >
      <div className="flex flex-col gap-2">
        <GoalProgress goal={goal} aria-label="Lernzeit dieser Woche" value={percentOf(done, total)} />
        <Meta className="tabular-nums">
          {total === 0
            ? 'Diese Woche ist nichts geplant'
            : `von ${approxPrefix(totalEstimated)}${formatDuration(total)} erledigt`}
          {missedNote(missed && formatDuration(missed))}
        </Meta>
      </div>
    </StatCard>
  );
}
