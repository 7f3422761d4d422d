import type { ForumAnswer, ForumQuestion } from '@veltrana/shared/forum/records';
import { beforeEach, expect, test } from 'vitest';

import { api, queryClient } from '@/lib/api';

import { answerIdFromAnchor, toAnswerAnchor } from './answerAnchor';
import {
  applyOptimisticAnswerUpvote,
  applyOptimisticQuestionUpvote,
  applyUpvote,
  findListedQuestion,
} from './cache';
import { forumQueries } from './queries';

const questionId = 'b1f6dd11-4d39-4b2c-9b2c-6d4f0f4b8a01';
const question = { id: questionId, isUpvoted: false, upvotesCount: 4 } as ForumQuestion;
const other = { ...question, id: 'b1f6dd11-4d39-4b2c-9b2c-6d4f0f4b8a02' };
const page = { questions: [other, question], nextCursor: null };

const view = { type: 'all' } as const;
const paged = forumQueries.questions({ sort: 'newest', view }).queryKey;
const plain = api.forum.getQuestions.queryKey({ cursor: { cursorType: 'newest' }, limit: 3, view });
const single = forumQueries.question(questionId).queryKey;

beforeEach(() => queryClient.clear());

test('an upvote shows in every list and on the page of its question, and its way back keeps what has come since', async () => {
  queryClient.setQueryData(paged, { pages: [{ ...page, questions: [other] }, page], pageParams: [] });
  queryClient.setQueryData(plain, page);
  queryClient.setQueryData(single, question);
  const votes = () => [
    queryClient.getQueryData(paged)?.pages[1]?.questions.map(({ upvotesCount }) => upvotesCount),
    queryClient.getQueryData(plain)?.questions.map(({ upvotesCount }) => upvotesCount),
    queryClient.getQueryData(single)?.upvotesCount,
  ];

  const takeBack = await applyOptimisticQuestionUpvote(queryClient, { isUpvoted: true, questionId });
  expect(votes()).toEqual([[4, 5], [4, 5], 5]);

  queryClient.setQueryData(single, { ...question, isUpvoted: true, upvotesCount: 9, title: 'Neuer Titel' });
  takeBack();
  expect(votes()).toEqual([[4, 4], [4, 4], 8]);
  expect(queryClient.getQueryData(single)?.title).toBe('Neuer Titel');
});

test('an upvote of an answer shows in both orders, and lets a list arrive that is still on its way', async () => {
  const parent = { parentType: 'question', questionId } as const;
  const answer = { id: 'answer', isUpvoted: false, upvotesCount: 0 } as ForumAnswer;
  const newest = forumQueries.answers({ parent, sortBy: 'newest' }).queryKey;
  const best = forumQueries.answers({ parent, sortBy: 'upvotes' }).queryKey;
  queryClient.setQueryData(newest, [answer]);
  let arrive = (_answers: ForumAnswer[]) => {};
  const coming = queryClient.fetchQuery({
    queryKey: best,
    queryFn: () => new Promise<ForumAnswer[]>((resolve) => (arrive = resolve)),
  });

  await applyOptimisticAnswerUpvote(queryClient, { answerId: 'answer', isUpvoted: true, parent });
  expect(queryClient.getQueryData(newest)).toMatchObject([{ isUpvoted: true, upvotesCount: 1 }]);
  arrive([answer]);
  expect(await coming).toHaveLength(1);
});

test.each([
  ['the first upvote counts', { isUpvoted: false, upvotesCount: 2 }, true, 3],
  ['the second does not', { isUpvoted: true, upvotesCount: 3 }, true, 3],
  ['one taken back is gone', { isUpvoted: true, upvotesCount: 3 }, false, 2],
  ['there are never less than none', { isUpvoted: true, upvotesCount: 0 }, false, 0],
])('%s', (_rule, votes, isUpvoted, upvotesCount) => {
  expect(applyUpvote({ id: 'post', ...votes }, isUpvoted)).toEqual({ id: 'post', isUpvoted, upvotesCount });
});

test('a question is known from the lists that showed it', () => {
  queryClient.setQueryData(plain, page);
  expect(findListedQuestion(questionId)).toBeUndefined();
  queryClient.setQueryData(paged, { pages: [page], pageParams: [] });
  expect(findListedQuestion(questionId)).toBe(question);
});

test('an anchor leads back to its answer, and other anchors to none', () => {
  expect(answerIdFromAnchor(toAnswerAnchor(questionId))).toBe(questionId);
  expect(answerIdFromAnchor('forum-answers-heading')).toBeUndefined();
  expect(answerIdFromAnchor('')).toBeUndefined();
});
