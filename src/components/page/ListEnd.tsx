import { Spinner } from '@veltrana/design-system/spinner';
import type { ReactNode } from 'react';

import { useInfiniteScroll } from '@/hooks/useInfiniteScroll';

import { PageError } from './PageError';

/** A `useInfiniteQuery`. */
export type PagedList = {
  fetchNextPage: () => unknown;
  hasNextPage: boolean;
  isFetchingNextPage: boolean;
  isFetchNextPageError: boolean;
};

type ListEndProps = {
  list: PagedList;
  loading?: string;
  failure?: string;
  /** What there is to say after the last page. */
  children?: ReactNode;
};

/** Stands under a list and fetches its next page when people come near. */
export function ListEnd({
  list,
  loading = 'Weitere Einträge werden geladen …',
  failure,
  children,
}: ListEndProps) {
  const { hasNextPage, isFetchingNextPage, isFetchNextPageError } = list;
  const { ref } = useInfiniteScroll(list);

  return (
    <>
      <div aria-live="polite" className="text-muted-foreground flex justify-center gap-2 text-sm">
        {isFetchingNextPage && !isFetchNextPageError && (
          <>
            <Spinner aria-hidden />
            {loading}
          </>
        )}
      </div>
      <NextPageError list={list} failure={failure} />
      {!hasNextPage && !isFetchingNextPage && children}
      <div ref={ref} aria-hidden className="h-px" />
    </>
  );
}

/** Under a list whose next page did not come; for lists that go on by a button. */
export function NextPageError({
  list,
  failure = 'Weitere Einträge konnten nicht geladen werden',
}: Pick<ListEndProps, 'list' | 'failure'>) {
  if (!list.isFetchNextPageError) return null;
  return (
    <PageError
      title={failure}
      onRetry={() => void list.fetchNextPage()}
      isRetrying={list.isFetchingNextPage}
    />
  );
}
