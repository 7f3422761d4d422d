/*
 * Puts a confirmation in front of skipping or deleting a Lernpaket. Both dialogs look the record
 * up in the planner view by the id in their payload, keep the last one found, and hand
 * ConfirmWriteDialog a write together with what follows it. Skipping ends in a toast that can take
 * it back, deleting in leaving the page of the Lernpaket.
 */
import { isPlatformLernpaket } from '@veltrana/shared/planner/drafts';
import { lernpaketById } from '@veltrana/shared/planner/view';

import { useLastDefined } from '@/hooks/useLastDefined';
import { useLernplanerView } from '@/lib/planner/queries';

import { useLernplanerActions } from '../kit/useLernplanerActions';
import { ConfirmWriteDialog } from './ConfirmWriteDialog';
import type { PlannerDialogState } from './PlannerDialog';
import { showSkippedToast } from './showSkippedToast';
import { useLeavePageOf } from './useLeavePageOf';

type LernpaketDialogProps = PlannerDialogState & { payload: { lernpaketId: string } };

export function SkipLernpaketDialog({ payload, ...state }: LernpaketDialogProps) {
  const { deselectPackage, reselectPackage } = useLernplanerActions();
  // The view may lose the record while the dialog is still shown. The last one found keeps the
  // name in the text and the id for the undo. Before any was found, write is undefined.
  const lernpaket = useLastDefined(lernpaketById(useLernplanerView(), payload.lernpaketId));
  return (
    <ConfirmWriteDialog
      {...state}
      title="Lernpaket überspringen?"
      confirmLabel="Überspringen"
      write={lernpaket && (() => deselectPackage(lernpaket.id))}
      onDone={() =>
        lernpaket && showSkippedToast(lernpaket.name, 'das Lernpaket', () => reselectPackage(lernpaket.id))
      }
    >
      Die Aufgaben von „{lernpaket?.name}“ zählen danach nicht mehr zu deinem Plan und stehen nicht mehr im
      Kalender. Du findest das Lernpaket im Lernziel unter „Übersprungen“ und kannst es dort wieder aufnehmen.
    </ConfirmWriteDialog>
  );
}

export function DeleteLernpaketDialog({ payload, ...state }: LernpaketDialogProps) {
  const { deleteLernpaket } = useLernplanerActions();
  const { leavePackage } = useLeavePageOf();
  const lernpaket = useLastDefined(lernpaketById(useLernplanerView(), payload.lernpaketId));
  const dialog = {
    ...state,
    danger: true,
    write: lernpaket && (() => deleteLernpaket(lernpaket.id)),
    // The route to leave is built from the id and lernzielId of the kept record, so this works
    // even when the view no longer has it.
    onDone: () => lernpaket && leavePackage(lernpaket),
  };

  // Both branches share the same write and follow-up; only the wording differs. A platform
  // Lernpaket tells that the progress made there stays.
  if (lernpaket && isPlatformLernpaket(lernpaket)) {
    return (
      <ConfirmWriteDialog {...dialog} title="Lernpaket entfernen?" confirmLabel="Entfernen">
        „{lernpaket.name}“ wird mit allen seinen Aufgaben aus dem Lernziel entfernt, auch den erledigten. Dein
        Bearbeitungsstand in Veltrana bleibt erhalten.
      </ConfirmWriteDialog>
    );
  }
  return (
    <ConfirmWriteDialog {...dialog} title="Lernpaket löschen?" confirmLabel="Löschen">
      „{lernpaket?.name}“ wird mit allen seinen Aufgaben endgültig gelöscht. Das lässt sich nicht rückgängig
      machen.
    </ConfirmWriteDialog>
  );
}
