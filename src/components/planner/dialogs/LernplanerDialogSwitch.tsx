/*
 * Turns a dialog request from the store into the matching dialog component. The request's name
 * picks the case and thereby the type of its payload, while open and onOpenChange are passed
 * through unchanged to whichever dialog is rendered.
 */
import type { LernplanerDialog } from '@/stores/lernplanerUi.store';

import { AddLernpaketDialog } from './AddLernpaketDialog';
import { DeleteAufgabeDialog, SkipAufgabeDialog } from './AufgabeDialogs';
import { DayStudyTimeDialog } from './DayStudyTimeDialog';
import { EditLernzielDialog } from './EditLernzielDialog';
import { FreeDaysDialog } from './FreeDaysDialog';
import { DeleteLernpaketDialog, SkipLernpaketDialog } from './LernpaketDialogs';
import { LernpaketPickerDialog } from './LernpaketPickerDialog';
import { ArchiveLernzielDialog, CompleteLernzielDialog, DeleteLernzielDialog } from './LernzielDialogs';
import { MoveToLernzielDialog } from './MoveToLernzielDialog';
import type { PlannerDialogState } from './PlannerDialog';

export function LernplanerDialogSwitch({
  request,
  ...state
}: PlannerDialogState & { request: LernplanerDialog }) {
  switch (request.name) {
    // Some dialogs take the payload's fields as props of their own, others take the payload as one
    // object, as their prop types demand. State is spread last, so a payload field could not
    // replace open or onOpenChange.
    case 'lernpaketHinzufuegen':
      return <AddLernpaketDialog {...request.payload} {...state} />;
    case 'inhaltePicker':
      // Two requests share one component; the kind set here decides which picker it shows.
      return <LernpaketPickerDialog kind="inhalte" {...request.payload} {...state} />;
    case 'lernpfadPicker':
      return <LernpaketPickerDialog kind="lernpfad" {...request.payload} {...state} />;
    case 'lernzielBearbeiten':
      return <EditLernzielDialog {...request.payload} {...state} />;
    case 'lernzielAbschliessen':
      // From here on payload stays one prop, which the dialog separates from the state it passes
      // on.
      return <CompleteLernzielDialog payload={request.payload} {...state} />;
    case 'lernzielArchivieren':
      return <ArchiveLernzielDialog payload={request.payload} {...state} />;
    case 'lernzielLoeschen':
      return <DeleteLernzielDialog payload={request.payload} {...state} />;
    case 'inLernzielVerschieben':
      return <MoveToLernzielDialog payload={request.payload} {...state} />;
    case 'aufgabeUeberspringen':
      return <SkipAufgabeDialog payload={request.payload} {...state} />;
    case 'aufgabeLoeschen':
      return <DeleteAufgabeDialog payload={request.payload} {...state} />;
    case 'lernpaketUeberspringen':
      return <SkipLernpaketDialog payload={request.payload} {...state} />;
    case 'lernpaketLoeschen':
      return <DeleteLernpaketDialog payload={request.payload} {...state} />;
    case 'tagLernzeit':
      return <DayStudyTimeDialog payload={request.payload} {...state} />;
    case 'lernfreieTage':
      return <FreeDaysDialog payload={request.payload} {...state} />;
    default:
      // Fails type checking as soon as a request name has no case above, because request is then
      // not narrowed to never. At run time an unknown name renders nothing.
      request satisfies never;
      return null;
  }
}
