import {
  CancelledError,
  focusManager,
  MutationCache,
  QueryCache,
  QueryClient,
  type QueryKey,
  type SetDataOptions,
} from '@tanstack/react-query';
import { apiErrorFactsOf } from '@veltrana/client-logger';

import { isLocalhost } from '@/lib/environment';
import { reportError } from '@/lib/logger';
import { listenForReturn } from '@/utils/listen';

import { type CallKind, describeApiFailure, dispatchUnauthorizedResponse } from './apiFailure';
import { BackendFetchError } from './backendFetch';
import { keepUnchanged } from './keepUnchanged';
import { withPagesTogether } from './pagesTogether';
import { SilenceError } from './patience';

const NEXT_ATTEMPT_MS = 10_000;
const NEXT_ATTEMPT_AFTER_SILENCE_MS = 1000; // the wait was long enough
const FOURTEEN_DAYS_MS = 14 * 24 * 60 * 60 * 1000;

/** Answers that were asked for before a change. Each is asked for once more, however much has changed. */
const outdatedAnswers = new WeakSet<Promise<unknown>>();

class PageQueryClient extends QueryClient {
  /** Everything that is asked passes here, and with it every long list. */
  override defaultQueryOptions(options: never): never {
    const { _defaulted: isKnown } = options as { _defaulted?: boolean };
    const all = super.defaultQueryOptions(options);
    return (isKnown ? all : withPagesTogether(all)) as never;
  }

  /** An answer that was asked for before a change may come after it, and know nothing of it. Then it is asked for again. */
  override invalidateQueries(...[filters, options]: Parameters<QueryClient['invalidateQueries']>) {
    const onTheirWay = this.getQueryCache()
      .findAll({ ...filters, fetchStatus: 'fetching' })
      .map((query) => ({ answer: query.promise, query }));
    const reading = super.invalidateQueries(filters, options);

    for (const { answer, query } of onTheirWay) {
      if (!answer || query.promise !== answer || outdatedAnswers.has(answer)) continue; // asked for anew already
      outdatedAnswers.add(answer);
      const again = { ...filters, queryKey: query.queryKey, exact: true };
      answer.then(() => this.invalidateQueries(again, options)).catch(() => {}); // a failure is asked for again anyway
    }
    return reading;
  }

  /** What the page changes by itself is not what the backend says: it makes no outdated answer a fresh one. */
  override setQueryData(queryKey: never, ...change: [updater: never, options?: SetDataOptions]): never {
    const query = this.getQueryCache().find({ queryKey, exact: true });
    const isOutdated = query?.state.isInvalidated;
    const data = super.setQueryData(queryKey, ...change);
    if (isOutdated) query?.invalidate();
    return data as never;
  }
}

/** What the page knows of the server. A result stays fresh until something invalidates it. */
export const queryClient: QueryClient = new PageQueryClient({
  // Without a connection a call fails and says so. One that waited would look like an empty answer, or be sent an hour
  // after everybody forgot it.
  defaultOptions: {
    queries: {
      staleTime: Infinity,
      gcTime: FOURTEEN_DAYS_MS,
      refetchOnMount: true,
      refetchOnWindowFocus: true,
      refetchOnReconnect: true,
      retry: isLocalhost ? false : shouldRetryQuery,
      refetchInterval: nextAttemptAfterFailure,
      networkMode: 'always',
      structuralSharing: keepUnchanged,
    },
    mutations: { networkMode: 'always' },
  },
  queryCache: new QueryCache({
    onError: (error, { queryKey }) => takeFailure(error, 'query', queryKey),
  }),
  mutationCache: new MutationCache({
    onError: (error, _input, _context, { options }) => takeFailure(error, 'mutation', options.mutationKey),
  }),
});

focusManager.setEventListener((returned) => listenForReturn(() => returned()));

/** For what another device or the time of day changes: who comes back to an open page sees it as it is now. */
export const CHANGES_ELSEWHERE = { staleTime: 60_000 };
/** For loaders of the same: no page waits to hear whether what it has still holds. Its screen asks. */
export const IF_MISSING = { staleTime: Infinity };

/** What is on show and failed comes by itself once the backend answers again. Says in how many ms to ask for it. */
export function nextAttemptAfterFailure({ state: { error } }: { state: { error: unknown } }) {
  if (error === null || !isPassing(error as Error)) return false;
  return wasSilent(error as Error) ? NEXT_ATTEMPT_AFTER_SILENCE_MS : NEXT_ATTEMPT_MS;
}

/** Three attempts in all. After a long silence people have waited enough: they hear of it before the next one. */
export function shouldRetryQuery(earlierFailures: number, error: Error): boolean {
  return earlierFailures < 2 && !wasSilent(error) && isPassing(error);
}

function wasSilent(error: Error) {
  return [error, error.cause].some((failure) => failure instanceof SilenceError);
}

/** Whether a later attempt may go better. */
export function isPassing(error: Error): boolean {
  const request = [error, error.cause].find((failure) => failure instanceof BackendFetchError);
  if (request?.reason) return false;

  const { status: ownStatus } = error as { status?: unknown };
  const status =
    apiErrorFactsOf(error)?.httpStatus ?? (typeof ownStatus === 'number' ? ownStatus : request?.status);
  return status === undefined || [408, 429].includes(status) || status < 400 || status >= 500;
}

/** Every failure passes here before a screen shows it, which then finds its code: a second report is a repeat. */
function takeFailure(thrown: unknown, kind: CallKind, [path = []]: QueryKey = []) {
  if (thrown instanceof CancelledError) return; // whoever called it off tells why
  const procedure = Array.isArray(path) ? path.join('.') : String(path);
  const { context, signOut } = describeApiFailure(thrown, { kind, procedure });
  // The authentication client reports its failures itself and throws plain records.
  if (thrown instanceof Error) reportError(thrown, context);
  if (signOut) dispatchUnauthorizedResponse(kind, procedure);
}
