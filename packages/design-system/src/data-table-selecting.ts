import type { RowData, RowSelectionState } from '@tanstack/react-table';
import { type MouseEvent, useCallback, useEffect, useRef } from 'react';

import type { DataTableInstance, DataTableRow } from './data-table-rows';

/** Selection mode: a click on a row selects it, Shift reaches back to the last one, Ctrl+A takes all. */
export function useRowSelecting<Data extends RowData>(table: DataTableInstance<Data>, selecting: boolean) {
  const anchorId = useRef<string | null>(null);

  useEffect(() => {
    if (!selecting) anchorId.current = null;
  }, [selecting]);

  useEffect(() => {
    if (!selecting) return;
    function selectAll(event: KeyboardEvent) {
      if (!(event.ctrlKey || event.metaKey) || event.key.toLowerCase() !== 'a') return;
      if (event.target instanceof HTMLElement && holdsTextOfItsOwn(event.target)) return;
      event.preventDefault();
      table.toggleAllRowsSelected(true);
    }
    window.addEventListener('keydown', selectAll);
    return () => window.removeEventListener('keydown', selectAll);
  }, [selecting, table]);

  // Always the same, or every row would be drawn anew.
  const handlersOf = useCallback(
    (row: DataTableRow<Data>) => ({
      onClickCapture(event: MouseEvent<HTMLTableRowElement>) {
        // The row toggles its checkbox, so that Shift works there as well.
        if (isElement(event.target) && event.target.closest(CHECKBOX)) event.preventDefault();
      },
      onClick(event: MouseEvent<HTMLTableRowElement>) {
        if (!isElement(event.target) || !isRowItself(event.currentTarget, event.target)) return;
        toggle(row, event.shiftKey ? anchorId.current : null);
        anchorId.current = row.id;
      },
    }),
    [],
  );
  return selecting ? handlersOf : undefined;
}

function toggle<Data extends RowData>(row: DataTableRow<Data>, anchorId: string | null) {
  const { rows } = row.table.getRowModel();
  const range = rows.some((other) => other.getIsSelected()) ? rangeOf(rows, anchorId, row.id) : null;
  if (range) row.table.setRowSelection((selection) => addToSelection(selection, range));
  else row.toggleSelected();
}

/** The rows between anchor and clicked row, both included; null while one of them isn't there. */
function rangeOf<Row extends { id: string }>(
  rows: readonly Row[],
  anchorId: string | null,
  clickedId: string,
) {
  const anchor = rows.findIndex((row) => row.id === anchorId);
  const clicked = rows.findIndex((row) => row.id === clickedId);
  if (anchor === -1 || clicked === -1) return null;
  return rows.slice(Math.min(anchor, clicked), Math.max(anchor, clicked) + 1);
}

function addToSelection(
  selection: RowSelectionState,
  rows: readonly { id: string; getCanSelect: () => boolean }[],
) {
  const added = rows.filter((row) => row.getCanSelect()).map((row) => [row.id, true as const]);
  return { ...selection, ...Object.fromEntries(added) };
}

const CHECKBOX = '[data-slot="checkbox"]';

/** Controls in a row do their own work, and a menu or dialog opened from it bubbles here through React only. */
function isRowItself(row: Element, target: Element) {
  if (!row.contains(target)) return false;
  const control = target.closest('a, button, input, textarea, select, [role="menuitem"]');
  return !control || control.matches(CHECKBOX);
}

function holdsTextOfItsOwn(target: HTMLElement) {
  return (
    target.isContentEditable ||
    !!target.closest('input, textarea, select, [role="dialog"], [role="alertdialog"]')
  );
}

function isElement(target: EventTarget): target is Element {
  return target instanceof Element;
}
