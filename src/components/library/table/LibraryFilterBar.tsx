import {
  FilterBar,
  FilterBarEnd,
  FilterBarRow,
  FilterChip,
  FilterChips,
  FilterResetButton,
  FilterSearch,
} from '@veltrana/design-system/filter-bar';
import { FilterSheet, FilterSheetFacet, FilterSheetGroup } from '@veltrana/design-system/filter-sheet';
import { ToggleGroup, ToggleGroupItem } from '@veltrana/design-system/toggle-group';
import type { ContentKind } from '@veltrana/shared/library/kinds';

import { useIsMobile } from '@/hooks/use-mobile';
import { LIBRARY_KINDS } from '@/lib/library/kinds';
import type { OfferedFacet } from '@/lib/library/tableFacets';
import type { LibraryFacet, LibraryTableFilter } from '@/lib/library/tableFilters';
import type { LibrarySort } from '@/lib/library/tableRows';

import { fuzzyOptionFilter } from './fuzzyOptionFilter';
import { LibrarySortSelect } from './LibrarySortSelect';

type LibraryFilterBarProps = {
  compact: boolean;
  kinds: readonly ContentKind[];
  facets: readonly OfferedFacet[];
  filter: LibraryTableFilter;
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
  const isMobile = useIsMobile();
  const hasKinds = kinds.length >= 2;
  const chosen = facets.flatMap(({ key, label, options }) =>
    options
      .filter(({ value }) => filter[key].includes(value))
      .map((option) => ({ key, filter: label, ...option })),
  );
  const change = (facet: LibraryFacet, values: string[]) => onFilterChange({ ...filter, [facet]: values });

  function resetAll() {
    onSearchTextChange('');
    onReset();
  }

  const kindSwitch = hasKinds && (
    <ToggleGroup
      type="single"
      variant="pill"
      aria-label="Inhaltstyp"
      value={filter.kind}
      onValueChange={(kind: LibraryTableFilter['kind']) => onFilterChange({ ...filter, kind })}
    >
      <ToggleGroupItem value="all">Alle</ToggleGroupItem>
      {kinds.map((kind) => (
        <ToggleGroupItem key={kind} value={kind}>
          {LIBRARY_KINDS[kind].pill}
        </ToggleGroupItem>
      ))}
    </ToggleGroup>
  );
  const search = (
    <FilterSearch
      value={searchText}
      onValueChange={onSearchTextChange}
      placeholder="Inhalte durchsuchen"
      className={compact ? 'w-full min-w-0 flex-1' : 'w-72'}
    />
  );
  const sheet = facets.length > 0 && (
    <FilterSheet
      count={facets.reduce((count, { key }) => count + filter[key].length, 0)}
      results={resultCount}
      side={isMobile ? 'bottom' : 'right'}
      onReset={onReset}
    >
      {compact && (
        <FilterSheetGroup label="Sortieren">
          <LibrarySortSelect variant="field" sort={sort} onSortChange={onSortChange} />
        </FilterSheetGroup>
      )}
      {facets.map(({ key, label, options, searchPlaceholder }) => (
        <FilterSheetFacet
          key={key}
          label={label}
          options={options}
          value={filter[key]}
          onValueChange={(values) => change(key, values)}
          {...(searchPlaceholder && { searchable: true, searchPlaceholder, filter: fuzzyOptionFilter })}
        />
      ))}
    </FilterSheet>
  );
  const active =
    chosen.length > 0 ? (
      <FilterChips>
        {chosen.map(({ key, filter: facet, label, value }) => (
          <FilterChip
            key={`${key} ${value}`}
            filter={facet}
            label={label}
            onRemove={() =>
              change(
                key,
                filter[key].filter((other) => other !== value),
              )
            }
          />
        ))}
        <FilterResetButton onClick={resetAll} />
      </FilterChips>
    ) : (
      searchText !== '' && <FilterResetButton onClick={resetAll} />
    );

  if (compact) {
    return (
      <FilterBar chips>
        {kindSwitch && <FilterBarRow scroll>{kindSwitch}</FilterBarRow>}
        <FilterBarRow className="flex-nowrap">
          {search}
          {sheet}
        </FilterBarRow>
        {active && <FilterBarRow>{active}</FilterBarRow>}
      </FilterBar>
    );
  }

  const sorting = (
    <FilterBarEnd>
      <LibrarySortSelect variant="inline" sort={sort} onSortChange={onSortChange} />
    </FilterBarEnd>
  );
  return (
    <FilterBar chips>
      {kindSwitch && (
        <FilterBarRow>
          {kindSwitch}
          {sorting}
        </FilterBarRow>
      )}
      <FilterBarRow>
        {search}
        {sheet}
        {active}
        {!kindSwitch && sorting}
      </FilterBarRow>
    </FilterBar>
  );
}
