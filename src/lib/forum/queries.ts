import { type QueryClient, useQuery } from '@tanstack/react-query';
import type { inferInput } from '@trpc/tanstack-react-query';
import type {
  ForumAnswerParent,
  ForumAnswerSort,
  ForumListView,
  ForumQuestionsCursor,
  ForumQuestionsFilters,
} from '@veltrana/shared/forum/inputs';

import { api, IF_MISSING } from '@/lib/api';

const JUST_NOW_MS = 2000;

/** Every screen that shows questions asks anew, and shows the last answer meanwhile. Its loader may just have asked. */
export const forumQueryFreshness = {
  refetchOnMount: ({ state }: { state: { dataUpdatedAt: number; isInvalidated: boolean } }) =>
    (state.isInvalidated || Date.now() - state.dataUpdatedAt > JUST_NOW_MS) && ('always' as const),
  staleTime: 30_000,
};

const FORUM_QUESTIONS_PAGE_SIZE = 20;

type QuestionsRequest = {
  filters?: ForumQuestionsFilters;
  /** Of each page. */
  limit?: number;
  sort: ForumQuestionsCursor['cursorType'];
  view: ForumListView;
};

export const forumQueries = {
  /** Staff may name the university whose forum they look into. */
  overview: (input?: inferInput<typeof api.forum.getOverview>) =>
    api.forum.getOverview.queryOptions(input, forumQueryFreshness),

  /** Page by page. Each order is remembered on its own. */
  questions: ({ filters, limit = FORUM_QUESTIONS_PAGE_SIZE, sort, view }: QuestionsRequest) => {
    const options = api.forum.getQuestions.infiniteQueryOptions(
      { cursor: { cursorType: sort }, filters, limit, view },
      { ...forumQueryFreshness, getNextPageParam: ({ nextCursor }) => nextCursor },
    );
    return { ...options, queryKey: [...options.queryKey, sort] as unknown as typeof options.queryKey };
  },

  /** How many of these questions are still there. */
  questionsCount: (questionIds: readonly string[]) =>
    api.forum.getQuestionsCount.queryOptions({ questionIds: [...questionIds] }, forumQueryFreshness),

  question: (questionId: string) =>
    api.forum.getQuestionById.queryOptions({ questionId }, forumQueryFreshness),

  answers: (input: { parent: ForumAnswerParent; sortBy: ForumAnswerSort }) =>
    api.forum.getAnswers.queryOptions(input, forumQueryFreshness),
};

/** For the loader of a list that nothing narrows: what is missing is on its way before the list is drawn. */
export function askForQuestions(client: QueryClient, view: ForumListView) {
  void client.prefetchQuery({ ...forumQueries.overview(), ...IF_MISSING });
  void client.prefetchInfiniteQuery({
    ...forumQueries.questions({ filters: {}, sort: 'newest', view }),
    ...IF_MISSING,
  });
}

export function useForumOverview(input?: inferInput<typeof api.forum.getOverview>) {
  return useQuery(forumQueries.overview(input));
}
