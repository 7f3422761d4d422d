import type { QueryClient } from '@tanstack/react-query';

import type { api } from '@/lib/api';

import type { Session } from './session';

/** What guards and loaders know, and all that they may decide on. */
export type RouterContext = {
  api: typeof api;
  auth: { isAuthenticated: false } | (Session & { isAuthenticated: true });
  queryClient: QueryClient;
};
