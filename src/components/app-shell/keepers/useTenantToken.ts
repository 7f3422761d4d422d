import { useQuery } from '@tanstack/react-query';

import { useAuthState } from '@/hooks/useAuthState';
import { nextAttemptAfterFailure } from '@/lib/api/queryClient';
import { environment } from '@/lib/environment';
import { searchQueries } from '@/lib/search/queries';

const LIFETIME_MS = environment.NEXT_PUBLIC_WEBAPP_MEILISEARCH_TENANT_TOKEN_EXPIRATION_TIME_MS;

/** The key to the search service, renewed before it expires. */
export function useTenantToken() {
  const { isAuthenticated } = useAuthState();
  const { data, error, isLoading, refetch } = useQuery({
    ...searchQueries.tenantToken(),
    enabled: isAuthenticated,
    refetchInterval: (query) => nextAttemptAfterFailure(query) || LIFETIME_MS - 1000,
    staleTime: LIFETIME_MS - 2000, // a page that comes back from the background renews it at once
  });
  return { error, isLoading, refetch, searchToken: data };
}
