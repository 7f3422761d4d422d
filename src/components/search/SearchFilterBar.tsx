import { FilterBar, FilterBarEnd, FilterBarRow } from '@veltrana/design-system/filter-bar';
import { Skeleton } from '@veltrana/design-system/skeleton';
import { ToggleGroup, ToggleGroupItem } from '@veltrana/design-system/toggle-group';
import { mergeClassNames } from '@veltrana/design-system/utils';
import type { SearchTab } from '@veltrana/shared/search/indexes';
import { type ReactNode, useMemo } from 'react';

import { FacetChips, FacetSheet } from '@/components/page/Facets';
import { Loaded } from '@/components/page/Loaded';
import { PageError } from '@/components/page/PageError';
import { useIsMobile } from '@/hooks/use-mobile';
import { useLastDefined } from '@/hooks/useLastDefined';
import {
  buildFacetOptions,
  EMPTY_FACET_DISTRIBUTION,
  type SearchCategories,
  type SearchFacetKey,
} from '@/lib/search/facets';
import { isSearchActive } from '@/lib/search/filters';
import { useSearchCategories } from '@/lib/search/queries';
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
  request: SearchRequest;
  counts: SearchResultCounts | undefined;
  /** On phones it stays in sight together with the tabs. */
  field: ReactNode;
};

export function SearchFilterBar({ request, counts, field }: SearchFilterBarProps) {
  const categories = useSearchCategories();
  const hasFilters = useSearchPageStore(({ filters }) =>
    Object.values(filters).some((ids) => ids.length > 0),
  );
  const row = categories.data ? (
    <TabsAndFilters categories={categories.data} counts={counts} request={request} />
  ) : (
    categories.isPending && <Skeleton className="h-8 rounded-full" />
  );

  return (
    // What sticks has to stay for as long as there are results: it belongs to the section around this bar.
    <FilterBar chips className={field ? 'contents' : undefined}>
      {field ? (
        <div className={STICKY_BAR_CLASSES}>
          {field}
          {row}
        </div>
      ) : (
        row
      )}
      <Loaded
        query={categories}
        loading={null}
        failure={(retry) => (
          <PageError title="Filter konnten nicht geladen werden" {...retry}>
            Die Suche funktioniert trotzdem; nur die Filter fehlen.
          </PageError>
        )}
      >
        {(all) => hasFilters && <ChosenFilters categories={all} request={request} />}
      </Loaded>
    </FilterBar>
  );
}

/** Results scroll away beneath it, so it repeats the page's ground. */
const STICKY_BAR_CLASSES = mergeClassNames(
  'sticky top-[calc(var(--app-title-bar-height,0px)+var(--app-top-bar-height,0px))] z-30 bg-page',
  'bg-(image:--page-glow) bg-fixed -mx-4 -my-3 flex flex-col gap-3 px-4 py-3',
);

type FiltersProps = { categories: SearchCategories; request: SearchRequest };

function TabsAndFilters({
  categories,
  counts,
  request,
}: FiltersProps & Pick<SearchFilterBarProps, 'counts'>) {
  const isMobile = useIsMobile();
  const tab = useSearchPageStore((state) => state.tab);
  const { resetFilters } = useSearchPageStore.getState();
  const { isPending, facets } = useFacets(categories, request);
  const offered = isPending ? facets : facets.filter(({ options }) => options.length > 0);
  const sheet = offered.length > 0 && (
    <FacetSheet facets={offered} results={counts?.[tab]} onReset={resetFilters} />
  );

  return isMobile ? (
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
  );
}

function ChosenFilters({ categories, request }: FiltersProps) {
  const { facets } = useFacets(categories, request);
  return <FacetChips facets={facets} onReset={useSearchPageStore.getState().resetFilters} />;
}

/** What can be filtered by, and what is chosen of it. */
function useFacets(categories: SearchCategories, request: SearchRequest) {
  const filters = useSearchPageStore((state) => state.filters);
  const { setFilter } = useSearchPageStore.getState();
  const { allLegalFields } = categories;
  const { data, isError, isPending } = useSearchFilterFacets(
    request,
    useMemo(() => allLegalFields.map(({ id }) => id), [allLegalFields]),
  );
  const options = useMemo(() => {
    const distribution = isError ? undefined : (data ?? EMPTY_FACET_DISTRIBUTION);
    return buildFacetOptions(categories, filters, distribution);
  }, [categories, data, isError, filters]);

  const facets = SEARCH_FILTER_FACETS.map(({ key, label }) => ({
    label,
    loading: isPending,
    options: options[key],
    value: filters[key],
    onValueChange: (ids: string[]) => setFilter(key, ids),
  }));
  return { isPending, facets };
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
                'text-muted-foreground tabular-nums transition-opacity duration-150 in-data-[state=on]:text-inherit',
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
