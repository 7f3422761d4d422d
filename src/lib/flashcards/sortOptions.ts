import type { FlashcardsSetSortKey, FlashcardSortKey } from '@veltrana/shared/flashcards/inputs';

export type SortOption<SortKey extends FlashcardSortKey> = { label: string; value: SortKey };

export const FLASHCARD_SORT_OPTIONS: readonly SortOption<FlashcardSortKey>[] = [
  { label: 'Fälligkeitsdatum', value: 'dueDate' },
  { label: 'Erstellungsdatum', value: 'createdAt' },
  { label: 'Letzte Änderung', value: 'updatedAt' },
];

/** In the trash nothing falls due. */
export const TRASH_BIN_CARD_SORT_OPTIONS = FLASHCARD_SORT_OPTIONS.filter(({ value }) => value !== 'dueDate');

export const SET_SORT_OPTIONS: readonly SortOption<FlashcardsSetSortKey>[] = [
  { label: 'Zuletzt bearbeitet', value: 'updatedAt' },
  { label: 'Erstelldatum', value: 'createdAt' },
];
