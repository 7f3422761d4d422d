import type { FlashcardOverviewItem } from '@veltrana/shared/flashcards/records';
import type { ComponentProps, ReactNode } from 'react';

import { FLASHCARD_SORT_OPTIONS } from '@/lib/flashcards/sortOptions';
import type { FlashcardDialogKind, FlashcardListStore } from '@/stores/flashcards/common.store';
import { useFlashcardEditorStore } from '@/stores/flashcards/flashcardEditor.store';
import { useFlashcardPreviewStore } from '@/stores/flashcards/flashcardPreview.store';

import { AddFlashcardsToSetsDialog } from './AddFlashcardsToSetsDialog';
import { FilteredListView } from './FilteredListView';
import { FlashcardsTable } from './FlashcardsTable';
import { getDialogProps } from './getDialogProps';
import { FlashcardRowActionsMenu } from './RowActionsMenu';
import { FlashcardDeleteDialog, RemoveFlashcardsFromSetDialog } from './SelectionDialogs';
import { useFilteredCards } from './useFilteredList';

type LivingCardsProps = {
  store: FlashcardListStore;
  /** The set whose page it is. Its cards can be taken out of it. */
  setId?: string;
  /** The set that somebody filters by, where all cards are listed. */
  setFilter?: ComponentProps<typeof FilteredListView>['set'];
  /** Accessible name. */
  label: string;
  /** What could not be loaded. */
  failure: string;
  empty: ReactNode;
};

/** Cards to be read, changed, filed into sets and thrown away. */
export function LivingCards({ store, setId, setFilter, label, failure, empty }: LivingCardsProps) {
  const { handleActionWithDialog } = store;
  const chosenSetId = setFilter?.value?.id;
  const { table, ...list } = useFilteredCards(store, { deletionState: 'notDeleted', setId, chosenSetId });
  const openEditor = useFlashcardEditorStore((editor) => editor.handleUpsertFlashcard);
  const openPreview = useFlashcardPreviewStore((preview) => preview.openPreview);
  const editCard = (item: FlashcardOverviewItem) => openEditor({ item });
  const dialogProps = (kind: FlashcardDialogKind) => getDialogProps(store, kind, chosenSetId ?? setId);

  return (
    <>
      <FilteredListView
        store={store}
        list={list}
        placeholder="Karten durchsuchen"
        sortOptions={FLASHCARD_SORT_OPTIONS}
        set={setFilter}
        failure={failure}
        actions={setId ? ['addToSets', 'removeFromSet', 'delete'] : ['addToSets', 'delete']}
      >
        <FlashcardsTable
          {...table}
          label={label}
          selection={store}
          onOpen={(item) => openPreview({ item, onEdit: editCard })}
          menu={(card) => (
            <FlashcardRowActionsMenu
              onEdit={() => editCard(card)}
              onAddToSets={() => handleActionWithDialog('addToSets', card.id)}
              onRemoveFromSet={setId ? () => handleActionWithDialog('removeFromSet', card.id) : undefined}
              onDelete={() => handleActionWithDialog('delete', card.id)}
            />
          )}
          empty={empty}
        />
      </FilteredListView>
      <AddFlashcardsToSetsDialog {...dialogProps('addToSets')} />
      {setId && <RemoveFlashcardsFromSetDialog {...dialogProps('removeFromSet')} setId={setId} />}
      <FlashcardDeleteDialog {...dialogProps('delete')} />
    </>
  );
}
