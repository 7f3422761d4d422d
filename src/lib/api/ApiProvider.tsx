import { QueryClientProvider } from '@tanstack/react-query';
import type { ReactNode } from 'react';

import { apiClient, apiHooks, queryClient } from '.';
import { InvalidateQueriesProvider } from './invalidateQueries';

/** Everything under it reads the one query cache, calls the backend and knows the named invalidations. */
export function ApiProvider({ children }: { children: ReactNode }) {
  return (
    <apiHooks.TRPCProvider trpcClient={apiClient} queryClient={queryClient}>
      <QueryClientProvider client={queryClient}>
        <InvalidateQueriesProvider>{children}</InvalidateQueriesProvider>
      </QueryClientProvider>
    </apiHooks.TRPCProvider>
  );
}
