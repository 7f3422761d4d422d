import { useQuery } from '@tanstack/react-query';

import { api } from '@/lib/api';

/** Every screen that shows these counts asks anew, and shows the last ones meanwhile. */
export function useForumOverview() {
  return useQuery(
    api.forum.getOverview.queryOptions(undefined, { refetchOnMount: 'always', staleTime: 30_000 }),
  );
}
