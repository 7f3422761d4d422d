import { Checkbox } from '@veltrana/design-system/checkbox';
import {
  createSelectionColumn,
  DataTable,
  type DataTableColumn,
  useDataTableInstance,
} from '@veltrana/design-system/data-table';
import { mergeClassNames } from '@veltrana/design-system/utils';
import type { FlashcardTagRef } from '@veltrana/shared/flashcards/records';
import { createContext, memo, type ReactNode, use, useMemo } from 'react';

import { ListEnd, type PagedList } from '@/components/page/ListEnd';
import { NoHits } from '@/components/page/NoHits';
import { getIds } from '@/lib/flashcards/selection';
import { storeRowSelection } from '@/lib/flashcards/storeRowSelection';
import type { FlashcardListStore } from '@/stores/flashcards/common.store';

import { TagBadges } from '../card/FlashcardBadges';

/** The part of a list's store that its table shows. */
export type ListSelection = Pick<
  FlashcardListStore,
  'clearSelection' | 'currentSelection' | 'setSelectedItems' | 'toggleIsAllSelected'
>;

type ListTableProps<Item extends object> = {
  items: Item[];
  /** Always the same ones, or every row is drawn anew. */
  columns: DataTableColumn<Item>[];
  /** Accessible name. */
  label: string;
  loading: boolean;
  /** How many rows are to come, where that is known. */
  loadingRows?: number;
  empty: ReactNode;
  /** Then there may be others, which the filters leave out. */
  isFiltered?: boolean;
  paging?: PagedList;
  texts: { loadingMore: string; moreFailed: string; noHits: string };
  selection?: ListSelection;
  /** The rows matched the filters before, so that "all" would not be those in sight. */
  isStale?: boolean;
};

/** The table of cards, and that of sets. Typing into its search field leaves the rows alone. */
export function ListTable<Item extends { id: string }>({
  items,
  columns,
  label,
  loading,
  loadingRows,
  empty,
  isFiltered = false,
  paging,
  texts,
  selection,
  isStale = false,
}: ListTableProps<Item>) {
  const rowSelection = useRowSelection(selection, items);
  const selectAll = useMemo(
    () => rowSelection && { ...rowSelection.selectAll, disabled: isStale },
    [isStale, rowSelection],
  );

  return (
    <div
      aria-busy={isStale || undefined}
      className={mergeClassNames('transition-opacity', isStale && 'opacity-60 delay-500')}
    >
      <SelectAllContext value={selectAll}>
        <Rows
          items={items}
          columns={columns}
          label={label}
          loading={loading}
          loadingRows={loadingRows}
          empty={
            items.length === 0 &&
            (isFiltered ? (
              <NoHits title={texts.noHits} titleAs="h2">
                Passe die Suche oder die Filter an.
              </NoHits>
            ) : (
              empty
            ))
          }
          rowSelection={rowSelection}
        />
      </SelectAllContext>
      {paging && !loading && <ListEnd list={paging} loading={texts.loadingMore} failure={texts.moreFailed} />}
    </div>
  );
}

type RowsProps<Item extends object> = Pick<
  ListTableProps<Item>,
  'columns' | 'empty' | 'items' | 'label' | 'loading' | 'loadingRows'
> & {
  rowSelection: ReturnType<typeof storeRowSelection> | null;
};

const Rows = memo(function Rows<Item extends { id: string }>({
  columns,
  items,
  rowSelection,
  ...table
}: RowsProps<Item>) {
  const instance = useDataTableInstance<Item>({
    columns,
    data: items,
    getRowId: ({ id }) => id,
    enableRowSelection: rowSelection !== null,
    state: { rowSelection: rowSelection?.rowSelection ?? {} },
    onRowSelectionChange: (change) => rowSelection?.onRowSelectionChange(change),
  });
  return <DataTable table={instance} {...table} />;
}) as <Item extends { id: string }>(props: RowsProps<Item>) => ReactNode;

function useRowSelection(selection: ListSelection | undefined, items: readonly { id: string }[]) {
  const { clearSelection, currentSelection, setSelectedItems, toggleIsAllSelected } = selection ?? {};
  const { allSelected, selectionIds } = currentSelection ?? {};
  return useMemo(() => {
    if (!clearSelection || !setSelectedItems || !toggleIsAllSelected || !selectionIds) return null;
    return storeRowSelection(
      {
        clearSelection,
        currentSelection: { allSelected: allSelected ?? false, selectionIds },
        setSelectedItems,
        toggleIsAllSelected,
      },
      getIds(items),
    );
  }, [allSelected, clearSelection, items, selectionIds, setSelectedItems, toggleIsAllSelected]);
}

// ————— Columns —————

type SelectAll = ReturnType<typeof storeRowSelection>['selectAll'] & { disabled: boolean };

const SelectAllContext = createContext<SelectAll | null>(null);

/** Its header chooses beyond the rows that are loaded. */
export function selectionColumn<Item extends object>(rowLabel: (item: Item) => string) {
  return { ...createSelectionColumn(rowLabel), header: SelectAllCheckbox } as DataTableColumn<Item>;
}

function SelectAllCheckbox() {
  const selectAll = use(SelectAllContext);
  if (!selectAll) return null;
  return (
    <Checkbox
      size="sm"
      className="flex"
      aria-label="Alle auswählen"
      {...selectAll}
      onCheckedChange={(checked) => selectAll.onCheckedChange(checked === true)}
    />
  );
}

export function tagsColumn<Item extends { tags: readonly FlashcardTagRef[] }>(): DataTableColumn<Item> {
  return {
    id: 'tags',
    header: 'Tags',
    meta: { className: 'hidden text-muted-foreground @page-2xl/page:table-cell' },
    cell: ({ row: { original } }) =>
      original.tags.length > 0 ? (
        <div className="flex items-center gap-1">
          <TagBadges tags={original.tags} />
        </div>
      ) : (
        '–'
      ),
  };
}
