/*
 * Lists the sets that are not deleted and offers to create, edit, move or delete them. Deleting
 * runs through the list's own store and the dialog fed from it, for a single row as for a
 * selection. Editing and moving go through separate set actions and leave that store alone.
 * Creating is open from the header at any time and once more from the empty list.
 */
import { Button } from '@veltrana/design-system/button';
import { Layers, Plus } from 'lucide-react';
import type { ComponentProps } from 'react';

import { SET_SORT_OPTIONS } from '@/lib/flashcards/sortOptions';
import { firstStepsHint } from '@/lib/guidance/first-steps/firstStepsHint';
import { useMySetsListStore } from '@/stores/flashcards/flashcardsSet.store';
import { useFlashcardsSetEditorStore } from '@/stores/flashcards/flashcardsSetEditor.store';

import { FlashcardsPage, FlashcardsPageHeader } from './FlashcardsPage';
import { FilteredListView } from './lists/FilteredListView';
import { FlashcardsEmpty } from './lists/FlashcardsEmpty';
import { FlashcardsSetsTable } from './lists/FlashcardsSetsTable';
import { getDialogProps } from './lists/getDialogProps';
import { FlashcardsSetRowActionsMenu } from './lists/RowActionsMenu';
import { FlashcardsSetDeleteDialog } from './lists/SelectionDialogs';
import { useFilteredSets } from './lists/useFilteredList';
import { MoveFlashcardsSetDialog } from './sets/MoveFlashcardsSetDialog';
import { useSetActions } from './sets/useSetActions';

export function MySetsPage() {
  const store = useMySetsListStore();
  const { handleActionWithDialog } = store;
  // `table` holds what only the table needs; `list` is everything else and feeds the view with
  // search and sorting around it.
  const { table, ...list } = useFilteredSets(store, { deletionState: 'notDeleted' });
  // Both take the whole set, whereas deleting needs only its id and name. The move dialog below
  // gets no props, so it does not depend on this page's list.
  const { editSet, moveSet } = useSetActions();

  return (
    <FlashcardsPage title="Meine Karteikarten-Sets">
      <FlashcardsPageHeader title="Meine Sets" actions={<CreateSetButton />} />
      <FilteredListView
        store={store}
        list={list}
        placeholder="Sets durchsuchen"
        sortOptions={SET_SORT_OPTIONS}
        failure="Deine Sets konnten nicht geladen werden"
        actions={['delete']}
      >
        <FlashcardsSetsTable
          {...table}
          label="Meine Sets"
          selection={store}
          menu={(set) => (
            <FlashcardsSetRowActionsMenu
              onEdit={() => editSet(set)}
              onMove={() => moveSet(set)}
              onDelete={() => handleActionWithDialog('delete', set.id, set.name)}
            />
          )}
          empty={
            <FlashcardsEmpty
              icon={<Layers aria-hidden />}
              title="Noch keine Sets"
              description="Ordne deine Karten in Sets, um sie gezielt zu lernen."
              action={<CreateSetButton variant="secondary" />}
            />
          }
        />
      </FilteredListView>
      <FlashcardsSetDeleteDialog {...getDialogProps(store, 'delete')} />
      <MoveFlashcardsSetDialog />
    </FlashcardsPage>
  );
}

/**
 * Without a `variant` the button falls back to its own default look, as in the header; the empty
 * list asks for the quieter one.
 */
function CreateSetButton({ variant }: Pick<ComponentProps<typeof Button>, 'variant'>) {
  // Selecting just the handler keeps the button from rendering again on other changes in the
  // editor's store. It is called without arguments, so the click event is not mistaken for a set
  // to edit.
  const createSet = useFlashcardsSetEditorStore((editor) => editor.handleUpsertFlashcardsSet);
  return (
    <Button
      type="button"
      variant={variant}
      onClick={() => createSet()}
      {...firstStepsHint('flashcard-set-create')}
    >
      <Plus aria-hidden />
      Set erstellen
    </Button>
  );
}
