import type { InfiniteData, QueryClient } from '@tanstack/react-query';
import type { ForumAnswerParent, ForumQuestionsResult } from '@veltrana/shared/forum/inputs';
import type { ForumAnswer, ForumQuestion } from '@veltrana/shared/forum/records';

import { api, queryClient as pageClient } from '@/lib/api';
import { callOffReadings } from '@/lib/api/listsBehind';

// What the page remembers of the forum, and how writes change it. Nobody else builds a key of it.

/** Each stands for all that a procedure ever answered, whatever was asked. */
export const forumKeys = {
  answers: api.forum.getAnswers.pathKey(),
  overview: api.forum.getOverview.pathKey(),
  question: api.forum.getQuestionById.pathKey(),
  questions: api.forum.getQuestions.pathKey(),
  questionsCount: api.forum.getQuestionsCount.pathKey(),
  searchHits: ['forumListSearchHits'],
};

export const questionListKeys = [forumKeys.questions, forumKeys.questionsCount];

type CachedQuestions = ForumQuestionsResult | InfiniteData<ForumQuestionsResult>;

/** A question as one of the lists on the page's way here showed it. */
export function findListedQuestion(questionId: string): ForumQuestion | undefined {
  for (const [, list] of pageClient.getQueriesData<CachedQuestions>({ queryKey: forumKeys.questions })) {
    if (!list || !('pages' in list)) continue;
    for (const { questions } of list.pages) {
      const found = questions.find(({ id }) => id === questionId);
      if (found) return found;
    }
  }
}

// ————— Upvotes, which show before the backend knows of them —————

type Upvotable = { id: string; isUpvoted: boolean; upvotesCount: number };

export function applyUpvote<Post extends Upvotable>(post: Post, isUpvoted: boolean): Post {
  if (post.isUpvoted === isUpvoted) return post;
  return { ...post, isUpvoted, upvotesCount: Math.max(0, post.upvotesCount + (isUpvoted ? 1 : -1)) };
}

export function applyUpvoteInList<Post extends Upvotable>(posts: Post[], id: string, isUpvoted: boolean) {
  return posts.map((post) => (post.id === id ? applyUpvote(post, isUpvoted) : post));
}

type QuestionUpvote = { isUpvoted: boolean; questionId: string };

export async function applyOptimisticQuestionUpvote(
  queryClient: QueryClient,
  { isUpvoted, questionId }: QuestionUpvote,
) {
  const lists = forumKeys.questions;
  const single = api.forum.getQuestionById.queryKey({ questionId });
  await Promise.all([callOffReadings(queryClient, lists), callOffReadings(queryClient, single)]);

  const patchPage = (page: ForumQuestionsResult, state: boolean) =>
    page.questions.some(({ id }) => id === questionId)
      ? { ...page, questions: applyUpvoteInList(page.questions, questionId, state) }
      : page;
  return patchAndTakeBack(isUpvoted, (state) => {
    queryClient.setQueriesData<CachedQuestions>({ queryKey: lists }, (list) => {
      if (!list) return;
      if (!('pages' in list)) return patchPage(list, state);
      return { ...list, pages: list.pages.map((page) => patchPage(page, state)) };
    });
    queryClient.setQueriesData<ForumQuestion | null>(
      { queryKey: single },
      (question) => question && applyUpvote(question, state),
    );
  });
}

type AnswerUpvote = { answerId: string; isUpvoted: boolean; parent: ForumAnswerParent };

export async function applyOptimisticAnswerUpvote(
  queryClient: QueryClient,
  { answerId, isUpvoted, parent }: AnswerUpvote,
) {
  const queryKey = api.forum.getAnswers.queryKey({ parent });
  await callOffReadings(queryClient, queryKey);
  return patchAndTakeBack(isUpvoted, (state) =>
    queryClient.setQueriesData<ForumAnswer[]>(
      { queryKey },
      (answers) => answers && applyUpvoteInList(answers, answerId, state),
    ),
  );
}

/** The way back is the opposite vote, so that what else has come in between stays. */
function patchAndTakeBack(isUpvoted: boolean, patch: (state: boolean) => void) {
  patch(isUpvoted);
  return () => patch(!isUpvoted);
}

/**
 * For the hook of an upvote.
 *
 * @example useUpvoteQuestion(optimisticUpvoteOptions(() => applyOptimisticQuestionUpvote(queryClient, …)))
 */
export function optimisticUpvoteOptions(patch: () => Promise<() => void>) {
  return {
    onMutate: patch,
    /** A list that was asked for before the vote may have come during it. */
    async onSuccess() {
      await patch();
    },
    onError: (_error: Error, _input: unknown, takeBack: (() => void) | undefined) => takeBack?.(),
    /** What `patch` has called off is read now. */
    onSettled() {
      void pageClient.refetchQueries({
        queryKey: api.forum.pathKey(),
        type: 'active',
        predicate: ({ state }) => state.isInvalidated && state.fetchStatus === 'idle',
      });
    },
  };
}

// ————— Posts that are gone —————

export type ForumNotFoundTarget = { type: 'question'; questionId: string } | { type: 'answer' };

/** What to ask anew: all that may still show it. */
export function invalidateAfterNotFound(target: ForumNotFoundTarget) {
  return target.type === 'question'
    ? [api.forum.getQuestionById.queryKey({ questionId: target.questionId }), ...questionListKeys]
    : [forumKeys.question, forumKeys.answers];
}
