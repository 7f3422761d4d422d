/*
 * Shows the loaded hits as rows, with an element one pixel high below them whose ref belongs to
 * the infinite scroll hook. While the next page loads, skeletons follow the rows inside the same
 * group; the first load shows skeletons alone. Results of the previous search stay in place,
 * dimmed and not clickable, until the new ones arrive.
 */
import { Item, ItemGroup } from '@veltrana/design-system/item';
import { Skeleton } from '@veltrana/design-system/skeleton';
import { skeletonKeys } from '@veltrana/design-system/skeletonHelper';
import { mergeClassNames } from '@veltrana/design-system/utils';

import { NextPageError, type PagedList } from '@/components/page/ListEnd';
import { useInfiniteScroll } from '@/hooks/useInfiniteScroll';
import type { SearchResultItem } from '@/lib/search/resultItems';

import { SearchResultRow } from './SearchResultRow';

type SearchResultListProps = {
  /**
   * Rows are keyed by type and id together, so two kinds of content with the same id do not clash.
   */
  items: readonly SearchResultItem[];
  /**
   * Carries the paging state and its actions; the rows come separately through items, already
   * flattened.
   */
  list: PagedList;
  /** These are the results of the search before. */
  isStale?: boolean;
};

export function SearchResultList({ items, list, isStale = false }: SearchResultListProps) {
  const { fetchNextPage, hasNextPage, isFetchingNextPage, isFetchNextPageError } = list;
  // For stale results hasNextPage is passed as false, so scrolling does not ask for more pages
  // while the list is being replaced.
  const { ref } = useInfiniteScroll({
    fetchNextPage,
    hasNextPage: hasNextPage && !isStale,
    isFetchingNextPage,
    isFetchNextPageError,
  });

  return (
    <>
      <ItemGroup
        aria-label="Suchergebnisse"
        aria-busy={isFetchingNextPage || isStale}
        className={mergeClassNames(
          'transition-opacity duration-150 motion-reduce:transition-none',
          isStale && 'pointer-events-none opacity-50 delay-150', // a quick answer dims nothing
        )}
      >
        {items.map((item) => (
          <SearchResultRow key={`${item.itemType} ${item.id}`} item={item} />
        ))}
        {isFetchingNextPage && <SearchResultSkeletons count={3} />}
      </ItemGroup>
      <NextPageError list={list} failure="Weitere Ergebnisse konnten nicht geladen werden" />
      <div ref={ref} aria-hidden className="h-px" />
    </>
  );
}

export function SearchResultsLoading() {
  return (
    <ItemGroup aria-label="Suchergebnisse werden geladen" aria-busy>
      <SearchResultSkeletons count={5} />
    </ItemGroup>
  );
}

/**
 * Hidden from assistive technology, since the placeholders say nothing; aria-busy on the
 * surrounding group reports the loading.
 */
function SearchResultSkeletons({ count }: { count: number }) {
  return skeletonKeys(count).map((key) => (
    <Item key={key} aria-hidden role="presentation">
      <Skeleton className="size-9 self-start" />
      <div className="flex flex-1 flex-col gap-2">
        <Skeleton className="h-4 w-1/2" />
        <Skeleton className="h-3 w-4/5" />
        <Skeleton className="h-3 w-1/3" />
      </div>
    </Item>
  ));
}
