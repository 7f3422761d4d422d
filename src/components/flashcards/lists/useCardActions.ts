import type { FlashcardOverviewItem } from '@veltrana/shared/flashcards/records';

import { useFlashcardEditorStore } from '@/stores/flashcards/flashcardEditor.store';
import { useFlashcardPreviewStore } from '@/stores/flashcards/flashcardPreview.store';

/** Opens a card of a list to be read or changed. */
export function useCardActions() {
  const openEditor = useFlashcardEditorStore((store) => store.handleUpsertFlashcard);
  const openPreview = useFlashcardPreviewStore((store) => store.openPreview);

  const editCard = (item: FlashcardOverviewItem) =>
    openEditor({ item, contentPieceId: null, contentPieceType: null });
  return { editCard, openCard: (item: FlashcardOverviewItem) => openPreview({ item, onEdit: editCard }) };
}
