/*
 * Offers the actions that change where a task belongs or whether it counts: moving it into a goal,
 * skipping it, taking it up again, removing it. Taking it up again happens at once, the other
 * three open a dialog from the UI store. Which buttons appear depends on the task together with
 * its package and the goals of the plan.
 */
import { Button } from '@veltrana/design-system/button';
import { removeLabel, RESELECT_LABEL, SKIP_LABEL } from '@veltrana/shared/planner/texts';
import { isContentKind, lernpaketById, type PlannerTask } from '@veltrana/shared/planner/view';
import { FolderInput, Trash2 } from 'lucide-react';
import type { RefObject } from 'react';

import { useHasActiveGoals, useIsGoalTaskInSelectedPackage, useLernplanerView } from '@/lib/planner/queries';
import { useLernplanerUiActions } from '@/stores/lernplanerUi.store';

import { setFocusReturnTarget } from '../frame/focusReturn';
import { useLernplanerActions } from '../kit/useLernplanerActions';
import { PackageLink } from './PackageLink';
import { SheetSection } from './SheetSection';

type TaskManageSectionProps = { task: PlannerTask; panel: RefObject<HTMLElement | null> };

/** Where a task belongs, and whether it still does. */
export function TaskManageSection({ task, panel }: TaskManageSectionProps) {
  const { reselectTask } = useLernplanerActions();
  const { openDialog } = useLernplanerUiActions();
  const hasActiveGoals = useHasActiveGoals();
  // Gates both skipping and taking up again. In a skipped package neither button is shown; the
  // notice with the package link stands in their place.
  const canBeSkipped = useIsGoalTaskInSelectedPackage(task);
  // Undefined when no package is found for the task, which hides the notice just as `false` does.
  const isPackageSkipped = lernpaketById(useLernplanerView(), task.lernpaketId)?.deselected;
  const isContent = isContentKind(task);

  // The return target has to be set before the dialog opens. It is given as a function, so the
  // panel is looked up when the focus goes back and not at the time of the click.
  function ask(dialog: 'aufgabeLoeschen' | 'aufgabeUeberspringen' | 'inLernzielVerschieben') {
    setFocusReturnTarget(() => panel.current);
    // The dialog gets just the id of the task, not the task itself.
    openDialog(dialog, { aufgabeId: task.id });
  }

  // Moving is offered for open tasks without a goal, and only if there is an active goal to move
  // them to. The button for removing is there in every state; its label and icon depend on whether
  // the task is library content.
  return (
    <SheetSection title="Verwalten">
      {isPackageSkipped && (
        <div className="flex flex-wrap items-baseline gap-x-2 text-sm">
          Das ganze Lernpaket ist übersprungen.
          <PackageLink task={task} />
        </div>
      )}
      <div className="flex flex-wrap gap-2">
        {!task.lernzielId && task.status === 'offen' && hasActiveGoals && (
          <Button variant="subtle" size="sm" onClick={() => ask('inLernzielVerschieben')}>
            <FolderInput aria-hidden />
            In Lernziel verschieben …
          </Button>
        )}
        {canBeSkipped && task.deselected && (
          <Button variant="subtle" size="sm" onClick={() => void reselectTask(task.id)}>
            {RESELECT_LABEL}
          </Button>
        )}
        {canBeSkipped && !task.deselected && (
          <Button variant="subtle" size="sm" onClick={() => ask('aufgabeUeberspringen')}>
            {SKIP_LABEL}
          </Button>
        )}
        <Button variant="destructive" size="sm" onClick={() => ask('aufgabeLoeschen')}>
          {!isContent && <Trash2 aria-hidden />}
          {removeLabel(isContent)}
        </Button>
      </div>
    </SheetSection>
  );
}
