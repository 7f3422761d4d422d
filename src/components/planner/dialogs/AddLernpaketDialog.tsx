/*
 * Shows LernpaketForm in a dialog and adds the draft it yields to an existing goal. The form hands
 * the draft to add, which stores it through useAddLernpaket and closes the dialog only on success.
 * usePackageKind supplies the chosen art and its place, is told of entries through noteEntry, and
 * is asked before the user leaves. A choice from the library opens another dialog through the UI
 * store instead.
 */
import { draftName } from '@veltrana/shared/planner/drafts';
import { goalContentIds } from '@veltrana/shared/planner/goals';
import type { LernpaketDraft } from '@veltrana/shared/planner/records';
import { lernpaketAddedMessage, targetDateMessage } from '@veltrana/shared/planner/texts';
import { goalById } from '@veltrana/shared/planner/view';

import { useLastDefined } from '@/hooks/useLastDefined';
import { usePending } from '@/hooks/usePending';
import { toast } from '@/lib/errorHandling/toast';
import { useLernplanerView } from '@/lib/planner/queries';
import { useLernplanerUiActions } from '@/stores/lernplanerUi.store';

import { LernpaketForm } from '../forms/LernpaketForm';
import { usePackageKind } from '../forms/usePackageKind';
import { useLernplanerActions } from '../kit/useLernplanerActions';
import { PlannerDialog, type PlannerDialogState } from './PlannerDialog';

type AddLernpaketDialogProps = PlannerDialogState & {
  lernzielId: string;
  /** Starts with an event at a fixed time. */
  appointment?: boolean;
};

/** Adds a package to a goal. What comes from the library is picked in a dialog of its own, which takes this one's place. */
export function AddLernpaketDialog({ lernzielId, appointment = false, ...state }: AddLernpaketDialogProps) {
  const { openDialog } = useLernplanerUiActions();
  const addLernpaket = useAddLernpaket(lernzielId);
  const view = useLernplanerView();
  const goal = useLastDefined(goalById(view, lernzielId));
  const { art, changeArt, mayLeaveForm, noteEntry, place } = usePackageKind({
    firstArt: appointment ? 'einzelaufgabe' : null,
  });
  const [isPending, run] = usePending();
  // Stands below all hooks, so their order is the same whether or not the goal is found.
  if (!goal) return null;

  async function add(draft: LernpaketDraft) {
    // The pending state lasts as long as this call. Its result also goes back to the form, which
    // can so tell a stored draft from a failed one.
    const isAdded = await run(() => addLernpaket(draft));
    if (isAdded) state.onOpenChange(false);
    return isAdded;
  }

  async function requestClose() {
    // During a running add no question is asked. Closing does not cancel the add, so its success
    // toast still appears afterwards.
    if (isPending || (await mayLeaveForm())) state.onOpenChange(false);
  }

  // Whatever value PlannerDialog reports, it is taken as a wish to close. In the description, a
  // goal due today does not count as past yet; only a targetDate before today brings the other
  // message.
  return (
    <PlannerDialog
      open={state.open}
      onOpenChange={() => void requestClose()}
      size="lg"
      title="Lernpaket hinzufügen"
      description={`Zu „${goal.name}“. ${
        goal.targetDate < view.today ? targetDateMessage(goal) : 'Aufgaben ohne Datum bleiben ungeplant.'
      }`}
    >
      <LernpaketForm
        art={art}
        place={place}
        initialZeitModus={appointment ? 'uhrzeit' : 'dauer'}
        existingContentIds={goalContentIds(view, lernzielId)}
        today={view.today}
        pending={isPending}
        onArtChange={changeArt}
        onEntry={noteEntry}
        onAdd={add}
        onPickerSelect={(kind) => openDialog(`${kind}Picker`, { lernzielId })}
      />
    </PlannerDialog>
  );
}

/** Answers whether the package is in the plan now, where the backend may have found it among the skipped ones. */
export function useAddLernpaket(lernzielId: string) {
  const { addLernpaketFromDraft } = useLernplanerActions();
  return async (draft: LernpaketDraft) => {
    const added = await addLernpaketFromDraft(lernzielId, draft);
    if (added) toast.success(lernpaketAddedMessage(draftName(draft), added.resumed));
    // Only false counts as a failure. A result with resumed shows the toast and gives true; an
    // empty one such as undefined or null gives true without a toast.
    return added !== false;
  };
}
