import type { FlashcardDialogKind, FlashcardListStore } from '@/stores/flashcards/common.store';

import type { SelectionDialogProps } from './SelectionDialogs';

type DialogState = Omit<FlashcardListStore, 'setFilter'>;

/** Binds a dialog to a list: what is chosen there is what it asks about. */
export function getDialogProps(list: DialogState, type: FlashcardDialogKind, scopeSetId?: string) {
  const { allSelected, selectionFilters, selectionIds } = list.currentSelection;
  return {
    allSelected,
    selectedItems: selectionIds,
    singleSelectedId: list.singleSelectedItem?.id ?? null,
    filter: selectionFilters,
    scopeSetId,
    filteredCount: list.filteredCount,
    totalCount: list.totalCount,
    isDialogOpen: list.getIsDialogOpen(type),
    setIsDialogOpen: (open) => list.setIsDialogOpen({ open, type }),
    setSingleSelectedId: list.setSingleSelectedItem,
    clearSelection: list.clearSelection,
  } satisfies SelectionDialogProps;
}
