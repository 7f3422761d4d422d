import { useQuery } from '@tanstack/react-query';
import { Link, useSearch } from '@tanstack/react-router';
import { Button } from '@veltrana/design-system/button';
import { zonedDay } from '@veltrana/shared/planner/timeZones';
import { goalById, taskById, toLernplanerView } from '@veltrana/shared/planner/view';
import { ArrowLeft, CalendarCheck } from 'lucide-react';

import { ErrorBoundary } from '@/components/errors/ErrorBoundary';
import { Notice } from '@/components/page/Notice';
import { LERNPLANER_PATHS } from '@/lib/planner/paths';
import { lernplanerQueryOptions } from '@/lib/planner/queries';

import { GoalBadge } from './GoalBadge';

/**
 * The way back for whoever opened a content from the study plan; for all others nothing. The page never waits for it,
 * nor fails with it.
 */
export function LernplanBanner() {
  const { lernplan: taskId, lernplanVon: returnPath } = useSearch({ strict: false });
  if (!taskId) return null;
  return (
    <ErrorBoundary name="lernplan-banner" fallback={null} resetKey={taskId}>
      <TaskBanner key={taskId} taskId={taskId} returnPath={returnPath ?? LERNPLANER_PATHS.root} />
    </ErrorBoundary>
  );
}

function TaskBanner({ taskId, returnPath }: { taskId: string; returnPath: string }) {
  // Not suspended, as elsewhere in the planner: a plan that failed to load is asked for again with the next task.
  const { data: plan } = useQuery(lernplanerQueryOptions);
  const view = plan && toLernplanerView(plan, zonedDay(plan.einstellungen.timeZone));
  const task = view && taskById(view, taskId);
  const goal = view && goalById(view, task?.lernzielId);
  if (task?.status !== 'offen') return null;
  return (
    <Notice
      variant="slate"
      icon={CalendarCheck}
      title="Aus deinem Lernplan"
      actions={
        <div className="flex w-full flex-wrap items-center justify-between gap-2">
          {goal && <GoalBadge goal={goal} />}
          <Button asChild variant="secondary" size="sm">
            <Link to={returnPath}>
              <ArrowLeft aria-hidden />
              Zurück zum Lernplaner
            </Link>
          </Button>
        </div>
      }
    />
  );
}
