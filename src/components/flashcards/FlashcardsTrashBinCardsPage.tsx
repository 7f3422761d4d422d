/*
 * Shows the deleted cards as a list that can be searched and sorted, and from which cards are
 * restored or deleted for good. One store ties the page together: the filter hook reads it, the
 * table uses it as its selection, and both dialogs get their props from it. A row's menu does
 * nothing to the card itself. It hands the store an action name and the card's id, and the dialogs
 * ask for their props under the same two names.
 */
import { Trash2 } from 'lucide-react';

import { TRASH_BIN_CARD_SORT_OPTIONS } from '@/lib/flashcards/sortOptions';
import { useTrashBinCardsListStore } from '@/stores/flashcards/flashcard.store';

import { FilteredListView } from './lists/FilteredListView';
import { FlashcardsEmpty } from './lists/FlashcardsEmpty';
import { FlashcardsTable } from './lists/FlashcardsTable';
import { getDialogProps } from './lists/getDialogProps';
import { FlashcardRowActionsMenu } from './lists/RowActionsMenu';
import { DeleteFlashcardsPermanentlyDialog, RestoreFlashcardsDialog } from './lists/SelectionDialogs';
import { useFilteredCards } from './lists/useFilteredList';

export function FlashcardsTrashBinCardsPage() {
  const store = useTrashBinCardsListStore();
  const { handleActionWithDialog } = store;
  // One call serves both levels: `table` goes to the table alone, the rest to the view around it.
  // Props written after `{...table}` win over the hook's, those before it do not.
  const { table, ...list } = useFilteredCards(store, { deletionState: 'deleted' });

  return (
    <>
      <FilteredListView
        store={store}
        list={list}
        placeholder="Karten durchsuchen"
        sortOptions={TRASH_BIN_CARD_SORT_OPTIONS}
        failure="Die gelöschten Karten konnten nicht geladen werden"
        actions={['restore', 'deletePermanent']}
      >
        <FlashcardsTable
          isInBin
          {...table}
          label="Gelöschte Karten"
          selection={store}
          menu={(card) => (
            <FlashcardRowActionsMenu
              onRestore={() => handleActionWithDialog('restore', card.id)}
              onDeletePermanent={() => handleActionWithDialog('deletePermanent', card.id)}
            />
          )}
          empty={
            <FlashcardsEmpty
              icon={<Trash2 aria-hidden />}
              title="Keine gelöschten Karten"
              description="Gelöschte Karten landen hier. Du kannst sie jederzeit wiederherstellen."
            />
          }
        />
      </FilteredListView>
      <RestoreFlashcardsDialog {...getDialogProps(store, 'restore')} />
      <DeleteFlashcardsPermanentlyDialog {...getDialogProps(store, 'deletePermanent')} />
    </>
  );
}
