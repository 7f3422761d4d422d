/*
 * Lays out the controls above the library table: switch for the kind, search field, facet sheet,
 * sorting and reset. It holds no state; values come in as props and changes go out through
 * callbacks. The pieces are built once and then placed in one of two layouts, for narrow and for
 * wide pages.
 */
import {
  FilterBar,
  FilterBarEnd,
  FilterBarRow,
  FilterResetButton,
  FilterSearch,
} from '@veltrana/design-system/filter-bar';
import { FilterSheetGroup } from '@veltrana/design-system/filter-sheet';
import { Segmented } from '@veltrana/design-system/toggle-group';
import type { ContentKind } from '@veltrana/shared/library/kinds';

import { FacetChips, FacetSheet } from '@/components/page/Facets';
import { LIBRARY_KINDS } from '@/lib/library/kinds';
import type { LibraryFacetField } from '@/lib/library/tableFacets';
import type { LibraryTableFilter } from '@/lib/library/tableFilters';
import type { LibrarySort } from '@/lib/library/tableRows';

import { fuzzyOptionFilter } from './fuzzyOptionFilter';
import { LibrarySortSelect } from './LibrarySortSelect';

type LibraryFilterBarProps = {
  compact: boolean;
  kinds: readonly ContentKind[];
  facets: readonly LibraryFacetField[];
  filter: LibraryTableFilter;
  /**
   * Takes the whole next filter, not just the changed part, so callers spread the current one
   * first.
   */
  onFilterChange: (filter: LibraryTableFilter) => void;
  /** Clears the facets. */
  onReset: () => void;
  searchText: string;
  onSearchTextChange: (searchText: string) => void;
  sort: LibrarySort | undefined;
  onSortChange: (sort: LibrarySort | undefined) => void;
  resultCount: number;
};

export function LibraryFilterBar({
  compact,
  kinds,
  facets,
  filter,
  onFilterChange,
  onReset,
  searchText,
  onSearchTextChange,
  sort,
  onSortChange,
  resultCount,
}: LibraryFilterBarProps) {
  const sorting = { sort, onSortChange };
  // With a single kind, "Alle" and that kind would show the same rows, so the switch needs at
  // least two.
  const hasKinds = kinds.length >= 2;
  // Joins each facet with its chosen values and a way to change them, for the sheet and the chips
  // alike. A facet becomes searchable by having a `searchPlaceholder`.
  const choices = facets.map(({ key, searchPlaceholder, ...facet }) => ({
    ...facet,
    value: filter[key],
    onValueChange: (values: string[]) => onFilterChange({ ...filter, [key]: values }),
    ...(searchPlaceholder && { searchable: true, searchPlaceholder, filter: fuzzyOptionFilter }),
  }));

  // The search text is not part of the filter and has to be cleared separately. The sheet gets
  // plain `onReset` instead and so leaves the text alone.
  function resetAll() {
    onSearchTextChange('');
    onReset();
  }

  const kindSwitch = (
    <Segmented
      variant="pill"
      label="Inhaltstyp"
      value={filter.kind}
      options={[
        { label: 'Alle', value: 'all' },
        ...kinds.map((kind) => ({ label: LIBRARY_KINDS[kind].pill, value: kind })),
      ]}
      onChange={(kind) => onFilterChange({ ...filter, kind })}
    />
  );
  const search = { value: searchText, onValueChange: onSearchTextChange, placeholder: 'Inhalte durchsuchen' };
  // In the narrow layout the sorting moves into the sheet, as the rows there have no place for it.
  const sheet = facets.length > 0 && (
    <FacetSheet facets={choices} results={resultCount} onReset={onReset}>
      {compact && (
        <FilterSheetGroup label="Sortieren">
          <LibrarySortSelect variant="field" {...sorting} />
        </FilterSheetGroup>
      )}
    </FacetSheet>
  );
  // Chosen facet values show as chips that bring their own reset. With "zaun" typed and no facet
  // chosen there is just the reset button, and with neither there is nothing.
  const active = choices.some(({ value }) => value.length > 0) ? (
    <FacetChips facets={choices} onReset={resetAll} />
  ) : (
    searchText !== '' && <FilterResetButton onClick={resetAll} />
  );

  if (compact) {
    return (
      <FilterBar chips>
        {hasKinds && <FilterBarRow scroll>{kindSwitch}</FilterBarRow>}
        <FilterBarRow className="flex-nowrap">
          <FilterSearch {...search} className="min-w-0 flex-1" />
          {sheet}
        </FilterBarRow>
        {active && <FilterBarRow>{active}</FilterBarRow>}
      </FilterBar>
    );
  }

  // Sits at the end of the row with the kinds or, where that row is left out, at the end of the
  // search row.
  const sortSelect = (
    <FilterBarEnd>
      <LibrarySortSelect variant="inline" {...sorting} />
    </FilterBarEnd>
  );
  return (
    <FilterBar chips>
      {hasKinds && (
        <FilterBarRow>
          {kindSwitch}
          {sortSelect}
        </FilterBarRow>
      )}
      <FilterBarRow>
        <FilterSearch {...search} className="w-72" />
        {sheet}
        {active}
        {!hasKinds && sortSelect}
      </FilterBarRow>
    </FilterBar>
  );
}
