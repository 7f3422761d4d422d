/*
 * Shows the deleted sets as a list that can be searched and sorted, and from which sets are
 * restored or deleted for good. Filter hook, table selection and dialogs all work on one store, so
 * what is chosen in the list is what the dialogs are given. A row's menu only reports the action
 * to that store; the change itself is left to what follows from the dialogs.
 */
import { Trash2 } from 'lucide-react';

import { SET_SORT_OPTIONS } from '@/lib/flashcards/sortOptions';
import { useTrashBinSetsListStore } from '@/stores/flashcards/flashcardsSet.store';

import { FilteredListView } from './lists/FilteredListView';
import { FlashcardsEmpty } from './lists/FlashcardsEmpty';
import { FlashcardsSetsTable } from './lists/FlashcardsSetsTable';
import { getDialogProps } from './lists/getDialogProps';
import { FlashcardsSetRowActionsMenu } from './lists/RowActionsMenu';
import { DeleteFlashcardsSetsPermanentlyDialog, RestoreFlashcardsSetsDialog } from './lists/SelectionDialogs';
import { useFilteredSets } from './lists/useFilteredList';

export function FlashcardsTrashBinSetsPage() {
  const store = useTrashBinSetsListStore();
  // For sets the name is passed along with the id, unlike in the list of cards, which passes the
  // id alone.
  const { handleActionWithDialog } = store;
  // `deletionState` is what limits the list to deleted sets; without it the entries for restoring
  // would not fit the rows.
  const { table, ...list } = useFilteredSets(store, { deletionState: 'deleted' });

  return (
    <>
      <FilteredListView
        store={store}
        list={list}
        placeholder="Sets durchsuchen"
        sortOptions={SET_SORT_OPTIONS}
        failure="Die gelöschten Sets konnten nicht geladen werden"
        actions={['restore', 'deletePermanent']}
      >
        <FlashcardsSetsTable
          isInBin
          {...table}
          label="Gelöschte Sets"
          selection={store}
          menu={({ id, name }) => (
            <FlashcardsSetRowActionsMenu
              onRestore={() => handleActionWithDialog('restore', id, name)}
              onDeletePermanent={() => handleActionWithDialog('deletePermanent', id, name)}
            />
          )}
          empty={
            <FlashcardsEmpty
              icon={<Trash2 aria-hidden />}
              title="Keine gelöschten Sets"
              description="Gelöschte Sets landen hier. Du kannst sie jederzeit wiederherstellen."
            />
          }
        />
      </FilteredListView>
      <RestoreFlashcardsSetsDialog {...getDialogProps(store, 'restore')} />
      <DeleteFlashcardsSetsPermanentlyDialog {...getDialogProps(store, 'deletePermanent')} />
    </>
  );
}
