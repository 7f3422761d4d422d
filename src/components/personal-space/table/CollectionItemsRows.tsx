/*
 * Turns the loaded items into table rows with name, dates and an action menu, plus a checkbox
 * column while selecting. The columns are constants outside the component, so their cells cannot
 * close over props; they get the context and the item actions through RowContext instead. The
 * selection belongs to the parent, and the table instance only reports changes to it.
 */
import {
  createSelectionColumn,
  DataTable,
  type DataTableColumn,
  useDataTableInstance,
} from '@veltrana/design-system/data-table';
import { type CollectionItem, getCollectionItemDisplayName } from '@veltrana/shared/personal-space/records';
import { createContext, memo, type ReactNode, useMemo } from 'react';

import { useContextAndErrorIfNull } from '@/hooks/useContextAndErrorIfNull';
import { useLatest } from '@/hooks/useLatest';
import { usePassingTime } from '@/hooks/usePassingTime';
import { COLLECTION_ITEM_KIND_DISPLAY } from '@/lib/personal-space/collectionItemKinds';
import { formatCollectionItemDate } from '@/lib/personal-space/itemDate';

import { CollectionItemActionMenu } from '../actions/CollectionItemActionMenu';
import { type CollectionItemsContext, useCollectionItemActions } from '../actions/useCollectionItemActions';
import { CollectionItemCell } from './CollectionItemCell';

/**
 * Holds chosen ids only, with true as the sole value, so looking up an id that is not chosen gives
 * undefined.
 */
type Selection = Record<string, true>;

type CollectionItemsRowsProps = {
  context: CollectionItemsContext;
  items: CollectionItem[];
  label: string;
  loading: boolean;
  empty: ReactNode;
  isSelecting: boolean;
  selection: Selection;
  onSelectionChange: (selection: Selection) => void;
  onMoved: () => void;
};

/** Typing into the search field leaves the rows alone. */
export const CollectionItemsRows = memo(function CollectionItemsRows({
  context,
  items,
  isSelecting,
  selection,
  onSelectionChange,
  onMoved,
  ...table
}: CollectionItemsRowsProps) {
  // The hook's result is read through a getter, so cells can reach the current actions without
  // receiving them as a changing prop.
  const getActions = useLatest(useCollectionItemActions(context, { onMoved }));
  // Memoized because a new context value renders all its consumers again, even the cells wrapped
  // in memo.
  const rowContext = useMemo(() => ({ context, getActions }), [context, getActions]);
  const instance = useDataTableInstance({
    columns: isSelecting ? SELECTION_COLUMNS : COLUMNS,
    data: items,
    // Makes the keys of the selection item ids, which CollectionItemsTable relies on when it looks
    // up its chosen items. Keyed by position, the ticks would land on other items after a new
    // sort.
    getRowId: ({ id }) => id,
    state: { rowSelection: selection },
    // A change arrives as a finished selection or as a function of the previous one. With {a:
    // true} selected, ticking b may come as a function that returns {a: true, b: true}; the parent
    // gets the plain object either way.
    onRowSelectionChange: (change) =>
      onSelectionChange(typeof change === 'function' ? change(selection) : change),
  });
  return (
    <RowContext value={rowContext}>
      <DataTable table={instance} selecting={isSelecting} {...table} />
    </RowContext>
  );
});

type RowContextValue = {
  context: CollectionItemsContext;
  getActions: () => ReturnType<typeof useCollectionItemActions>;
};
/**
 * Null stands for a missing provider, so cells can only be used inside CollectionItemsRows.
 */
const RowContext = createContext<RowContextValue | null>(null);

// ————— Columns —————

const DATE_CLASSES = 'hidden whitespace-nowrap text-muted-foreground tabular-nums @page-lg/page:table-cell';

/**
 * Built once at module level, so the array keeps its identity between renders. The name column
 * takes the spare width, and its zero maximum lets long names be truncated instead of widening the
 * table.
 */
const COLUMNS: DataTableColumn<CollectionItem>[] = [
  {
    id: 'name',
    header: 'Name',
    meta: { className: 'w-full max-w-0' },
    cell: ({ row }) => <NameCell item={row.original} />,
  },
  {
    id: 'createdAt',
    header: 'Erstellt',
    meta: { className: DATE_CLASSES },
    cell: ({ row }) => <DateCell date={row.original.createdAt} />,
  },
  {
    id: 'updatedAt',
    header: 'Geändert',
    meta: { className: DATE_CLASSES },
    cell: ({ row }) => <DateCell date={row.original.updatedAt} />,
  },
  {
    id: 'actions',
    header: () => <span className="sr-only">Aktionen</span>,
    cell: ({ row }) => <ActionsCell item={row.original} />,
  },
];

/**
 * Takes over COLUMNS unchanged behind the checkbox column, so a new column appears in both modes.
 */
const SELECTION_COLUMNS = [createSelectionColumn<CollectionItem>(getCollectionItemDisplayName), ...COLUMNS];

const NameCell = memo(function NameCell({ item }: { item: CollectionItem }) {
  const { context } = useContextAndErrorIfNull(RowContext);
  return <CollectionItemCell context={context} item={item} />;
});

function DateCell({ date }: { date: Date }) {
  usePassingTime();
  return formatCollectionItemDate(date);
}

/**
 * The actions are passed as a function and are worked out per item when the menu calls it, not for
 * each row on each render.
 */
const ActionsCell = memo(function ActionsCell({ item }: { item: CollectionItem }) {
  const { getActions } = useContextAndErrorIfNull(RowContext);
  const name = getCollectionItemDisplayName(item);
  return (
    <CollectionItemActionMenu
      actions={() => getActions()(item)}
      label={`Mehr zu ${name}`}
      sheetTitle={name}
      sheetDescription={COLLECTION_ITEM_KIND_DISPLAY[item.itemType].label}
    />
  );
});
