import { SelectionBarAction } from '@veltrana/design-system/selection-bar';
import { ArchiveRestore, SearchX, Trash2 } from 'lucide-react';

import { usePageTitleUpdate } from '@/hooks/usePageTitleUpdate';
import { TRASH_BIN_CARD_SORT_OPTIONS } from '@/lib/flashcards/sortOptions';
import { useTrashBinCardsListStore } from '@/stores/flashcards/flashcard.store';

import { FlashcardsEmpty } from './FlashcardsEmpty';
import { FlashcardsTable } from './FlashcardsTable';
import { FilteredListView } from './lists/FilteredListView';
import { getDialogProps } from './lists/getDialogProps';
import { useFilteredCards } from './lists/useFilteredList';
import { FlashcardRowActionsMenu } from './RowActions';
import { DeleteFlashcardsPermanentlyDialog, RestoreFlashcardsDialog } from './SelectionDialogs';

export function FlashcardsTrashBinCardsPage() {
  usePageTitleUpdate('Papierkorb – Karten');
  const store = useTrashBinCardsListStore();
  const { handleActionWithDialog } = store;
  const { items, ...list } = useFilteredCards(store, { deletionState: 'deleted' });

  return (
    <>
      <FilteredListView
        store={store}
        list={list}
        placeholder="Karten durchsuchen"
        sortOptions={TRASH_BIN_CARD_SORT_OPTIONS}
        failure="Die gelöschten Karten konnten nicht geladen werden"
        actions={
          <>
            <SelectionBarAction icon={<ArchiveRestore />} onClick={() => handleActionWithDialog('restore')}>
              Wiederherstellen
            </SelectionBarAction>
            <SelectionBarAction icon={<Trash2 />} onClick={() => handleActionWithDialog('deletePermanent')}>
              Endgültig löschen
            </SelectionBarAction>
          </>
        }
      >
        <FlashcardsTable
          isInBin
          items={items}
          label="Gelöschte Karten"
          loading={list.loading}
          isStale={list.isStale}
          paging={list.paging}
          selection={store}
          menu={(card) => (
            <FlashcardRowActionsMenu
              onRestore={() => handleActionWithDialog('restore', card.id)}
              onDeletePermanent={() => handleActionWithDialog('deletePermanent', card.id)}
            />
          )}
          empty={
            list.isFiltered ? (
              <FlashcardsEmpty
                icon={<SearchX aria-hidden />}
                title="Keine Karten gefunden"
                description="Passe die Suche oder die Filter an."
              />
            ) : (
              <FlashcardsEmpty
                icon={<Trash2 aria-hidden />}
                title="Keine gelöschten Karten"
                description="Gelöschte Karten landen hier. Du kannst sie jederzeit wiederherstellen."
              />
            )
          }
        />
      </FilteredListView>
      <RestoreFlashcardsDialog {...getDialogProps(store, 'restore')} />
      <DeleteFlashcardsPermanentlyDialog {...getDialogProps(store, 'deletePermanent')} />
    </>
  );
}
