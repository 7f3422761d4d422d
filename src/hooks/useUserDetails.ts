import { useQuery } from '@tanstack/react-query';
import type { inferOutput } from '@trpc/tanstack-react-query';

import { api } from '@/lib/api';

export type UserDetails = inferOutput<typeof api.users.getUserDetails>;

/** The signed-in user's profile. All screens that ask share one answer. */
export function useUserDetails({ enabled = true } = {}) {
  const { data, isLoading, status, error } = useQuery(
    api.users.getUserDetails.queryOptions(undefined, { enabled }),
  );
  return { userDetails: data, isLoading, status, error };
}
