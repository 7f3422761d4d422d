import {
  type Column,
  FlexRender,
  type RowData,
  type SortDirection,
  type TableOptions,
  useTable,
} from '@tanstack/react-table';
import { ArrowDown, ArrowUp, ChevronDown, ChevronsUpDown } from 'lucide-react';
import { type ComponentProps, type MouseEvent, memo, type ReactNode, useRef } from 'react';

import { Button } from './button';
import { Checkbox } from './checkbox';
import {
  type DataTableColumn,
  type DataTableFeatures,
  dataTableFeatures,
  type DataTableInstance,
  type DataTableRow,
} from './data-table-rows';
import { useRowSelecting } from './data-table-selecting';
import { MOST_ROWS_AT_ONCE, WindowedBody } from './data-table-window';
import { useFocusOnNewItems } from './focus-return';
import { part, slottedPart } from './part';
import { Skeleton } from './skeleton';
import { skeletonKeys } from './skeletonHelper';
import { mergeClassNames } from './utils';

export type { DataTableColumn, DataTableInstance };

/** New records leave selection and sorting alone, and a column starts ascending unless it says otherwise. */
export function useDataTableInstance<Data extends RowData>(
  options: Omit<TableOptions<DataTableFeatures, Data>, 'features'>,
): DataTableInstance<Data> {
  return useTable<DataTableFeatures, Data>({
    autoResetAll: false,
    sortDescFirst: false,
    ...options,
    features: dataTableFeatures,
  });
}

type DataTableProps<Data extends RowData> = {
  table: DataTableInstance<Data>;
  /** Accessible name. */
  label?: string;
  empty?: ReactNode;
  footer?: ReactNode;
  loading?: boolean;
  /** How many rows are to come, where that is known. */
  loadingRows?: number;
  /** A click on a row selects it instead of following its link. */
  selecting?: boolean;
};

export function DataTable<Data extends RowData>({
  table,
  label,
  empty = 'Keine Einträge.',
  footer,
  loading = false,
  loadingRows = 5,
  selecting = false,
}: DataTableProps<Data>) {
  const selectionHandlers = useRowSelecting(table, selecting);
  const headerGroups = table.getHeaderGroups();
  const columns = table.getVisibleLeafColumns();
  const { rows } = table.getRowModel();
  const isWindowed = rows.length > MOST_ROWS_AT_ONCE;
  const surface = useRef<HTMLDivElement>(null);
  const awaitRows = useFocusOnNewItems(surface, '[data-slot="table-row-link"]', rows.length);

  function followPress({ target }: MouseEvent) {
    const button = (target as Element).closest('[data-slot="data-table-more"] button');
    if (button) awaitRows(button);
  }

  const renderRow = (row: DataTableRow<Data>, position: number) => (
    <DataRow
      row={row}
      rowIndex={isWindowed ? headerGroups.length + position + 1 : undefined}
      columns={columns}
      isSelected={row.getIsSelected()}
      selectionHandlers={selectionHandlers}
    />
  );

  function renderBody() {
    if (loading) {
      return (
        <TableBody>
          {skeletonKeys(loadingRows).map((key) => (
            <TableRow key={key}>
              {columns.map((column) => (
                <TableCell key={column.id} className={column.columnDef.meta?.className}>
                  <Skeleton className="h-4 w-3/4 min-w-4" />
                </TableCell>
              ))}
            </TableRow>
          ))}
        </TableBody>
      );
    }
    if (rows.length === 0) {
      return (
        <TableBody>
          <TableRow>
            <TableCell colSpan={columns.length} className="text-muted-foreground h-24 px-0 text-center">
              {/* In the middle of what is in view, also when the table is wider than that. */}
              <div className="sticky left-4 w-[calc(100cqw-2rem)]">{empty}</div>
            </TableCell>
          </TableRow>
        </TableBody>
      );
    }
    return <WindowedBody rows={rows} columnCount={columns.length} renderRow={renderRow} Body={TableBody} />;
  }

  return (
    <div
      ref={surface}
      data-slot="data-table"
      className="bg-card shadow-card overflow-clip rounded-lg"
      onClickCapture={followPress}
    >
      <Table
        aria-label={label}
        aria-busy={loading || undefined}
        aria-rowcount={isWindowed ? headerGroups.length + rows.length : undefined}
      >
        <TableHeader>
          {headerGroups.map((group) => (
            <TableRow key={group.id}>
              {group.headers.map((header) => (
                <TableHead
                  key={header.id}
                  colSpan={header.colSpan}
                  aria-sort={ariaSort(header.column.getIsSorted())}
                  className={header.column.columnDef.meta?.className}
                >
                  {!header.isPlaceholder && <table.FlexRender header={header} />}
                </TableHead>
              ))}
            </TableRow>
          ))}
        </TableHeader>
        {renderBody()}
      </Table>
      {footer}
    </div>
  );
}

