/*
 * Reads a task id and a way back from the page's search parameters and, while that task is open,
 * shows a notice with its goal and a link back. Loading and errors stay inside this banner:
 * Suspense shows nothing in the meantime, and the boundary falls back to an empty component.
 */
import { QueryErrorResetBoundary, useQueryErrorResetBoundary } from '@tanstack/react-query';
import { Link, useSearch } from '@tanstack/react-router';
import { Button } from '@veltrana/design-system/button';
import { ArrowLeft, CalendarCheck } from 'lucide-react';
import { Suspense, useEffect } from 'react';

import { ErrorBoundary } from '@/components/errors/ErrorBoundary';
import { Notice } from '@/components/page/Notice';
import { LERNPLANER_PATHS } from '@/lib/planner/paths';
import { useAufgabe, useLernziel } from '@/lib/planner/queries';

import { GoalBadge } from './GoalBadge';

/**
 * The way back for whoever opened a content from the study plan; for all others nothing. The page never waits for it,
 * nor fails with it.
 */
export function LernplanBanner() {
  // Not strict, since the banner is not bound to one route; either value may be missing.
  const { lernplan: taskId, lernplanVon: returnPath } = useSearch({ strict: false });
  if (!taskId) return null;
  return (
    <QueryErrorResetBoundary>
      <ErrorBoundary name="lernplan-banner" fallback={FailedBanner} resetKey={taskId}>
        <Suspense>
          <TaskBanner taskId={taskId} returnPath={returnPath ?? LERNPLANER_PATHS.root} />
        </Suspense>
      </ErrorBoundary>
    </QueryErrorResetBoundary>
  );
}

/** Nothing, but the next task may ask for the plan again. */
function FailedBanner() {
  const { reset } = useQueryErrorResetBoundary();
  // In an effect, because the reset changes state outside this component and must not run while it
  // renders.
  useEffect(reset, [reset]);
  return null;
}

function TaskBanner({ taskId, returnPath }: { taskId: string; returnPath: string }) {
  const task = useAufgabe(taskId);
  // Depends on the task before it, so without one it is called with undefined.
  const goal = useLernziel(task?.lernzielId);
  // Stays below both hooks. A task that was not found ends here too, as undefined is not "offen".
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
