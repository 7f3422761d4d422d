import { useQuery } from '@tanstack/react-query';

import { api } from '@/lib/api';

export const forumQueries = {
  /** Every screen that shows these counts asks anew, and shows the last ones meanwhile. */
  overview: () =>
    api.forum.getOverview.queryOptions(undefined, { refetchOnMount: 'always', staleTime: 30_000 }),
};

export function useForumOverview() {
  return useQuery(forumQueries.overview());
}
