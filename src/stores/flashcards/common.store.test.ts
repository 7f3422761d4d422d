import type { FlashcardSortKey } from '@veltrana/shared/flashcards/inputs';
import { beforeEach, expect, test, vi } from 'vitest';

import { getSelectedCount, UNFILTERED } from '@/lib/flashcards/selection';
import { storeRowSelection } from '@/lib/flashcards/storeRowSelection';

import { createFlashcardListStore } from './common.store';

const useList = createFlashcardListStore<FlashcardSortKey>({ ...UNFILTERED, sortBy: 'updatedAt' }, 'test');
const list = () => useList.getState();
const table = (...ids: string[]) => storeRowSelection(list(), ids);
const filters = () => list().currentSelection.selectionFilters;

beforeEach(() => {
  useList.reset();
  vi.useFakeTimers();
});

test('all cards but two are selected by the two', () => {
  table('a', 'b').selectAll.onCheckedChange(true);
  expect(table('a', 'b').selectAll.checked).toBe(true);
  table('a', 'b').onRowSelectionChange({ b: true });
  table('a', 'b', 'c').onRowSelectionChange(({ c: _c, ...rows }) => rows);

  expect([...list().currentSelection.selectionIds]).toEqual(['a', 'c']);
  expect(table('b', 'c', 'd')).toMatchObject({
    rowSelection: { b: true, d: true },
    selectAll: { checked: 'indeterminate' },
  });
  expect(getSelectedCount(list().currentSelection, 100)).toBe(98);
  expect(getSelectedCount(list().currentSelection, 1)).toBe(0);

  table('a').selectAll.onCheckedChange(true);
  expect(table('a')).toMatchObject({ rowSelection: { a: true }, selectAll: { checked: true } });
});

test('rows that are not loaded keep their state', () => {
  table('a', 'b').onRowSelectionChange({ a: true });
  table('c').onRowSelectionChange({ c: true });
  expect([...list().currentSelection.selectionIds]).toEqual(['a', 'c']);
});

test('the first keystroke ends the selection of all, and the search follows the last one', () => {
  list().toggleIsAllSelected();
  list().setFilter({ search: 'R' });
  expect(list().currentSelection).toMatchObject({ allSelected: false, allVisualSelected: false });

  vi.advanceTimersByTime(200);
  list().setFilter({ search: 'Ra' });
  list().setFilter({ sortBy: 'dueDate' });
  vi.advanceTimersByTime(299);
  expect(filters()).toMatchObject({ search: 'Ra', debouncedSearch: '', sortBy: 'dueDate' });
  vi.advanceTimersByTime(1);
  expect(filters().debouncedSearch).toBe('Ra');
});

test('a search that waits does not reach the next person', () => {
  list().setFilter({ search: 'Raub' });
  useList.reset();
  vi.runAllTimers();
  expect(filters().debouncedSearch).toBe('');
});

test('a dialog opened for one row speaks of it alone', () => {
  list().setSelectedItems(new Set(['a', 'b']));
  list().handleActionWithDialog('addToSets', 'c', 'Raub');
  expect(list().getIsDialogOpen('addToSets')).toBe(true);
  expect(list().singleSelectedItem).toEqual({ id: 'c', name: 'Raub' });
  list().handleActionWithDialog('delete');
  expect(list().singleSelectedItem).toBeNull();
});
