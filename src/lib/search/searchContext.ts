import { createContext } from 'react';

import { api, queryClient } from '@/lib/api';
import { logger } from '@/lib/logger';

import { createSearchClient, type SearchClient } from './searchClient';

export type MeilisearchContextValue = {
  isTenantTokenError: boolean;
  /** Null until the first token has come: searches wait for it. */
  meilisearchInstance: SearchClient | null;
  refetchTenantToken: () => void;
  refreshMeilisearchInstance: () => Promise<SearchClient>;
};

export const MeilisearchContext = createContext<MeilisearchContextValue>({
  isTenantTokenError: false,
  meilisearchInstance: null,
  refetchTenantToken: () =>
    logger.warn(
      { operation: 'meilisearch.refetchTenantToken' },
      'refetchTenantToken called outside MeilisearchProvider',
    ),
  refreshMeilisearchInstance,
});

/** For whom the service refuses the present token. The provider's client changes along with it. */
export async function refreshMeilisearchInstance() {
  const token = await queryClient.fetchQuery(
    api.search.getTenantToken.queryOptions(undefined, { staleTime: 0 }),
  );
  return createSearchClient(token);
}
