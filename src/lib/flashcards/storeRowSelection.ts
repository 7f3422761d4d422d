import { type FlashcardSelection, isSelected } from './selection';

type RowSelection = Record<string, true>;

type SelectionState = {
  currentSelection: FlashcardSelection;
  clearSelection: () => void;
  setSelectedItems: (ids: ReadonlySet<string>) => void;
  toggleIsAllSelected: () => void;
};

/** Shows a list's selection in a table, which knows only the rows that are loaded. */
export function storeRowSelection(
  { clearSelection, currentSelection, setSelectedItems, toggleIsAllSelected }: SelectionState,
  visibleIds: readonly string[],
) {
  const { allSelected, selectionIds } = currentSelection;
  const rowSelection: RowSelection = Object.fromEntries(
    visibleIds.filter((id) => isSelected(currentSelection, id)).map((id) => [id, true]),
  );

  return {
    rowSelection,

    onRowSelectionChange(change: RowSelection | ((current: RowSelection) => RowSelection)) {
      const checked = typeof change === 'function' ? change(rowSelection) : change;
      const visible = new Set(visibleIds);
      setSelectedItems(
        new Set([
          ...[...selectionIds].filter((id) => !visible.has(id)),
          ...visibleIds.filter((id) => Boolean(checked[id]) !== allSelected),
        ]),
      );
    },

    selectAll: {
      checked: selectionIds.size > 0 ? ('indeterminate' as const) : allSelected,
      onCheckedChange(isChecked: boolean) {
        if (!isChecked) clearSelection();
        else if (allSelected) setSelectedItems(new Set());
        else toggleIsAllSelected();
      },
    },
  };
}
