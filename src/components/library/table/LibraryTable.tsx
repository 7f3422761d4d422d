/*
 * Shows a list of contents with search, filters, sorting and a growing number of rows. The items
 * pass through fixed steps: stored filter, title search, sorting, cut to the shown count. Each
 * step is memoised, so a change repeats only the steps after it. The filter lives in a store under
 * `filterKey`, while text, sorting and count are kept by `useStateOfVisit`. Typing must stay
 * cheap, which is why the rows follow the text with a delay and get props that hold still.
 */
import { type ReactNode, useCallback, useDeferredValue, useMemo, useRef } from 'react';

import { FoundCount } from '@/components/page/FoundCount';
import { NoHits } from '@/components/page/NoHits';
import { useIsNarrowPage } from '@/hooks/usePageWidth';
import { useStateOfVisit } from '@/hooks/useStateOfVisit';
import type { LibraryItem } from '@/lib/library/catalog';
import { applyStoredFilter, type FacetSources, presentKinds } from '@/lib/library/tableFacets';
import {
  EMPTY_LIBRARY_FILTER,
  isDefaultLibraryFilter,
  type LibraryTableFilter,
  matchesLibraryFilter,
  pruneLibraryFilters,
} from '@/lib/library/tableFilters';
import { type LibrarySort, searchByTitle, sortLibraryItems } from '@/lib/library/tableRows';
import { useLibraryFilterActions, useLibraryTableFilter } from '@/stores/libraryFilters.store';

import { LibraryFilterBar } from './LibraryFilterBar';
import { LIBRARY_TABLE_PAGE_SIZE, LibraryRows } from './LibraryRows';

type LibraryTableProps = FacetSources & {
  /** In the order in which they are best learned. */
  items: readonly LibraryItem[];
  /** Under which the filter is kept. */
  filterKey: string;
  /** Accessible name. */
  label: string;
  /** Above the rows, until somebody looks for something. */
  lead?: ReactNode;
  empty?: ReactNode;
  loading?: boolean;
  /** Whether the filters can be changed here. */
  bar?: boolean;
};

export function LibraryTable({
  items,
  filterKey,
  label,
  lead,
  empty = 'Keine Inhalte.',
  loading = false,
  bar = true,
  areaFilter,
  subAreas,
  topics,
}: LibraryTableProps) {
  const ref = useRef<HTMLDivElement>(null);
  const isCompact = useIsNarrowPage(ref);
  const stored = useLibraryTableFilter(filterKey);
  const { set, reset } = useLibraryFilterActions();
  // The prefix keeps tables with different filter keys from sharing their text, sorting or count.
  const [searchText, setSearchText] = useStateOfVisit(`${filterKey}:search`, '');
  const [sorting, setSorting] = useStateOfVisit<LibrarySort[]>(`${filterKey}:sorting`, []);
  const [shownCount, setShownCount] = useStateOfVisit(`${filterKey}:shown`, LIBRARY_TABLE_PAGE_SIZE);

  // What takes long goes by the filter alone, so that typing in the search field is never slowed down by it.
  const { filter, facets } = useMemo(
    () => applyStoredFilter(items, stored, { areaFilter, subAreas, topics }),
    [items, stored, areaFilter, subAreas, topics],
  );
  const filtered = useMemo(() => items.filter((item) => matchesLibraryFilter(item, filter)), [items, filter]);
  const soughtText = useDeferredValue(searchText); // the field answers first, then the rows
  // The sorting is a list because the table component wants one, but only its first entry counts.
  const rows = useMemo(
    () => sortLibraryItems(searchByTitle(filtered, soughtText), sorting[0]),
    [filtered, soughtText, sorting],
  );
  // Memoised for more than the slicing: a new array on each key would make the memoised
  // `LibraryRows` render again.
  const shownRows = useMemo(() => rows.slice(0, shownCount), [rows, shownCount]);
  const hiddenCount = rows.length - shownRows.length;
  const showMore = useCallback(
    () => setShownCount((count) => count + LIBRARY_TABLE_PAGE_SIZE),
    [setShownCount],
  );
  // Looks at all items, not the filtered ones, so that the column doesn't come and go with the
  // filter.
  const hasLevels = useMemo(() => items.some(({ level }) => level !== null), [items]);

  const change = (next: LibraryTableFilter) => set(filterKey, pruneLibraryFilters(items, next));
  // The text is checked on its own, hence the empty string in the second part. Without any items a
  // stored filter doesn't count, and the plain `empty` text shows instead of "no hits".
  const isNarrowed = searchText !== '' || (items.length > 0 && !isDefaultLibraryFilter(filter, ''));

  // The button that calls this goes away once there are rows again, so the focus moves to the
  // first input of the table. Without the bar there may be none.
  function showAll() {
    setSearchText('');
    set(filterKey, EMPTY_LIBRARY_FILTER);
    ref.current?.querySelector('input')?.focus();
  }

  // Quotes the delayed text, because the rows were searched with that one and not with what the
  // field shows by now. Mere spaces are trimmed away and lead to the general sentence.
  function renderEmpty() {
    return isNarrowed ? <NoHits onReset={showAll}>{explainNoHits(soughtText.trim())}</NoHits> : empty;
  }

  // As long as there are rows, `empty` is plain `false` and doesn't disturb the memo of
  // `LibraryRows`. `lead` goes by the immediate text and so disappears with the first key.
  return (
    <div ref={ref} className="flex flex-col gap-4">
      {bar && (
        <LibraryFilterBar
          compact={isCompact}
          kinds={presentKinds(items)}
          facets={facets}
          filter={filter}
          onFilterChange={change}
          onReset={() => reset(filterKey)}
          searchText={searchText}
          onSearchTextChange={setSearchText}
          sort={sorting[0]}
          onSortChange={(sort) => setSorting(sort ? [sort] : [])}
          resultCount={rows.length}
        />
      )}
      <FoundCount count={isNarrowed ? rows.length : undefined} />
      {isDefaultLibraryFilter(filter, searchText) && lead}
      <LibraryRows
        rows={shownRows}
        hiddenCount={hiddenCount}
        onShowMore={showMore}
        hasLevels={hasLevels}
        sorting={sorting}
        onSortingChange={setSorting}
        label={label}
        loading={loading}
        empty={rows.length === 0 && renderEmpty()}
      />
    </div>
  );
}

function explainNoHits(searchText: string) {
  return searchText
    ? `Zu „${searchText}“ passt mit diesen Filtern kein Inhalt.`
    : 'Kein Inhalt passt zu deinen Filtern.';
}
