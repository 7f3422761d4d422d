/*
 * Turns the tenant token into a search client and offers both the client and the ways to renew it
 * through context.
 */
import { type ReactNode, useMemo } from 'react';

import { createSearchClient } from '@/lib/search/searchClient';
import {
  MeilisearchContext,
  type MeilisearchContextValue,
  refreshMeilisearchInstance,
} from '@/lib/search/searchContext';

import { useTenantToken } from './useTenantToken';

export function MeilisearchProvider({ children }: { children: ReactNode }) {
  const { error, refetch, searchToken } = useTenantToken();
  const isTenantTokenError = Boolean(error);

  // Tied to the token's text: a renewal that brings the same token keeps the client. Until there
  // is a token, consumers get `null`.
  const meilisearchInstance = useMemo(
    () => (searchToken ? createSearchClient(searchToken) : null),
    [searchToken],
  );
  const value = useMemo<MeilisearchContextValue>(
    () => ({
      isTenantTokenError,
      meilisearchInstance,
      refetchTenantToken: () => void refetch(),
      refreshMeilisearchInstance,
    }),
    [isTenantTokenError, meilisearchInstance, refetch],
  );
  return <MeilisearchContext value={value}>{children}</MeilisearchContext>;
}
