import { Button } from '@veltrana/design-system/button';
import {
  FilterBar,
  FilterBarCount,
  FilterBarEnd,
  FilterBarRow,
  FilterResetButton,
  FilterSearch,
} from '@veltrana/design-system/filter-bar';
import { FilterSheetGroup } from '@veltrana/design-system/filter-sheet';
import type { FlashcardSortKey } from '@veltrana/shared/flashcards/inputs';
import type { FlashcardTagRef } from '@veltrana/shared/flashcards/records';
import { useRef } from 'react';

import { type Facet, FacetChips, FacetSheet } from '@/components/page/Facets';
import { SortSelect } from '@/components/page/SortSelect';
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
  const isCompact = useIsNarrowPage(bar);
  const facets = useFacets({ tags, onTagsChange, set });

  function resetFacets() {
    for (const { value, onValueChange } of facets) if (value.length > 0) onValueChange([]);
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
    <FacetSheet facets={facets} results={count?.found ?? count?.total} onReset={resetFacets}>
      {isCompact && (
        <FilterSheetGroup label="Sortieren">
          <SortSelect variant="field" {...sort} />
        </FilterSheetGroup>
      )}
    </FacetSheet>
  );
  const active = facets.some(({ value }) => value.length > 0) ? (
    <FacetChips facets={facets} onReset={onReset} />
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

function useFacets({
  tags,
  onTagsChange,
  set,
}: Pick<FlashcardsFilterBarProps<FlashcardSortKey>, 'onTagsChange' | 'set' | 'tags'>): Facet[] {
  const tagSearch = useGetAllTagsForMultiSelectSearch({ isEnabled: true, limit: SEARCH_LIMIT });
  const setSearch = useGetAllSetsForMultiSelectSearch({ isEnabled: set !== undefined, limit: SEARCH_LIMIT });
  const tagFacet = {
    label: 'Tags',
    ...searched(tagSearch, 'Die Tags konnten nicht geladen werden.'),
    ...chosenFrom(tagSearch.tags, tags, onTagsChange),
  };
  if (!set) return [tagFacet];

  const setFacet = {
    label: 'Set',
    single: true,
    ...searched(setSearch, 'Die Sets konnten nicht geladen werden.'),
    ...chosenFrom(setSearch.flashcardsSets, set.value ? [set.value] : [], ([chosen]) =>
      set.onChange(chosen ?? null),
    ),
  };
  return [setFacet, tagFacet];
}

/** A chosen one may not be among the results of the latest search. */
function chosenFrom(
  found: readonly Choice[],
  chosen: readonly Choice[],
  onChange: (chosen: Choice[]) => void,
) {
  const known = [...chosen, ...found];
  return {
    options: found.map(toOption),
    selectedOptions: chosen.map(toOption),
    value: getIds(chosen),
    onValueChange: (ids: string[]) =>
      onChange(ids.flatMap((id) => known.find((choice) => choice.id === id) ?? [])),
  };
}

type OptionSearch = {
  fetchNextPage: () => unknown;
  hasNextPage: boolean;
  isLoadingError: boolean;
  isSearching: boolean;
  refetch: () => unknown;
  setSearch: (search: string) => void;
};

const searched = (search: OptionSearch, failure: string) => ({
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
