/*
 * Asks before a task is skipped or deleted. Both dialogs find the task by the aufgabeId of the
 * payload and pass a write function to ConfirmWriteDialog, which runs it on confirmation and
 * closes once it has succeeded. Skipping then offers a way back in a toast; deleting differs in
 * its wording between library contents and other tasks.
 */
import { contentKindAccusative } from '@veltrana/shared/planner/texts';
import { goalById, isContentKind, taskById } from '@veltrana/shared/planner/view';

import { useLastDefined } from '@/hooks/useLastDefined';
import { useLernplanerView } from '@/lib/planner/queries';

import { useLernplanerActions } from '../kit/useLernplanerActions';
import { ConfirmWriteDialog } from './ConfirmWriteDialog';
import type { PlannerDialogState } from './PlannerDialog';
import { showSkippedToast } from './showSkippedToast';

type AufgabeDialogProps = PlannerDialogState & { payload: { aufgabeId: string } };

export function SkipAufgabeDialog({ payload, ...state }: AufgabeDialogProps) {
  const { deselectTask, reselectTask } = useLernplanerActions();
  // The last task found is kept, so the question still has its title if the task leaves the view
  // while the dialog is open.
  const task = useLastDefined(taskById(useLernplanerView(), payload.aufgabeId));
  // Without a task, write is undefined and a confirmation merely closes the dialog. onDone runs
  // only after a successful write and gives the toast reselectTask as the step that undoes it.
  return (
    <ConfirmWriteDialog
      {...state}
      title="Aufgabe überspringen?"
      confirmLabel="Überspringen"
      write={task && (() => deselectTask(task.id))}
      onDone={() => task && showSkippedToast(task.title, 'die Aufgabe', () => reselectTask(task.id))}
    >
      „{task?.title}“ zählt danach nicht mehr zu deinem Plan und steht nicht mehr im Kalender. Du findest die
      Aufgabe im Lernziel unter „Übersprungen“ und kannst sie dort wieder aufnehmen.
    </ConfirmWriteDialog>
  );
}

/** What comes from the library only leaves the plan; what people wrote themselves is gone. */
export function DeleteAufgabeDialog({ payload, ...state }: AufgabeDialogProps) {
  const { deleteTask } = useLernplanerActions();
  const view = useLernplanerView();
  const task = useLastDefined(taskById(view, payload.aufgabeId));
  const goal = useLastDefined(goalById(view, task?.lernzielId));
  // Shared by both returns below, so they differ in their texts alone: either way the same
  // deleteTask call runs.
  const dialog = { ...state, danger: true, write: task && (() => deleteTask(task.id)) };

  // A task that was not found falls through to the second question, where the optional access to
  // its title keeps the render from failing.
  if (task && isContentKind(task)) {
    return (
      <ConfirmWriteDialog {...dialog} title="Aus dem Lernziel entfernen?" confirmLabel="Entfernen">
        „{task.title}“ wird aus dem Lernziel „{goal?.name}“ entfernt und taucht in deinem Plan nicht mehr auf.
        Dein Bearbeitungsstand in Veltrana bleibt erhalten. Du kannst {contentKindAccusative(task.kind)}{' '}
        später wieder hinzufügen.
      </ConfirmWriteDialog>
    );
  }
  return (
    <ConfirmWriteDialog {...dialog} title="Aufgabe löschen?" confirmLabel="Löschen">
      „{task?.title}“ wird endgültig gelöscht. Das lässt sich nicht rückgängig machen.
    </ConfirmWriteDialog>
  );
}
