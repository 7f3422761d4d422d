/*
 * Draws the rows of the library table and the button for more of them. Searching, filtering and
 * cutting to length happen in the parent, which also owns the sorting.
 */
import { DataTable, DataTableMore, useDataTableInstance } from '@veltrana/design-system/data-table';
import { type Dispatch, memo, type ReactNode, type SetStateAction } from 'react';

import type { LibraryItem } from '@/lib/library/catalog';
import type { LibrarySort } from '@/lib/library/tableRows';

import { LIBRARY_COLUMNS } from './libraryColumns';

/** How many rows show at first, and how many more with each press. */
export const LIBRARY_TABLE_PAGE_SIZE = 20;
/**
 * Built once, outside the component, so that the table gets the same array on each render.
 */
const COLUMNS_WITHOUT_LEVEL = LIBRARY_COLUMNS.filter(({ id }) => id !== 'level');

type LibraryRowsProps = {
  rows: readonly LibraryItem[];
  /**
   * Rows that match but are not shown yet. With 47 matches and 20 shown it is 27, and the button
   * offers 20; after one press it is 7, and the button offers 7.
   */
  hiddenCount: number;
  onShowMore: () => void;
  hasLevels: boolean;
  sorting: LibrarySort[];
  onSortingChange: Dispatch<SetStateAction<LibrarySort[]>>;
  label: string;
  loading: boolean;
  empty: ReactNode;
};

/** Stands still while the search field takes in a key. */
export const LibraryRows = memo(function LibraryRows({
  rows,
  hiddenCount,
  onShowMore,
  hasLevels,
  sorting,
  onSortingChange,
  label,
  loading,
  empty,
}: LibraryRowsProps) {
  const table = useDataTableInstance<LibraryItem>({
    columns: hasLevels ? LIBRARY_COLUMNS : COLUMNS_WITHOUT_LEVEL,
    data: rows,
    // Ties a row to its content instead of its position, so it stays the same row when the order
    // changes. Ids must therefore be unique within `rows`.
    getRowId: ({ id }) => id,
    state: { sorting },
    onSortingChange,
  });

  return (
    <DataTable
      table={table}
      label={label}
      loading={loading}
      empty={empty}
      footer={
        !loading &&
        hiddenCount > 0 && (
          <DataTableMore onClick={onShowMore}>
            {Math.min(hiddenCount, LIBRARY_TABLE_PAGE_SIZE)} weitere anzeigen
          </DataTableMore>
        )
      }
    />
  );
});
