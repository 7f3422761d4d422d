/*
 * Renders a link to a task's package that also closes the task sheet when it is clicked.
 */
import { Link } from '@tanstack/react-router';
import { Button } from '@veltrana/design-system/button';
import type { PlannerTask } from '@veltrana/shared/planner/view';

import { lernpaketRoute } from '@/lib/planner/paths';
import { useLernplanerUiActions } from '@/stores/lernplanerUi.store';

/** "Lernpaket öffnen", as long as the task has a goal and a package. */
export function PackageLink({ task: { lernpaketId, lernzielId } }: { task: PlannerTask }) {
  // Must stay above the early return, as hooks have to run in the same order on every render.
  const { closeTask } = useLernplanerUiActions();
  // The route needs both ids, so a task with just one of them gets no link.
  if (!lernzielId || !lernpaketId) return null;
  return (
    <Button asChild variant="link" size="sm" className="self-start">
      <Link {...lernpaketRoute(lernzielId, lernpaketId)} onClick={closeTask}>
        Lernpaket öffnen
      </Link>
    </Button>
  );
}
