/*
 * Checks how the search client follows its tenant token through renewal, failure, refusal and a
 * missing sign-in. A stubbed platform answers the token query with whatever `getTenantToken`
 * returns, and the tests read the context that the provider hands down. Equal tokens must keep the
 * client, and a different one must replace it.
 */
import { QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook } from '@testing-library/react';
import { type ReactNode, use } from 'react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { AuthStateContext } from '@/hooks/useAuthState';
import { queryClient } from '@/lib/api';
import { MeilisearchContext } from '@/lib/search/searchContext';
import { answerBy, procedure, router } from '@/lib/stubProcedures.testing';

import { MeilisearchProvider } from './MeilisearchProvider';

/**
 * The interval at which `useTenantToken` fetches again: one second less than a lifetime of
 * 3,600,000 ms.
 */
const RENEWAL_MS = 3_599_000;
const getTenantToken = vi.fn<() => string>();

beforeEach(() => {
  vi.useFakeTimers({ shouldAdvanceTime: true });
  const platform = router({ search: router({ getTenantToken: procedure.query(getTenantToken) }) });
  answerBy(platform);
});
afterEach(() => {
  // The query client is shared by the whole module, so a token left in its cache would reach the
  // next test.
  queryClient.clear();
  getTenantToken.mockReset();
  vi.unstubAllGlobals();
});

/**
 * Returns the live `result`: read `.current` anew after each step, as a value taken earlier stays
 * the old one.
 */
function useSearch(isAuthenticated: boolean) {
  const wrapper = ({ children }: { children: ReactNode }) => (
    <AuthStateContext value={{ isAuthenticated }}>
      <QueryClientProvider client={queryClient}>
        <MeilisearchProvider>{children}</MeilisearchProvider>
      </QueryClientProvider>
    </AuthStateContext>
  );
  return renderHook(() => use(MeilisearchContext), { wrapper }).result;
}

test('the client lasts as long as its token, which is renewed before it expires', async () => {
  // Three fetches are planned: the first renewal brings the same token again, the second a new
  // one.
  getTenantToken.mockReturnValueOnce('first').mockReturnValueOnce('first').mockReturnValue('second');
  const search = useSearch(true);
  expect(search.current.meilisearchInstance).toBeNull();
  await vi.waitFor(() => expect(search.current.meilisearchInstance).not.toBeNull());
  const first = search.current.meilisearchInstance;

  await act(() => vi.advanceTimersByTimeAsync(RENEWAL_MS));
  await vi.waitFor(() => expect(getTenantToken).toHaveBeenCalledTimes(2));
  expect(search.current.meilisearchInstance).toBe(first);
  await act(() => vi.advanceTimersByTimeAsync(RENEWAL_MS));
  await vi.waitFor(() => expect(search.current.meilisearchInstance).not.toBe(first));
});

test('without a first token nobody waits for the next renewal', async () => {
  getTenantToken.mockImplementation(() => {
    throw new Error('The backend starts anew');
  });
  const search = useSearch(true);
  await act(() => vi.advanceTimersByTimeAsync(5_000)); // all attempts
  await vi.waitFor(() => expect(search.current.isTenantTokenError).toBe(true));
  getTenantToken.mockReturnValue('first');
  // Ten seconds are enough here because a query without a token is tried again soon, not after
  // almost an hour.
  await act(() => vi.advanceTimersByTimeAsync(10_000));
  await vi.waitFor(() => expect(search.current.meilisearchInstance).not.toBeNull());
});

test('a client that the service refuses is replaced for everybody', async () => {
  getTenantToken.mockReturnValueOnce('refused').mockReturnValue('accepted');
  const search = useSearch(true);
  await vi.waitFor(() => expect(search.current.meilisearchInstance).not.toBeNull());
  const refused = search.current.meilisearchInstance;

  // Called without arguments, it must bring about another token fetch, whose different answer
  // yields a new client.
  await act(() => search.current.refreshMeilisearchInstance());
  await vi.waitFor(() => expect(search.current.meilisearchInstance).not.toBe(refused));
});

test('nobody signed in, no token', async () => {
  const search = useSearch(false);
  // A full renewal period passes, so neither a first fetch nor a repeated one could go unnoticed.
  await act(() => vi.advanceTimersByTimeAsync(RENEWAL_MS));
  expect(getTenantToken).not.toHaveBeenCalled();
  expect(search.current.meilisearchInstance).toBeNull();
});
