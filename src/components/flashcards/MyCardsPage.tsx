import type { FlashcardTagRef } from '@veltrana/shared/flashcards/records';
import { GalleryVerticalEnd } from 'lucide-react';
import { useEffect, useState } from 'react';

import { FLASHCARD_SORT_OPTIONS } from '@/lib/flashcards/sortOptions';
import { useMyCardsListStore } from '@/stores/flashcards/flashcard.store';

import { FlashcardsPage, FlashcardsPageHeader } from './FlashcardsPage';
import { CreateFlashcardButton } from './kit/CreateFlashcardButton';
import { AddFlashcardsToSetsDialog } from './lists/AddFlashcardsToSetsDialog';
import { FilteredListView } from './lists/FilteredListView';
import { FlashcardsEmpty } from './lists/FlashcardsEmpty';
import { FlashcardsTable } from './lists/FlashcardsTable';
import { getDialogProps } from './lists/getDialogProps';
import { FlashcardRowActionsMenu } from './lists/RowActionsMenu';
import { FlashcardDeleteDialog } from './lists/SelectionDialogs';
import { useCardActions } from './lists/useCardActions';
import { useFilteredCards } from './lists/useFilteredList';

export function MyCardsPage() {
  const store = useMyCardsListStore();
  const { handleActionWithDialog } = store;
  const set = useSetFilter();
  const { table, ...list } = useFilteredCards(store, {
    deletionState: 'notDeleted',
    chosenSetId: set.value?.id,
  });
  const { editCard, openCard } = useCardActions();

  return (
    <FlashcardsPage title="Meine Karteikarten">
      <FlashcardsPageHeader
        title="Meine Karten"
        actions={<CreateFlashcardButton contentPieceId={null} contentPieceType={null} />}
      />
      <FilteredListView
        store={store}
        list={list}
        placeholder="Karten durchsuchen"
        sortOptions={FLASHCARD_SORT_OPTIONS}
        set={set}
        failure="Deine Karten konnten nicht geladen werden"
        actions={['addToSets', 'delete']}
      >
        <FlashcardsTable
          {...table}
          label="Meine Karten"
          selection={store}
          onOpen={openCard}
          menu={(card) => (
            <FlashcardRowActionsMenu
              onEdit={() => editCard(card)}
              onAddToSets={() => handleActionWithDialog('addToSets', card.id)}
              onDelete={() => handleActionWithDialog('delete', card.id)}
            />
          )}
          empty={
            <FlashcardsEmpty
              icon={<GalleryVerticalEnd aria-hidden />}
              title="Noch keine Karteikarten"
              description="Erstelle deine erste Karte, von Hand oder mit der KI."
              action={
                <CreateFlashcardButton contentPieceId={null} contentPieceType={null} variant="secondary" />
              }
            />
          }
        />
      </FilteredListView>
      <AddFlashcardsToSetsDialog {...getDialogProps(store, 'addToSets', set.value?.id)} />
      <FlashcardDeleteDialog {...getDialogProps(store, 'delete', set.value?.id)} />
    </FlashcardsPage>
  );
}

/** The one filter that ends with the visit. "All" that were chosen under it must not become all there are. */
function useSetFilter() {
  const [value, setValue] = useState<FlashcardTagRef | null>(null);
  const isSet = value !== null;
  useEffect(() => (isSet ? forgetAllSelected : undefined), [isSet]);

  function onChange(set: FlashcardTagRef | null) {
    forgetAllSelected();
    setValue(set);
  }
  return { value, onChange };
}

function forgetAllSelected() {
  const { clearSelection, currentSelection } = useMyCardsListStore.getState();
  if (currentSelection.allSelected) clearSelection();
}
