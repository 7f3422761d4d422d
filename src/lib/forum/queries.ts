import { useQuery } from '@tanstack/react-query';

import { api } from '@/lib/api';

/** Every screen that shows questions asks anew, and shows the last answer meanwhile. */
const forumQueryFreshness = { refetchOnMount: 'always', staleTime: 30_000 } as const;

export const forumQueries = {
  overview: () => api.forum.getOverview.queryOptions(undefined, forumQueryFreshness),

  /** How many of these questions are still there. */
  questionsCount: (questionIds: readonly string[]) =>
    api.forum.getQuestionsCount.queryOptions({ questionIds: [...questionIds] }, forumQueryFreshness),
};

export function useForumOverview() {
  return useQuery(forumQueries.overview());
}
