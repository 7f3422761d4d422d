import { SelectionBarAction } from '@veltrana/design-system/selection-bar';
import { ArchiveRestore, SearchX, Trash2 } from 'lucide-react';

import { usePageTitleUpdate } from '@/hooks/usePageTitleUpdate';
import { SET_SORT_OPTIONS } from '@/lib/flashcards/sortOptions';
import { useTrashBinSetsListStore } from '@/stores/flashcards/flashcardsSet.store';

import { FlashcardsEmpty } from './FlashcardsEmpty';
import { FlashcardsSetsTable } from './FlashcardsSetsTable';
import { FilteredListView } from './lists/FilteredListView';
import { getDialogProps } from './lists/getDialogProps';
import { useFilteredSets } from './lists/useFilteredList';
import { FlashcardsSetRowActionsMenu } from './RowActions';
import { DeleteFlashcardsSetsPermanentlyDialog, RestoreFlashcardsSetsDialog } from './SelectionDialogs';

export function FlashcardsTrashBinSetsPage() {
  usePageTitleUpdate('Papierkorb – Sets');
  const store = useTrashBinSetsListStore();
  const { handleActionWithDialog } = store;
  const { items, ...list } = useFilteredSets(store, { deletionState: 'deleted' });

  return (
    <>
      <FilteredListView
        store={store}
        list={list}
        placeholder="Sets durchsuchen"
        sortOptions={SET_SORT_OPTIONS}
        failure="Die gelöschten Sets konnten nicht geladen werden"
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
        <FlashcardsSetsTable
          isInBin
          items={items}
          label="Gelöschte Sets"
          loading={list.loading}
          isStale={list.isStale}
          paging={list.paging}
          selection={store}
          menu={({ id, name }) => (
            <FlashcardsSetRowActionsMenu
              onRestore={() => handleActionWithDialog('restore', id, name)}
              onDeletePermanent={() => handleActionWithDialog('deletePermanent', id, name)}
            />
          )}
          empty={
            list.isFiltered ? (
              <FlashcardsEmpty
                icon={<SearchX aria-hidden />}
                title="Keine Sets gefunden"
                description="Passe die Suche oder die Filter an."
              />
            ) : (
              <FlashcardsEmpty
                icon={<Trash2 aria-hidden />}
                title="Keine gelöschten Sets"
                description="Gelöschte Sets landen hier. Du kannst sie jederzeit wiederherstellen."
              />
            )
          }
        />
      </FilteredListView>
      <RestoreFlashcardsSetsDialog {...getDialogProps(store, 'restore')} />
      <DeleteFlashcardsSetsPermanentlyDialog {...getDialogProps(store, 'deletePermanent')} />
    </>
  );
}
