import { Button } from '@veltrana/design-system/button';
import {
  FilterBar,
  FilterBarCount,
  FilterBarEnd,
  FilterBarRow,
  FilterChip,
  FilterChips,
  FilterResetButton,
  FilterSearch,
} from '@veltrana/design-system/filter-bar';
import { FilterSheet, FilterSheetFacet, FilterSheetGroup } from '@veltrana/design-system/filter-sheet';
import type { FlashcardSortKey } from '@veltrana/shared/flashcards/inputs';
import type { FlashcardTagRef } from '@veltrana/shared/flashcards/records';
import { type ReactNode, useRef } from 'react';

import { SortSelect } from '@/components/page/SortSelect';
import { useIsMobile } from '@/hooks/use-mobile';
import { useIsNarrowPage } from '@/hooks/usePageWidth';
import { getIds } from '@/lib/flashcards/selection';
import type { SortOption } from '@/lib/flashcards/sortOptions';

import {
  toOption,
  useGetAllSetsForMultiSelectSearch,
  useGetAllTagsForMultiSelectSearch,
} from '../kit/useMultiSelectSearch';

/** A chosen set or tag. */
type Choice = FlashcardTagRef;

type FlashcardsFilterBarProps<SortKey extends FlashcardSortKey> = {
  search: string;
  onSearchChange: (search: string) => void;
  placeholder: string;
  sortBy: SortKey;
  sortOptions: readonly SortOption<SortKey>[];
  onSortChange: (sortBy: SortKey) => void;
  tags: readonly Choice[];
  onTagsChange: (tags: Choice[]) => void;
  /** Where cards can be narrowed to those of one set. */
  set?: { value: Choice | null; onChange: (set: Choice | null) => void };
  count?: { found?: number; total: number };
  /** Empties the search and all filters. */
  onReset: () => void;
};

const SEARCH_LIMIT = 30;

/** Above every list of cards or sets. */
export function FlashcardsFilterBar<SortKey extends FlashcardSortKey>({
  search,
  onSearchChange,
  placeholder,
  sortBy,
  sortOptions,
  onSortChange,
  tags,
  onTagsChange,
  set,
  count,
  onReset,
}: FlashcardsFilterBarProps<SortKey>) {
  const bar = useRef<HTMLDivElement>(null);
  const isMobile = useIsMobile();
  const isCompact = useIsNarrowPage(bar);
  const filters = useFilters({ tags, onTagsChange, set });
  const chosen = filters.flatMap((filter) => filter.value.map((choice) => ({ filter, choice })));

  function resetFilters() {
    for (const { value, onValueChange } of filters) if (value.length > 0) onValueChange([]);
  }

  const sort = { value: sortBy, options: sortOptions, onChange: onSortChange };
  const searchField = (
    <FilterSearch
      value={search}
      onValueChange={onSearchChange}
      placeholder={placeholder}
      className={isCompact ? 'w-full min-w-0 flex-1' : 'w-72'}
    />
  );
  const sheet = (
    <FilterSheet
      count={chosen.length}
      results={count?.found ?? count?.total}
      side={isMobile ? 'bottom' : 'right'}
      onReset={resetFilters}
    >
      {isCompact && (
        <FilterSheetGroup label="Sortieren">
          <SortSelect variant="field" {...sort} />
        </FilterSheetGroup>
      )}
      {filters.map(({ label, options, value, onValueChange, ...facet }) => (
        <FilterSheetFacet
          key={label}
          label={label}
          options={options.map(toOption)}
          selectedOptions={value.map(toOption)}
          value={getIds(value)}
          onValueChange={(ids) => onValueChange(ids.map((id) => findChoice(id, value, options)))}
          {...facet}
        />
      ))}
    </FilterSheet>
  );
  const active =
    chosen.length > 0 ? (
      <FilterChips>
        {chosen.map(({ filter, choice: { id, name } }) => (
          <FilterChip
            key={id}
            filter={filter.label}
            label={name}
            onRemove={() => filter.onValueChange(filter.value.filter((other) => other.id !== id))}
          />
        ))}
        <FilterResetButton onClick={onReset} />
      </FilterChips>
    ) : (
      search !== '' && <FilterResetButton onClick={onReset} />
    );

  return (
    <FilterBar chips ref={bar}>
      {isCompact ? (
        <>
          <FilterBarRow className="flex-nowrap">
            {searchField}
            {sheet}
          </FilterBarRow>
          {/* Keeps its room until the number is known. */}
          <FilterBarRow className="min-h-5">{count && <FilterBarCount {...count} />}</FilterBarRow>
          {active && <FilterBarRow>{active}</FilterBarRow>}
        </>
      ) : (
        <FilterBarRow>
          {searchField}
          {sheet}
          {active}
          <FilterBarEnd>
            {count && <FilterBarCount {...count} />}
            <SortSelect {...sort} />
          </FilterBarEnd>
        </FilterBarRow>
      )}
    </FilterBar>
  );
}

type Filter = {
  label: string;
  options: readonly Choice[];
  value: readonly Choice[];
  onValueChange: (value: Choice[]) => void;
  single: boolean;
  hasMore: boolean;
  loading: boolean;
  failure: ReactNode;
  onLoadMore: () => void;
  onSearch: (search: string) => void;
};

function useFilters({
  tags,
  onTagsChange,
  set,
}: Pick<FlashcardsFilterBarProps<FlashcardSortKey>, 'onTagsChange' | 'set' | 'tags'>): Filter[] {
  const tagSearch = useGetAllTagsForMultiSelectSearch({ isEnabled: true, limit: SEARCH_LIMIT });
  const setSearch = useGetAllSetsForMultiSelectSearch({ isEnabled: set !== undefined, limit: SEARCH_LIMIT });
  const tagFilter = {
    label: 'Tags',
    options: tagSearch.tags,
    value: tags,
    onValueChange: onTagsChange,
    single: false,
    ...paged(tagSearch, 'Die Tags konnten nicht geladen werden.'),
  };
  if (!set) return [tagFilter];

  const setFilter = {
    label: 'Set',
    options: setSearch.flashcardsSets,
    value: set.value ? [set.value] : [],
    onValueChange: (chosen: Choice[]) => set.onChange(chosen[0] ?? null),
    single: true,
    ...paged(setSearch, 'Die Sets konnten nicht geladen werden.'),
  };
  return [setFilter, tagFilter];
}

type OptionSearch = {
  fetchNextPage: () => unknown;
  hasNextPage: boolean;
  isLoadingError: boolean;
  isSearching: boolean;
  refetch: () => unknown;
  setSearch: (search: string) => void;
};

const paged = (search: OptionSearch, failure: string) => ({
  hasMore: search.hasNextPage,
  loading: search.isSearching,
  failure: search.isLoadingError && (
    <>
      {failure}
      <Button type="button" variant="link" size="sm" onClick={() => void search.refetch()}>
        Erneut versuchen
      </Button>
    </>
  ),
  onLoadMore: () => void search.fetchNextPage(),
  onSearch: search.setSearch,
});

/** A chosen one may not be among the results of the latest search. */
function findChoice(id: string, chosen: readonly Choice[], options: readonly Choice[]): Choice {
  const { name = id } = [...chosen, ...options].find((choice) => choice.id === id) ?? {};
  return { id, name };
}
