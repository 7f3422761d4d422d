import type { FlashcardSortKey } from '@veltrana/shared/flashcards/inputs';
import type { FlashcardTagRef } from '@veltrana/shared/flashcards/records';
import { create, type StateCreator } from 'zustand';

import {
  type FlashcardSelection,
  type FlashcardSelectionFilters,
  isSelected,
  toggleItem,
} from '@/lib/flashcards/selection';

import { createUserStore } from '../userStore';

/** Search, filters, selection and open dialogs of one list of cards or sets. */
export type FlashcardListStore<SortKey extends FlashcardSortKey = FlashcardSortKey> = {
  currentSelection: FlashcardSelection & {
    /** Whether everything is shown as selected, without exceptions. */
    allVisualSelected: boolean;
    selectionFilters: FlashcardSelectionFilters<SortKey>;
  };
  dialogs: Partial<Record<FlashcardDialogKind, boolean>>;
  filteredCount: number;
  totalCount: number;
  isSelectModeActive: boolean;
  /** From the menu of one row. A dialog acts on it alone. */
  singleSelectedItem: SingleItem | null;

  clearSelection: () => void;
  getIsDialogOpen: (type: FlashcardDialogKind) => boolean;
  getIsFilterActive: () => boolean;
  getIsItemSelected: (id: string) => boolean;
  getIsSelectModeActive: () => boolean;
  handleActionWithDialog: (type: FlashcardDialogKind, id?: string, name?: string) => void;
  setFilter: (filter: Partial<FlashcardSelectionFilters<SortKey>>) => void;
  setIsDialogOpen: (dialog: { open: boolean; type: FlashcardDialogKind }) => void;
  setIsSelectModeActive: (isActive: boolean) => void;
  setItemCounts: (counts: { totalCount: number; filteredCount: number }) => void;
  setSelectedItems: (ids: ReadonlySet<string>) => void;
  setSingleSelectedItem: (id: string | null, name?: string) => void;
  toggleFilter: (key: 'tags', item: FlashcardTagRef) => void;
  toggleIsAllSelected: () => void;
  toggleIsItemSelected: (id: string) => void;
};

type SingleItem = { id: string; name: string | null };

export const BULK_ACTION_KINDS = ['delete', 'restore', 'deletePermanent', 'move'] as const;
export type FlashcardDialogKind = (typeof BULK_ACTION_KINDS)[number] | 'addToSets' | 'removeFromSet';

const SEARCH_DELAY_MS = 300;
const NOTHING: FlashcardSelection & { allVisualSelected: boolean } = {
  allSelected: false,
  allVisualSelected: false,
  selectionIds: new Set(),
};

/** A list that keeps its state while the program runs. The label tells it from the others. */
export function createFlashcardListStore<SortKey extends FlashcardSortKey>(
  filters: FlashcardSelectionFilters<SortKey>,
  label: string,
) {
  return Object.assign(createUserStore(beginList(filters)), { label });
}

/** For a list that lives no longer than its page. */
export function createPageListStore<SortKey extends FlashcardSortKey>(
  filters: FlashcardSelectionFilters<SortKey>,
  label: string,
) {
  return Object.assign(create(beginList(filters)), { label });
}

function beginList<SortKey extends FlashcardSortKey>(
  selectionFilters: FlashcardSelectionFilters<SortKey>,
): StateCreator<FlashcardListStore<SortKey>> {
  let searchTimer: ReturnType<typeof setTimeout> | undefined;

  return (set, get) => {
    type Selection = FlashcardListStore<SortKey>['currentSelection'];
    const select = (change: Partial<Selection>) =>
      set(({ currentSelection }) => ({ currentSelection: { ...currentSelection, ...change } }));
    const filter = (change: Partial<FlashcardSelectionFilters<SortKey>>) =>
      select({ selectionFilters: { ...get().currentSelection.selectionFilters, ...change } });
    const toItem = (id?: string | null, name?: string): SingleItem | null =>
      id ? { id, name: name ?? null } : null;

    return {
      currentSelection: { ...NOTHING, selectionFilters },
      dialogs: Object.fromEntries(BULK_ACTION_KINDS.map((kind) => [kind, false])),
      filteredCount: 0,
      totalCount: 0,
      isSelectModeActive: false,
      singleSelectedItem: null,

      clearSelection() {
        select(NOTHING);
        set({ singleSelectedItem: null });
      },
      getIsDialogOpen: (type) => get().dialogs[type] ?? false,
      getIsFilterActive() {
        const { search, tags } = get().currentSelection.selectionFilters;
        return search !== '' || tags.length > 0;
      },
      getIsItemSelected: (id) => isSelected(get().currentSelection, id),
      getIsSelectModeActive: () => get().isSelectModeActive,

      handleActionWithDialog(type, id, name) {
        set({ singleSelectedItem: toItem(id, name) });
        get().setIsDialogOpen({ open: true, type });
      },

      setFilter(change) {
        filter(change);
        // "All" were those that matched the old filter.
        if (get().currentSelection.allSelected) select(NOTHING);
        if (change.search === undefined) return;
        clearTimeout(searchTimer);
        searchTimer = setTimeout(
          () => filter({ debouncedSearch: get().currentSelection.selectionFilters.search }),
          SEARCH_DELAY_MS,
        );
      },

      setIsDialogOpen: ({ open, type }) => set(({ dialogs }) => ({ dialogs: { ...dialogs, [type]: open } })),
      setIsSelectModeActive(isSelectModeActive) {
        set({ isSelectModeActive });
        if (!isSelectModeActive) get().clearSelection();
      },
      setItemCounts: ({ filteredCount, totalCount }) => set({ filteredCount, totalCount }),
      setSelectedItems: (selectionIds) => select({ selectionIds }),
      setSingleSelectedItem: (id, name) => set({ singleSelectedItem: toItem(id, name) }),

      toggleFilter(key, item) {
        const chosen = get().currentSelection.selectionFilters[key];
        filter({ [key]: toggleItem(chosen, item) } as Partial<FlashcardSelectionFilters<SortKey>>);
      },

      toggleIsAllSelected() {
        const { allSelected, allVisualSelected } = get().currentSelection;
        const hasExceptions = allSelected && !allVisualSelected;
        select({
          allSelected: hasExceptions || !allSelected,
          allVisualSelected: !allVisualSelected,
          selectionIds: new Set(),
        });
      },

      toggleIsItemSelected(id) {
        const { allVisualSelected, selectionIds } = get().currentSelection;
        const ids = new Set(selectionIds);
        if (!ids.delete(id)) ids.add(id);
        select({ selectionIds: ids, allVisualSelected: allVisualSelected && ids.size === 0 });
      },
    };
  };
}
