import { SectionHeading } from '@veltrana/design-system/SectionHeading';
import { GalleryVerticalEnd } from 'lucide-react';

import { FLASHCARD_SORT_OPTIONS } from '@/lib/flashcards/sortOptions';
import { useSetDetailCardsListStore } from '@/stores/flashcards/flashcard.store';

import { CreateFlashcardButton } from '../kit/CreateFlashcardButton';
import { AddFlashcardsToSetsDialog } from '../lists/AddFlashcardsToSetsDialog';
import { FilteredListView } from '../lists/FilteredListView';
import { FlashcardsEmpty } from '../lists/FlashcardsEmpty';
import { FlashcardsTable } from '../lists/FlashcardsTable';
import { getDialogProps } from '../lists/getDialogProps';
import { FlashcardRowActionsMenu } from '../lists/RowActionsMenu';
import { FlashcardDeleteDialog, RemoveFlashcardsFromSetDialog } from '../lists/SelectionDialogs';
import { useCardActions } from '../lists/useCardActions';
import { useFilteredCards } from '../lists/useFilteredList';

/** The cards of a set, without those of its subsets. */
export function SetCards({ setId, name }: { setId: string; name: string }) {
  const store = useSetDetailCardsListStore(setId);
  const { handleActionWithDialog } = store;
  const { table, ...list } = useFilteredCards(store, { deletionState: 'notDeleted', setId });
  const set = { id: setId, name };
  const { editCard, openCard } = useCardActions();

  return (
    <section aria-labelledby="cards">
      <SectionHeading id="cards" title="Karten" />
      <FilteredListView
        store={store}
        list={list}
        placeholder="Karten durchsuchen"
        sortOptions={FLASHCARD_SORT_OPTIONS}
        failure="Die Karten konnten nicht geladen werden"
        actions={['addToSets', 'removeFromSet', 'delete']}
      >
        <FlashcardsTable
          {...table}
          label="Karten im Set"
          selection={store}
          onOpen={openCard}
          menu={(card) => (
            <FlashcardRowActionsMenu
              onEdit={() => editCard(card)}
              onAddToSets={() => handleActionWithDialog('addToSets', card.id)}
              onRemoveFromSet={() => handleActionWithDialog('removeFromSet', card.id)}
              onDelete={() => handleActionWithDialog('delete', card.id)}
            />
          )}
          empty={
            <FlashcardsEmpty
              icon={<GalleryVerticalEnd aria-hidden />}
              title="Noch keine Karten im Set"
              description="Erstelle die erste Karte für dieses Set."
              action={
                <CreateFlashcardButton
                  contentPieceId={null}
                  contentPieceType={null}
                  preSelectedSet={set}
                  firstStepsHint="flashcard-set-add-card"
                  variant="secondary"
                />
              }
            />
          }
        />
      </FilteredListView>
      <AddFlashcardsToSetsDialog {...getDialogProps(store, 'addToSets', setId)} />
      <RemoveFlashcardsFromSetDialog {...getDialogProps(store, 'removeFromSet', setId)} setId={setId} />
      <FlashcardDeleteDialog {...getDialogProps(store, 'delete', setId)} />
    </section>
  );
}
