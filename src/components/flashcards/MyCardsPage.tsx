/*
 * Shows the user's cards together with a filter by set that is kept in the page, not in the store.
 * Selection does live in the store and outlasts the page, so the two have to be kept in step.
 * Whenever the filter changes or the page is left with one set, a selection of "all" is dropped.
 */
import type { FlashcardTagRef } from '@veltrana/shared/flashcards/records';
import { GalleryVerticalEnd } from 'lucide-react';
import { useEffect, useState } from 'react';

import { useMyCardsListStore } from '@/stores/flashcards/flashcard.store';

import { FlashcardsPage, FlashcardsPageHeader } from './FlashcardsPage';
import { CreateFlashcardButton } from './kit/CreateFlashcardButton';
import { FlashcardsEmpty } from './lists/FlashcardsEmpty';
import { LivingCards } from './lists/LivingCards';

export function MyCardsPage() {
  const store = useMyCardsListStore();
  const setFilter = useSetFilter();

  return (
    <FlashcardsPage title="Meine Karteikarten">
      <FlashcardsPageHeader title="Meine Karten" actions={<CreateFlashcardButton />} />
      <LivingCards
        store={store}
        setFilter={setFilter}
        label="Meine Karten"
        failure="Deine Karten konnten nicht geladen werden"
        empty={
          <FlashcardsEmpty
            icon={<GalleryVerticalEnd aria-hidden />}
            title="Noch keine Karteikarten"
            description="Erstelle deine erste Karte, von Hand oder mit der KI."
            action={<CreateFlashcardButton variant="secondary" />}
          />
        }
      />
    </FlashcardsPage>
  );
}

/** The one filter that ends with the visit. "All" that were chosen under it must not become all there are. */
function useSetFilter() {
  const [value, setValue] = useState<FlashcardTagRef | null>(null);
  const isSet = value !== null;
  // The cleanup runs when the filter is emptied or the page unmounts. Going from one set to
  // another leaves `isSet` true and triggers nothing here; `onChange` covers that case.
  useEffect(() => (isSet ? forgetAllSelected : undefined), [isSet]);

  function onChange(set: FlashcardTagRef | null) {
    forgetAllSelected();
    setValue(set);
  }
  return { value, onChange };
}

/**
 * Cards picked one by one survive, since they mean the same under any filter. It reads the store
 * directly, so it also works during unmount.
 */
function forgetAllSelected() {
  const { clearSelection, currentSelection } = useMyCardsListStore.getState();
  if (currentSelection.allSelected) clearSelection();
}
