import type { FlashcardOverviewItem } from '@veltrana/shared/flashcards/records';

import { createUserStore } from '../userStore';

type ShownFlashcard = { item: FlashcardOverviewItem; onEdit?: (item: FlashcardOverviewItem) => void };
export type FlashcardPreviewState = { state: 'closed' } | ({ state: 'open' } & ShownFlashcard);

type FlashcardPreview = {
  previewState: FlashcardPreviewState;
  openPreview: (shown: ShownFlashcard) => void;
  closePreview: () => void;
};

/** The card that is shown to be read, over whatever page. */
export const useFlashcardPreviewStore = createUserStore<FlashcardPreview>((set) => ({
  previewState: { state: 'closed' },
  openPreview: ({ item, onEdit }) => set({ previewState: { state: 'open', item, onEdit } }),
  closePreview: () => set({ previewState: { state: 'closed' } }),
}));
