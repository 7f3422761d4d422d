/*
 * Shows one goal as a card: linked name, target date, state, progress and, for active goals, what
 * was missed or is unscheduled. All figures are derived from the view data on each render, and the
 * card keeps no state. Two notions of state meet here: the stored `status`, and `isGoalActive`,
 * which also takes the view data into account.
 */
import { Link } from '@tanstack/react-router';
import {
  Card,
  CardAction,
  CardContent,
  CardDescription,
  CardFooter,
  CardHeader,
  CardLink,
  CardTitle,
} from '@veltrana/design-system/card';
import { Meta } from '@veltrana/design-system/meta';
import { withSoftHyphens } from '@veltrana/design-system/soft-hyphens';
import { formatDayFull } from '@veltrana/shared/planner/formats';
import { goalStatusBadge, goalTasks, goalTaskStats, progressOf } from '@veltrana/shared/planner/goals';
import type { Lernziel } from '@veltrana/shared/planner/records';
import { targetDateDistance } from '@veltrana/shared/planner/texts';
import { isGoalActive, type LernplanerView } from '@veltrana/shared/planner/view';

import { GoalStatusBadge } from '@/components/content/goals/GoalBadge';
import { GoalDot } from '@/components/content/goals/GoalDot';
import { goalRoute } from '@/lib/planner/paths';

import { GoalProgress } from '../kit/GoalProgress';
import { missedNote } from '../kit/missedNote';

export function GoalCard({ data, goal }: { data: LernplanerView; goal: Lernziel }) {
  const { completedOn, id, name, status, targetDate } = goal;
  // `total` is also what decides on the note that there is no content yet.
  const { done, pct, total } = progressOf(data, goalTasks(data, id));
  const isActive = isGoalActive(data, goal);
  // These counts reach the footer for active goals alone. With 0 missed and 3 unscheduled the sum
  // is 3, so the footer appears; with 0 and 0 its border would frame nothing.
  const { missed, unscheduled } = goalTaskStats(data, goal);
  const badge = goalStatusBadge(data, goal);

  // The completion date and the archived note are checked separately, so an archived goal that was
  // completed earlier shows both. Soft hyphens go into the visible name only; the progress bar's
  // label takes the plain one.
  return (
    <Card size="sm" className="h-full">
      <CardHeader>
        <CardTitle className="flex items-baseline gap-2">
          <GoalDot goal={goal} />
          <CardLink asChild className="line-clamp-3 min-w-0 wrap-break-word hyphens-auto">
            <Link {...goalRoute(id)}>{withSoftHyphens(name)}</Link>
          </CardLink>
        </CardTitle>
        <CardDescription>
          <Meta>
            {`Zieldatum ${formatDayFull(targetDate)}`}
            {isActive && targetDateDistance(data.today, goal)}
            {!isActive && completedOn && `abgeschlossen am ${formatDayFull(completedOn)}`}
            {status === 'archiviert' && 'Archiviert'}
            {isActive && total === 0 && 'Noch keine Inhalte'}
          </Meta>
        </CardDescription>
        {badge && (
          <CardAction>
            <GoalStatusBadge status={badge} />
          </CardAction>
        )}
      </CardHeader>
      <CardContent className="mt-auto flex flex-col gap-2">
        <GoalProgress goal={goal} value={pct} aria-label={`Fortschritt ${name}`} />
        <p className="text-muted-foreground flex justify-between gap-3 text-xs tabular-nums">
          <span>{`${pct} % erledigt`}</span>
          <span>{`${done} von ${total} Inhalten`}</span>
        </p>
      </CardContent>
      {isActive && missed.count + unscheduled.count > 0 && (
        <CardFooter className="border-t">
          <Meta className="text-xs tabular-nums">
            {missedNote(missed.count)}
            {unscheduled.count > 0 && `${unscheduled.count} ungeplant`}
          </Meta>
        </CardFooter>
      )}
    </Card>
  );
}
