/** What a screen needs to know of a query. Those of the query library fit, plain and paged, and hooks of our own. */
export type Loadable<Data> = {
  data: Data | undefined;
  error: unknown;
  isPending: boolean;
  isError: boolean;
  isFetching: boolean;
  /** Whether an answer came since the screen did, be it a failure. */
  isFetchedAfterMount?: boolean;
  /** Whether the data stands in for an answer that is on its way. */
  isPlaceholderData?: boolean;
  hasNextPage?: boolean;
  refetch: () => unknown;
};

/** Whether a failure is why there is nothing to show. It remains so while the next attempt runs. */
export function isMissing(query: Loadable<unknown>) {
  // Screens are drawn anew when what was read of a query changes: with data of its own, nothing else counts.
  if (query.data !== undefined && !query.isPlaceholderData) return false;
  const isWaiting = query.isPending || Boolean(query.isPlaceholderData);
  return query.isError || (isWaiting && Boolean(query.isFetchedAfterMount));
}

/** Whether the first answer is on its way. After a failure nothing waits: a screen would blink at each attempt. */
export function isAwaited(query: Loadable<unknown> & { isLoading: boolean }) {
  return query.isLoading && !isMissing(query);
}

/** Another attempt. Goes into `PageError` as it is. */
export function retryOf({ isFetching, refetch }: Pick<Loadable<unknown>, 'isFetching' | 'refetch'>) {
  return { onRetry: () => void refetch(), isRetrying: isFetching };
}

/** Several queries as one, for what can't do without any of them. Another attempt asks only for what is missing. */
export function allOf<Datas extends readonly unknown[]>(
  ...queries: { [Index in keyof Datas]: Loadable<Datas[Index]> }
): Loadable<Datas> {
  const missing = queries.filter(isMissing);
  const asked = missing.length > 0 ? missing : queries;
  const isThere = queries.every(({ data }) => data !== undefined);

  return {
    data: isThere ? (queries.map(({ data }) => data) as unknown as Datas) : undefined,
    error: missing.find(({ error }) => error)?.error ?? null,
    isPending: queries.some(({ isPending }) => isPending),
    isError: missing.length > 0,
    isFetching: asked.some(({ isFetching }) => isFetching),
    refetch: () => Promise.all(asked.map(({ refetch }) => refetch())),
  };
}
