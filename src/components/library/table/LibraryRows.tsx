import { DataTable, DataTableMore, useDataTableInstance } from '@veltrana/design-system/data-table';
import { type Dispatch, memo, type MouseEvent, type ReactNode, type SetStateAction } from 'react';
import { flushSync } from 'react-dom';

import type { LibraryItem } from '@/lib/library/catalog';
import type { LibrarySort } from '@/lib/library/tableRows';

import { LIBRARY_COLUMNS } from './libraryColumns';

/** How many rows show at first, and how many more with each press. */
export const LIBRARY_TABLE_PAGE_SIZE = 20;
const COLUMNS_WITHOUT_LEVEL = LIBRARY_COLUMNS.filter(({ id }) => id !== 'level');

type LibraryRowsProps = {
  rows: readonly LibraryItem[];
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
    getRowId: ({ id }) => id,
    state: { sorting },
    onSortingChange,
  });

  /** The button may vanish with its press, so the focus goes to the first of the new rows. */
  function showMore({ currentTarget }: MouseEvent) {
    const place = currentTarget.closest('[data-slot=data-table]');
    flushSync(onShowMore);
    const links = place?.querySelectorAll<HTMLElement>('[data-slot=table-row-link]');
    links?.[rows.length]?.focus({ preventScroll: true });
  }

  return (
    <DataTable
      table={table}
      label={label}
      loading={loading}
      empty={empty}
      footer={
        !loading &&
        hiddenCount > 0 && (
          <DataTableMore onClick={showMore}>
            {Math.min(hiddenCount, LIBRARY_TABLE_PAGE_SIZE)} weitere anzeigen
          </DataTableMore>
        )
      }
    />
  );
});
