import { createTRPCClient } from '@trpc/client';
import { createTRPCContext, createTRPCOptionsProxy } from '@trpc/tanstack-react-query';
import type { AppRouter } from '@veltrana/backend/router';

import { apiLinks } from './apiLinks';
import { CHANGES_ELSEWHERE, IF_MISSING, queryClient } from './queryClient';

export { apiLinks, CHANGES_ELSEWHERE, IF_MISSING, queryClient };

/** Calls the backend's procedures from loaders, effects and stores. */
export const apiClient = createTRPCClient<AppRouter>({ links: apiLinks });

/**
 * Query options, keys and mutation options of every procedure, typed by the backend's router. Screens and loaders get
 * them by their area's `queries.ts` and `mutations.ts`, so that everybody asks in the same way and shares the answers.
 */
export const api = createTRPCOptionsProxy<AppRouter>({ client: apiClient, queryClient });

/** The same for components that should not name the client. */
export const apiHooks = createTRPCContext<AppRouter>();
