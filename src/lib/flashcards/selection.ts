import type { FlashcardsSetSortKey, FlashcardSortKey } from '@veltrana/shared/flashcards/inputs';
import type { FlashcardTagRef } from '@veltrana/shared/flashcards/records';

/** What a list of cards or sets is narrowed to, and how it is sorted. */
export type FlashcardSelectionFilters<SortKey extends FlashcardSortKey = FlashcardSortKey> = {
  search: string; // as typed
  debouncedSearch: string; // as the backend is asked
  sortBy: SortKey;
  tags: FlashcardTagRef[];
};
export type FlashcardsSetSelectionFilters = FlashcardSelectionFilters<FlashcardsSetSortKey>;

export function getIds<Id>(items: readonly { id: Id }[]): Id[] {
  return items.map(({ id }) => id);
}
