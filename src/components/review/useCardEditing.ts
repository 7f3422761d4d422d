import type { FlashcardOverviewItem } from '@veltrana/shared/flashcards/records';
import { useEffect, useRef } from 'react';

import { usePending } from '@/hooks/usePending';
import { queryClient } from '@/lib/api';
import { showErrorToast } from '@/lib/errorHandling/toast';
import { flashcardQueries } from '@/lib/flashcards/queries';
import { useFlashcardEditorStore } from '@/stores/flashcards/flashcardEditor.store';

/** Opens the editor over a review, for the card on show as it is now: it may have changed elsewhere. */
export function useCardEditing(card: Pick<FlashcardOverviewItem, 'id'> | undefined) {
  const isEditorClosed = useFlashcardEditorStore(({ editorState }) => editorState.state === 'closed');
  const [isEditLoading, run] = usePending();
  const cardId = card?.id;

  const shownId = useRef<string>(undefined);
  useEffect(() => {
    shownId.current = cardId;
    return () => void (shownId.current = undefined);
  }, [cardId]);

  async function openEditorForCurrentCard() {
    if (!cardId || isEditLoading) return;
    try {
      const item = await run(() =>
        queryClient.fetchQuery({ ...flashcardQueries.card(cardId), staleTime: 0 }),
      );
      if (shownId.current === cardId) openEditor(item);
    } catch (error) {
      showErrorToast(error, {
        fallbackTitle: 'Fehler beim Öffnen des Editors',
        fallbackText: 'Bitte versuche es erneut.',
      });
    }
  }

  return { openEditorForCurrentCard, isEditLoading, isEditorClosed };
}

function openEditor(item: FlashcardOverviewItem | null) {
  if (!item) {
    showErrorToast(new Error('fullCard not found'), { title: 'Fehler beim Laden der Karteikarte' });
    return;
  }
  const { handleUpsertFlashcard, setReviewContext } = useFlashcardEditorStore.getState();
  setReviewContext({ isEditingDuringReview: true });
  handleUpsertFlashcard({ item });
}
