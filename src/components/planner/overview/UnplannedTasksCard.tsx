import { Link } from '@tanstack/react-router';
import { Card, CardContent, CardLink } from '@veltrana/design-system/card';
import { IconChip } from '@veltrana/design-system/icon-chip';
import { Meta } from '@veltrana/design-system/meta';
import { formatTasksMinutes, sumMinutes } from '@veltrana/shared/planner/formats';
import { missedInEarlierWeeks, unplannedGoalTasks } from '@veltrana/shared/planner/goals';
import { goalShortName } from '@veltrana/shared/planner/texts';
import { goalById, type LernplanerView } from '@veltrana/shared/planner/view';
import { pluralize } from '@veltrana/utils/pluralize';
import { CalendarPlus, ChevronRight } from 'lucide-react';

import { LERNPLANER_PATHS } from '@/lib/planner/paths';

/** Leads to the tasks that wait for a day, or for a new one. */
export function UnplannedTasksCard({ data }: { data: LernplanerView }) {
  const missed = missedInEarlierWeeks(data);
  const unplanned = unplannedGoalTasks(data);
  const tasks = [...missed, ...unplanned];
  if (tasks.length === 0) return null;
  const goalIds = [...new Set(tasks.flatMap(({ lernzielId }) => lernzielId ?? []))];
  const goal = goalIds.length === 1 ? goalById(data, goalIds[0]) : undefined;

  return (
    <Card size="sm">
      <CardContent className="flex items-center gap-3">
        <IconChip>
          <CalendarPlus />
        </IconChip>
        <div className="min-w-0 flex-1">
          <CardLink asChild className="block text-sm font-medium">
            {/* They stand below the days. */}
            <Link to={LERNPLANER_PATHS.plan} hash="ungeplant" hashScrollIntoView={{ block: 'nearest' }}>
              {missed.length > 0 && unplanned.length > 0 && `${missed.length} verpasste und `}
              {unplanned.length > 0
                ? pluralize(unplanned.length, 'ungeplante Aufgabe', 'ungeplante Aufgaben')
                : pluralize(missed.length, 'verpasste Aufgabe', 'verpasste Aufgaben')}
            </Link>
          </CardLink>
          <Meta>
            {sumMinutes(tasks) > 0 && formatTasksMinutes(tasks)}
            {goal ? goalShortName(goal) : goalIds.length > 1 && `in ${goalIds.length} Lernzielen`}
          </Meta>
        </div>
        <ChevronRight aria-hidden className="text-icon size-4 shrink-0" />
      </CardContent>
    </Card>
  );
}
