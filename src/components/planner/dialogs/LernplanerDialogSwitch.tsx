import type { LernplanerDialog } from '@/stores/lernplanerUi.store';

import { DeleteAufgabeDialog, SkipAufgabeDialog } from './AufgabeDialogs';
import { DeleteLernpaketDialog, SkipLernpaketDialog } from './LernpaketDialogs';
import { ArchiveLernzielDialog, CompleteLernzielDialog, DeleteLernzielDialog } from './LernzielDialogs';
import { MoveToLernzielDialog } from './MoveToLernzielDialog';

export type PlannerDialogState = { open: boolean; onOpenChange: (open: boolean) => void };

export function LernplanerDialogSwitch({
  request,
  ...state
}: PlannerDialogState & { request: LernplanerDialog }) {
  switch (request.name) {
    case 'lernzielAbschliessen':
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
    default:
      return null;
  }
}
