import { useState } from 'react';

import { useIsShown } from '@/hooks/useIsShown';
import { queryClient } from '@/lib/api';
import { showErrorToast } from '@/lib/errorHandling/toast';
import { flashcardQueries } from '@/lib/flashcards/queries';
import { useFlashcardEditorStore } from '@/stores/flashcards/flashcardEditor.store';
import { useFlashcardPreviewStore } from '@/stores/flashcards/flashcardPreview.store';

/** Of several in a row, the last one opens. Every row has an opener of its own. */
let wantedId: string | undefined;

/** Shows a card of which only the id is known. */
export function useFlashcardPreviewOpener() {
  const [loadingId, setLoadingId] = useState<string>();
  const isShown = useIsShown();

  async function openById(id: string) {
    wantedId = id;
    setLoadingId(id);
    try {
      const item = await queryClient.fetchQuery(flashcardQueries.card(id));
      if (!isShown.current || wantedId !== id) return; // whoever has gone on by now reads something else
      if (!item) {
        showErrorToast(new Error('flashcard not found'), { fallbackTitle: 'Karteikarte nicht gefunden' });
        return;
      }
      const { handleUpsertFlashcard } = useFlashcardEditorStore.getState();
      useFlashcardPreviewStore.getState().openPreview({
        item,
        onEdit: (edited) => handleUpsertFlashcard({ item: edited }),
      });
    } catch (error) {
      showErrorToast(error, { fallbackTitle: 'Karteikarte konnte nicht geladen werden' });
    } finally {
      setLoadingId(undefined);
    }
  }
  return { loadingId, openById };
}
