import {
  FilterBar,
  FilterBarEnd,
  FilterBarRow,
  FilterChip,
  FilterChips,
  FilterResetButton,
} from '@veltrana/design-system/filter-bar';
import { FilterSheet, FilterSheetFacet } from '@veltrana/design-system/filter-sheet';
import { ToggleGroup, ToggleGroupItem } from '@veltrana/design-system/toggle-group';
import { mergeClassNames } from '@veltrana/design-system/utils';
import type { SearchTab } from '@veltrana/shared/search/indexes';
import { useMemo } from 'react';

import { useIsMobile } from '@/hooks/use-mobile';
import { useLastDefined } from '@/hooks/useLastDefined';
import {
  buildFacetOptions,
  EMPTY_FACET_DISTRIBUTION,
  type SearchCategories,
  type SearchFacetKey,
} from '@/lib/search/facets';
import { isSearchActive } from '@/lib/search/filters';
import type { SearchRequest, SearchResultCounts } from '@/lib/search/searchResults';
import { useSearchPageStore } from '@/stores/searchPage.store';

import { useSearchFilterFacets } from './useSearchResults';

const SEARCH_TABS: readonly { id: SearchTab; label: string }[] = [
  { id: 'all', label: 'Alle' },
  { id: 'cases', label: 'Fälle' },
  { id: 'articles', label: 'Artikel' },
  { id: 'definitions', label: 'Definitionen' },
  { id: 'flashcards', label: 'Karteikarten' },
  { id: 'forum-questions', label: 'Forum' },
  { id: 'ugc', label: 'Deine Materialien' },
];

const SEARCH_FILTER_FACETS: readonly { key: SearchFacetKey; label: string }[] = [
  { key: 'mainCategory', label: 'Rechtsgebiet' },
  { key: 'legalArea', label: 'Teilgebiet' },
  { key: 'topic', label: 'Thema' },
];

type SearchFilterBarProps = {
  categories: SearchCategories;
  counts: SearchResultCounts | undefined;
  request: SearchRequest;
};

export function SearchFilterBar({ categories, counts, request }: SearchFilterBarProps) {
  const isMobile = useIsMobile();
  const tab = useSearchPageStore((state) => state.tab);
  const { resetFilters, setFilter } = useSearchPageStore.getState();
  const { isPending, menus } = useFacetMenus(categories, request);
  const listedMenus = isPending ? menus : menus.filter((menu) => menu.options.length > 0);
  const selectedCount = menus.reduce((count, { selected }) => count + selected.length, 0);

  const sheet = listedMenus.length > 0 && (
    <FilterSheet
      count={selectedCount}
      results={counts?.[tab]}
      side={isMobile ? 'bottom' : 'right'}
      onReset={resetFilters}
    >
      {listedMenus.map(({ key, label, options, selected }) => (
        <FilterSheetFacet
          key={key}
          label={label}
          loading={isPending}
          options={options}
          value={selected}
          onValueChange={(ids) => setFilter(key, ids)}
        />
      ))}
    </FilterSheet>
  );

  return (
    <FilterBar chips>
      {isMobile ? (
        <FilterBarRow className="flex-nowrap">
          <div className="scroll-fade-x-end -my-2 -ml-4 min-w-0 flex-1 [scrollbar-width:none] overflow-x-auto py-2 pl-4">
            <SearchTabs counts={counts} request={request} className="w-max flex-nowrap" />
          </div>
          {sheet}
        </FilterBarRow>
      ) : (
        <FilterBarRow>
          <SearchTabs counts={counts} request={request} />
          {sheet && <FilterBarEnd>{sheet}</FilterBarEnd>}
        </FilterBarRow>
      )}
      {selectedCount > 0 && (
        <FilterChips>
          {menus.flatMap(({ key, label, options, selected }) =>
            options
              .filter(({ value }) => selected.includes(value))
              .map((option) => (
                <FilterChip
                  key={`${key} ${option.value}`}
                  filter={label}
                  label={option.label}
                  onRemove={() =>
                    setFilter(
                      key,
                      selected.filter((id) => id !== option.value),
                    )
                  }
                />
              )),
          )}
          <FilterResetButton onClick={resetFilters} />
        </FilterChips>
      )}
    </FilterBar>
  );
}

/** What can be filtered by, and what is chosen of it. */
function useFacetMenus(categories: SearchCategories, request: SearchRequest) {
  const filters = useSearchPageStore((state) => state.filters);
  const { allLegalFields } = categories;
  const facets = useSearchFilterFacets(
    request,
    useMemo(() => allLegalFields.map(({ id }) => id), [allLegalFields]),
  );
  const options = useMemo(() => {
    const distribution = facets.isError ? undefined : (facets.data ?? EMPTY_FACET_DISTRIBUTION);
    return buildFacetOptions(categories, filters, distribution);
  }, [categories, facets.data, facets.isError, filters]);

  const menus = SEARCH_FILTER_FACETS.map((menu) => ({
    ...menu,
    options: options[menu.key],
    selected: filters[menu.key],
  }));
  return { isPending: facets.isPending, menus };
}

type SearchTabsProps = Pick<SearchFilterBarProps, 'counts' | 'request'> & { className?: string };

/** The kinds of contents, each with how many were found. */
function SearchTabs({ counts, request, className }: SearchTabsProps) {
  const tab = useSearchPageStore((state) => state.tab);
  const { setTab } = useSearchPageStore.getState();
  const lastCounts = useLastDefined(counts);
  const shownCounts = isSearchActive(request) ? lastCounts : undefined;

  return (
    <ToggleGroup
      type="single"
      variant="pill"
      aria-label="Inhaltstyp"
      value={tab}
      onValueChange={(chosen: SearchTab) => setTab(chosen)}
      className={className}
    >
      {SEARCH_TABS.map(({ id, label }) => (
        <ToggleGroupItem key={id} value={id} aria-label={counts ? `${label}, ${counts[id]} Treffer` : label}>
          {label}
          {shownCounts && (
            // Without new numbers the old ones only keep the room, so that no tab moves while somebody types.
            <span
              className={mergeClassNames(
                'text-muted-foreground tabular-nums transition-opacity duration-150',
                !counts && 'opacity-0 delay-150',
              )}
            >
              {shownCounts[id]}
            </span>
          )}
        </ToggleGroupItem>
      ))}
    </ToggleGroup>
  );
}
