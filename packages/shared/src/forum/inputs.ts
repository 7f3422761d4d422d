import { z } from 'zod';

import { idSchema } from '../common.validation';
import { FORUM_AUDIENCES, FORUM_QUESTION_STATUSES, type ForumQuestion } from './records';

// What the page asks the forum for.

export const FORUM_SEARCH_HIT_LIMIT = 300;
export const MAX_LISTED_IDS = 1000;

/** Which questions a list is about. */
const forumListViewSchema = z.discriminatedUnion('type', [
  z.object({ type: z.literal('all') }),
  z.object({ type: z.literal('legalField'), legalFieldId: idSchema }),
  /** Without a name it is the reader's own. */
  z.object({ type: z.literal('university'), university: z.string().trim().min(1).max(200).optional() }),
  z.object({ type: z.literal('mine') }),
  z.object({ type: z.literal('answeredByMe') }),
  z.object({ type: z.literal('ids'), questionIds: z.array(idSchema).max(MAX_LISTED_IDS) }),
]);
export type ForumListView = z.output<typeof forumListViewSchema>;

const LAST_MOMENT = 8_640_000_000_000_000; // that a date can hold
const index = z.int().min(0).max(LAST_MOMENT).nullish();

/** The first page is asked for by the type alone, each further one by what came with the page before. */
const forumQuestionsCursorSchema = z.discriminatedUnion('cursorType', [
  z.object({ cursorType: z.literal('newest'), index }),
  z.object({ cursorType: z.literal('upvotes'), index, upvotes: z.int().nullish() }),
  z.object({ cursorType: z.literal('relevance'), position: z.int().min(1).nullish() }),
]);
export type ForumQuestionsCursor = z.output<typeof forumQuestionsCursorSchema>;

const forumQuestionsFiltersSchema = z.object({
  audience: z.enum(FORUM_AUDIENCES).optional(),
  /** The hits of a search. An empty list has no questions. */
  questionIds: z.array(idSchema).max(FORUM_SEARCH_HIT_LIMIT).optional(),
  status: z.enum(FORUM_QUESTION_STATUSES).optional(),
  subfieldId: idSchema.optional(),
  topicId: idSchema.optional(),
});
export type ForumQuestionsFilters = z.output<typeof forumQuestionsFiltersSchema>;

export const forumQuestionsInputSchema = z
  .object({
    cursor: forumQuestionsCursorSchema,
    filters: forumQuestionsFiltersSchema.optional(),
    limit: z.number().min(1).max(50),
    view: forumListViewSchema,
  })
  .refine(({ cursor, filters }) => cursor.cursorType !== 'relevance' || filters?.questionIds, {
    path: ['cursor', 'cursorType'],
    message: 'The relevance order needs the search hits in `filters.questionIds`.',
  });
export type ForumQuestionsInput = z.output<typeof forumQuestionsInputSchema>;

export type ForumQuestionsResult = {
  questions: ForumQuestion[];
  /** Null: there are no more. */
  nextCursor: ForumQuestionsCursor | null;
};

/** What an answer hangs on. Answers to questions have replies, replies have none. */
export const forumAnswerParentSchema = z.discriminatedUnion('parentType', [
  z.object({ parentType: z.literal('question'), questionId: idSchema }),
  z.object({ parentType: z.literal('answer'), answerId: idSchema }),
]);
export type ForumAnswerParent = z.output<typeof forumAnswerParentSchema>;

export const forumAnswerSortSchema = z.enum(['upvotes', 'newest']);
export type ForumAnswerSort = z.output<typeof forumAnswerSortSchema>;
