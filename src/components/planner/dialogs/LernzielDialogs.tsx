/*
 * Asks for confirmation before a goal is completed, archived or deleted. Each dialog finds its
 * goal through useGoalOf, offers ConfirmWriteDialog a write bound to that goal's id, and reacts
 * once it is done: the first two with a toast, deletion by leaving the goal's page.
 */
import { goalById } from '@veltrana/shared/planner/view';

import { useLastDefined } from '@/hooks/useLastDefined';
import { toast } from '@/lib/errorHandling/toast';
import { useLernplanerView } from '@/lib/planner/queries';

import { useLernplanerActions } from '../kit/useLernplanerActions';
import { ConfirmWriteDialog } from './ConfirmWriteDialog';
import type { PlannerDialogState } from './PlannerDialog';
import { useLeavePageOf } from './useLeavePageOf';

type LernzielDialogProps = PlannerDialogState & { payload: { lernzielId: string } };

/**
 * As long as no goal has been found, write is undefined and the text has no name to show. Once
 * found, the goal is kept, so the sentence stays whole if the view drops it.
 */
export function CompleteLernzielDialog({ payload, ...state }: LernzielDialogProps) {
  const { completeGoal } = useLernplanerActions();
  const goal = useGoalOf(payload);
  return (
    <ConfirmWriteDialog
      {...state}
      title="Als abgeschlossen markieren?"
      confirmLabel="Als abgeschlossen markieren"
      write={goal && (() => completeGoal(goal.id))}
      onDone={() => toast.success('Lernziel abgeschlossen')}
    >
      „{goal?.name}“ verschwindet aus der Seitenleiste und aus deinem Plan. Offene Aufgaben belegen keine
      Lernzeit mehr. Du findest es unter „Abgeschlossen & vergangen“ und kannst es dort wieder aufnehmen.
    </ConfirmWriteDialog>
  );
}

/**
 * Works like completing, with another action and toast. It is not marked as danger, since the text
 * promises that the goal can be taken up again.
 */
export function ArchiveLernzielDialog({ payload, ...state }: LernzielDialogProps) {
  const { archiveGoal } = useLernplanerActions();
  const goal = useGoalOf(payload);
  return (
    <ConfirmWriteDialog
      {...state}
      title="Lernziel archivieren?"
      confirmLabel="Archivieren"
      write={goal && (() => archiveGoal(goal.id))}
      onDone={() => toast.success('Lernziel archiviert')}
    >
      „{goal?.name}“ verschwindet aus der Seitenleiste und aus deinem Plan. Nichts wird gelöscht; du kannst es
      jederzeit wieder aufnehmen.
    </ConfirmWriteDialog>
  );
}

export function DeleteLernzielDialog({ payload, ...state }: LernzielDialogProps) {
  const { deleteGoal } = useLernplanerActions();
  // The route is built from the payload's id alone, so leaving needs no record of the deleted
  // goal. It replaces the history entry, which keeps the back button from returning to a page
  // whose goal is gone.
  const { leaveGoal } = useLeavePageOf();
  const goal = useGoalOf(payload);
  return (
    <ConfirmWriteDialog
      {...state}
      danger
      title="Lernziel löschen?"
      confirmLabel="Endgültig löschen"
      write={goal && (() => deleteGoal(goal.id))}
      onDone={() => leaveGoal(payload.lernzielId)}
    >
      „{goal?.name}“ wird mit allen Lernpaketen und Aufgaben endgültig gelöscht. Dein Bearbeitungsstand in
      Veltrana bleibt erhalten. Archivieren lässt sich zurücknehmen, Löschen nicht.
    </ConfirmWriteDialog>
  );
}

/** A closing dialog still names what it has just removed. */
function useGoalOf({ lernzielId }: { lernzielId: string }) {
  // Once the lookup yields undefined, the goal from an earlier render is returned instead.
  return useLastDefined(goalById(useLernplanerView(), lernzielId));
}