type DataRowProps<Data extends RowData> = {
  row: DataTableRow<Data>;
  rowIndex: number | undefined;
  columns: readonly { id: string }[];
  isSelected: boolean;
  selectionHandlers: ReturnType<typeof useRowSelecting<Data>>;
};

/** Drawn anew only when something about it has changed: others join, go or are chosen all the time. */
const DataRow = memo(function DataRow<Data extends RowData>({
  row,
  rowIndex,
  columns,
  isSelected,
  selectionHandlers,
}: DataRowProps<Data>) {
  const cells = row.getAllCellsByColumnId();
  return (
    <TableRow
      data-state={isSelected ? 'selected' : undefined}
      aria-rowindex={rowIndex}
      className={mergeClassNames(
        selectionHandlers && 'cursor-pointer select-none **:data-[slot=table-row-link]:pointer-events-none',
      )}
      {...selectionHandlers?.(row)}
    >
      {columns.map(({ id }) => (
        <TableCell key={id} className={cells[id]!.column.columnDef.meta?.className}>
          <FlexRender cell={cells[id]!} />
        </TableCell>
      ))}
    </TableRow>
  );
}) as <Data extends RowData>(props: DataRowProps<Data>) => ReactNode;

function ariaSort(sorted: false | SortDirection) {
  if (!sorted) return undefined;
  return sorted === 'asc' ? 'ascending' : 'descending';
}

function Table({ className, ...props }: ComponentProps<'table'>) {
  return (
    <div
      ref={letKeysScroll}
      data-slot="table-container"
      className={mergeClassNames(
        'scroll-fade-x @container overflow-x-auto overscroll-x-contain',
        'outline-ring focus-visible:outline-2 focus-visible:-outline-offset-2',
      )}
    >
      <table data-slot="table" className={mergeClassNames('w-full text-sm', className)} {...props} />
    </div>
  );
}

/** A table wider than its place takes the focus, unless something in it does and so brings the rest into view. */
function letKeysScroll(container: HTMLDivElement) {
  const observer = new ResizeObserver(() => {
    const isCut = container.scrollWidth > container.clientWidth;
    if (isCut && !container.querySelector('a, button')) container.tabIndex = 0;
    else container.removeAttribute('tabindex');
  });
  observer.observe(container);
  for (const table of container.children) observer.observe(table);
  return () => observer.disconnect();
}

const TableHeader = part('thead', 'table-header', 'border-b');

const TableBody = part(
  'tbody',
  'table-body',
  'divide-y divide-subtle [&+&]:border-t [&+&]:border-subtle',
  '*:data-[slot=table-row]:hover:bg-card-hover',
  '*:data-[slot=table-row]:has-[[data-slot=table-row-link]:active]:bg-card-active',
  '*:data-[state=selected]:bg-accent!', // chosen also under the pointer
);

// Not `relative`, which Safari ignores in rows: there the link of the last one would lie over the whole page.
const TableRow = part('tr', 'table-row', 'transform-[translate(0)]');

const cellClasses = [
  'px-3 first:pl-4 last:pr-4 has-[>[role=checkbox]]:w-px has-[>[role=checkbox]]:pr-0',
  // The icon ends where the other rows' text does, not the invisible square around it.
  'last:has-[:is(a,button).size-8:last-child]:pr-2',
];

const TableHead = part(
  'th',
  'table-head',
  'type-label h-10 text-left whitespace-nowrap text-muted-foreground',
  cellClasses,
);

