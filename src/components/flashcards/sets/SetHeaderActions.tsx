import { DropdownMenuItem, DropdownMenuSeparator } from '@veltrana/design-system/dropdown-menu';
import type { FlashcardsSetOverviewItem } from '@veltrana/shared/flashcards/records';
import { FolderInput, FolderPlus, Pencil, Trash2 } from 'lucide-react';

import { RowActions } from '@/components/page/RowActions';

import { CreateFlashcardButton } from '../kit/CreateFlashcardButton';
import { SetFavouriteStar } from './SetFavouriteStar';
import { SetReviewChooser } from './SetReview';
import { useSetActions } from './useSetActions';

type SetHeaderActionsProps = {
  set: FlashcardsSetOverviewItem;
  /** Whether others fit into it. */
  canNest: boolean;
  onDelete: () => void;
};

export function SetHeaderActions({ set, canNest, onDelete }: SetHeaderActionsProps) {
  const { id, name } = set;
  const { createSubset, editSet, moveSet } = useSetActions();

  return (
    <>
      <SetFavouriteStar setId={id} className="-ml-2" />
      <RowActions label="Mehr zum Set">
        {() => (
          <>
            <DropdownMenuItem onSelect={() => editSet(set)}>
              <Pencil aria-hidden />
              Bearbeiten
            </DropdownMenuItem>
            <DropdownMenuItem disabled={!canNest} onSelect={() => createSubset(set)}>
              <FolderPlus aria-hidden />
              Unterset erstellen
            </DropdownMenuItem>
            <DropdownMenuItem onSelect={() => moveSet(set)}>
              <FolderInput aria-hidden />
              Verschieben
            </DropdownMenuItem>
            <DropdownMenuSeparator />
            <DropdownMenuItem variant="destructive" onSelect={onDelete}>
              <Trash2 aria-hidden />
              Löschen
            </DropdownMenuItem>
          </>
        )}
      </RowActions>
      <CreateFlashcardButton
        preSelectedSet={{ id, name }}
        firstStepsHint="flashcard-set-add-card"
        variant="secondary"
      />
      <SetReviewChooser {...set} setId={id} setTitle={name} />
    </>
  );
}
