import type { ReactNode } from 'react';

import { useLastDefined } from '@/hooks/useLastDefined';
import { isMissing, type Loadable, retryOf } from '@/lib/api/loadable';

import { PageError } from './PageError';
import { PageLoading } from './PageLoading';

type LoadedProps<Data> = {
  /** Of `useQuery` or `useInfiniteQuery`, or `allOf` several. */
  query: Loadable<Data>;
  /** Holds the place, in the shape of what comes. */
  loading?: ReactNode;
  /** What is missing, as in "Die Sets konnten nicht geladen werden", or all that stands there instead. */
  failure?: string | ((retry: ReturnType<typeof retryOf>, error: unknown) => ReactNode);
  /** Instead of an empty list, or of what does not exist. */
  empty?: ReactNode;
  children: (data: Data) => ReactNode;
};

/**
 * Every screen calls `useQuery` with its area's query, sets its header, and shows what depends on the answer inside
 * `Loaded`, which tells waiting, failed, empty and there apart. We don't suspend: what was shown stays through a failed
 * refetch, and what people typed stays through everything.
 */
export function Loaded<Data>({
  query,
  loading = <PageLoading />,
  failure,
  empty,
  children,
}: LoadedProps<Data>) {
  const { data } = query;
  // The next attempt forgets why the last one failed before it knows any better.
  const error = useLastDefined((data === undefined && query.error) || undefined);

  if (isMissing(query)) {
    const retry = retryOf(query);
    return typeof failure === 'function' ? (
      failure(retry, error)
    ) : (
      <PageError title={failure} error={error} {...retry} />
    );
  }
  if (data === undefined && query.isPending) return loading;

  const isNothing = Array.isArray(data) ? data.length === 0 && !query.hasNextPage : (data ?? null) === null;
  if (isNothing && empty !== undefined) return empty;
  return data === undefined ? null : children(data);
}
