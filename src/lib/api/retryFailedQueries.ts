import { queryClient } from './queryClient';

/** Another attempt for all that is missing, on whichever screen. */
export function retryFailedQueries() {
  return queryClient.refetchQueries({ predicate: ({ state }) => state.status === 'error' });
}
