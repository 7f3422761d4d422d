import { useQuery } from '@tanstack/react-query';

import { api, queryClient } from '@/lib/api';

export const firstStepsQueries = {
  state: () => api.users.getFirstStepsState.queryOptions(undefined, { staleTime: 60_000 }),
};

/** Until it has an answer, nothing of the first steps shows. */
export function useFirstStepsStateQuery({ enabled = true } = {}) {
  return useQuery({ ...firstStepsQueries.state(), enabled });
}

export const readFirstStepsState = () => queryClient.getQueryData(firstStepsQueries.state().queryKey);
