import type { InfiniteData, Query, QueryClient } from '@tanstack/react-query';
import type { ForumAnswerParent, ForumQuestionsResult } from '@veltrana/shared/forum/inputs';
import type { ForumAnswer, ForumQuestion } from '@veltrana/shared/forum/records';

import { api, queryClient as pageClient } from '@/lib/api';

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
  const lists = { queryKey: forumKeys.questions, predicate: hasData };
  const single = { queryKey: api.forum.getQuestionById.queryKey({ questionId }), predicate: hasData };
  await Promise.all([queryClient.cancelQueries(lists), queryClient.cancelQueries(single)]);

  const patchPage = (page: ForumQuestionsResult, state: boolean) =>
    page.questions.some(({ id }) => id === questionId)
      ? { ...page, questions: applyUpvoteInList(page.questions, questionId, state) }
      : page;
  return patchAndTakeBack(isUpvoted, (state) => {
    queryClient.setQueriesData<CachedQuestions>(lists, (list) => {
      if (!list) return;
      if (!('pages' in list)) return patchPage(list, state);
      return { ...list, pages: list.pages.map((page) => patchPage(page, state)) };
    });
    queryClient.setQueriesData<ForumQuestion | null>(
      single,
      (question) => question && applyUpvote(question, state),
    );
  });
}

type AnswerUpvote = { answerId: string; isUpvoted: boolean; parent: ForumAnswerParent };

export async function applyOptimisticAnswerUpvote(
  queryClient: QueryClient,
  { answerId, isUpvoted, parent }: AnswerUpvote,
) {
  const lists = { queryKey: api.forum.getAnswers.queryKey({ parent }), predicate: hasData };
  await queryClient.cancelQueries(lists);
  return patchAndTakeBack(isUpvoted, (state) =>
    queryClient.setQueriesData<ForumAnswer[]>(
      lists,
      (answers) => answers && applyUpvoteInList(answers, answerId, state),
    ),
  );
}

/** A first answer that is still on its way has to arrive: cancelled, it would be waited for in vain. */
function hasData({ state }: Query) {
  return state.data !== undefined;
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
    /** Lists that were asked for before the vote may have come during it, or are still to come, and know nothing of it. */
    async onSuccess() {
      const asked = pageClient
        .getQueryCache()
        .findAll({ queryKey: api.forum.pathKey(), fetchStatus: 'fetching', predicate: hasData });
      await patch();
      for (const { queryKey } of asked) void pageClient.invalidateQueries({ queryKey, exact: true });
    },
    onError: (_error: Error, _input: unknown, takeBack: (() => void) | undefined) => takeBack?.(),
  };
}

// ————— Posts that are gone —————

export type ForumNotFoundTarget = { type: 'question'; questionId: string } | { type: 'answer' };

/** Asks anew for all that may still show it. */
export async function invalidateAfterNotFound(target: ForumNotFoundTarget) {
  const outdated =
    target.type === 'question'
      ? [api.forum.getQuestionById.queryKey({ questionId: target.questionId }), ...questionListKeys]
      : [forumKeys.question, forumKeys.answers];
  await Promise.all(outdated.map((queryKey) => pageClient.invalidateQueries({ queryKey })));
}
