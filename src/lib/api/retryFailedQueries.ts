import type { Query } from '@tanstack/react-query';

import { isPassing, queryClient } from './queryClient';

/** Another attempt for all that is missing, on whichever screen. */
export function retryFailedQueries() {
  return queryClient.refetchQueries({ predicate: ({ state }) => state.status === 'error' });
}

/** Asks once more for what an outage kept back, and answers whether any of it is there. Some may fail for other reasons. */
export async function isOutageOver() {
  const isKeptBack = ({ state: { error } }: Query) => error !== null && isPassing(error);
  const keptBack = queryClient.getQueryCache().findAll({ predicate: isKeptBack });
  await queryClient.refetchQueries({ predicate: isKeptBack });
  return keptBack.length === 0 || !keptBack.every(isKeptBack);
}