const TableCell = part('td', 'table-cell', 'h-12 align-middle', cellClasses);

/** A link whose target is the whole row. Controls in other cells have to be lifted above it. */
export const TableRowLink = slottedPart(
  'a',
  'table-row-link',
  "outline-none after:absolute after:inset-0 after:rounded-md after:content-['']",
  'focus-visible:after:outline-2 focus-visible:after:-outline-offset-2 focus-visible:after:outline-ring',
);

/** For a selection that reaches beyond the loaded rows and is kept by the caller. */
type SelectAll = {
  checked?: boolean | 'indeterminate';
  onCheckedChange: (checked: boolean) => void;
};

export function createSelectionColumn<Data extends RowData>(
  rowLabel: (data: Data) => string,
  selectAll?: SelectAll,
): DataTableColumn<Data> {
  return {
    id: 'select',
    enableSorting: false,
    header: ({ table }) => (
      <Checkbox
        size="sm"
        className="flex"
        aria-label="Alle auswählen"
        checked={selectAll?.checked ?? selectedShare(table.getRowModel().rows)}
        onCheckedChange={(checked) =>
          selectAll
            ? selectAll.onCheckedChange(checked === true)
            : table.toggleAllRowsSelected(checked === true)
        }
      />
    ),
    cell: ({ row }) => (
      <Checkbox
        size="sm"
        aria-label={`${rowLabel(row.original)} auswählen`}
        className="relative z-1 flex"
        checked={row.getIsSelected()}
        onCheckedChange={(checked) => row.toggleSelected(checked === true)}
      />
    ),
  };
}

/** What the header's checkbox shows: all of the rows that can be chosen, some or none. */
function selectedShare(rows: readonly { getIsSelected: () => boolean; getCanSelect: () => boolean }[]) {
  if (!rows.some((row) => row.getIsSelected())) return false;
  return rows.every((row) => row.getIsSelected() || !row.getCanSelect()) || 'indeterminate';
}

type SortableColumnHeaderProps<Data extends RowData, Value> = {
  column: Column<DataTableFeatures, Data, Value>;
  title: string;
};

/** Sorts by its column; pressed again it turns the order round, never off. */
export function SortableColumnHeader<Data extends RowData, Value>({
  column,
  title,
}: SortableColumnHeaderProps<Data, Value>) {
  const sorted = column.getIsSorted();
  const descendsNext = sorted ? sorted === 'asc' : column.getFirstSortDir() === 'desc';
  return (
    <DataTableSortButton sorted={sorted} title={title} onClick={() => column.toggleSorting(descendsNext)} />
  );
}

type DataTableSortButtonProps = Omit<ComponentProps<'button'>, 'title'> & {
  sorted: false | SortDirection;
  title: string;
};

function DataTableSortButton({ sorted, title, className, ...props }: DataTableSortButtonProps) {
  const Icon = sorted ? (sorted === 'asc' ? ArrowUp : ArrowDown) : ChevronsUpDown;
  return (
    <button
      type="button"
      data-slot="data-table-sort"
      data-sorted={sorted || undefined}
      className={mergeClassNames(
        'group/sort relative inline-flex items-center gap-1 rounded-sm uppercase transition-colors',
        'hover:text-foreground data-sorted:text-foreground',
        'outline-ring focus-visible:outline-2 focus-visible:outline-offset-2',
        'max-lg:after:absolute max-lg:after:inset-x-0 max-lg:after:-inset-y-3',
        className,
      )}
      {...props}
    >
      {title}
      <Icon
        className={mergeClassNames(
          'size-3.5',
          !sorted && 'opacity-0 group-hover/sort:opacity-100 group-focus-visible/sort:opacity-100',
        )}
      />
    </button>
  );
}

/** The button below a table that has further pages. */
export function DataTableMore({ children, className, ...props }: ComponentProps<typeof Button>) {
  return (
    <div
      data-slot="data-table-more"
      className={mergeClassNames('flex justify-center border-t p-2', className)}
    >
      <Button type="button" variant="ghost" size="sm" {...props}>
        {children}
        <ChevronDown />
      </Button>
    </div>
  );
}
