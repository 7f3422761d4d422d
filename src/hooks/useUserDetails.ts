import { useQuery } from '@tanstack/react-query';

import { accountQueries } from '@/lib/account/queries';

/** The signed-in user's profile. All screens that ask share one answer. */
export function useUserDetails({ enabled = true } = {}) {
  const { data, isLoading, status, error } = useQuery({ ...accountQueries.userDetails(), enabled });
  return { userDetails: data, isLoading, status, error };
}
