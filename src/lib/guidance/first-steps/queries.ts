import { useQuery } from '@tanstack/react-query';
import type { FirstStepsState } from '@veltrana/shared/guidance/firstStepsState';

import { api, queryClient } from '@/lib/api';

export const firstStepsQueries = {
  /** Several parts of the page ask, one after the other: after a failure, the next attempt is the query's own. */
  state: () =>
    api.users.getFirstStepsState.queryOptions(undefined, { staleTime: 60_000, retryOnMount: false }),
};

/** Until it has an answer, nothing of the first steps shows. */
export function useFirstStepsStateQuery({ enabled = true } = {}) {
  return useQuery({ ...firstStepsQueries.state(), enabled, select: passIfWhole });
}

export const readFirstStepsState = () =>
  passIfWhole(queryClient.getQueryData(firstStepsQueries.state().queryKey));

/** Every section's page reads this state, and none may fall with it when the platform sends something else. */
function passIfWhole(state: FirstStepsState | undefined) {
  const lists = [
    state?.autoOpenedSections,
    state?.closedSections,
    state?.skippedTaskIds,
    state?.taskStatuses,
  ];
  return state?.access && lists.every(Array.isArray) ? state : undefined;
}
