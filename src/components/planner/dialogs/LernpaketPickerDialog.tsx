/*
 * Shows the picker that belongs to the given kind and adds what is chosen there to one goal. The
 * picker gets the content ids the goal already has and the deselected ones, and its closing is
 * routed by whether anything was added.
 */
import type { PlatformArt } from '@veltrana/shared/planner/drafts';
import { deselectedContentIds, goalContentIds } from '@veltrana/shared/planner/goals';
import type { LernpaketDraft } from '@veltrana/shared/planner/records';
import { useRef } from 'react';

import { useLernplanerView } from '@/lib/planner/queries';
import { useLernplanerUiActions } from '@/stores/lernplanerUi.store';

import { PACKAGE_PICKERS } from '../picker/packagePickers';
import { useAddLernpaket } from './AddLernpaketDialog';
import type { PlannerDialogState } from './PlannerDialog';

type LernpaketPickerDialogProps = PlannerDialogState & {
  kind: PlatformArt;
  lernzielId: string;
};

/** Adds contents of the library to a goal. Closed without a choice, it leads back to the kinds of packages. */
export function LernpaketPickerDialog({ kind, lernzielId, open, onOpenChange }: LernpaketPickerDialogProps) {
  const { openDialog } = useLernplanerUiActions();
  const addLernpaket = useAddLernpaket(lernzielId);
  const view = useLernplanerView();
  // A ref, because the picker may close right after onSubmit, still holding the handlers of the
  // same render. State would read false there.
  const hasAdded = useRef(false);

  const picker = {
    open,
    existingContentIds: goalContentIds(view, lernzielId),
    deselectedContentIds: deselectedContentIds(view, lernzielId),
    submitLabel: 'Lernpaket hinzufügen',
    async onSubmit(draft: LernpaketDraft) {
      const isAdded = await addLernpaket(draft);
      // One success is enough: a later failed add leaves it true.
      hasAdded.current ||= isAdded;
      return isAdded;
    },
    // Takes no argument, so every call counts as closing.
    onOpenChange() {
      if (hasAdded.current) onOpenChange(false);
      else openDialog('lernpaketHinzufuegen', { lernzielId });
    },
  };
  const Picker = PACKAGE_PICKERS[kind];
  return <Picker {...picker} />;
}
