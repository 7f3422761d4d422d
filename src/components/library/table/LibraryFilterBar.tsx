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
import type { LibraryFacetField } from '@/lib/library/tableFacets';
import type { LibraryTableFilter } from '@/lib/library/tableFilters';
import type { LibrarySort } from '@/lib/library/tableRows';

import { fuzzyOptionFilter } from './fuzzyOptionFilter';
import { LibrarySortSelect } from './LibrarySortSelect';

type Facets = {
  facets: readonly LibraryFacetField[];
  filter: LibraryTableFilter;
  onFilterChange: (filter: LibraryTableFilter) => void;
};

type Sorting = {
  sort: LibrarySort | undefined;
  onSortChange: (sort: LibrarySort | undefined) => void;
};

type LibraryFilterBarProps = Facets &
  Sorting & {
    compact: boolean;
    kinds: readonly ContentKind[];
    /** Clears the facets. */
    onReset: () => void;
    searchText: string;
    onSearchTextChange: (searchText: string) => void;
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
  const choice = { facets, filter, onFilterChange };
  const sorting = { sort, onSortChange };
  const hasKinds = kinds.length >= 2;

  function resetAll() {
    onSearchTextChange('');
    onReset();
  }

  const kindSwitch = <KindSwitch kinds={kinds} filter={filter} onFilterChange={onFilterChange} />;
  const search = { value: searchText, onValueChange: onSearchTextChange, placeholder: 'Inhalte durchsuchen' };
  const sheet = facets.length > 0 && (
    <FacetSheet
      {...choice}
      sorting={compact ? sorting : undefined}
      resultCount={resultCount}
      onReset={onReset}
    />
  );
  const isFiltered = countChosen(choice) > 0;
  const active = isFiltered ? (
    <ActiveFilters {...choice} onReset={resetAll} />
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

type KindSwitchProps = Omit<Facets, 'facets'> & { kinds: readonly ContentKind[] };

function KindSwitch({ kinds, filter, onFilterChange }: KindSwitchProps) {
  return (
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
}

type FacetSheetProps = Facets & {
  /** Where the bar has no room for it. */
  sorting?: Sorting;
  resultCount: number;
  onReset: () => void;
};

function FacetSheet({ sorting, resultCount, onReset, ...choice }: FacetSheetProps) {
  const { facets, filter, onFilterChange } = choice;
  const isMobile = useIsMobile();

  return (
    <FilterSheet
      count={countChosen(choice)}
      results={resultCount}
      side={isMobile ? 'bottom' : 'right'}
      onReset={onReset}
    >
      {sorting && (
        <FilterSheetGroup label="Sortieren">
          <LibrarySortSelect variant="field" {...sorting} />
        </FilterSheetGroup>
      )}
      {facets.map(({ key, label, options, searchPlaceholder }) => (
        <FilterSheetFacet
          key={key}
          label={label}
          options={options}
          value={filter[key]}
          onValueChange={(values) => onFilterChange({ ...filter, [key]: values })}
          {...(searchPlaceholder && { searchable: true, searchPlaceholder, filter: fuzzyOptionFilter })}
        />
      ))}
    </FilterSheet>
  );
}

function ActiveFilters({ facets, filter, onFilterChange, onReset }: Facets & { onReset: () => void }) {
  return (
    <FilterChips>
      {facets.flatMap(({ key, label: facet, options }) =>
        options
          .filter(({ value }) => filter[key].includes(value))
          .map(({ label, value }) => (
            <FilterChip
              key={`${key} ${value}`}
              filter={facet}
              label={label}
              onRemove={() =>
                onFilterChange({ ...filter, [key]: filter[key].filter((other) => other !== value) })
              }
            />
          )),
      )}
      <FilterResetButton onClick={onReset} />
    </FilterChips>
  );
}

function countChosen({ facets, filter }: Pick<Facets, 'facets' | 'filter'>) {
  return facets.reduce((count, { key }) => count + filter[key].length, 0);
}
